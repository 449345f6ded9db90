/*
 * Turns tagged text into plain letters and spans that say how stretches of them look, which a
 * label then shapes and lays out. Parse has FindPairs collect the valid tags that have a partner,
 * with ReadTag judging each candidate, then walks them in order, copying the text between them
 * with the looks of the tags open at that point. A rejected or unpaired tag is never skipped over,
 * so its characters stay in the plain text. Sizes and colours are read twice: once to accept a
 * tag, once to apply it.
 */
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>A stretch of text that looks the same throughout; what is not set is the style's.</summary>
internal sealed record TextSpan(int Start, int End)
{
    public bool IsBold { get; init; }
    public bool IsItalic { get; init; }
    public bool IsUnderlined { get; init; }
    /// <summary>
    /// In the units of the style's size: 40 in a style of size 20 doubles the letters.
    /// </summary>
    public float? Size { get; init; }
    public Color? Color { get; init; }
    public string? Link { get; init; }
}

/// <summary>
/// A text taken apart into its letters and their looks. It knows the tags b, i, u, size=40, color=#RRGGBB (also with
/// alpha, or a colour's name) and link="id". Whatever is no such tag, or has no partner, is text.
/// </summary>
public sealed class RichText
{
    private RichText(string plain, TextSpan[] spans)
    {
        Plain = plain;
        Spans = spans;
    }

    /// <summary>The text without its tags.</summary>
    public string Plain { get; }

    /// <summary>The looks, which cover the whole text in order.</summary>
    internal TextSpan[] Spans { get; }

    /// <summary>
    /// Start is the index of '&lt;' and End the one after '&gt;', both in the tidied text.
    /// </summary>
    private sealed record Tag(int Start, int End, string Name, string Value, bool IsClosing);

    /// <summary>Takes every letter as it stands: for what players type.</summary>
    public static RichText Literal(string text)
    {
        var plain = Tidy(text);
        return new RichText(plain, [new TextSpan(0, plain.Length)]);
    }

    public static RichText Parse(string text)
    {
        if (!text.Contains('<'))
        {
            return Literal(text);
        }
        // Must come before the search for tags, as it can shorten the text and shift their
        // indexes.
        text = Tidy(text);
        var plain = new StringBuilder(text.Length);
        var spans = new List<TextSpan>();
        var open = new List<Tag>();
        var done = 0;
        foreach (var tag in FindPairs(text))
        {
            AddText(tag.Start);
            done = tag.End;
            if (tag.IsClosing)
            {
                // Removes the latest opener of that name, not the latest tag, so tags may overlap:
                // in <b>x<i>y</b>z</i> the z is italic but not bold.
                open.RemoveAt(open.FindLastIndex(other => other.Name == tag.Name));
            }
            else
            {
                open.Add(tag);
            }
        }
        AddText(text.Length);
        // Even an empty text, such as <b></b>, gets one span.
        return new RichText(plain.ToString(), spans.Count > 0 ? [.. spans] : [new TextSpan(0, 0)]);

        void AddText(int end)
        {
            if (end > done)
            {
                // Applied from the outermost tag inwards, so the inner size or colour wins. For
                // a<b>b</b> the spans are 0 to 1, and 1 to 2 in bold.
                spans.Add(open.Aggregate(new TextSpan(plain.Length, plain.Length + end - done), Apply));
                plain.Append(text, done, end - done);
            }
        }
    }

    private static string Tidy(string text) =>
        text.AsSpan().ContainsAny('\r', '\t') ? text.ReplaceLineEndings("\n").Replace('\t', ' ') : text;

    /// <summary>The tags that have a partner, in their order.</summary>
    private static IEnumerable<Tag> FindPairs(string text)
    {
        var open = new List<Tag>();
        var paired = new List<Tag>();
        for (var at = text.IndexOf('<'); at >= 0; at = text.IndexOf('<', at + 1))
        {
            if (ReadTag(text, at) is not { } tag)
            {
                continue;
            }
            if (!tag.IsClosing)
            {
                open.Add(tag);
            }
            else if (open.FindLastIndex(other => other.Name == tag.Name) is >= 0 and var partner)
            {
                paired.Add(open[partner]);
                paired.Add(tag);
                open.RemoveAt(partner);
            }
        }
        // Pairs are added when they close, inner ones first; Parse needs them in text order.
        return paired.OrderBy(tag => tag.Start);
    }

    private static Tag? ReadTag(string text, int start)
    {
        // With neither bracket ahead, IndexOfAny gives -1 and end equals start. A '<' found first
        // makes this one plain text.
        var end = text.AsSpan(start + 1).IndexOfAny('<', '>') + start + 1;
        if (end <= start || text[end] != '>')
        {
            return null;
        }
        var inner = text.AsSpan(start + 1, end - start - 1);
        var isClosing = inner.StartsWith('/');
        var equals = inner.IndexOf('=');
        var name = (isClosing ? inner[1..] : equals < 0 ? inner : inner[..equals]).ToString().ToLowerInvariant();
        var value = isClosing || equals < 0 ? "" : inner[(equals + 1)..].Trim('"').ToString();
        var isKnown = name switch
        {
            "b" or "i" or "u" => isClosing || equals < 0,
            "size" => isClosing || ReadSize(value) is not null,
            "color" => isClosing || ReadColor(value) is not null,
            "link" => isClosing || equals > 0,
            _ => false,
        };
        return isKnown ? new Tag(start, end + 1, name, value, isClosing) : null;
    }

    private static TextSpan Apply(TextSpan span, Tag tag) => tag.Name switch
    {
        "b" => span with { IsBold = true },
        "i" => span with { IsItalic = true },
        "u" => span with { IsUnderlined = true },
        "size" => span with { Size = ReadSize(tag.Value) },
        "color" => span with { Color = ReadColor(tag.Value) },
        _ => span with { Link = tag.Value },
    };

    /// <summary>
    /// Signs, spaces and exponents are refused, which leaves the tag as text.
    /// </summary>
    private static float? ReadSize(string value) =>
        float.TryParse(value, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var size)
        && size is > 0 and <= 1000
            ? size
            : null;

    private static Color? ReadColor(string value)
    {
        if (value.StartsWith('#'))
        {
            return Color.TryParse(value, out var color) ? color : null;
        }
        // FromName knows only the spelling "gray", and returns a colour that is not a known one
        // for other words instead of failing.
        var named = System.Drawing.Color.FromName(value.Replace("grey", "gray", StringComparison.OrdinalIgnoreCase));
        return named is { IsKnownColor: true, IsSystemColor: false }
            ? new Color(named.R / 255f, named.G / 255f, named.B / 255f, named.A / 255f)
            : null;
    }
}
