/*
 * Paints one part of a laid-out text onto a canvas, in the order outline or shade first, letters
 * last. Show measures the part and stores it as one immutable Content, then raises Version; Paint
 * reads that Content once and works from it alone. MakeCoats sorts the pieces by colour into glyph
 * runs and underlines, which PaintCoats can draw several times in different colours and heights.
 * The layout counts y upwards while the canvas counts it downwards, so heights change sign on the
 * way. FindArea must foresee all that Paint draws, since Area sets both the size of the picture
 * and the shift of the canvas.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Paints a laid-out text or a part of it, sharp at any size.</summary>
public sealed class TextPicture : Picture
{
    /// <summary>
    /// Lengths here are shares of a letter size: the shade's drop and the outline follow the
    /// layout's FontSize, the underline follows the size of its own piece. A change to any of them
    /// reaches FindArea as well as the painting.
    /// </summary>
    private const float ShadeDrop = 0.05f;
    private const float ShadeAlpha = 0.45f;
    private const float OutlineWidth = 0.2f;
    /// <summary>
    /// Sideways shift for each unit of height. The font's skew and the measuring in FindArea both
    /// use it, so slanted letters stay inside the area.
    /// </summary>
    private const float Slant = 0.2f;
    private const float UnderlineTop = 0.1f;
    private const float UnderlineThickness = 0.06f;

    /// <summary>Room for letters that are drawn thicker, and for soft edges.</summary>
    private const float Margin = 0.04f;

    /// <summary>
    /// Null until the first Show; Area is then empty and Paint draws nothing. The record is
    /// replaced as a whole and never altered, so a reader on another thread sees either the old
    /// text or the new one, not a mixture.
    /// </summary>
    private volatile Content? content;

    private sealed record Content(TextLayout Layout, int Part, Color Color, Rect Area)
    {
        public IEnumerable<PlacedPiece> Pieces => FindPieces(Layout, Part);
    }

    /// <summary>Everything of a text that has one colour.</summary>
    private readonly record struct Coat(Color Color, SKTextBlob? Letters, List<SKRect> Underlines);

    public override Vector2 Size => Area.Size;

    /// <summary>What the picture covers, seen from the text's top left corner: all that is painted, accents and outline
    /// included.</summary>
    public Rect Area => content?.Area ?? default;

    /// <summary>Shows another text, or the same one in another colour.</summary>
    /// <param name="layout">The text.</param>
    /// <param name="part">Which of the layout's parts.</param>
    /// <param name="color">Colour of all letters without one of their own. Its alpha is left to the caller, who draws
    /// the picture, so that a text fades without being painted again.</param>
    public void Show(TextLayout layout, int part, Color color)
    {
        // Made opaque before the comparison, so that a call differing only in alpha changes
        // neither content nor Version.
        color = color.WithAlpha(1);
        // Layouts are compared by reference: a new layout of the same words counts as another
        // text.
        if (content is not { } old || old.Layout != layout || old.Color != color)
        {
            content = new Content(
                layout, part, color, content?.Layout == layout ? content.Area : FindArea(layout, part));
            // Raised after the new content is in place, so that whoever sees the new number finds
            // the new text.
            Version++;
        }
    }

    public override void Paint(SKCanvas canvas)
    {
        // The width is also zero when FindArea met neither ink nor underlines, as in a text of
        // plain spaces.
        if (content is not { Area.Width: > 0 } shown)
        {
            return;
        }
        var style = shown.Layout.Style;
        var drop = ShadeDrop * shown.Layout.FontSize;
        var coats = MakeCoats(shown);
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        canvas.Save();
        // Brings the area's top left corner to the canvas origin: what lies at height YMax in the
        // layout is drawn at -YMax and lands on 0.
        canvas.Translate(-shown.Area.XMin, shown.Area.YMax);
        if (style.Outline is { } outline)
        {
            // The stroke runs along the middle of the letter's edge, so half of OutlineWidth shows
            // outside. The lowered copy comes first, the outline over it, and the letters of all
            // colours after both, so that no letter is covered by its neighbour's outline. A style
            // with an outline ignores its shade.
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = OutlineWidth * shown.Layout.FontSize;
            PaintCoats(outline, drop);
            PaintCoats(outline, 0);
            paint.Style = SKPaintStyle.Fill;
        }
        else if (style.Shade is { } shade)
        {
            PaintCoats(shade.WithAlpha(shade.A * ShadeAlpha), drop);
        }
        // Without a colour given, each coat uses its own.
        PaintCoats(null, 0);
        canvas.Restore();
        // The coats are made anew for each Paint and hold native memory, which may go only after
        // the last PaintCoats.
        coats.ForEach(coat => coat.Letters?.Dispose());

        void PaintCoats(Color? color, float y)
        {
            foreach (var coat in coats)
            {
                var (r, g, b, a) = color ?? coat.Color;
                paint.ColorF = new SKColorF(r, g, b, a);
                if (coat.Letters is not null)
                {
                    canvas.DrawText(coat.Letters, 0, y, paint);
                }
                foreach (var line in coat.Underlines)
                {
                    canvas.DrawRect(line.Left, line.Top + y, line.Width, line.Height, paint);
                }
            }
        }
    }

    /// <summary>
    /// Builds one glyph run collection and one set of underlines for each colour. Grouping keeps
    /// the pieces in layout order, on which the joining of underlines relies.
    /// </summary>
    private static List<Coat> MakeCoats(Content shown)
    {
        using var builder = new SKTextBlobBuilder();
        var coats = new List<Coat>();
        foreach (var sameColor in shown.Pieces.GroupBy(placed => FindColor(placed.Piece.Span, shown)))
        {
            foreach (var placed in sameColor)
            {
                var word = placed.Piece.Word;
                // A negative skew leans letters to the right. Hinting is off and positions are
                // subpixel, so that glyphs keep the proportions for which their places were
                // computed.
                using var font = new SKFont(
                    placed.Piece.Face.Typeface, placed.Size, 1, placed.Piece.Span.IsItalic ? -Slant : 0)
                {
                    Embolden = placed.Piece.IsThickened,
                    Hinting = SKFontHinting.None,
                    LinearMetrics = true,
                    Subpixel = true,
                };
                // Places are shares of the letter size, y up: with a baseline at -30 a glyph at
                // height 0 is drawn at canvas y 30. Build empties the builder, so the next colour
                // starts afresh.
                builder.AddPositionedRun(word.Glyphs, font, Array.ConvertAll(word.Places, place => new SKPoint(
                    placed.Origin.X + place.X * placed.Size, -placed.Origin.Y - place.Y * placed.Size)));
            }
            coats.Add(new Coat(sameColor.Key, builder.Build(), FindUnderlines([.. sameColor])));
        }
        return coats;
    }

    /// <summary>
    /// A span's own colour wins over the link colour, and that over the colour given to Show.
    /// </summary>
    private static Color FindColor(TextSpan span, Content shown) =>
        span.Color ?? (span.Link is null ? null : shown.Layout.Style.LinkColor) ?? shown.Color;

    /// <summary>One line under neighbours, so that no seam shows. A space needs neighbours on both sides.</summary>
    private static List<SKRect> FindUnderlines(PlacedPiece[] pieces)
    {
        var lines = new List<SKRect>();
        for (var i = 0; i < pieces.Length; i++)
        {
            var (origin, size) = (pieces[i].Origin, pieces[i].Size);
            var piece = pieces[i].Piece;
            if (!piece.Span.IsUnderlined || (piece.IsSpace && !(Continues(i - 1) && Continues(i + 1))))
            {
                continue;
            }
            var top = -origin.Y + UnderlineTop * size;
            var line = new SKRect(origin.X, top, pieces[i].Right, top + UnderlineThickness * size);
            // Pieces of a line come from left to right, so looking at the last underline is
            // enough: 10 to 50 and 50 to 55 become 10 to 55. Another letter size gives another top
            // and thus a separate underline.
            if (lines.Count > 0 && lines[^1].Top == line.Top && MathF.Abs(lines[^1].Right - line.Left) < 0.01f)
            {
                line.Left = lines[^1].Left;
                lines.RemoveAt(lines.Count - 1);
            }
            lines.Add(line);

            bool Continues(int other) => other >= 0 && other < pieces.Length
                && pieces[other].Piece.Span.IsUnderlined && pieces[other].Origin.Y == origin.Y;
        }
        return lines;
    }

    private static IEnumerable<PlacedPiece> FindPieces(TextLayout layout, int part) =>
        layout.Pieces.Take(layout.Parts[part]);

    private static Rect FindArea(TextLayout layout, int part)
    {
        // Starts inside out, so that the first piece sets both corners; if they are still crossed
        // at the end, there was nothing to measure.
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var placed in FindPieces(layout, part))
        {
            var ink = placed.Piece.Word.Ink;
            if (ink.Width > 0)
            {
                // Slanting moves what is high to the right and what is low to the left.
                var slant = placed.Piece.Span.IsItalic ? new Vector2(Slant, 0) : Vector2.Zero;
                // With ink from -0.2 to 0.7 of the size, slanting widens the area by 0.04 on the
                // left and 0.14 on the right.
                min = Vector2.Min(min, placed.Origin + (ink.Position + slant * MathF.Min(0, ink.YMin)) * placed.Size);
                max = Vector2.Max(max,
                    placed.Origin + (ink.Position + ink.Size + slant * MathF.Max(0, ink.YMax)) * placed.Size);
            }
            if (placed.Piece.Span.IsUnderlined)
            {
                var bottom = UnderlineTop + UnderlineThickness;
                // An underline reaches 0.16 of the size below the baseline, 6.4 pixels at size 40,
                // which may be deeper than any ink.
                min = Vector2.Min(min, placed.Origin - new Vector2(0, bottom * placed.Size));
                max = Vector2.Max(max, new Vector2(placed.Right, min.Y));
            }
        }
        if (min.X > max.X)
        {
            return default;
        }
        var style = layout.Style;
        // At size 40 the edge is 1.6 pixels, or 5.6 with an outline, of which 4 are the outer half
        // of the stroke.
        var edge = ((style.Outline is null ? 0 : OutlineWidth / 2) + Margin) * layout.FontSize;
        var drop = style.Outline is null && style.Shade is null ? 0 : ShadeDrop * layout.FontSize;
        // The drop adds room only below. Rounding outwards to whole pixels cuts nothing off: a
        // left end at 0.3 with an edge of 1.6 gives -2.
        var (left, bottomEdge) = (MathF.Floor(min.X - edge), MathF.Floor(min.Y - edge - drop));
        return new Rect(left, bottomEdge, MathF.Ceiling(max.X + edge) - left, MathF.Ceiling(max.Y + edge) - bottomEdge);
    }
}
