namespace Ostrel;

/// <summary>Texts with named placeholders, such as "{count}".</summary>
public static class LocalizationStringHelper
{
    public static string L(string tag) => LocalizationController.Get(tag);

    public static string L(string tag, params KeyValuePair<string, string>[]? pairs) =>
        Apply(LocalizationController.Get(tag), pairs);

    /// <summary>Replaces each placeholder everywhere, whatever its case.</summary>
    public static string Apply(string text, params KeyValuePair<string, string>[]? pairs) =>
        (pairs ?? []).Aggregate(text, (filled, pair) => ReplaceIgnoreCase(filled, pair.Key, pair.Value));

    public static string ReplaceIgnoreCase(string text, string? a, string? b) =>
        text is null || string.IsNullOrEmpty(a) || b is null
            ? text!
            : text.Replace(a, b, StringComparison.OrdinalIgnoreCase);

    /// <summary>Replaces only the first occurrence.</summary>
    public static string Replace(string source, string oldString, string newString, StringComparison comparison)
    {
        var start = source.IndexOf(oldString, comparison);
        return start < 0 ? source : source[..start] + newString + source[(start + oldString.Length)..];
    }
}

/// <summary>Makes the pairs that <see cref="LocalizationStringHelper"/> fills in.</summary>
public static class L
{
    public static KeyValuePair<string, string> Param(string placeholder, string replacement) =>
        new(placeholder, replacement);
}
