using Engine;

namespace Mahjong;

/// <summary>A panel that dims the game behind it.</summary>
public class PanelWithBackground : BasePanel
{
    /// <summary>Fills the screen behind the container and keeps pointers from the game.</summary>
    public Image background = null!;

    private Color _defaultBackgroundColor;
    private Tween? _backgroundFade;

    public override void ShowPanel(float duration = -1, bool showBackground = true, Action? callback = null)
    {
        FinishAnimation();
        if (openAnimation == AnimationType.Fade)
        {
            background.Object.SetActive(showBackground);
        }
        else if (showBackground || openAnimation == AnimationType.None)
        {
            FadeBackground(_defaultBackgroundColor.A, duration);
            background.Object.SetActive(true);
        }
        base.ShowPanel(duration, showBackground, callback);
    }

    public override void HidePanel(Action? callback = null, float duration = -1)
    {
        if (!IsClosing)
        {
            FinishAnimation();
            HideBackground(duration);
        }
        base.HidePanel(callback, duration);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _defaultBackgroundColor = background.Color;
        if (openAnimation != AnimationType.Fade)
        {
            background.SetAlpha(0);
        }
        background.Object.SetActive(!startDisabled);
    }

    private void HideBackground(float duration)
    {
        if (openAnimation == AnimationType.Fade)
        {
            background.Object.SetActive(false);
        }
        else
        {
            FadeBackground(0, duration, () => background.Object.SetActive(false));
        }
    }

    private void FadeBackground(float alpha, float duration, Action? atEnd = null)
    {
        _backgroundFade?.Complete();
        if (openAnimation == AnimationType.None)
        {
            background.Color = _defaultBackgroundColor.WithAlpha(alpha);
            atEnd?.Invoke();
            return;
        }
        _backgroundFade = background.FadeTo(alpha, SlideSeconds(duration))
            .InRealTime(unscaledTime)
            .WhenDone(() => atEnd?.Invoke());
    }
}
