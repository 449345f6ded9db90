/*
 * Each call wraps the text it is given, so in a chain the last call makes the outermost tag.
 */
namespace Mahjong;

/// <summary>Rich text for log lines.</summary>
public static class ConsoleLogFormatting
{
    public static string Bold(this string text) => $"<b>{text}</b>";

    public static string Italic(this string text) => $"<i>{text}</i>";

    public static string Color(this string text, string color) => $"<color={color}>{text}</color>";
}
