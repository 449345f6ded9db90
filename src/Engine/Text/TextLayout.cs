using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>One line of a laid-out text.</summary>
/// <param name="Start">Index of its first letter in the text without tags.</param>
/// <param name="End">Index after its last letter, spaces included.</param>
/// <param name="Baseline">Height of the line on which the letters stand.</param>
/// <param name="Area">What counts as this line for pointers and text cursors.</param>
public readonly record struct TextLine(int Start, int End, float Baseline, Rect Area);

/// <summary>A piece of text at its place: its left end on the baseline.</summary>
internal sealed record PlacedPiece(TextPiece Piece, Vector2 Origin, float Size)
{
    public float Right => Origin.X + Piece.Word.Width * Size;
    public bool IsRightToLeft => Piece.Level % 2 == 1;

    /// <summary>Where a letter begins, as one reads.</summary>
    public float EdgeBefore(int letter)
    {
        var width = 0f;
        for (var i = 0; i < letter - Piece.Start; i++)
        {
            width += Piece.Word.Advances[i] * Size;
        }
        return IsRightToLeft ? Right - width : Origin.X + width;
    }
}

/// <summary>
/// A text broken into lines, every letter in its place. Places are in display pixels with y up, seen from the text's
/// top left corner. A text reaches from the top of its first capital letters to its last baseline: accents and
/// descenders lie outside, so that what is centred looks centred.
/// </summary>
public sealed class TextLayout
{
    private readonly List<TextLine> lines = [];
    private readonly List<PlacedPiece> pieces = [];

    private TextLayout(ShapedText text, float size, float width)
    {
        Plain = text.Plain;
        Style = text.Style;
        FontSize = size;
        var share = Style.FreeShare.X;
        var ranges = share == 0.5f ? text.BreakEvenly(width / size) : text.Break(width / size);
        var widest = ranges.Max(line => line.Width);
        var next = 0;
        foreach (var range in ranges)
        {
            while (next < text.Pieces.Count && text.Pieces[next].End <= range.Start)
            {
                next++;
            }
            AddLine(text, range, next, (widest - range.Width) * size * share);
        }
        Size = new Vector2(widest * size, -lines[^1].Baseline);
        Parts = FindParts();
    }

    /// <summary>The text without its tags.</summary>
    public string Plain { get; }

    public TextStyle Style { get; }

    /// <summary>The size of the letters after shrinking.</summary>
    public float FontSize { get; }

    public Vector2 Size { get; }
    public IReadOnlyList<TextLine> Lines => lines;
    internal IReadOnlyList<PlacedPiece> Pieces => pieces;

    /// <summary>Pieces that fit on one picture together; a text may be larger than any picture.</summary>
    internal IReadOnlyList<Range> Parts { get; }

    /// <summary>Lays out a text as its style says. A room without width has no end.</summary>
    public static TextLayout Create(Fonts fonts, RichText text, TextStyle style, Vector2 room) =>
        Create(new ShapedText(fonts, text, style), room.X);

    internal static TextLayout Create(ShapedText text, float width)
    {
        var style = text.Style;
        width = width > 0 ? width : float.PositiveInfinity;
        var fitting = width / (text.NaturalWidth * style.Size);
        var size = style.Size * Math.Clamp(fitting, Math.Min(1, style.ShrinkTo), 1);
        return new TextLayout(text, size, style.Wraps ? width : float.PositiveInfinity);
    }

    /// <summary>Lays out a text in the greatest size between two at which it fits the room, words uncut.</summary>
    internal static TextLayout Fit(ShapedText text, Vector2 room, float minSize, float maxSize)
    {
        const float Precision = 0.25f;
        var size = maxSize;
        if (!Fits(maxSize))
        {
            size = minSize;
            for (var tooLarge = maxSize; tooLarge - size > Precision;)
            {
                var middle = (size + tooLarge) / 2;
                if (Fits(middle))
                {
                    size = middle;
                }
                else
                {
                    tooLarge = middle;
                }
            }
        }
        return new TextLayout(text, size, text.Style.Wraps && room.X > 0 ? room.X : float.PositiveInfinity);

        bool Fits(float size)
        {
            var width = room.X > 0 ? room.X / size : float.PositiveInfinity;
            var lines = text.Break(text.Style.Wraps ? width : float.PositiveInfinity);
            var height = (text.CapHeight + (lines.Count - 1) * text.Style.LineSpacing) * size;
            return (height <= room.Y || room.Y <= 0) && lines.TrueForAll(line => line.Width <= width && !line.CutsWord);
        }
    }

    /// <summary>The link at a point, by the value in its tag.</summary>
    public string? FindLink(Vector2 point)
    {
        foreach (var placed in pieces)
        {
            if (placed.Piece.Span.Link is { } link && point.X >= placed.Origin.X && point.X < placed.Right
                && LineAt(placed.Piece.Start).Area is var area && point.Y >= area.YMin && point.Y < area.YMax)
            {
                return link;
            }
        }
        return null;
    }

