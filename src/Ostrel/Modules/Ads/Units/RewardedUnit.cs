namespace Ostrel;

/// <summary>Keeps a video ready that earns the player a reward.</summary>
public sealed class RewardedUnit : FullscreenUnit, IRewardedUnit, IFastAdHandler<RewardedUnit.CallbackActions>
{
    private RewardedUnit(CtorData data) : base(
        AdvertisementType.Rewarded, () => EventManager.Instance.AllRewardedVideoImpressions, data)
    {
    }

    public static IRewardedUnit Create(CtorData data) => new RewardedUnit(data);

    public bool Show(CallbackActions callbackActions) => ShowAd(callbackActions);

    public bool ShowFastAd(CallbackActions callbacks) => LoadAndShowAd(callbacks);

    /// <summary>What happens along the way, always on the main thread. The flag tells a fast video, one that was only
    /// loaded when it was asked for.</summary>
    /// <param name="OnAdClosed">Before it is decided whether the player has earned the reward.</param>
    public readonly record struct CallbackActions(
        Action<bool>? OnAdShown = null, Action? OnRewardUser = null, Action? OnAdCancelled = null,
        Action<bool>? OnAdClosed = null, Action? OnFastAdRequested = null, Action? OnFastAdLoaded = null,
        Action<FastRewardedFailureCause, string?>? OnFastAdFailed = null);
}
