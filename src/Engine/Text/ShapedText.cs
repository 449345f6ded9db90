namespace Engine;

/// <summary>The letters of one line. Spaces at its end belong to it, but not to its width.</summary>
/// <param name="CutsWord">Whether it ends inside a word that is wider than a line.</param>
internal sealed record LineRange(int Start, int End, float Width, bool CutsWord);

/// <summary>
/// A text with its fonts chosen and its words shaped. Nothing here depends on the size of the letters or on the room,
/// so trying sizes and widths costs little. Lengths are shares of the size.
/// </summary>
internal sealed class ShapedText
{
    /// <summary>Keeps a line that fits exactly from breaking by a rounding error.</summary>
    private const float Tolerance = 0.001f;

    private readonly float[] advances;
    private LineBreak[]? breaks;

    public ShapedText(Fonts fonts, RichText text, TextStyle style)
    {
        Plain = text.Plain;
        Style = style;
        Pieces = TextShaper.Shape(fonts, text, style.Font);
        advances = new float[Plain.Length];
        foreach (var piece in Pieces)
        {
            var scale = ScaleOf(piece.Span);
            for (var at = piece.Start; at < piece.End; at++)
            {
                advances[at] = piece.Word.Advances[at - piece.Start] * scale;
            }
        }
        CapHeight = Pieces.Where(piece => !piece.IsSpace).Select(piece => piece.Face.CapHeight)
            .DefaultIfEmpty(fonts.Find(style.Font, false, out _)?.CapHeight ?? 0).Max();
        NaturalWidth = Break(float.PositiveInfinity).Max(line => line.Width);
    }

    public string Plain { get; }
    public TextStyle Style { get; }

    /// <summary>Height of a capital letter in the tallest font that the text needs. Chinese and Thai letters stand
    /// about as high as the capitals of their font.</summary>
    public float CapHeight { get; }

    public IReadOnlyList<TextPiece> Pieces { get; }

    /// <summary>Width of the text when only its own line breaks count.</summary>
    public float NaturalWidth { get; }

    /// <summary>How much larger than the style's size a part of the text is.</summary>
    public float ScaleOf(TextSpan span) => span.Size is { } size ? size / Style.Size : 1;

    /// <summary>Breaks the text into lines no wider than this, as far as its words allow.</summary>
    public List<LineRange> Break(float width)
    {
        var lines = new List<LineRange>();
        for (var start = 0; ;)
        {
            var end = FindLineEnd(start, width, out var kind);
            lines.Add(new LineRange(start, end, Measure(start, end), kind < LineBreak.Syllable));
            if (end == Plain.Length)
            {
                return lines;
            }
            start = Plain[end] == '\n' ? end + 1 : end;
        }
    }

    /// <summary>Breaks the text into as few lines, but as even ones as possible.</summary>
    public List<LineRange> BreakEvenly(float width)
    {
        const float Precision = 0.05f;
        var best = Break(width);
        var (low, high) = (width / 3, width);
        while (best.Count > 1 && high - low > Precision)
        {
            var middle = (low + high) / 2;
            var lines = Break(middle);
            if (lines.Count > best.Count || lines.Exists(line => line.CutsWord))
            {
                low = middle;
            }
            else
            {
                (best, high) = (lines, middle);
            }
        }
        return best;
    }

    private int FindLineEnd(int start, float width, out LineBreak kind)
    {
        kind = LineBreak.Word;
        var x = 0f;
        var at = start;
        for (; at < Plain.Length && Plain[at] != '\n'; at++)
        {
            x += advances[at];
            if (x > width + Tolerance && at > start && Plain[at] != ' ')
            {
                return FindBreak(start, at, out kind);
            }
        }
        return at;
    }

    /// <summary>The best place for a line's end after its first letter and, if there is one, not after
    /// <paramref name="last"/>.</summary>
    private int FindBreak(int start, int last, out LineBreak kind)
    {
        breaks ??= LineBreaks.Find(Plain);
        var best = start;
        kind = LineBreak.None;
        for (var at = start + 1; at <= last || kind == LineBreak.None; at++)
        {
            if (at == Plain.Length || Plain[at] == '\n')
            {
                return at;
            }
            if (breaks[at] != LineBreak.None && breaks[at] >= kind)
            {
                (best, kind) = (at, breaks[at]);
            }
        }
        return best;
    }

    private float Measure(int start, int end)
    {
        while (end > start && Plain[end - 1] == ' ')
        {
            end--;
        }
        var width = 0f;
        for (var at = start; at < end; at++)
        {
            width += advances[at];
        }
        return width;
    }
}
