/*
 * Works out the notch-free rectangle once, when it starts, and outlines it at each draw. On a
 * display of 1000 x 2000 with only a top notch of 100, it runs from (0, 0) to (1000, 1900).
 */
using Engine;

namespace Ostrel;

/// <summary>Outlines the part of the display that no notch touches, for developers.</summary>
public sealed class SafeAreaObjectVisualizer : Drawable
{
    private const float LineThickness = 8;
    private static readonly Color LineColor = new(1, 0, 1);

    private Rect usable;

    public SafeAreaObjectVisualizer() => SortingLayer = SortingLayer.Overlay;

    protected override void OnStarted() => usable = Rect.FromCorners(
        new(DeviceNotchUtility.LeftNotchWidth, DeviceNotchUtility.BottomNotchHeight),
        new(Game.Display.Width - DeviceNotchUtility.RightNotchWidth,
            Game.Display.Height - DeviceNotchUtility.TopNotchHeight));

    protected override void Draw(DrawList list) => usable.OutlineRect(list, LineColor, LineThickness);
}
