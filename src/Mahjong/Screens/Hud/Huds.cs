using Engine;
using Kit;

namespace Mahjong;

/// <summary>The strips above and below the board, and the canvas on which both lie.</summary>
public sealed record Huds(Canvas Canvas, TopHud Top, BottomHud Bottom)
{
    /// <param name="bar">The bar of slots, on which the lower strip's extra slot lies.</param>
    public static Huds Build(MahjongEventsManager events, BottomBarManager bar)
    {
        var canvas = ScreenLayer.Huds.AddCanvas("HUDs");
        return new Huds(
            canvas, TopHudTemplate.Build(canvas.Rect, events), BottomHudTemplate.Build(canvas.Rect, bar, events));
    }

    /// <summary>Adds a strip of this height along the upper or the lower edge, which catches no hits itself.</summary>
    internal static UiRect AddStrip(UiRect parent, string name, bool isAtTop, float height)
    {
        var strip = parent.Add(name, isAtTop ? Anchor.Top : Anchor.Bottom, 0, 0, 0, height);
        strip.AnchorMin = strip.AnchorMin with { X = 0 };
        strip.AnchorMax = strip.AnchorMax with { X = 1 };
        strip.Pivot = isAtTop ? Anchor.Top : Anchor.Bottom;
        return strip;
    }
}
