using System.Numerics;
using Engine;

namespace Kit;

/// <summary>The scenery behind a screen as one image, so that it can fade as a whole. Without a theme it is a plain
/// gradient.</summary>
public sealed class BackdropImage : GradientImage
{
    private ThemeLook? theme;

    /// <summary>What was shown before, while it fades away in front.</summary>
    private BackdropImage? former;

    /// <summary>Opacity of the theme's pictures, for screens that need calm behind them.</summary>
    public float PictureAlpha { get; set; } = 1;

    /// <summary>Whether the window carries a theme on beside the display. What slides would slide there, too.</summary>
    public bool IsCarriedOn { get; set; }

    /// <summary>Shows a theme of the kit; "maple.evening" is maple in the light of odd years.</summary>
    public void Show(string name)
    {
        theme = Look.Theme(name);
        Keys = theme.gradient;
    }

    /// <summary>Shows a theme in the colours that lie behind its levels.</summary>
    /// <param name="fadeSeconds">How long the former theme takes to fade away.</param>
    public void ShowBehindLevels(string name, float fadeSeconds = 0)
    {
        if (fadeSeconds > 0)
        {
            FadeAway(fadeSeconds);
        }
        theme = Look.Theme(name);
        Keys = theme.mapGradient;
    }

    protected override void Draw(DrawList list, in Matrix3x2 toDisplay, Color tint)
    {
        if (theme is null)
        {
            base.Draw(list, toDisplay, tint);
            return;
        }
        var liesOnBackdrop = list.IsBackdrop;
        list.IsBackdrop |= IsCarriedOn;
        base.Draw(list, toDisplay, tint);
        var color = Color * tint * theme.tint;
        color = color.WithAlpha(color.A * PictureAlpha);
        var area = Rect.Rect;
        if (theme.TopPicture is { } top)
        {
            list.Add(
                top, area with { Y = area.YMax - Backdrop.TopHeight, Height = Backdrop.TopHeight }, toDisplay, color);
        }
        if (theme.BottomPicture is { } bottom)
        {
            list.Add(bottom, area with { Height = Backdrop.BottomHeight }, toDisplay, color);
        }
        list.IsBackdrop = liesOnBackdrop;
    }

    private void FadeAway(float seconds)
    {
        former ??= UiRect.Create("Former", Object).Stretch().Object.Add<BackdropImage>();
        (former.theme, former.Keys, former.PictureAlpha, former.Color) = (theme, Keys, PictureAlpha, Color);
        former.IsCarriedOn = IsCarriedOn;
        former.Object.SetActive(true);
        Game.Tweens.Kill(former);
        former.FadeTo(0, seconds).InRealTime().WhenDone(() => former.Object.SetActive(false));
    }
}
