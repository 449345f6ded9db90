using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>A place on a rectangle of a screen, seen from the world.</summary>
public enum RectTransformWorldPos
{
    Top,
    Bottom,
    Middle,
    Left,
    Right,
}

public static class RectTransformExtensions
{
    /// <summary>The point of the world that a camera shows at an edge of the rectangle. Top and bottom are taken in the
    /// middle of the display.</summary>
    /// <param name="rect">A rectangle of a screen that is drawn straight onto the display.</param>
    /// <param name="position">The edge.</param>
    /// <param name="camera">The main camera when none is given.</param>
    /// <param name="pointsOffset">Moves the edge, in display pixels.</param>
    public static Vector3 GetWorldPosition(
        this UiRect rect, RectTransformWorldPos position, Camera? camera = null, float pointsOffset = 0)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        var (bottomLeft, topLeft, topRight) = (corners[0], corners[1], corners[2]);
        var middle = Game.Current.Display.Width / 2f;
        Vector2? point = position switch
        {
            RectTransformWorldPos.Top => new(middle, topLeft.Y + pointsOffset),
            RectTransformWorldPos.Bottom => new(middle, bottomLeft.Y + pointsOffset),
            RectTransformWorldPos.Middle => new(rect.Width / 2, rect.Height),
            RectTransformWorldPos.Left => new(bottomLeft.X + pointsOffset, rect.Height),
            RectTransformWorldPos.Right => new(topRight.X + pointsOffset, rect.Height),
            _ => null,
        };
        return point is { } onDisplay ? (camera ?? Camera.Main!).DisplayToWorld(onDisplay) : bottomLeft;
    }

    public static Rect GetWorldRect(this UiRect rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        foreach (var corner in corners)
        {
            Debug.Log($"Corner {corner}");
        }
        return Rect.FromCorners(new Vector2(corners[0].X, corners[0].Y), new Vector2(corners[2].X, corners[2].Y));
    }

    /// <summary>Whether the pivots lie closer together than this.</summary>
    public static bool Overlap(this UiRect first, UiRect second, float threshold) =>
        Vector3.Distance(first.Object.Position, second.Object.Position) < threshold;

    public static bool OverlapFromSideX(this UiRect first, UiRect second) =>
        first.Object.LocalPosition.X > second.Object.LocalPosition.X;

    public static void SetLeft(this UiRect rect, float left) => rect.OffsetMin = rect.OffsetMin with { X = left };

    public static void SetRight(this UiRect rect, float right) => rect.OffsetMax = rect.OffsetMax with { X = -right };

    public static void SetTop(this UiRect rect, float top) => rect.OffsetMax = rect.OffsetMax with { Y = -top };

    public static void SetBottom(this UiRect rect, float bottom) => rect.OffsetMin = rect.OffsetMin with { Y = bottom };
}

public static class ScrollRectExtensions
{
    /// <summary>Moves a list so that one of its rows stands at the top of the view, or as near to it as the list's end
    /// lets it. A running scroll ends.</summary>
    public static void BringChildToViewport(this ScrollView scrollView, UiRect target)
    {
        Game.Current.Layout.Run();
        var view = scrollView.Object.Rect!;
        var place = Vector3.Transform(target.Object.Position, view.Object.WorldToLocal).Y;
        var top = place + (1 - target.Pivot.Y) * target.Height;
        scrollView.Content.AnchoredPosition += new Vector2(0, view.Rect.YMax - top);
        // This position never lies beyond an end.
        scrollView.NormalizedPosition = scrollView.NormalizedPosition;
    }
}
