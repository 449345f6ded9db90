using Engine;

namespace Kit;

/// <summary>Lets a screen come and go in real time. It answers the player only between the two.</summary>
public static class Fading
{
    public static void Appear(this CanvasGroup screen, float seconds = Motion.Fade)
    {
        Game.Current.Tweens.Kill(screen);
        screen.Object.SetActive(true);
        (screen.Alpha, screen.Interactable) = (0, false);
        screen.FadeTo(1, seconds).InRealTime().WhenDone(() => screen.Interactable = true);
    }

    /// <param name="whenGone">What comes next.</param>
    public static void Vanish(this CanvasGroup screen, float seconds = Motion.Fade, Action? whenGone = null)
    {
        Game.Current.Tweens.Kill(screen);
        screen.Interactable = false;
        screen.FadeTo(0, seconds).InRealTime().WhenDone(() =>
        {
            screen.Object.SetActive(false);
            whenGone?.Invoke();
        });
    }
}
