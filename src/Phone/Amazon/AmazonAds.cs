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
