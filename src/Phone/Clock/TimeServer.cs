using Engine;

namespace Phone;

/// <summary>A service of the web that tells the time. It goes by the phone's calendar, but not by the player's mistakes
/// in setting the clock.</summary>
internal static class TimeServer
{
    private const string Host = "time.invalid";

    public static void Open(Device phone, GameClock clock) => phone.Network.AnswerFor(Host, (_, _) =>
        phone.Settings.Clock.Server == TimeServerOutcome.Silent
            ? PhoneThread.NeverAnswer<HttpResponseMessage>()
            : phone.Thread.Answer(() => new HttpResponseMessage { Content = new StringContent(Tell(phone, clock)) }));

    private static string Tell(Device phone, GameClock clock) => phone.Settings.Clock.Server == TimeServerOutcome.NoTime
        ? "{}"
        : $$"""{ "datetime": "{{clock.GetUtcNow() - phone.Settings.Clock.PlayersMistake:O}}" }""";
}
