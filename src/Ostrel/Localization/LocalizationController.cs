using Engine;

namespace Ostrel;

/// <summary>
/// The game's texts in the player's language. It stays empty until <see cref="LocalizationSettings"/> has been loaded.
/// Only the main thread may use it, apart from subscribing.
/// </summary>
public static class LocalizationController
{
    public const string ProductNameKey = "app_name";
    private const string StoredLanguageKey = "LocalizationCurrentLanguage";

    private static readonly AppValue<State> Running = new(() => new State());

    private static readonly string[] Months =
    [
        "january", "february", "march", "april", "may", "june",
        "july", "august", "september", "october", "november", "december",
    ];

    private static readonly string[] Days =
        ["sunday", "monday", "tuesday", "wednesday", "thursday", "friday", "saturday"];

    /// <summary>Raised inside the change of the language.</summary>
    public static event Action? OnLocalizationUpdateEvent
    {
        add => Running.Value.Changed += value;
        remove => Running.Value.Changed -= value;
    }

    public static LocalizationSettings? settings
    {
        get => Running.Value.Settings;
        set => Running.Value.Settings = value;
    }

    public static Language currentLanguage => Running.Value.Language;

    /// <summary>None until a language has been chosen.</summary>
    public static LocalizationDictionary? CurrentLanguageDictionary
    {
        get => Running.Value.Current;
        set => Running.Value.Current = value;
    }

    public static LocalizationDictionary? FallbackLanguageDictionary
    {
        get => Running.Value.Fallback;
        set => Running.Value.Fallback = value;
    }

    /// <summary>The game's name in the current language.</summary>
    public static string ProductName => Get(ProductNameKey, Game.Current.App.ProductName)!;

    public static Language DeviceLanguage =>
        Enum.TryParse<Language>(Game.Current.App.Language, out var language) ? language : Language.Unknown;

    private static Log Log => Game.Current.Log;

    /// <summary>Chooses the language that the player chose last, else the device's, else English.</summary>
    public static void Initialize()
    {
        if (settings is null)
        {
            return;
        }
        FallbackLanguageDictionary = settings.englishLanguageDictionary;
        if (!Game.Current.Preferences.Has(StoredLanguageKey))
        {
            ChangeToDeviceLanguage();
            return;
        }
        try
        {
            var code = Game.Current.Preferences.GetText(StoredLanguageKey);
            ChangeLanguageWithoutSave(GetLanguageFromISOLanguageCode(code));
        }
        catch (Exception exception)
        {
            Log.Warning($"The stored language could not be restored: {exception.Message}");
            ChangeLanguageWithoutSave(DeviceLanguage);
        }
    }

    /// <summary>Changes the language and remembers it. A language without support changes nothing.</summary>
    public static void ChangeLanguage(Language language)
    {
        if (TryChangeLanguage(language) && GetISOCountryCodeFromLanguage(language) is { } code)
        {
            Game.Current.Preferences.SetText(StoredLanguageKey, code);
        }
    }

    public static void ChangeLanguageWithoutSave(Language language) => TryChangeLanguage(language);

    /// <summary>Speaks the device's language, or English, without remembering it.</summary>
    public static void ChangeToDeviceLanguage() => ChangeLanguageWithoutSave(GetDeviceSupportedSystemLanguage());

    /// <summary>The text in the current language, else in English, else the key.</summary>
    public static string Get(string key)
    {
        if (string.IsNullOrEmpty(key))
        {
            return key;
        }
        if ((Find(CurrentLanguageDictionary, key) ?? Find(FallbackLanguageDictionary, key)) is { } text)
        {
            return text;
        }
        Log.Info($"Key: {key} not found even in the fallback language!");
        return key;
    }

    /// <summary>The text whose key is the name of this value.</summary>
    public static string Get(Enum key) => Get(key.ToString());

    /// <summary>The text in the current language, else the fallback; English is not asked.</summary>
    public static string? Get(string? key, string? fallbackValue) =>
        string.IsNullOrEmpty(key) ? fallbackValue : Find(CurrentLanguageDictionary, key) ?? fallbackValue;

    /// <summary>As <see cref="Get(string?, string?)"/>, with the parameters in place of {0}, {1} and so on. What cannot
    /// be filled gives the plain fallback.</summary>
    public static string? Get(string? key, string? fallbackValue, params object?[]? parameters)
    {
        if (Get(key, fallbackValue) is not { } format || parameters is null)
        {
            return fallbackValue;
        }
        try
        {
            return string.Format(format, parameters);
        }
        catch (FormatException)
        {
            return fallbackValue;
        }
    }

    /// <summary>Finds the key of an English text.</summary>
    public static bool TryGetKey(string text, out string? key)
    {
        key = null;
        return FallbackLanguageDictionary?.TryGetKey(text, out key) ?? false;
    }

    /// <summary>The text in this language, else in English, else the key.</summary>
    public static string GetValueForLanguage(string key, Language language)
    {
        if (string.IsNullOrEmpty(key))
        {
            return key;
        }
        if (Find(settings?.GetLanguageDictionary(language), key) is { } text)
        {
            return text;
        }
        Log.Info($"Key: {key} not found for language {language}!");
        return Find(FallbackLanguageDictionary, key) ?? key;
    }

