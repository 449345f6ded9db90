namespace Ostrel;

/// <summary>Widths along the four sides of a rectangle.</summary>
public readonly record struct RectOffsetFloat(float left, float right, float top, float bottom)
{
    public float Horizontal => left + right;
    public float Vertical => top + bottom;
}
