using System.Globalization;

namespace Mahjong;

public sealed class SerializedVector2
{
    private const float Tolerance = 0.1f;

    public float x;
    public float y;

    public SerializedVector2()
    {
    }

    public SerializedVector2(float x, float y)
    {
        this.x = x;
        this.y = y;
    }

    /// <summary>Whether both lie within a tenth of each other.</summary>
    public bool Equals(SerializedVector2 other) =>
        MathF.Abs(x - other.x) < Tolerance && MathF.Abs(y - other.y) < Tolerance;

    /// <summary>Part of the layout hash: saved boards rely on these digits.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"({x:G7},{y:G7})");
}
