using Engine;
using Kit;

namespace Mahjong;

/// <summary>Lets a screen stay in front of the scene that is loaded next, and gives the view of it free little by
/// little.</summary>
public sealed class FadingScreen : Component
{
    private const float Seconds = 0.4f;

    /// <summary>Whatever happens behind it, the screen does not stay longer than this.</summary>
    private const float LongestWait = 2;

    /// <summary>Whether there is something to see behind this screen.</summary>
    public Func<bool> isSceneReady = () => true;

    protected override void OnCreated()
    {
        Object.KeepAcrossScenes();
        var canvas = Object.Get<Canvas>()!;
        canvas.Order = (int)ScreenLayer.Title;
        canvas.TakesInput = false;
        StartRoutine(FadeOut());
    }

    private IEnumerator<Wait?> FadeOut()
    {
        var latest = Game.Time.RealNow + LongestWait;
        yield return Wait.Until(() => isSceneReady() || Game.Time.RealNow > latest);
        // The frame that made it ready may have been long; nobody would see the fade in it.
        yield return null;
        yield return Object.Add<CanvasGroup>().FadeTo(0, Seconds).InRealTime();
        Object.Destroy();
    }
}
