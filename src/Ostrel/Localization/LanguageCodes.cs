/*
 * Defines the languages and the fixed tables that link them to codes, native names and countries.
 * LocalizationController saves a chosen language as the code from CodeOf, and reads a code back
 * with TryFind, then with TryFindWrong. Language codes and country codes are separate sets: "be"
 * is Belarusian for TryFind but French for OfCountry. The tables are filled once, when the class
 * is initialised, and only read afterwards.
 */
namespace Ostrel;

/// <summary>The languages that a device can report.</summary>
public enum Language
{
    /// <summary>
    /// The members have no explicit numbers, so inserting one renumbers those after it. Afrikaans
    /// is 0, the value of an unset Language. LocalizationController parses the device's language by
    /// these names, so renaming one changes what it recognises.
    /// </summary>
    Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch, English, Estonian,
    Faroese, Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic, Indonesian, Italian, Japanese, Korean,
    Latvian, Lithuanian, Norwegian, Polish, Portuguese, Romanian, Russian, SerboCroatian, Slovak, Slovenian, Spanish,
    Swedish, Thai, Turkish, Ukrainian, Vietnamese, ChineseSimplified, ChineseTraditional, Hindi, Unknown,
}

/// <summary>The codes under which languages are stored, and the languages of countries.</summary>
public static class LanguageCodes
{
    /// <summary>
    /// ChineseTraditional and Unknown have no entry, so CodeOf gives null for them. Each code must
    /// be unique, because the reverse table is built from this one.
    /// </summary>
    private static readonly Dictionary<Language, string> Codes = new()
    {
        [Language.Afrikaans] = "af",
        [Language.Arabic] = "ar",
        [Language.Basque] = "eu",
        [Language.Belarusian] = "be",
        [Language.Bulgarian] = "bg",
        [Language.Catalan] = "ca",
        [Language.Chinese] = "zh",
        [Language.Czech] = "cs",
        [Language.Danish] = "da",
        [Language.Dutch] = "nl",
        [Language.English] = "en",
        [Language.Estonian] = "et",
        [Language.Faroese] = "fo",
        [Language.Finnish] = "fi",
        [Language.French] = "fr",
        [Language.German] = "de",
        [Language.Greek] = "el",
        [Language.Hebrew] = "he",
        [Language.Hungarian] = "hu",
        [Language.Icelandic] = "is",
        [Language.Indonesian] = "id",
        [Language.Italian] = "it",
        [Language.Japanese] = "ja",
        [Language.Korean] = "ko",
        [Language.Latvian] = "lv",
        [Language.Lithuanian] = "lt",
        [Language.Norwegian] = "no",
        [Language.Polish] = "pl",
        [Language.Portuguese] = "pt",
        [Language.Romanian] = "ro",
        [Language.Russian] = "ru",
        [Language.SerboCroatian] = "hr",
        [Language.Slovak] = "sk",
        [Language.Slovenian] = "sl",
        [Language.Spanish] = "es",
        [Language.Swedish] = "sv",
        [Language.Thai] = "th",
        [Language.Turkish] = "tr",
        [Language.Ukrainian] = "uk",
        [Language.Vietnamese] = "vi",
        [Language.ChineseSimplified] = "zh-Hans",
    };

    /// <summary>
    /// Static fields are initialised in the order they are written, so this must stay below Codes.
    /// ToDictionary throws on a repeated code, which would make the whole class unusable.
    /// </summary>
    private static readonly Dictionary<string, Language> Languages =
        Codes.ToDictionary(entry => entry.Value, entry => entry.Key);

    /// <summary>Wrong codes that older translations are filed under.</summary>
    private static readonly Dictionary<string, Language> WrongCodes = new()
    {
        ["sp"] = Language.Spanish,
        ["gr"] = Language.German,
        ["nb"] = Language.Norwegian,
        ["pt-BR"] = Language.Portuguese,
    };

    private static readonly Dictionary<Language, string> NativeNames = new()
    {
        [Language.English] = "English",
        [Language.French] = "Français",
        [Language.German] = "Deutsch",
        [Language.Greek] = "Ελληνικά",
        [Language.Indonesian] = "Indonesia",
        [Language.Italian] = "Italiano",
        [Language.Portuguese] = "Português",
        [Language.Spanish] = "Español",
        [Language.Turkish] = "Türkçe",
    };

    public static string? CodeOf(Language language) => Codes.GetValueOrDefault(language);

    /// <summary>
    /// Case must match: "en" is found, "EN" is not. On false, language holds the default,
    /// Afrikaans, so check the result before using it.
    /// </summary>
    public static bool TryFind(string code, out Language language) => Languages.TryGetValue(code, out language);

    public static bool TryFindWrong(string code, out Language language) => WrongCodes.TryGetValue(code, out language);

    /// <summary>
    /// A language without an entry gets its enum name, so Polish gives "Polish".
    /// </summary>
    public static string NativeNameOf(Language language) =>
        NativeNames.GetValueOrDefault(language) ?? language.ToString();

    /// <summary>
    /// Case does not matter here: "BR" becomes "br" and gives Portuguese. A country has just one
    /// language, and one that is not listed, such as "us", gives English.
    /// </summary>
    public static Language OfCountry(string countryCode) => countryCode.ToLowerInvariant() switch
    {
        "be" or "bf" or "cf" or "cg" or "ci" or "dj" or "fr" or "ga" or "gn" or "ht" or "km" or "lu" or "mc" or "mg"
            or "ne" or "rw" or "sc" or "sn" or "td" or "tg" => Language.French,
        "ar" or "bo" or "cl" or "co" or "cr" or "cu" or "do" or "ec" or "es" or "gq" or "gt" or "hn" or "mx" or "ni"
            or "pa" or "pe" or "py" or "sv" or "uy" or "ve" => Language.Spanish,
        "at" or "ch" or "de" or "li" => Language.German,
        "ao" or "br" or "cv" or "gw" or "mz" or "pt" or "st" or "tl" => Language.Portuguese,
        "cy" or "gr" => Language.Greek,
        "it" => Language.Italian,
        "tr" => Language.Turkish,
        "id" => Language.Indonesian,
        _ => Language.English,
    };
}
