/*
 * Small extensions for texts and sequences that mostly accept null, so that callers need no check
 * of their own, with the short forms for localized texts that pass on to LocalizationController.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Ostrel;

public static class StringExtensions
{
    /// <summary>
    /// An empty prefix matches any text that is not null. The comparison follows the invariant
    /// culture's rules, unlike EqualsIgnoreCase, which compares ordinally.
    /// </summary>
    public static bool StartsWithIgnoreCase([NotNullWhen(true)] this string? text, string? prefix) =>
        text is not null && prefix is not null && text.StartsWith(prefix, StringComparison.InvariantCultureIgnoreCase);

    public static bool EndsWithIgnoreCase([NotNullWhen(true)] this string? text, string? suffix) =>
        text is not null && suffix is not null && text.EndsWith(suffix, StringComparison.InvariantCultureIgnoreCase);

    /// <summary>False when either text is missing, also when both are.</summary>
    public static bool EqualsIgnoreCase([NotNullWhen(true)] this string? a, string? b) =>
        a is not null && b is not null && a.Equals(b, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Without a dot LastIndexOf gives -1, so the cut starts at 0 and the whole name stays; "A.B.C"
    /// gives "C".
    /// </summary>
    [return: NotNullIfNotNull(nameof(fullTypeName))]
    public static string? StripNamespace(this string? fullTypeName) =>
        fullTypeName?[(fullTypeName.LastIndexOf('.') + 1)..];

    public static void CopyToClipboard(this string text) => Game.Current.Clipboard.Text = text;

    /// <summary>The localized text of this key.</summary>
    public static string _(this string key) => LocalizationController.Get(key);

    public static string? _(this string key, string? fallbackValue) => LocalizationController.Get(key, fallbackValue);

    public static string? _(this string key, string? fallbackValue, params object?[] parameters) =>
        LocalizationController.Get(key, fallbackValue, parameters);
}

/// <summary>
/// WithoutGaps relies on OfType to skip nulls, so a, null, b becomes a new list of a and b.
/// </summary>
public static class CollectionExtensions
{
    /// <summary>
    /// Any may start the sequence to look for a first element, so a lazy one runs again when it is
    /// read later.
    /// </summary>
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? sequence) =>
        sequence is null || !sequence.Any();

    /// <summary>What a list from outside holds: nothing when it is missing.</summary>
    public static List<T> WithoutGaps<T>(this IEnumerable<T?>? list) where T : class => [.. (list ?? []).OfType<T>()];
}

/// <summary>
/// Negative numbers show their two's complement bits: -1 gives FFFFFFFF, and 255 is padded to
/// 000000FF.
/// </summary>
public static class MathUtilities
{
    /// <summary>The number's bits as eight hexadecimal digits.</summary>
    public static string DecimalToHex32(int value) => value.ToString("X8");
}
