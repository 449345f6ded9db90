/*
 * Puts each kind of toast on display with float.MaxValue as its holding time, so that it does not
 * fade out while the state is shown.
 */
namespace Mahjong;

/// <summary>Short notices over the board.</summary>
internal sealed class ToastScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("toast", _ => BlackNotificationSystem.Instance!.ShowNotificationWithText(
            "ma_black_notification_video_unavailable", "", float.MaxValue, "wifi")),
        new("toast-loading", _ => LoadingNotificationSystem.Instance!.ShowNotificationWithText(
            "ma_loading_level_notification", "", float.MaxValue)),
    ];
}