    public static Dictionary<Language, string> GetValueForEachLanguage(string key)
    {
        var texts = new Dictionary<Language, string>();
        foreach (var language in GetSupportedLanguages())
        {
            if (Find(settings?.GetLanguageDictionary(language), key) is { } text)
            {
                texts[language] = text;
            }
            else
            {
                Log.Info($"Key {key} not found in {language} dictionary.");
            }
        }
        return texts;
    }

    /// <summary>The code of a language; none for those that have no code.</summary>
    public static string? GetISOCountryCodeFromLanguage(Language language)
    {
        var code = LanguageCodes.CodeOf(language);
        if (code is null)
        {
            Log.Warning($"No code found for language:{language}");
        }
        return code;
    }

    public static Language GetLanguageFromISOLanguageCode(string code)
    {
        if (LanguageCodes.TryFind(code, out var language))
        {
            return language;
        }
        if (LanguageCodes.TryFindWrong(code, out language))
        {
            Log.Warning($"There is a folder named '{code}' which isn't the correct code for {language}. "
                + $"The correct code is '{LanguageCodes.CodeOf(language)}'");
            return language;
        }
        Log.Warning($"No language found for ISO code:{code}");
        return Language.Unknown;
    }

    public static Language GetLanguageFromISOCountryCode(string countryCode) => LanguageCodes.OfCountry(countryCode);

    /// <summary>The name of a language in that language.</summary>
    public static string GetLanguageNameInNativeLanguage(Language language) => LanguageCodes.NativeNameOf(language);

    /// <summary>The device's language, or English when the game does not speak it.</summary>
    public static Language GetDeviceSupportedSystemLanguage() =>
        settings?.IsLanguageSupported(DeviceLanguage) == true ? DeviceLanguage : Language.English;

    /// <summary>English first, then each other language once.</summary>
    public static IEnumerable<Language> GetSupportedLanguages()
    {
        IEnumerable<Language> others = settings switch
        {
            null or { useOnlyEnglish: true } => [],
            { supportAllLanguages: true } => Enum.GetValues<Language>(),
            _ => settings.supportedLanguages,
        };
        return others.Prepend(Language.English).Distinct();
    }

    /// <summary>The codes of the supported languages; those without a code are left out.</summary>
    public static IEnumerable<string> GetSupportedLanguagesCodes() => GetSupportedLanguages()
        .Where(language => !IsUnhandledLanguage(language)).Select(LanguageCodes.CodeOf).OfType<string>().Distinct();

    public static bool IsUnhandledLanguage(Language language) =>
        language is Language.ChineseTraditional or Language.Unknown;

    /// <summary>Today's date in numbers.</summary>
    public static string GetShortDateLocalization()
    {
        var today = Game.Current.Clock.GetLocalNow();
        var pattern = Get("lc_date_display_way_short").Replace("dd", "{0}").Replace("mm", "{1}").Replace("yyyy", "{2}");
        return string.Format(pattern, today.Day.ToString("00"), today.Month.ToString("00"), today.Year);
    }

    /// <summary>Today's date with the month's name.</summary>
    public static string GetLongDateLocalization()
    {
        var today = Game.Current.Clock.GetLocalNow();
        var pattern = Get("lc_date_display_way_long")
            .Replace("Day", "{0}").Replace("Month", "{1}").Replace("Year", "{2}");
        return string.Format(pattern, today.Day, GetMonthLocalization(today.Month), today.Year);
    }

    /// <param name="month">1 is January. Other numbers than 1 to 12 have no name.</param>
    public static string GetMonthLocalization(int month) => GetNumbered("lc_months_", Months, month, "");

    public static string GetShortMonthLocalization(int month) => GetNumbered("lc_months_", Months, month, "_short");

    /// <param name="day">1 is Sunday. Other numbers than 1 to 7 have no name.</param>
    public static string GetDayLocalization(int day) => GetNumbered("lc_days_", Days, day, "");

    public static string GetShortDayLocalization(int day) => GetNumbered("lc_days_", Days, day, "_short");

    private static string GetNumbered(string start, string[] names, int number, string end) =>
        number >= 1 && number <= names.Length ? Get(start + names[number - 1] + end) : "";

    private static string? Find(LocalizationDictionary? dictionary, string key)
    {
        string? text = null;
        dictionary?.TryGetValue(key, out text);
        return text;
    }

    private static bool TryChangeLanguage(Language language)
    {
        if (settings?.IsLanguageSupported(language) != true)
        {
            return false;
        }
        Running.Value.Language = language;
        CurrentLanguageDictionary = settings.GetLanguageDictionary(language);
        settings.EnsureGameNameWildCard();
        Game.Current.Fonts.Language = language.ToString();
        Running.Value.RaiseChanged();
        return true;
    }

    private sealed class State
    {
        public event Action? Changed;

        public LocalizationSettings? Settings { get; set; }
        public Language Language { get; set; }
        public LocalizationDictionary? Current { get; set; }
        public LocalizationDictionary? Fallback { get; set; }

        public void RaiseChanged() => Log.Guard(Changed);
    }
}
