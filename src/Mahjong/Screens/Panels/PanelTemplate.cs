using System.Numerics;
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How panels are built. Each starts closed, on a canvas of its own.</summary>
public static class PanelTemplate
{
    private const float CardWidth = 920;

    /// <summary>How much of the theme's colours lies over a paused game.</summary>
    private const float ThemeShade = 0.9f;

    /// <summary>Where the upper edge of a card lies that leaves room for an advertisement below it, above the middle of
    /// the display.</summary>
    private const float HighCardTop = 630;

    /// <summary>A card over the game, which stands still in the colours of its theme.</summary>
    /// <param name="name">What the log calls it.</param>
    /// <param name="fill">Sets the panel up and fills its container, which has the size of the display.</param>
    public static T BuildPopup<T>(string name, MahjongEventsManager events, Action<T> fill)
        where T : PanelWithBackground, new()
    {
        var panel = Build<T>(name, ScreenLayer.Panels, popup =>
        {
            popup.openAnimation = BasePanel.AnimationType.Scale;
            popup.pauseGameOnOpen = true;
            popup.background.Color = Color.White.WithAlpha(ThemeShade);
            fill(popup);
        });
        events.onThemeSet.Listen(panel.SetTheme);
        return panel;
    }

    /// <summary>A card over the game, which grows dark and goes on.</summary>
    public static T BuildDarkPopup<T>(string name, ScreenLayer layer, Action<T> fill)
        where T : PanelWithBackground, new() => Build<T>(name, layer, popup =>
        {
            popup.openAnimation = BasePanel.AnimationType.Scale;
            popup.background.Color = layer.Shade();
            fill(popup);
        });

    /// <summary>A whole screen in front of the scenery of the theme. It slides up.</summary>
    public static T BuildScreen<T>(string name, MahjongEventsManager events, Action<T> fill)
        where T : PanelWithBackground, new()
    {
        var panel = Build<T>(name, ScreenLayer.Panels, screen =>
        {
            screen.showsScenery = true;
            fill(screen);
        });
        events.onThemeSet.Listen(panel.SetTheme);
        return panel;
    }

    /// <summary>A panel that sets up everything itself.</summary>
    /// <param name="layer">What it covers.</param>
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

    /// <summary>Adds the card of a popup.</summary>
    /// <param name="y">How far its middle lies above that of the display.</param>
    public static UiRect AddCard(
        this PanelWithBackground popup, string? titleKey, float y, float height, string ribbon = "ribbon") =>
        popup.container.Rect!.AddPanel(titleKey, Anchor.Center, 0, y, CardWidth, height, ribbon);

    /// <summary>Adds the card of a popup with an advertisement below it, for <see cref="PanelWithBackground.ShowMrecAd"/>.
    /// </summary>
    public static UiRect AddCardWithAdvertisement(this PanelWithBackground popup, string? titleKey, float height)
    {
        const float drop = 350;
        var card = popup.AddCard(titleKey, 0, height);
        card.Pivot = Anchor.Top;
        card.AnchoredPosition = new Vector2(0, HighCardTop);
        popup.mrecPlaceholder = card.Add("Advertisement", Anchor.Bottom, 0, -drop, 600, 500);
        return card;
    }

    /// <summary>Lets a card be as high as what is added to it from now on, placed in a column. What lies on it already
    /// stays where it is.</summary>
    public static void FitToContent(this UiRect card, Margins padding, float spacing = 32)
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
