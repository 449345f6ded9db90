using System.Numerics;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine;

/// <summary>The glyphs of a word from left to right, for a font size of 1. Many texts may share it.</summary>
/// <param name="Places">Where each glyph stands, seen from the word's left end of the baseline.</param>
/// <param name="Advances">The width that each letter of the text adds.</param>
/// <param name="Ink">The part that is painted.</param>
internal sealed record ShapedWord(ushort[] Glyphs, Vector2[] Places, float[] Advances, float Width, Rect Ink);

/// <summary>One font file: which letters it has and how words look in it. Any thread may use it.</summary>
internal sealed class FontFace
{
    private const int KeptWords = 4000;

    /// <summary>Keeps the device's own language from changing what letters look like.</summary>
    private static readonly Language NoLanguage = new("und");

    private readonly Lock gate = new();
    private readonly Font font;
    private readonly float unit;
    private readonly Buffer buffer = new();
    private readonly Dictionary<string, ShapedWord>.AlternateLookup<ReadOnlySpan<char>> leftToRight = NewWords();
    private readonly Dictionary<string, ShapedWord>.AlternateLookup<ReadOnlySpan<char>> rightToLeft = NewWords();

    private FontFace(SKTypeface typeface, Face face)
    {
        Typeface = typeface;
        font = new Font(face);
        unit = 1f / face.UnitsPerEm;
        CapHeight = unit * FindCapHeight();
    }

    public SKTypeface Typeface { get; }

    /// <summary>Height of a capital letter, as a share of the size.</summary>
    public float CapHeight { get; }

    /// <summary>Opens a font file; null when it is no font.</summary>
    public static FontFace? Open(string path)
    {
        var data = SKData.Create(path);
        if (data is null || SKTypeface.FromData(data) is not { } typeface)
        {
            return null;
        }
        // A blob made from a stream loses its memory in a garbage collection. One made from a path reads the file once more,
        // and on Windows finds none under letters that the system's old code page lacks.
        using var blob = new Blob(data.Data, (int)data.Size, MemoryMode.ReadOnly, data.Dispose);
        var face = new Face(blob, 0);
        return face.GlyphCount > 0 && face.UnitsPerEm > 0 ? new FontFace(typeface, face) : null;
    }

    public bool Has(Rune letter) => font.TryGetNominalGlyph(letter.Value, out _);

    /// <summary>Shapes a word of one script and one direction.</summary>
    public ShapedWord Shape(ReadOnlySpan<char> word, bool isRightToLeft)
    {
        lock (gate)
        {
            var words = isRightToLeft ? rightToLeft : leftToRight;
            if (!words.TryGetValue(word, out var shaped))
            {
                shaped = ShapeAnew(word, isRightToLeft);
                if (words.Dictionary.Count >= KeptWords)
                {
                    words.Dictionary.Clear();
                }
                words[word] = shaped;
            }
            return shaped;
        }
    }

    private int FindCapHeight()
    {
        if (font.OpenTypeMetrics.TryGetPosition(OpenTypeMetricsTag.CapHeight, out var height) && height > 0)
        {
            return height;
        }
        return font.TryGetGlyph('H', out var letter) && font.TryGetGlyphExtents(letter, out var ink) ? ink.YBearing : 0;
    }

    private ShapedWord ShapeAnew(ReadOnlySpan<char> word, bool isRightToLeft)
    {
        buffer.ClearContents();
        buffer.AddUtf16(word);
        buffer.Language = NoLanguage;
        buffer.GuessSegmentProperties();
        buffer.Direction = isRightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        font.Shape(buffer);
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var glyphs = new ushort[infos.Length];
        var places = new Vector2[infos.Length];
        var advances = new float[word.Length];
        var pen = 0f;
        var (inkMin, inkMax) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < glyphs.Length; i++)
        {
            var glyph = infos[i].Codepoint;
            glyphs[i] = (ushort)glyph;
            places[i] = new Vector2(pen + positions[i].XOffset * unit, positions[i].YOffset * unit);
            if (font.TryGetGlyphExtents(glyph, out var ink) && ink.Width != 0)
            {
                var corner = places[i] + new Vector2(ink.XBearing, ink.YBearing) * unit;
                inkMin = Vector2.Min(inkMin, corner + new Vector2(0, ink.Height * unit));
                inkMax = Vector2.Max(inkMax, corner + new Vector2(ink.Width * unit, 0));
            }
            var advance = positions[i].XAdvance * unit;
            advances[infos[i].Cluster] += advance;
            pen += advance;
        }
        return new ShapedWord(glyphs, places, advances, pen,
            inkMin.X < inkMax.X ? Rect.FromCorners(inkMin, inkMax) : default);
    }

    private static Dictionary<string, ShapedWord>.AlternateLookup<ReadOnlySpan<char>> NewWords() =>
        new Dictionary<string, ShapedWord>().GetAlternateLookup<ReadOnlySpan<char>>();
}
