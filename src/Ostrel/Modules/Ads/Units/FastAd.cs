namespace Ostrel;

/// <summary>Loads one advertisement for a player who waits for it, and shows it as soon as it is there. Its earnings
/// are reported as those of the unit that had none ready.</summary>
internal sealed class FastAd(
    AdvertisementType regularType, APaidEventHandler paidEventHandler, FullscreenUnit.CtorData data)
{
    private const float DefaultTimeout = 10;

    private RewardedUnit.CallbackActions callbacks;
    private FullscreenAd? ad;
    private AdTimer? timeoutTimer;
    private bool hasTimedOut;

    public string AdUnitId => ad?.AdUnitId ?? "";

    public string MediationAdapterClassName => ad?.MediationAdapterClassName ?? "";

    /// <summary>Without a network, or when that refuses, it fails before this returns.</summary>
    public void Show(RewardedUnit.CallbackActions callbackActions)
    {
        callbacks = callbackActions;
        if (!Native.IsNetworkAvailable)
        {
            Fail(FastRewardedFailureCause.NoInternet, null);
            return;
        }
        IFullscreenAdClient client = null!;
        if (!Services.Tell(() => client = data.FastClientCreator!()))
        {
            Fail(FastRewardedFailureCause.Other, "The network refuses");
            return;
        }
        ad = new FullscreenAd(
            regularType == AdvertisementType.Rewarded
                ? AdvertisementType.FastRewarded
                : AdvertisementType.FastInterstitial,
            client, paidEventHandler, data);
        ad.Loaded += HandleOnAdLoaded;
        ad.FailedToLoad += HandleOnAdFailedToLoad;
        ad.Closed += ad.Destroy;
        timeoutTimer = new AdTimer(DefaultTimeout, HandleTimeout, "TimeoutTimer");
        timeoutTimer.Start();
        callbacks.OnFastAdRequested?.Invoke();
        ad.Load();
    }

    /// <summary>The player goes on without it. That it may still load is heard, but it isn't shown any more.</summary>
    private void HandleTimeout()
    {
        hasTimedOut = true;
        Fail(FastRewardedFailureCause.Timeout, null);
    }

    private void HandleOnAdLoaded()
    {
        timeoutTimer!.DestroyTimer();
        callbacks.OnFastAdLoaded?.Invoke();
        if (hasTimedOut)
        {
            ad!.Destroy();
            return;
        }
        ad!.Accept();
        ad.Show(callbacks);
    }

    private void HandleOnAdFailedToLoad(string error)
    {
        Debug.Log($"Fast{regularType}Unit: NO FILL ({error})");
        timeoutTimer!.DestroyTimer();
        ad!.Destroy();
        Fail(FastRewardedFailureCause.Other, error);
    }

    private void Fail(FastRewardedFailureCause cause, string? error) => callbacks.OnFastAdFailed?.Invoke(
        Native.IsNetworkAvailable ? cause : FastRewardedFailureCause.NoInternet, error);
}

/// <summary>Why an advertisement that was only loaded when it was asked for did not show.</summary>
public enum FastInterstitialFailureCause
{
    None,
    NoInternet,
    Timeout,
    Other,
}

/// <summary>Why a video that was only loaded when it was asked for did not play.</summary>
public enum FastRewardedFailureCause
{
    None,
    NoInternet,
    Timeout,
    Other,
}
