using System.Numerics;
using Engine;

namespace Kit;

/// <summary>The scenery behind a screen as one image, so that it can fade as a whole. Without a theme it is a plain
/// gradient.</summary>
public sealed class BackdropImage : GradientImage
{
    private ThemeLook? theme;

    /// <summary>Opacity of the theme's pictures, for screens that need calm behind them.</summary>
    public float PictureAlpha { get; set; } = 1;

    /// <summary>Shows a theme of the kit; "maple.evening" is maple in the light of odd years.</summary>
    public void Show(string name)
    {
        theme = Look.Theme(name);
        Keys = theme.gradient;
    }

    /// <summary>Shows a theme in the colours that lie behind its levels.</summary>
    public void ShowBehindLevels(string name)
    {
        theme = Look.Theme(name);
        Keys = theme.mapGradient;
    }

    protected override void Draw(DrawList list, in Matrix3x2 toDisplay, Color tint)
    {
        base.Draw(list, toDisplay, tint);
        if (theme is null)
        {
            return;
        }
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
    }
}
