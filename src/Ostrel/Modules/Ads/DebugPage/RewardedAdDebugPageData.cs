/*
 * Supplies the rewarded video part of the advertisement debug page. Its callbacks only write to
 * the log, so a test run gives the player nothing. Show hands the same callbacks on to the game's
 * RewardedAd, and GetFiredEvents lists the hub's values for this kind.
 */
using System.Text;

namespace Ostrel;

internal sealed class RewardedAdDebugPageData() : FullscreenAdDebugPageData<RewardedUnit.CallbackActions>(
    "Rewarded", "RewardedVideo", "STATUS: Rewarded Ad not initialized", HVAdType.RewardedVideo)
{
    protected override RewardedUnit.CallbackActions CallbackActions { get; } = new(
        OnAdShown: isFast => Debug.Log($"Shown a {Speed(isFast)} rewarded"),
        OnRewardUser: () => Debug.Log("Should reward the user"),
        OnAdCancelled: () => Debug.Log("Rewarded ad cancelled"),
        OnAdClosed: isFast => Debug.Log($"{Speed(isFast)} rewarded ad closed"),
        OnFastAdRequested: () => Debug.Log("Fast rewarded ad was requested"),
        OnFastAdFailed: (cause, error) => Debug.Log($"Error loading fast rewarded ad: cause={cause}, error={error}"));

    protected override IAdMediationUnit? Unit => AdsDebugPage.Mediation?.RewardedVideo;

    /// <summary>
    /// Repacks the callbacks by position, in another order than the property above names them.
    /// OnRewardUser and OnAdCancelled both take no arguments, so swapping them would still compile
    /// and log the wrong outcome.
    /// </summary>
    protected override void Show() => Ads.UnsafeInstance?.Rewarded?.Show(new RewardedAd.CallbackActions(
        CallbackActions.OnRewardUser, CallbackActions.OnAdCancelled, CallbackActions.OnAdShown,
        CallbackActions.OnAdClosed, CallbackActions.OnFastAdFailed, CallbackActions.OnFastAdRequested));

    protected override string GetFiredEvents() => new StringBuilder()
        .AppendValue("rewardedVideoReady", Hub.RewardedVideoReady)
        .AppendValue("desiredImpressionRewardedVideo", Hub.DesiredImpressionRewardedVideo)
        .AppendValue("impressionRewardedVideo", Hub.ImpressionRewardedVideo)
        .AppendValue("impressionFastRewardedVideo", Hub.ImpressionFastRewardedVideo)
        .AppendValue("rewardUser", Hub.RewardUser).AppendValue("rewardCancelled", Hub.RewardCancelled).ToString();
}
