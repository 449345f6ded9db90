using System.Numerics;

namespace Engine;

/// <summary>Where a text stands in its room.</summary>
public enum TextAlignment
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

/// <summary>How a text looks. Sizes are in display pixels.</summary>
public sealed record TextStyle
{
    /// <summary>A font's name in fonts/fonts.json.</summary>
    public string Font { get; init; } = "body";

    public float Size { get; init; } = 40;
    public Color Color { get; init; } = Color.White;

    /// <summary>Colour of links; none leaves them as the text around them.</summary>
    public Color? LinkColor { get; init; }

    /// <summary>Colour behind the letters that the player has marked.</summary>
    public Color MarkColor { get; init; }

    /// <summary>Colour of a soft copy of the text, a little lower.</summary>
    public Color? Shade { get; init; }

    /// <summary>Colour of a strong edge around the letters, for texts on pictures.</summary>
    public Color? Outline { get; init; }

    public TextAlignment Alignment { get; init; } = TextAlignment.Center;

    /// <summary>Distance from line to line, as a share of the size.</summary>
    public float LineSpacing { get; init; } = 1.32f;

    /// <summary>Whether a text that is too wide goes on in the next line.</summary>
    public bool Wraps { get; init; } = true;

    /// <summary>A text that is too wide shrinks to this share of its size before it takes another line.</summary>
    public float ShrinkTo { get; init; } = 1;

    /// <summary>The alignment as shares of the free room: from the left, and from the top.</summary>
    internal Vector2 FreeShare => new((int)Alignment % 3 / 2f, (int)Alignment / 3 / 2f);
}
