/*
 * Checks the custom events from the counting of rounds, days and seconds to the one-time sending
 * to three services. The game gets its rules and the behaviour of Facebook from the fields rules
 * and start, which a hook copies to the device at each start, so a test that changes them must
 * restart the game. Tests then emit game events, let time pass and look at the recorded calls or
 * at the stored data of Lib. The record of calls covers the current launch only.
 */
using Engine;
using Ostrel;
using Ostrel.CustomEvents;
using Phone;

namespace OstrelTests;

public sealed class CustomEventLibTests : IDisposable
{
    /// <summary>
    /// The empty limit is always met, so this rule is fulfilled by the first finished round.
    /// </summary>
    private const string Rounds =
        """{"Name":"rounds","Limit":{},"Conditions":[[{"Metric":"EndGameScreen","MinValue":1}]]}""";

    private readonly TestGame game;
    private FacebookStart start;
    private string rules = $$"""{"Conditions":[{{Rounds}}]}""";

    /// <summary>
    /// The order matters: the frameworks are built on the Facebook manager and the event library on
    /// the frameworks. The hook that sets the remote value stands before those of OstrelStart, so
    /// the value is there when they run.
    /// </summary>
    public CustomEventLibTests() => game = new TestGame(
        () =>
        {
            FacebookManager.CreateInstance().Initialize();
            DefaultFrameworks.CreateInstance().Initialize(FacebookManager.Instance!);
            CustomEventLib.CreateInstance().Initialize(
                RemoteConfig.Instance, new CustomEventsDataProvider(), DefaultFrameworks.Instance!,
                EventManager.Instance);
        },
        [
            new(StartPhase.CodeLoaded, () =>
            {
                Device.Current.Settings.RemoteConfig.RemoteValues[CustomEventLib.RemoteConfigKey] = rules;
                Device.Current.Settings.Facebook.Start = start;
            }),
            .. OstrelStart.Hooks,
        ]);

    private static CustomEventLib Lib => CustomEventLib.Instance!;

    /// <summary>Who was told of which event that is sent once.</summary>
    private static string[] Sent => Device.Current.Calls.All
        .Where(call => call.Name is "LogEvent" or "LogAppEvent" or "SendEvent")
        .Select(call => $"{call.Service} {call.Arguments[0]}").ToArray();

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_event_goes_once_to_every_service_also_when_the_app_is_killed_then()
    {
        // The rules are not there right after the start, so the test waits for them before it
        // emits anything.
        game.RunUntil(() => Lib.GetConfig()?.Conditions.Count == 1);
        // A started round alone does not fulfil the rule.
        EventManager.Instance.EmitGameRoundStarted("classic");
        game.Run(1);
        Assert.Empty(Sent);
        EventManager.Instance.EmitGameRoundFinished("classic", 7);
        // The second finish falls into the same frame; it is counted, but must not send the event
        // again.
        EventManager.Instance.EmitGameRoundFinished("classic", 7);
        game.Frame();
        Assert.Equal(["AnalyticsService rounds", "AttributionService rounds", "FacebookSdk rounds"], Sent);
        Assert.Equal((1, 2), (Lib.TotalStartGame, Lib.TotalEndGame));

        game.KillAndRestart();
        // Runs well past the time after which waiting events are sent anyway, so an event wrongly
        // kept as waiting would show up.
        game.Run(90);
        EventManager.Instance.EmitGameRoundFinished("classic", 7);
        game.Run(1);
        Assert.Empty(Sent);
        Assert.Equal(["rounds"], Lib.GetData().TriggeredConditions);
    }

