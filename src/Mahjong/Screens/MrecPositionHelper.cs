using System.Numerics;
using Engine;

namespace Mahjong;

public static class MrecPositionHelper
{
    /// <summary>Puts the anchor of a medium-rectangle ad in the middle of the display, halfway between the lower
    /// edges of the canvas and of what the ad must not cover.</summary>
    public static void CalculateMrecPosition(UiRect target, UiRect parentCanvas, UiRect reference, bool isCanvasOverlay)
    {
        var x = isCanvasOverlay ? Game.Current.Display.Width / 2f : 0;
        target.Object.Position = new Vector3(x, (BottomOf(reference) + BottomOf(parentCanvas)) / 2, 0);
    }

    private static float BottomOf(UiRect rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        return corners[0].Y;
    }
}
