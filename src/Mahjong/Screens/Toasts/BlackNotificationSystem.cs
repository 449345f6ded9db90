using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>Shows a short line over the game, also while that stands still. What comes while a line is showing is
/// dropped.</summary>
public sealed class BlackNotificationSystem : SingletonComponent<BlackNotificationSystem>
{
    public CanvasGroup wholeNotificationCanvasGroup = null!;
    public ALocalizedTextBase notificationText = null!;
    public Image icon = null!;

    /// <summary>Seconds.</summary>
    public float fadeSpeed = 0.2f;

    private Tween? _sequence;

    /// <param name="iconName">One of the kit's icons.</param>
    public void ShowNotificationWithText(
        string textKey, string textFallback, float keepNotificationOnTime = 1, string iconName = "info")
    {
        if (_sequence is { IsActive: true })
        {
            return;
        }
        icon.Sprite = Build.Icon(iconName);
        notificationText.SetLocalizationKey(textKey, textFallback);
        _sequence = Game.Tweens.Sequence()
            .Append(wholeNotificationCanvasGroup.FadeTo(1, fadeSpeed).With(Ease.Linear))
            .Append(wholeNotificationCanvasGroup.FadeTo(0, fadeSpeed).After(keepNotificationOnTime).With(Ease.Linear))
            .InRealTime();
    }

    public void ShowAdFailedToLoadText() =>
        ShowNotificationWithText("ma_black_notification_video_failed", "Could not load ad", iconName: "video");
}
