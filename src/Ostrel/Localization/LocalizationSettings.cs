using Engine;

namespace Ostrel;

/// <summary>
/// Which languages the game speaks, and where their texts lie. Loading it makes <see cref="LocalizationController"/>
/// choose the language.
/// </summary>
[AssetPath("texts/settings.json")]
public sealed class LocalizationSettings : IAssetLoaded
{
    private const string GameNameWildCard = "{app_name}";

    public bool useOnlyEnglish;

    /// <summary>Whether every language counts as supported; those without own texts then show English.</summary>
    public bool supportAllLanguages = true;

    public List<Language> supportedLanguages = [];

    /// <summary>Also stands in for what other languages lack.</summary>
    public LocalizationDictionary englishLanguageDictionary = new() { language = Language.English };

    public List<LocalizationDictionary?> additionalLanguageDictionary = [];

    /// <summary>Placeholders that every text may use, and what replaces them.</summary>
    public StringStringDictionary wildcards = [];

    public static void Load() => Game.Current.Assets.Get<LocalizationSettings>();

    public void OnLoaded()
    {
        LocalizationController.settings = this;
        LocalizationController.Initialize();
        EnsureGameNameWildCard();
    }

    public bool IsLanguageSupported(Language language) =>
        language == Language.English
        || (!useOnlyEnglish && (supportAllLanguages || supportedLanguages.Contains(language)));

    /// <summary>The texts of a language, or the English ones when it has none.</summary>
    public LocalizationDictionary GetLanguageDictionary(Language language)
    {
        if (language == Language.English)
        {
            return englishLanguageDictionary;
        }
        if (additionalLanguageDictionary.Find(dictionary => dictionary?.language == language) is { } found
            && found.GetKeyCount() > 0)
        {
            return found;
        }
        Game.Current.Log.Info($"Localization Dictionary for {language} not found! Using English.");
        return englishLanguageDictionary;
    }

    /// <summary>Gives the game's name in the current language to every text that mentions it.</summary>
    public void EnsureGameNameWildCard() => wildcards[GameNameWildCard] = LocalizationController.ProductName;
}
