using System.Globalization;
using Ostrel;

namespace Desktop;

/// <summary>The language that the phone reports: the one asked for, else the system's.</summary>
internal static class DeviceLanguage
{
    public static Language OfSystem => Find(CultureInfo.CurrentUICulture) ?? Language.English;

    /// <summary>Understands a language with its country too, such as de-DE or pt_BR.</summary>
    public static Language? Find(string code)
    {
        try
        {
            return Find(CultureInfo.GetCultureInfo(code.Replace('_', '-')));
        }
        catch (CultureNotFoundException)
        {
            return null;
        }
    }

    private static Language? Find(CultureInfo culture)
    {
        // Each culture lies in a wider one, up to the one without a name.
        for (var at = culture; at.Name.Length > 0; at = at.Parent)
        {
            if (LanguageCodes.TryFind(at.Name, out var language))
            {
                return language;
            }
        }
        return null;
    }
}