    /// <summary>Where a text cursor stands before the letter with this index: a rectangle without width.</summary>
    public Rect GetCursor(int index)
    {
        var line = LineAt(index);
        var x = Size.X * Style.FreeShare.X;
        foreach (var placed in pieces)
        {
            if (placed.Piece.Start >= line.Start && placed.Piece.Start <= index && index <= placed.Piece.End)
            {
                x = placed.EdgeBefore(index);
            }
        }
        return line.Area with { X = x, Width = 0 };
    }

    /// <summary>What the letters from one place to another cover, word by word.</summary>
    public IEnumerable<Rect> FindAreas(int start, int end)
    {
        foreach (var placed in pieces)
        {
            var (first, last) = (Math.Max(start, placed.Piece.Start), Math.Min(end, placed.Piece.End));
            if (first < last)
            {
                var (from, to) = (placed.EdgeBefore(first), placed.EdgeBefore(last));
                yield return LineAt(first).Area with { X = MathF.Min(from, to), Width = MathF.Abs(to - from) };
            }
        }
    }

    /// <summary>The index of the letter before which a text cursor comes to stand when one points here.</summary>
    public int GetIndex(Vector2 point)
    {
        var line = lines.Find(line => point.Y >= line.Area.YMin);
        line = line.Area.Height > 0 ? line : lines[^1];
        var last = FindLast(line);
        var (best, distance) = (line.Start, float.PositiveInfinity);
        foreach (var placed in pieces)
        {
            for (var at = placed.Piece.Start; at >= line.Start && at <= placed.Piece.End && at <= last; at++)
            {
                if (MathF.Abs(placed.EdgeBefore(at) - point.X) is var away && away <= distance)
                {
                    (best, distance) = (at, away);
                }
            }
        }
        return best;
    }

    /// <summary>The first and the last place for a text cursor in the line in which it stands.</summary>
    public (int First, int Last) FindLineEnds(int index) => (LineAt(index).Start, FindLast(LineAt(index)));

    private List<Range> FindParts()
    {
        const float greatestSide = 1500;
        var parts = new List<Range>(1);
        var first = 0;
        for (var i = 1; i <= pieces.Count; i++)
        {
            var way = i < pieces.Count ? Vector2.Abs(pieces[i].Origin - pieces[first].Origin) : Vector2.PositiveInfinity;
            if (MathF.Max(way.X, way.Y) > greatestSide)
            {
                parts.Add(first..i);
                first = i;
            }
        }
        return parts;
    }

    /// <summary>Puts the pieces of a line, given as one reads them, in their order from left to right.</summary>
    private static void OrderVisually(List<TextPiece> pieces)
    {
        for (var level = pieces.Count > 0 ? pieces.Max(piece => piece.Level) : 0; level > 0; level--)
        {
            for (var start = 0; start < pieces.Count; start++)
            {
                var end = start;
                while (end < pieces.Count && pieces[end].Level >= level)
                {
                    end++;
                }
                pieces.Reverse(start, end - start);
                start = end;
            }
        }
    }

    /// <summary>Behind the last letter of a line that goes on in the next one, the cursor would stand there.</summary>
    private int FindLast(TextLine line) => line.End == Plain.Length || Plain[line.End] == '\n'
        ? line.End
        : line.Start + StringInfo.ParseCombiningCharacters(Plain[line.Start..line.End])[^1];

    private TextLine LineAt(int index) => lines.FindLast(line => line.Start <= index);

    private void AddLine(ShapedText text, LineRange range, int firstPiece, float x)
    {
        var inLine = new List<TextPiece>();
        var scale = 0f;
        for (var i = firstPiece; i < text.Pieces.Count && text.Pieces[i].Start < range.End; i++)
        {
            inLine.Add(text.Pieces[i].Cut(Plain, range.Start, range.End));
            scale = MathF.Max(scale, text.ScaleOf(inLine[^1].Span));
        }
        scale = (scale > 0 ? scale : 1) * FontSize;
        var capHeight = text.CapHeight * scale;
        var spacing = Style.LineSpacing * scale;
        var baseline = lines.Count == 0 ? -capHeight : lines[^1].Baseline - spacing;
        lines.Add(new TextLine(range.Start, range.End, baseline,
            new Rect(x, baseline + (capHeight - spacing) / 2, range.Width * FontSize, spacing)));
        var isRightToLeft = inLine.Count > 0 && inLine.Min(piece => piece.Level) % 2 == 1;
        for (var i = inLine.Count - 1; i >= 0 && Plain[inLine[i].Start] == ' '; i--)
        {
            // Spaces at the end of a line stand outside of it, where the next word would begin.
            inLine[i] = inLine[i] with { Level = (byte)(isRightToLeft ? 1 : 0) };
            x -= isRightToLeft ? inLine[i].Word.Width * text.ScaleOf(inLine[i].Span) * FontSize : 0;
        }
        OrderVisually(inLine);
        foreach (var piece in inLine)
        {
            var size = text.ScaleOf(piece.Span) * FontSize;
            pieces.Add(new PlacedPiece(piece, new Vector2(x, baseline), size));
            x += piece.Word.Width * size;
        }
    }
}