    [Fact]
    public void An_event_that_one_service_refuses_reaches_the_others()
    {
        // The services must be ready as well, so that the event is sent in the next frame and
        // meets the failing call there.
        game.RunUntil(() => Lib.GetConfig()?.Conditions.Count == 1 && Lib.Frameworks!.AreFrameworksReady);
        Device.Current.Settings.FailingCalls = ["LogEvent"];
        EventManager.Instance.EmitGameRoundFinished("classic", 7);
        game.Frame();
        // The refused call is recorded too, which is why AnalyticsService is in the list although
        // it threw.
        Assert.Equal(["AnalyticsService rounds", "AttributionService rounds", "FacebookSdk rounds"], Sent);
        Assert.IsType<ServiceException>(Assert.Single(game.Errors).Exception);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_event_waits_until_the_services_are_ready_but_not_for_one_that_never_is(bool startsNextTime)
    {
        // Facebook then never reports that it has started, which holds the event back for all
        // services.
        start = FacebookStart.Silent;
        game.Restart();
        game.RunUntil(() => Lib.GetConfig()?.Conditions.Count == 1);
        EventManager.Instance.EmitGameRoundFinished("classic", 7);
        game.Run(5);
        Assert.Empty(Sent);
        Assert.Equal(["rounds"], Lib.GetData().WaitingToBeSentEvents);
        if (startsNextTime)
        {
            start = FacebookStart.Success;
            game.Restart();
        }
        // With Facebook still silent the event goes out once the waiting time is over, within 65
        // seconds, and to all three services.
        game.RunUntil(() => Sent.Length == 3, atMost: 65);
        Assert.Empty(Lib.GetData().WaitingToBeSentEvents);
    }

    [Fact]
    public void Days_and_launches_are_counted_even_when_the_app_is_killed()
    {
        Assert.Equal((1, 1), (Lib.TotalDailySessions, Lib.NumSessionsPlayedSinceInstallation));
        game.KillAndRestart();
        Assert.Equal((1, 2), (Lib.TotalDailySessions, Lib.NumSessionsPlayedSinceInstallation));
        // One and a half days later makes a second daily session, but only one full day since the
        // installation.
        game.Calendar.Now = game.Calendar.Now.AddDays(1.5);
        game.Restart();
        Assert.Equal((2, 3, 1),
            (Lib.TotalDailySessions, Lib.NumSessionsPlayedSinceInstallation, Lib.NumDaysSinceInstallation));
        // A jump of a year counts as a launch but not as another day played.
        game.Calendar.Now = game.Calendar.Now.AddYears(1);
        game.Restart();
        Assert.Equal((2, 4), (Lib.TotalDailySessions, Lib.NumSessionsPlayedSinceInstallation));

        // Otherwise no interstitial would come until the clock has caught up.
        game.Calendar.Now = game.Calendar.Now.AddYears(-2);
        // The clock now stands almost a year before the installation; the count stops at 0 and
        // does not turn negative.
        Assert.Equal(0, Lib.NumDaysSinceInstallation);
    }

    [Fact]
    public void Only_time_in_which_the_player_looks_counts_as_played()
    {
        game.Run(59.5);
        // Time is added in steps of five seconds, so 59.5 seconds give 55 and no full minute yet.
        Assert.Equal((55, 0), (Lib.GetData().Events[CustomEventTrigger.SecondsPlayed], Lib.TotalMinutesPlayed));
        game.Game.SetFocus(false);
        // A minute without focus adds nothing, not even with the first frame after the return.
        game.Run(60);
        game.Game.SetFocus(true);
        game.Game.Step(0.1);
        Assert.Equal(55, Lib.GetData().Events[CustomEventTrigger.SecondsPlayed]);
        // A single frame of 30 seconds adds just one step of five, so a long stall does not count
        // as play.
        game.Game.Step(30);
        Assert.Equal((60, 1), (Lib.GetData().Events[CustomEventTrigger.SecondsPlayed], Lib.TotalMinutesPlayed));
    }

    /// <summary>
    /// An unknown metric, a missing limit, missing conditions and a missing name each drop the
    /// rule; a missing name appears as "" in the warning.
    /// </summary>
    [Theory]
    [InlineData("""{"Name":"odd","Limit":{"Metric":"Weather"},"Conditions":[[]]}""", "Weather")]
    [InlineData("""{"Name":"odd","Conditions":[[]]}""", "The rule \"odd\" lacks")]
    [InlineData("""{"Name":"odd","Limit":{}}""", "The rule \"odd\" lacks")]
    [InlineData("""{"Limit":{},"Conditions":[[]]}""", "The rule \"\" lacks")]
    public void A_rule_that_makes_no_sense_is_told_once_and_silences_no_other(string odd, string warning)
    {
        rules = $$"""{"Conditions":[{{odd}},null,{{Rounds}}]}""";
        game.Restart();
        // Of the three items only "rounds" is left: the odd rule and the null are both gone.
        game.RunUntil(() => Lib.GetConfig()?.Conditions.Count == 1);
        _ = game.Errors;
        Assert.Single(game.Messages, message =>
            message.Level == LogLevel.Warning && message.Text.Contains(warning, StringComparison.Ordinal));
        EventManager.Instance.EmitGameRoundFinished("classic", 7);
        Assert.Contains("AnalyticsService rounds", Sent);
    }

    /// <summary>
    /// Damage is handled part by part: an unreadable date, a null list, an unknown event or a
    /// number out of range costs only itself. Text that is no JSON costs the whole record and logs
    /// an error.
    /// </summary>
    [Theory]
    [InlineData("""
        {"WaitingToBeSentEvents":[],"TriggeredConditions":["rounds"],"Events":{"EndGame":7},"InstalationDate":"soon"}
        """, 7, 0)]
    [InlineData("""{"TriggeredConditions":null,"Events":{"EndGame":7}}""", 7, 0)]
    [InlineData("""{"TriggeredConditions":["rounds"],"Events":{"EndGame":7,"Sneezed":2,"StartGame":1e99}}""", 7, 0)]
    [InlineData("no JSON", 0, 1)]
    public void A_damaged_record_keeps_what_can_be_read(string stored, int rounds, int errors)
    {
        DataCache.SaveString(CustomEventLib.DataId, stored);
        game.Restart();
        // None of the records holds a count of launches or a readable date, so this start is
        // launch 1 on day 0.
        Assert.Equal((rounds, 1, 0),
            (Lib.TotalEndGame, Lib.NumSessionsPlayedSinceInstallation, Lib.NumDaysSinceInstallation));
        Assert.Equal(stored.Contains("rounds"), Lib.GetData().TriggeredConditions.Contains("rounds"));
        Assert.Equal(errors, game.Errors.Count);
        // A record that cannot be read at all is kept as a copy under a second key.
        Assert.Equal(errors == 1, DataCache.HasData(CustomEventLib.DataId + "-damaged"));
        game.Restart();
        // The count goes on from 1, so the repaired record was saved and can be read again.
        Assert.Equal(2, Lib.NumSessionsPlayedSinceInstallation);
    }
}
