using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>Keeps its rectangle within the part of the display that no cut-out touches.</summary>
public sealed class SafeAreaAdjuster : Component
{
    /// <summary>Hangs the rectangle on the safe area of the display that its parent fills.</summary>
    /// <param name="rect">What to fit.</param>
    /// <param name="topMargin">How many times the inset at the top counts.</param>
    public static void Fit(UiRect rect, float topMargin = 1)
    {
        var display = Game.Display.Size;
        var safe = Game.Display.SafeArea;
        rect.AnchorMin = new Vector2(safe.XMin, safe.YMin) / display;
        rect.AnchorMax = new Vector2(safe.XMax / display.X, 1 - topMargin * (1 - safe.YMax / display.Y));
    }

    protected override void OnCreated() => Fit(Object.Rect!);
}
