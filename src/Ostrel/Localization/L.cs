namespace Ostrel;

/// <summary>Makes the pairs that <see cref="LocalizationStringHelper"/> fills in.</summary>
public static class L
{
    public static KeyValuePair<string, string> Param(string placeholder, string replacement) =>
        new(placeholder, replacement);
}
