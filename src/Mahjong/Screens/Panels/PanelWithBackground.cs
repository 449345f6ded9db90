using Engine;
using Kit;

namespace Mahjong;

/// <summary>A panel that dims the game behind it, or hides it. This file holds what lies behind the container; the
/// advertisements of panels have a file of their own.</summary>
public partial class PanelWithBackground : BasePanel
{
    /// <summary>The panel that has just closed for another one.</summary>
    private static readonly AppValue<PanelWithBackground?> Predecessor = new(() => null);

    /// <summary>Fills the screen behind the container and keeps pointers from the game.</summary>
    public BackdropImage background = null!;

    /// <summary>Whether the background shows the pictures of the theme, not only its colours.</summary>
    public bool showsScenery;

    private Color _defaultBackgroundColor;
    private Tween? _backgroundFade;
    private string _currentJourneyId = "";
    private bool _keepsBackground;

    /// <summary>The colours of the background; the theme or the panel itself sets them.</summary>
    public GradientImage gradientBackground => background;

    /// <summary>Follows the theme in play. That of a month only counts while its journey is played.</summary>
    public virtual void SetTheme(BaseJourneyTheme theme)
    {
        if (theme.journeyId != _currentJourneyId
            && (theme is not MonthlyJourneyTheme || DataManager.Get!.GetIsInJourney()))
        {
            _currentJourneyId = theme.journeyId;
            ShowTheme(theme.GetThemeAssets());
        }
    }

    public override void ShowPanel(float duration = -1, bool showBackground = true, Action? callback = null)
    {
        FinishAnimation();
        if (openAnimation == AnimationType.Fade)
        {
            background.Object.SetActive(showBackground);
        }
        else if (showBackground || openAnimation == AnimationType.None)
        {
            TakeOverBackground();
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
            HideMrecAd();
            if (!_keepsBackground)
            {
                HideBackground(duration);
            }
        }
        base.HidePanel(callback, duration);
    }

    /// <summary>Closes for a panel that opens next. The game behind stays dimmed meanwhile.</summary>
    /// <param name="openNext">Opens the next panel.</param>
    protected void HidePanelFor(Action openNext, float duration = -1)
    {
        _keepsBackground = true;
        HidePanel(
            () =>
            {
                _keepsBackground = false;
                Predecessor.Value = this;
                openNext();
                if (Predecessor.Value == this)
                {
                    Predecessor.Value = null;
                    HideBackground(-1);
                }
            },
            duration);
    }

    protected void ShowTheme(ThemeAssets theme)
    {
        if (showsScenery)
        {
            background.Show(theme.look);
        }
        else
        {
            gradientBackground.Keys = theme.backgroundGradient;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        background.IsCarriedOn = true;
        _defaultBackgroundColor = background.Color;
        if (openAnimation != AnimationType.Fade)
        {
            background.SetAlpha(0);
        }
        background.Object.SetActive(!startDisabled);
    }

    /// <summary>Begins as dark as the panel that has closed for this one.</summary>
    private void TakeOverBackground()
    {
        if (Predecessor.Value is { } predecessor)
        {
            Predecessor.Value = null;
            var alpha = predecessor.background.Color.A;
            predecessor._backgroundFade?.Complete();
            predecessor.background.SetAlpha(0);
            predecessor.background.Object.SetActive(false);
            _backgroundFade?.Complete();
            background.SetAlpha(alpha);
        }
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
            .With(Ease.Linear)
            .InRealTime(unscaledTime)
            .WhenDone(() => atEnd?.Invoke());
    }
}
