using Engine;

namespace Kit;

/// <summary>The measures and text styles of a column's rows.</summary>
public sealed record ColumnLook
{
    /// <summary>Room around the rows.</summary>
    public Margins Padding { get; init; }

    /// <summary>Room between one row and the next.</summary>
    public float Spacing { get; init; }

    public TextStyle Text { get; init; } = Style.Body with { Alignment = TextAlignment.Left, ShrinkTo = 1 };
    public TextStyle Heading { get; init; } = Style.Number with { Alignment = TextAlignment.Left, Wraps = true };

    /// <summary>Room around texts.</summary>
    public Margins TextPadding { get; init; }

    /// <summary>Room around headings, where it is another one.</summary>
    public Margins? HeadingPadding { get; init; }

    /// <summary>On a row with controls.</summary>
    public TextStyle Title { get; init; } = Style.Strong with { Alignment = TextAlignment.Left };

    public float RowHeight { get; init; } = 142;

    /// <summary>How far title and controls stay away from the ends of their row.</summary>
    public float Inset { get; init; }

    /// <summary>Of sliders and drop-downs beside a title.</summary>
    public float ControlWidth { get; init; } = 320;

    /// <summary>Of buttons and fields that fill a row.</summary>
    public float ControlHeight { get; init; } = 112;

    /// <summary>Room between things that belong together.</summary>
    public float Gap { get; init; } = 36;

    /// <summary>The kind of the first of several buttons, when it stands out; it is then on top, or at the right.</summary>
    public string? MainButton { get; init; }

    /// <summary>Of controls beside a title.</summary>
    public float ControlScale { get; init; } = 1;

    public float CornerScale { get; init; } = 1;
    public float SeparatorInset { get; init; }

    /// <summary>Whether a bar beside the rows shows how far they are scrolled.</summary>
    public bool HasScrollbar { get; init; }

    /// <summary>Cards and texts in front of the scenery of a theme.</summary>
    public static ColumnLook Page => new()
    {
        Padding = new Margins(48, 54, 48, 80),
        Spacing = 32,
        Text = Style.Body with { Size = 38, Color = Look.Color("ivory"), ShrinkTo = 1 },
        TextPadding = new Margins(112, 46, 112, 20),
        Heading = Style.OnBackdrop with { Alignment = TextAlignment.Left },
        HeadingPadding = new Margins(16, 20, 16, 0),
    };

    /// <summary>Rows on a card of such a page.</summary>
    public static ColumnLook Card => new()
    {
        Padding = new Margins(48, 16, 48, 16),
        TextPadding = new Margins(0, 20, 0, 20),
        SeparatorInset = -4,
    };

    /// <summary>Texts and fields on a card of such a page.</summary>
    public static ColumnLook Form => Card with { Padding = new Margins(48, 32, 48, 48), Spacing = 24 };

    /// <summary>Small and close together, for pages with which developers and testers work.</summary>
    public static ColumnLook Dense => new()
    {
        Padding = new Margins(48, 20, 48, 60),
        Spacing = 12,
        Text = Small,
        Heading = Small with { Font = "strong", Color = Color.Parse("#2c55a0") },
        TextPadding = new Margins(8, 9, 8, 9),
        Title = Small,
        RowHeight = 68,
        Inset = 8,
        ControlWidth = 400,
        ControlHeight = 84,
        ControlScale = 0.78f,
        Gap = 12,
        CornerScale = 0.75f,
        HasScrollbar = true,
    };

    /// <summary>Texts on a plate of such a page.</summary>
    public static ColumnLook DenseNote => Dense with
    {
        Padding = new Margins(24, 17, 24, 18),
        Spacing = 17,
        Text = Small with { Color = Look.Color("ink2") },
        Heading = Small with { Font = "strong" },
        TextPadding = default,
        CornerScale = 0.6f,
    };

    private static TextStyle Small =>
        Style.Body with { Size = 30, LineSpacing = 1.27f, Alignment = TextAlignment.Left, ShrinkTo = 1 };
}
