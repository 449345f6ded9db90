using System.Numerics;

namespace Engine;

/// <summary>An upright rectangle; y grows upwards, so the position is its bottom-left corner.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float XMin => X;
    public float XMax => X + Width;
    public float YMin => Y;
    public float YMax => Y + Height;
    public Vector2 Position => new(X, Y);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public static Rect FromCorners(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    public bool Contains(Vector2 point) =>
        point.X >= XMin && point.X < XMax && point.Y >= YMin && point.Y < YMax;

    /// <summary>What both rectangles cover; empty when they lie apart.</summary>
    public Rect Intersect(Rect other)
    {
        var min = new Vector2(MathF.Max(XMin, other.XMin), MathF.Max(YMin, other.YMin));
        var max = new Vector2(MathF.Min(XMax, other.XMax), MathF.Min(YMax, other.YMax));
        return FromCorners(min, Vector2.Max(min, max));
    }
}
