using Engine;

namespace Ostrel;

/// <summary>Shows videos that earn the player a reward.</summary>
public sealed class RewardedAd : IAdWrapper
{
    private const string Name = "rewarded";

    private IRewardedUnit _rewardedUnit = null!;
    private bool _hasFastRewardedVideos;
    private AdsUi? _adsUi;

    /// <summary>From a request until its end.</summary>
    private bool _isUnderWay;

    public event Action? OnAdShown;

    public event Action? OnAdHidden;

    public bool IsAvailable => _rewardedUnit.IsLoaded;

    public string AdUnitId => _rewardedUnit.AdUnitId;

    public string AmazonAdUnitId => _rewardedUnit.AmazonAdUnitId;

    public void Initialize(IRewardedUnit rewardedUnit, bool hasFastRewardedVideos, AdsUi? adsUi) =>
        (_rewardedUnit, _hasFastRewardedVideos, _adsUi) = (rewardedUnit, hasFastRewardedVideos, adsUi);

    public bool Show(Action? onRewardUser, Action? onAdCancelled) =>
        Show(new CallbackActions(onRewardUser, onAdCancelled));

    /// <summary>False when no video can be shown; then nothing is called. A double tap gets one video: the second
    /// request changes nothing.</summary>
    public bool Show(CallbackActions actions)
    {
        if (_isUnderWay)
        {
            return true;
        }
        EventManager.Instance.EmitDesiredImpressionRewardedVideo();
        if (!_rewardedUnit.IsLoaded && !_hasFastRewardedVideos)
        {
            Debug.Log("[HVAds]: Rewarded video not available");
            return false;
        }
        var (hasBegun, hasEnded) = (false, false);
        _isUnderWay = true;
        if (!_rewardedUnit.Show(new RewardedUnit.CallbackActions(
            OnAdShown: isFast =>
            {
                InvokeGuarded(nameof(actions.OnAdShown), () => actions.OnAdShown?.Invoke(isFast));
                _adsUi?.HideLoadingScreen();
            },
            OnRewardUser: () => InvokeGuarded(nameof(actions.OnRewardUser), actions.OnRewardUser),
            OnAdCancelled: () => InvokeGuarded(nameof(actions.OnAdCancelled), actions.OnAdCancelled),
            OnAdClosed: isFast => End(nameof(actions.OnAdClosed), () => actions.OnAdClosed?.Invoke(isFast)),
            OnFastAdRequested: _hasFastRewardedVideos ? () => _adsUi?.ShowLoadingScreen() : null,
            OnFastAdFailed: !_hasFastRewardedVideos ? null : (cause, error) =>
                End(nameof(actions.OnFastAdFailed), () => actions.OnFastAdFailed?.Invoke(cause, error)))))
        {
            _isUnderWay = false;
            return false;
        }
        hasBegun = true;
        OnAdShown.InvokeGuarded(Name, nameof(OnAdShown));
        if (hasEnded)
        {
            // Without a network this came before anybody knew of the video.
            RaiseHidden();
        }
        return true;

        // A video that has failed may do so again after its time-out, when the next one is on its way.
        void End(string member, Action callback)
        {
            if (hasEnded)
            {
                return;
            }
            hasEnded = true;
            _isUnderWay = false;
            // Some end without ever opening.
            _adsUi?.HideLoadingScreen();
            InvokeGuarded(member, callback);
            if (hasBegun)
            {
                RaiseHidden();
            }
        }
    }

    private static void InvokeGuarded(string member, Action? callback) =>
        callback.InvokeGuarded(Name, $"actions.{member}");

    private void RaiseHidden() => OnAdHidden.InvokeGuarded(Name, nameof(OnAdHidden));

    /// <summary>What happens along the way, always on the main thread. The flag tells a fast video, one that was only
    /// loaded when it was asked for.</summary>
    public readonly record struct CallbackActions(
        Action? OnRewardUser = null, Action? OnAdCancelled = null, Action<bool>? OnAdShown = null,
        Action<bool>? OnAdClosed = null, Action<FastRewardedFailureCause, string?>? OnFastAdFailed = null,
        Action? OnFastAdRequested = null);
}

internal static class AdCallbacks
{
    /// <summary>Runs what others have given to a wrapper: an error of theirs is logged, and the advertisement's way
    /// goes on.</summary>
    /// <param name="callback">What to run.</param>
    /// <param name="ad">The kind of advertisement, for the log.</param>
    /// <param name="member">The callback's name, for the log.</param>
    public static void InvokeGuarded(this Action? callback, string ad, string member) =>
        Game.Current.Log.Guard(callback, $"Error invoking `{member}` of {ad} ad:");
}
