using System.Numerics;

namespace Engine;

/// <summary>Widths along the four sides of something.</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom)
{
    public Vector2 Sum => new(Left + Right, Top + Bottom);
}

/// <summary>A picture as it is used in the game: what of it counts as the body, and how it stretches.</summary>
public sealed record Sprite(string Name, Picture Picture)
{
    /// <summary>What the picture shows around the body: thickness, shadow, glow. It is drawn outside of the place that
    /// the body gets.</summary>
    public Margins Bleed { get; init; }

    /// <summary>Corners that keep their size when the picture is stretched, bleed included; none when it stretches as a
    /// whole.</summary>
    public Margins? Slice { get; init; }

    /// <summary>Size of the body in display pixels.</summary>
    public Vector2 Size => Picture.Size - Bleed.Sum;
}
