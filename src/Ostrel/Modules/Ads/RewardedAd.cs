using Phone;

namespace Ostrel;

/// <summary>Shows videos that earn the player a reward.</summary>
public sealed class RewardedAd
{
    /// <summary>What happens along the way, always on the main thread. The flag tells a fast video, one that was only
    /// loaded when it was asked for.</summary>
    public readonly record struct CallbackActions(
        Action? OnRewardUser = null, Action? OnAdCancelled = null, Action<bool>? OnAdShown = null,
        Action<bool>? OnAdClosed = null, Action<FastRewardedFailureCause, string>? OnFastAdFailed = null,
        Action? OnFastAdRequested = null);

    /// <summary>False when no video can be shown; then nothing is called.</summary>
    public bool Show(CallbackActions actions)
    {
        var hasEarnedReward = false;
        return AdNetwork.ShowRewardedVideo(happened => ThreadManager.Instance.RunOnMainThread(() => Handle(happened)));

        void Handle(AdEvent happened)
        {
            switch (happened)
            {
                case AdEvent.Opened:
                    actions.OnAdShown?.Invoke(false);
                    break;
                case AdEvent.RewardEarned:
                    hasEarnedReward = true;
                    break;
                case AdEvent.Closed:
                    actions.OnAdClosed?.Invoke(false);
                    (hasEarnedReward ? actions.OnRewardUser : actions.OnAdCancelled)?.Invoke();
                    break;
                case AdEvent.NoInternet:
                    actions.OnFastAdFailed?.Invoke(FastRewardedFailureCause.NoInternet, "The phone has no network");
                    break;
                case AdEvent.TimedOut:
                    actions.OnFastAdFailed?.Invoke(FastRewardedFailureCause.Timeout, "The video came too late");
                    break;
                case AdEvent.Failed:
                    actions.OnFastAdFailed?.Invoke(FastRewardedFailureCause.Other, "The video could not be loaded");
                    break;
            }
        }
    }
}
