/*
 * Adds closing, a check for readiness and the reward to the common client. The rewarded client
 * derives from the interstitial one and takes over its loading, showing and closing. Static
 * methods make both kinds, and Destroy runs from the derived class to the base, so that each class
 * clears its own event before the plug-in object goes.
 */
namespace Ostrel;

/// <summary>An advertisement that fills the display. It loads once; the next one is another client.</summary>
public class AdmobInterstitialClient : AdmobAdClient, IFullscreenAdClient
{
    private readonly IKTInterstitialClient _client;

    /// <summary>
    /// Open only to derived classes in this assembly; others go through the static methods.
    /// </summary>
    private protected AdmobInterstitialClient(
        string name, IKTInterstitialClient client, string adUnitId, string amazonId)
        : base(name, client, adUnitId, amazonId)
    {
        _client = client;
        client.OnAdClosed += () =>
        {
            LeaveBreadcrumb("Closed");
            OnAdClosed.InvokeOnMainThread();
        };
    }

    public event Action? OnAdClosed;

    public static IFullscreenAdClient CreateNormal(string adUnitId, string amazonId) =>
        new AdmobInterstitialClient("InterstitialClient", new KTAdmobInterstitialClient(), adUnitId, amazonId);

    public static IFullscreenAdClient CreateFast(string adUnitId) => CreateNormal(adUnitId, "");

    /// <summary>
    /// Asks the plug-in directly, so it may already be true while OnAdLoaded is still on its way to
    /// the main thread.
    /// </summary>
    public bool IsLoaded() => _client.IsLoaded();

    public override void Destroy()
    {
        OnAdClosed = null;
        base.Destroy();
    }
}

public sealed class AdmobRewardedClient : AdmobInterstitialClient, IRewardedAdClient
{
    /// <summary>
    /// Connects the reward after the base constructor has connected the rest. Reward and closing
    /// are passed on separately, and nothing here fixes which comes first.
    /// </summary>
    private AdmobRewardedClient(IKTRewardedClient client, string adUnitId, string amazonId)
        : base("RewardedClient", client, adUnitId, amazonId) => client.OnUserEarnedReward += () =>
        {
            LeaveBreadcrumb("EarnedReward");
            OnUserEarnedReward.InvokeOnMainThread();
        };

    public event Action? OnUserEarnedReward;

    /// <summary>
    /// Hides the inherited method of the same name, which would make an interstitial without a
    /// reward.
    /// </summary>
    public static new IRewardedAdClient CreateNormal(string adUnitId, string amazonId) =>
        new AdmobRewardedClient(new KTAdmobRewardedClient(), adUnitId, amazonId);

    public static new IRewardedAdClient CreateFast(string adUnitId) => CreateNormal(adUnitId, "");

    public override void Destroy()
    {
        OnUserEarnedReward = null;
        base.Destroy();
    }
}
