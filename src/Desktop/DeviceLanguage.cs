using System.Globalization;
using Ostrel;

namespace Desktop;

/// <summary>The language that the phone reports: the one asked for, else the system's.</summary>
internal static class DeviceLanguage
{
    public static string Find(string? code)
    {
        var culture = CultureInfo.CurrentUICulture;
        foreach (var candidate in new[] { code, culture.Name, culture.TwoLetterISOLanguageName })
        {
            if (candidate is not null && LanguageCodes.TryFind(candidate, out var language))
            {
                return language.ToString();
            }
        }
        return nameof(Language.English);
    }
}
