/*
 * Fades a line in, holds it and fades it out while the wheel turns. One flag covers the whole run:
 * it is set before the tweens start and cleared when the sequence ends.
 */
using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Shows a short line with a turning wheel while something loads. What comes while a line is showing is dropped.
/// </summary>
public sealed class LoadingNotificationSystem : SingletonComponent<LoadingNotificationSystem>
{
    public CanvasGroup wholeNotificationCanvasGroup = null!;
    public ALocalizedTextBase notificationText = null!;
    public Image spinnerImage = null!;

    /// <summary>Seconds.</summary>
    public float fadeSpeed = 0.2f;

    private bool _isActiveTween;

    public void ShowNotificationWithText(string textKey, string textFallback, float keepNotificationOnTime = 1)
    {
        if (_isActiveTween)
        {
            return;
        }
        _isActiveTween = true;
        notificationText.SetLocalizationKey(textKey, textFallback);
        var wheel = spinnerImage.Object;
        // The wheel makes two turns in twice the holding time, so one turn while the line is held:
        // 360 degrees a second for 1 second, 120 for 3. It loops, so the end of the sequence has
        // to kill it.
        var turning = wheel.TurnTo(wheel.LocalAngles - new Vector3(0, 0, 720), 2 * keepNotificationOnTime)
            .With(Ease.Linear)
            .Loop();
        Game.Tweens.Sequence()
            .Append(wholeNotificationCanvasGroup.FadeTo(1, fadeSpeed).With(Ease.Linear))
            .Append(wholeNotificationCanvasGroup.FadeTo(0, fadeSpeed).After(keepNotificationOnTime).With(Ease.Linear))
            .InRealTime()
            .WhenDone(() =>
            {
                turning.Kill();
                _isActiveTween = false;
            });
    }
}
