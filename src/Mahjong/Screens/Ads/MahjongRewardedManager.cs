using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Shows the videos for which the game's screens give a reward, and reports them.</summary>
public sealed class MahjongRewardedManager : Component
{
    private static readonly AppValue<MahjongRewardedManager?> _instance = new();

    public static MahjongRewardedManager? Get => SceneSingleton.Find(_instance);

    /// <summary>The screen that showed the last video, as the publisher's analytics call it.</summary>
    public string PlacementNameForBrindleAnalytics { get; set; } = "";

    /// <summary>Shows a video, or else the message that there is none.</summary>
    /// <param name="onRewardUser">The player has watched to the end.</param>
    /// <param name="onAdCancelled">The player has closed the video early.</param>
    /// <param name="origin">The screen that offers the video.</param>
    /// <param name="powerUps">What the player gets, for the reports.</param>
    /// <param name="onPreShowRewarded">Runs before the video is asked for.</param>
    public void ShowRewardedVideo(
        Action? onRewardUser, Action? onAdCancelled, string origin, string[] powerUps,
        Action? onPreShowRewarded = null)
    {
        if (Ads.UnsafeInstance?.Rewarded is { } rewarded)
        {
            PlacementNameForBrindleAnalytics = origin;
            onPreShowRewarded?.Invoke();
            var (journeyId, level, theme) = DataManager.Get!.GetJourneyIdLevelIndexAndThemeForAnalytics();
            var hasOpened = false;
            var isAccepted = rewarded.Show(new RewardedAd.CallbackActions(
                onRewardUser,
                () =>
                {
                    if (hasOpened)
                    {
                        onAdCancelled?.Invoke();
                    }
                },
                isFast =>
                {
                    hasOpened = true;
                    PausingPanels.Add(this);
                    Report(() =>
                        Analytics.SendRewardedStartEvent(journeyId, level, theme, origin, powerUps, isFast));
                },
                isFast =>
                {
                    if (!hasOpened)
                    {
                        // Not the player's doing: the offer stands.
                        ShowFailure(FastRewardedFailureCause.Other);
                        return;
                    }
                    PausingPanels.Remove(this);
                    Report(() => Analytics.SendRewardedEndEvent(journeyId, level, theme, origin, powerUps, isFast));
                },
                (cause, _) => ShowFailure(cause)));
            if (isAccepted)
            {
                return;
            }
        }
        MahjongEventsManager.Get!.ShowGenericMessagePopup(GenericModals.NoRewardedVideoAvailable(null), this);
    }

    private static void Report(Action report) => GameManager.Get!.SendAnalyticEvent(report);

    private static void ShowFailure(FastRewardedFailureCause cause)
    {
        var (key, text, icon) = cause == FastRewardedFailureCause.NoInternet
            ? ("ma_black_notification_video_unavailable", "Video Unavailable. Check Internet Connection", "wifi")
            : ("ma_black_notification_video_failed", "Video Failed", "video");
        BlackNotificationSystem.Instance?.ShowNotificationWithText(key, text, iconName: icon);
    }
}
