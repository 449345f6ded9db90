using Engine;

namespace Kit;

/// <summary>The text styles that recur. Change size or colour with <c>with</c> where a screen needs it.</summary>
public static class Style
{
    /// <summary>A long translation shrinks this far before it takes another line.</summary>
    private const float Shrink = 0.8f;

    /// <summary>On ribbons and bars, which have room for one line only.</summary>
    public static TextStyle Title => new()
    {
        Font = "head",
        Size = 68,
        Color = Look.Color("ivory"),
        Shade = Look.Color("night"),
        ShrinkTo = 0.6f,
        Wraps = false,
    };

    /// <summary>On buttons; the button gives the colour.</summary>
    public static TextStyle Button => new() { Font = "head", Size = 52, ShrinkTo = 0.7f, Wraps = false };

    /// <summary>Numbers that matter, on panels.</summary>
    public static TextStyle Number => new()
    {
        Font = "head",
        Size = 56,
        Color = Look.Color("ink"),
        ShrinkTo = Shrink,
        Wraps = false,
    };

    /// <summary>Numbers and words on the board's backdrop.</summary>
    public static TextStyle OnBackdrop => Number with
    {
        Size = 62,
        Color = Look.Color("ivory"),
        Shade = Look.Color("night"),
    };

    public static TextStyle Body => new() { Font = "body", Size = 42, Color = Look.Color("ink"), ShrinkTo = Shrink };

    /// <summary>What a popup wants the player to read.</summary>
    public static TextStyle Strong => Body with { Font = "strong", Size = 44 };

    /// <summary>Names of numbers and other minor words.</summary>
    public static TextStyle Caption => new()
    {
        Font = "strong",
        Size = 36,
        Color = Look.Color("ink2"),
        ShrinkTo = Shrink,
        Alignment = TextAlignment.Left,
    };
}
