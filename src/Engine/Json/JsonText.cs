/*
 * Turns JSON text into a plain tree and prints such a tree again, compact or with one member a
 * line. Parsing descends recursively: each block parser calls back into the value parser, and they
 * share one position and one nesting depth that only move with the text. Printing walks the tree
 * the same way into a single StringBuilder, where a null indent means no line breaks. Numbers stay
 * text in both directions, so no digit is lost or reformatted. Text that cannot be read and
 * objects that are not part of a tree raise a JsonException.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>A number as it stands in the text.</summary>
public readonly record struct JsonNumber(string Text);

/// <summary>
/// JSON text to a tree and back. A tree is made of null, <see cref="bool"/>, <see cref="string"/>,
/// <see cref="JsonNumber"/>, <c>List&lt;object?&gt;</c> and <c>OrderedDictionary&lt;string, object?&gt;</c>.
/// </summary>
public static class JsonText
{
    /// <summary>Deeper texts are refused: they would end the program rather than the reading.</summary>
    public const int DeepestNesting = 64;

    /// <param name="text">What to read.</param>
    /// <param name="levelsAround">How deep the text is to lie in another one.</param>
    public static object? Parse(string? text, int levelsAround = 0)
    {
        // Null and empty text get a message of their own. Text of nothing but blanks passes here
        // and fails in Peek, with a JsonException as well.
        if (string.IsNullOrEmpty(text))
        {
            throw new JsonException("No input");
        }
        // The depth starts at levelsAround, so a text that is to lie 10 levels deep may itself
        // nest only 54.
        var parser = new Parser(text, levelsAround);
        return parser.ParseAll();
    }

    /// <summary>The text with one member a line.</summary>
    /// <param name="tree">What to write.</param>
    /// <param name="isAscii">As for <see cref="PrintString"/>.</param>
    public static string PrintPretty(object? tree, bool isAscii) => Print(tree, isAscii, indent: 0);

    /// <summary>The text without any blanks.</summary>
    public static string PrintCompact(object? tree) => Print(tree, isAscii: false, indent: null);

    /// <summary>A name in quotes.</summary>
    public static string Quote(string name)
    {
        var text = new StringBuilder();
        PrintString(text, name, isAscii: true);
        return text.ToString();
    }

    /// <param name="text">What is written to.</param>
    /// <param name="value">What to write.</param>
    /// <param name="isAscii">Escapes everything beyond ASCII, and of the control characters only those that have a
    /// letter.</param>
    public static void PrintString(StringBuilder text, string value, bool isAscii)
    {
        text.Append('"');
        foreach (var letter in value)
        {
            var escape = letter switch
            {
                '"' => "\\\"",
                '\\' => "\\\\",
                '\b' => "\\b",
                '\t' => "\\t",
                '\n' => "\\n",
                '\f' => "\\f",
                '\r' => "\\r",
                '\0' when isAscii => "\\0",
                '\a' when isAscii => "\\a",
                > '\u007F' when isAscii => $"\\u{(int)letter:x4}",
                < ' ' when !isAscii => $"\\u{(int)letter:x4}",
                _ => null,
            };
            _ = escape is null ? text.Append(letter) : text.Append(escape);
        }
        text.Append('"');
    }

    private static string Print(object? tree, bool isAscii, int? indent)
    {
        var text = new StringBuilder();
        Print(text, tree, isAscii, indent);
        return text.ToString();
    }

    /// <summary>
    /// Calls itself for each part with indent + 1. Adding to a null indent gives null again, so
    /// compact printing stays compact at every depth.
    /// </summary>
    private static void Print(StringBuilder text, object? tree, bool isAscii, int? indent)
    {
        switch (tree)
        {
            case null:
                text.Append("null");
                break;
            case bool value:
                text.Append(value ? "true" : "false");
                break;
            case JsonNumber number:
                // Goes out exactly as it was read or made: 1.50 stays 1.50.
                text.Append(number.Text);
                break;
            case string value:
                PrintString(text, value, isAscii);
                break;
            case List<object?> items:
                PrintBlock(text, '[', items, item => Print(text, item, isAscii, indent + 1), ']', indent);
                break;
            case OrderedDictionary<string, object?> members:
                PrintBlock(text, '{', members, member =>
                {
                    PrintString(text, member.Key, isAscii);
                    text.Append(indent is null ? ":" : ": ");
                    Print(text, member.Value, isAscii, indent + 1);
                }, '}', indent);
                break;
            default:
                // Only the tree's own types are printed. An int or a List<string> ends here, so
                // callers must wrap numbers in JsonNumber and use lists of object.
                throw new JsonException($"{tree.GetType()} has no JSON text");
        }
    }

    private static void PrintBlock<T>(
        StringBuilder text, char open, ICollection<T> parts, Action<T> print, char close, int? indent)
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
            BreakLine(text, indent + 1);
            print(part);
        }
        // An empty block gets no line break and prints as [] or {}. Otherwise the closing sign
        // goes on a line of its own, one level further out than the parts.
        if (!isFirst)
        {
            BreakLine(text, indent);
        }
        text.Append(close);
    }

    private static void BreakLine(StringBuilder text, int? indent)
    {
        if (indent is { } level)
        {
            text.Append('\n').Append(' ', level * 4);
        }
    }

    private ref struct Parser(string text, int depth)
    {
        private int at;

        public object? ParseAll()
        {
            var tree = ParseValue();
            SkipSpace();
            // One value makes up the whole text: after 1 in "1 2" the position is not at the end,
            // so the text is refused.
            return at == text.Length ? tree : throw Fail("Nothing more was expected");
        }

        private object? ParseValue()
        {
            SkipSpace();
            switch (Peek())
            {
                case '{': return ParseObject();
                case '[': return ParseArray();
                case '"': return ParseString();
                case 't' when TryTake("true"): return true;
                case 'f' when TryTake("false"): return false;
                case 'n' when TryTake("null"): return null;
                // Whatever begins no other value lands here, a misspelt word such as "nul" too.
                // ParseNumber then finds no digits and reports that a value was expected.
                default: return ParseNumber();
            }
        }

        private OrderedDictionary<string, object?> ParseObject()
        {
            var members = new OrderedDictionary<string, object?>();
            Enter();
            while (!TryLeave('}', members.Count))
            {
                SkipSpace();
                if (Peek() != '"')
                {
                    throw Fail("A name was expected");
                }
                var name = ParseString();
                SkipSpace();
                if (!TryTake(":"))
                {
                    throw Fail("A colon was expected");
                }
                // A name that occurs twice keeps its first place and takes the last value:
                // {"a":1,"a":2} gives a = 2.
                members[name] = ParseValue();
            }
            return members;
        }

        private List<object?> ParseArray()
        {
            var items = new List<object?>();
            Enter();
            while (!TryLeave(']', items.Count))
            {
                items.Add(ParseValue());
            }
            return items;
        }

        private void Enter()
        {
            at++;
            // Counts the block just opened, so with nothing around it the 64th level is accepted
            // and the 65th refused. TryLeave takes the level off again, which lets blocks side by
            // side share the same depth.
            if (++depth > DeepestNesting)
            {
                throw Fail($"More than {DeepestNesting} levels lie in each other");
            }
        }

        /// <summary>Ends the block, or moves on to its next part.</summary>
        private bool TryLeave(char close, int partsSoFar)
        {
            SkipSpace();
            if (Peek() == close)
            {
                at++;
                depth--;
                return true;
            }
            // A comma is needed only after a part. Once it is taken the caller must read another
            // part, so [1,] fails there: the bracket is not a value.
            if (partsSoFar > 0 && !TryTake(","))
            {
                throw Fail($"A comma or {close} was expected");
            }
            return false;
        }

        private string ParseString()
        {
            var start = ++at;
            var length = text.AsSpan(start).IndexOfAny('"', '\\');
            // Without an escape before the closing quote the string is cut out in one piece.
            // Otherwise the position still stands at the start, and the loop below reads letter by
            // letter, failing in Take if no quote follows.
            if (length >= 0 && text[start + length] == '"')
            {
                at = start + length + 1;
                return text.Substring(start, length);
            }
            var value = new StringBuilder();
            while (true)
            {
                var letter = Take();
                switch (letter)
                {
                    case '"': return value.ToString();
                    case '\\': value.Append(TakeEscaped()); break;
                    default: value.Append(letter); break;
                }
            }
        }

        private char TakeEscaped() => Take() switch
        {
            '"' => '"',
            '\\' => '\\',
            '/' => '/',
            'b' => '\b',
            't' => '\t',
            'n' => '\n',
            'f' => '\f',
            'r' => '\r',
            '0' => '\0',
            'a' => '\a',
            'u' => TakeCodeUnit(),
            _ => throw Fail("This escape is unknown"),
        };

        private char TakeCodeUnit()
        {
            // The length is checked first because AsSpan would throw an exception other than
            // JsonException near the end of the text. The style allows neither sign nor blanks, so
            // all four characters must be hexadecimal digits.
            if (at + 4 > text.Length
                || !ushort.TryParse(text.AsSpan(at, 4), NumberStyles.AllowHexSpecifier, null, out var unit))
            {
                throw Fail("Four hexadecimal digits were expected");
            }
            at += 4;
            return (char)unit;
        }

        private JsonNumber ParseNumber()
        {
            var start = at;
            // Gathers every character that can occur in a number, in any order; whether they form
            // one, as 1e5 does and 1-2 does not, is left to TryParse. The parsed double is dropped
            // and the text kept.
            while (at < text.Length && (char.IsAsciiDigit(text[at]) || "+-.eE".Contains(text[at])))
            {
                at++;
            }
            var number = text[start..at];
            return double.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out _)
                ? new JsonNumber(number)
                : throw Fail("A value was expected");
        }

        /// <summary>
        /// Running out of text becomes a JsonException here, so callers may ask for a character
        /// without checking the length.
        /// </summary>
        private char Peek() => at < text.Length ? text[at] : throw Fail("The text ends too early");

        private char Take()
        {
            var letter = Peek();
            at++;
            return letter;
        }

        private bool TryTake(string wanted)
        {
            // Moves on only when the whole word matches. Fewer characters left than wanted count
            // as a mismatch and raise no error.
            if (string.CompareOrdinal(text, at, wanted, 0, wanted.Length) != 0)
            {
                return false;
            }
            at += wanted.Length;
            return true;
        }

        private void SkipSpace()
        {
            while (at < text.Length && text[at] is ' ' or '\t' or '\n' or '\r')
            {
                at++;
            }
        }

        /// <summary>
        /// Returns the exception for the caller to throw, which lets it stand in expressions. The
        /// position is counted from 1.
        /// </summary>
        private readonly JsonException Fail(string reason) => new($"{reason} at character {at + 1} of the JSON text");
    }
}
