/*
 * Outlines a rectangle with four strips added to a DrawList.
 */
using System.Numerics;
using Engine;

namespace Ostrel;

public static class RectExtensions
{
    /// <summary>Draws the outline of a rectangle on the display, inside its edges.</summary>
    public static void OutlineRect(this Rect rect, DrawList list, Color color, float thickness)
    {
        // The strips overlap in the corners, so a translucent colour is laid on twice there. The
        // far strips start one thickness before the edge: at 98 for an edge at 100 and a thickness
        // of 2.
        Draw(new Rect(rect.XMin, rect.YMin, thickness, rect.Height));
        Draw(new Rect(rect.XMax - thickness, rect.YMin, thickness, rect.Height));
        Draw(new Rect(rect.XMin, rect.YMin, rect.Width, thickness));
        Draw(new Rect(rect.XMin, rect.YMax - thickness, rect.Width, thickness));

        void Draw(Rect edge) => list.Add(null, edge, Matrix3x2.Identity, color);
    }
}
