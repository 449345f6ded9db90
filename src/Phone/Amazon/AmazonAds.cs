using Engine;

namespace Phone;

/// <summary>The network that bids for an advertisement before the mediation asks the others.</summary>
public static class AmazonAds
{
    public static void Initialize(string appId) => Hear(nameof(Initialize), appId);

    public static void EnableLogging(bool isEnabled) => Hear(nameof(EnableLogging), isEnabled);

    public static void EnableTesting(bool isEnabled) => Hear(nameof(EnableTesting), isEnabled);

    /// <summary>Whom the bids go to.</summary>
    public static void SetMediation(MediationNetwork mediation) => Hear(nameof(SetMediation), mediation);

    internal static void Hear(string call, params object?[] arguments) =>
        Device.Current.Hear(nameof(AmazonAds), call, arguments);
}

public enum AmazonAdFormat
{
    Banner,
    Video,

    /// <summary>It fills the display and so has no size of its own.</summary>
    Interstitial,
}

/// <summary>Asks for one bid.</summary>
/// <param name="format">What is to be shown.</param>
/// <param name="slot">The place in the app, by the network's id.</param>
/// <param name="width">In dp.</param>
/// <param name="height">In dp.</param>
public sealed class AmazonAdRequest(AmazonAdFormat format, string slot, int width = 0, int height = 0)
{
    private const double SecondsToBid = 0.1;

    private readonly Dictionary<string, string> targets = [];

    /// <summary>Adds something that the bidder should know.</summary>
    public void PutCustomTarget(string key, string value) => targets[key] = value;

    /// <summary>Every request ends with exactly one of the two, on the main thread in a later frame.</summary>
    /// <param name="onSuccess">Gets the bid, for the mediation.</param>
    /// <param name="onFailure">Gets the error, for the mediation.</param>
    public void Load(Action<object> onSuccess, Action<object> onFailure)
    {
        AmazonAds.Hear(nameof(Load), format, slot, width, height, new Dictionary<string, string>(targets));
        var phone = Device.Current;
        var game = Game.Current;
        phone.Thread.Post(
            () =>
            {
                var wins = phone.Settings.Network.IsOnline && phone.Settings.Ads.WinsBids;
                game.Post(() => (wins ? onSuccess : onFailure)(wins ? $"A bid for {slot}" : $"No bid for {slot}"));
            },
            SecondsToBid);
    }
}
