/*
 * Takes the place of a network's clients, so that units can make their calls without a null check:
 * the base class answers what all kinds share, and a subclass for each kind adds the rest.
 * AdsFactory starts out with the Create functions and keeps them until AppendClientData replaces
 * them. Each kind has one shared instance, which works because the clients hold no state.
 */
namespace Ostrel;

/// <summary>Serves a unit for which the network has nothing: it takes every request and never answers.</summary>
public abstract class EmptyClient : IAdClient, IAdClientCallbacks
{
    /// <summary>
    /// The empty accessors drop the subscriber, so a shared instance keeps no unit alive; the other
    /// events do the same.
    /// </summary>
    public event Action? OnAdLoaded { add { } remove { } }

    public event Action<string>? OnAdFailedToLoad { add { } remove { } }

    public event Action<long, string>? OnPaidEvent { add { } remove { } }

    public event Action? OnAdOpening { add { } remove { } }

    public event Action? OnAdClicked { add { } remove { } }

    public event Action? OnAdImpressionRecorded { add { } remove { } }

    public string AdUnitId => "";

    public string AmazonAdUnitId => "";

    /// <summary>
    /// Gives the name of the runtime class, so the shared rewarded client answers
    /// "EmptyRewardedClient".
    /// </summary>
    public string GetMediationAdapterClassName() => GetType().Name;

    public void LoadAd() { }

    public void Show() { }

    public void Destroy() { }
}

public class EmptyFooterClient : EmptyClient, IBannerAdClient
{
    private protected EmptyFooterClient() { }

    public static EmptyFooterClient Instance { get; } = new();

    public static IBannerAdClient Create(string adUnitId, string amazonId) => Instance;

    public void PutOnTop() { }

    public void PutOnBottom() { }

    public void Hide() { }

    public float GetHeightInPixels() => 0;

    public float GetWidthInPixels() => 0;
}

public sealed class EmptyMrecClient : EmptyFooterClient, IMrecAdClient
{
    private EmptyMrecClient() { }

    /// <summary>
    /// Hides the footer's Instance, which stays a separate object that is no IMrecAdClient; Create
    /// has to return this one.
    /// </summary>
    public static new EmptyMrecClient Instance { get; } = new();

    public static new IMrecAdClient Create(string adUnitId, string amazonId) => Instance;

    public void Show(int x, int y) { }

    public void SetPosition(int x, int y) { }
}

public class EmptyInterstitialClient : EmptyClient, IFullscreenAdClient
{
    private protected EmptyInterstitialClient() { }

    public event Action? OnAdClosed { add { } remove { } }

    public static EmptyInterstitialClient Instance { get; } = new();

    public static IFullscreenAdClient CreateNormal(string adUnitId, string amazonId) => Instance;

    public static IFullscreenAdClient CreateFast(string adUnitId) => Instance;

    /// <summary>
    /// LoadAd loads nothing, so this stays false.
    /// </summary>
    public bool IsLoaded() => false;
}

public sealed class EmptyRewardedClient : EmptyInterstitialClient, IRewardedAdClient
{
    private EmptyRewardedClient() { }

    public event Action? OnUserEarnedReward { add { } remove { } }

    public static new EmptyRewardedClient Instance { get; } = new();

    public static new IRewardedAdClient CreateNormal(string adUnitId, string amazonId) => Instance;

    public static new IRewardedAdClient CreateFast(string adUnitId) => Instance;
}
