using System.Numerics;
using Engine;
using Kit;

namespace Mahjong;

public static class PanelTemplate
{
    /// <summary>How much of the theme's colours lies over a paused game.</summary>
    public const float ShadeAlpha = 0.9f;

    /// <summary>Builds a closed panel on a canvas of its own.</summary>
    /// <param name="name">What the log calls it.</param>
    /// <param name="layer">What it covers.</param>
    /// <param name="fill">Sets the panel up and fills its container, which has the size of the display.</param>
    public static T Build<T>(string name, ScreenLayer layer, Action<T> fill) where T : PanelWithBackground, new()
    {
        var root = UiRect.Create(name, layer.AddCanvas(name).Object).Stretch().Object;
        root.Add<CanvasGroup>();
        var background = UiRect.Create("Background", root).Stretch().Object.Add<BackdropImage>();
        var container = UiRect.Create("Container", root).Stretch().Object;
        return root.Add<T>(panel =>
        {
            panel.startDisabled = true;
            panel.background = background;
            panel.container = container;
            fill(panel);
        });
    }

    /// <summary>Keeps a place below a card for an advertisement.</summary>
    public static UiRect AddAdvertisement(UiRect card)
    {
        const float drop = 350;
        return card.Add("Advertisement", Anchor.Bottom, 0, -drop, 600, 500);
    }

    /// <summary>Lets a card be as high as what is added to it from now on, placed in a column. What lies on it already
    /// stays where it is.</summary>
    public static void FitToContent(UiRect card, Margins padding, float spacing = 32)
    {
        foreach (var fixture in card.Object.Children)
        {
            fixture.Add<LayoutItem>(item => item.IsIgnored = true);
        }
        card.Object.Add<VerticalLayout>(column =>
        {
            column.Padding = padding;
            column.Spacing = spacing;
            column.Align = new Vector2(0.5f, 0.5f);
        });
        card.Object.Add<ContentFitter>(fitter => fitter.FitsHeight = true);
    }
}
