/*
 * Rewrites the rich text of debug rows: From drops the white space at the end, makes white
 * passages bold and swaps known colour codes for darker inks.
 */
using System.Text.RegularExpressions;

namespace Ostrel.DebugSystem;

/// <summary>Pages colour their texts for a dark ground. This makes them readable on the menu's paper.</summary>
internal static partial class PaperText
{
    /// <summary>
    /// Keys must look exactly as ColorTag captures them, "#" with eight capital hex digits or a
    /// plain name; a colour without an entry keeps its tag.
    /// </summary>
    private static readonly Dictionary<string, string> Inks = new()
    {
        [Code(ColorUtilities.White)] = "#43261b",
        [Code(ColorUtilities.Gray)] = "#74513f",
        [Code(ColorUtilities.Blue)] = "#2c55a0",
        [Code(ColorUtilities.Cyan)] = "#08707a",
        [Code(ColorUtilities.Green)] = "#17713f",
        [Code(ColorUtilities.GreenDark)] = "#17713f",
        [Code(ColorUtilities.Magenta)] = "#17713f",
        [Code(ColorUtilities.Red)] = "#b02a12",
        [Code(ColorUtilities.Yellow)] = "#8a5a00",
        ["green"] = "#17713f",
        ["red"] = "#b02a12",
    };

    /// <summary>The text in colours for paper, without the line break at its end.</summary>
    public static string From(string? text)
    {
        if (string.IsNullOrEmpty(text))
        {
            return "";
        }
        // White must be made bold before the colours are swapped, because afterwards the white
        // code that WhiteWords looks for may be gone.
        text = WhiteWords().Replace(LastBreak().Replace(text, "$1"), "<b>$0</b>");
        return ColorTag().Replace(
            text, tag => Inks.TryGetValue(tag.Groups[1].Value, out var ink) ? $"<color={ink}>" : tag.Value);
    }

    private static string Code(Engine.Color color) => UiUtilities.EncodeColor(color);

    [GeneratedRegex("<color=(#[0-9A-F]{8}|green|red)>")]
    private static partial Regex ColorTag();

    [GeneratedRegex("<color=#FFFFFFFF>[^<]*</color>")]
    private static partial Regex WhiteWords();

    /// <summary>
    /// Closing tags after the white space are captured and put back: "Ready", a line break and
    /// "&lt;/color&gt;" become "Ready&lt;/color&gt;".
    /// </summary>
    [GeneratedRegex(@"\s+((</\w+>)*)$", RegexOptions.RightToLeft)]
    private static partial Regex LastBreak();
}
