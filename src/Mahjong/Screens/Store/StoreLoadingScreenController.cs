using Engine;
using Kit;
using Ostrel;
using Phone;

namespace Mahjong;

/// <summary>Covers the store while the platform's shop handles a purchase.</summary>
public sealed class StoreLoadingScreenController : SingletonComponent<StoreLoadingScreenController>
{
    private const float FadeSeconds = 0.5f;

    public SceneObject loadingScreen = null!;
    public CanvasGroup cGroup = null!;

    private Tween? _fade;

    /// <summary>From the call that shows it to the one that lets it go.</summary>
    public bool IsUp { get; private set; }

    public void ActivateScreen()
    {
        _fade?.Kill();
        IsUp = true;
        cGroup.Alpha = 1;
        loadingScreen.SetActive(true);
    }

    public void DeactivateScreen()
    {
        if (IsUp)
        {
            IsUp = false;
            _fade = cGroup.FadeTo(0, FadeSeconds).InRealTime().WhenDone(() => loadingScreen.SetActive(false));
        }
    }

    /// <summary>Makes room for the phone's question, behind which it would peep out, and comes back when the answer
    /// takes long.</summary>
    protected override void OnLateFrame()
    {
        if (IsUp)
        {
            cGroup.Alpha = Device.Current.Screen.Top is null
                ? MathF.Min(1, cGroup.Alpha + Game.Time.UnscaledDelta / Motion.Fade)
                : 0;
        }
    }
}
