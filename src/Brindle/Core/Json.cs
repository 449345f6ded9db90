/*
 * Writes trees of maps, lists and plain values as JSON, and reads such text back. Serialize walks
 * the tree through Append, which calls itself for each member and item. Deserialize leaves the
 * parsing to JsonText, then Convert rebuilds maps and lists, with each JsonNumber turned into an
 * int, long or double. ReadObject does the same for text that may be broken, and gives null
 * instead of throwing a JsonException.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;
using Engine;

namespace Pellar;

/// <summary>The publisher's JSON: plain ASCII without any blanks. Objects are maps in their order, whole numbers are
/// <see cref="int"/> or <see cref="long"/>, all others <see cref="double"/>.</summary>
public static class Json
{
    public static string Serialize(object? value)
    {
        var text = new StringBuilder();
        Append(text, value);
        return text.ToString();
    }

    /// <summary>None for an empty text.</summary>
    /// <exception cref="JsonException">The text is no JSON.</exception>
    public static object? Deserialize(string text, int levelsAround = 0) =>
        text == "" ? null : Convert(JsonText.Parse(text, levelsAround));

    /// <summary>Reads a text that may come from anywhere; none when it holds no object.</summary>
    /// <param name="text">What to read.</param>
    /// <param name="levelsAround">How deep the object is to lie in another one: some are too deep for that.</param>
    public static OrderedDictionary<string, object?>? ReadObject(string? text, int levelsAround = 0)
    {
        try
        {
            // A missing text counts as empty, and valid JSON of another kind, such as [1], becomes
            // null by the cast.
            return Deserialize(text ?? "", levelsAround) as OrderedDictionary<string, object?>;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static void Append(StringBuilder text, object? value)
    {
        // The order of the cases matters: a map is also an IEnumerable and would come out as a
        // list if that case stood first. A string is one too, so it is kept out there and falls to
        // the default.
        switch (value)
        {
            case null:
                text.Append("null");
                break;
            case bool flag:
                text.Append(flag ? "true" : "false");
                break;
            case int or long:
                text.Append(CultureInfo.InvariantCulture, $"{value}");
                break;
            case double number:
                text.Append(Write(number));
                break;
            case IDictionary map:
                AppendAll(text, '{', map.Keys, key =>
                {
                    // Keys must be strings; any other key makes the cast throw.
                    AppendText(text, (string)key!);
                    text.Append(':');
                    Append(text, map[key!]);
                }, '}');
                break;
            case IEnumerable items and not string:
                AppendAll(text, '[', items, item => Append(text, item), ']');
                break;
            default:
                // Besides strings, this takes each type without a case above and writes it in
                // quotes: the decimal 1.5 becomes "1.5", not a number.
                AppendText(text, System.Convert.ToString(value, CultureInfo.InvariantCulture)!);
                break;
        }
    }

    private static void AppendAll(StringBuilder text, char open, IEnumerable parts, Action<object?> append, char close)
    {
        text.Append(open);
        var isFirst = true;
        foreach (var part in parts)
        {
            if (!isFirst)
            {
                text.Append(',');
            }
            isFirst = false;
            append(part);
        }
        text.Append(close);
    }

    /// <summary>The shortest form that reads back to the same number. JSON knows no infinity.</summary>
    private static string Write(double number)
    {
        if (!double.IsFinite(number))
        {
            return "null";
        }
        // Fifteen digits avoid noise, and seventeen are used only when fifteen lose something. 0.1
        // stays "0.1", but 0.1 + 0.2 would become "0.3", which is another number, so it is written
        // as 0.30000000000000004. A whole double such as 2.0 becomes "2" and is read back as an
        // int.
        var text = number.ToString("G15", CultureInfo.InvariantCulture);
        return double.Parse(text, CultureInfo.InvariantCulture) == number
            ? text
            : number.ToString("G17", CultureInfo.InvariantCulture);
    }

    private static void AppendText(StringBuilder text, string value)
    {
        text.Append('"');
        foreach (var letter in value)
        {
            _ = letter switch
            {
                '"' => text.Append("\\\""),
                '\\' => text.Append(@"\\"),
                '\b' => text.Append(@"\b"),
                '\f' => text.Append(@"\f"),
                '\n' => text.Append(@"\n"),
                '\r' => text.Append(@"\r"),
                '\t' => text.Append(@"\t"),
                >= ' ' and <= '~' => text.Append(letter),
                _ => text.Append(CultureInfo.InvariantCulture, $"\\u{(int)letter:x4}"),
            };
        }
        text.Append('"');
    }

    private static object? Convert(object? tree)
    {
        switch (tree)
        {
            case JsonNumber number:
                return ReadNumber(number.Text);
            case List<object?> items:
                return items.ConvertAll(Convert);
            case OrderedDictionary<string, object?> members:
                return new OrderedDictionary<string, object?>(
                    members.Select(member => KeyValuePair.Create(member.Key, Convert(member.Value))));
            default:
                return tree;
        }
    }

    private static object ReadNumber(string text)
    {
        // Only digits with a sign pass here. "1.0", "1e3" and whole numbers too large for a long
        // become doubles.
        if (!long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
        {
            return double.Parse(text, CultureInfo.InvariantCulture);
        }
        // 7 becomes an int and 3000000000 a long. Without the cast to object, both branches would
        // take the common type long, and no int would ever come out.
        return number is >= int.MinValue and <= int.MaxValue ? (object)(int)number : number;
    }
}
