/*
 * Builds a debug page that shows the current and detected language, offers a dropdown to switch
 * language, and lists the current dictionary's texts. AddRows runs the steps in order and then
 * subscribes AddTexts to localization updates, so the text rows are rebuilt on each update.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Changes the game's language and lists its texts.</summary>
public sealed class LocalizationControllerDebugMenu : DebugMenuPage
{
    private readonly List<TextControl> texts = [];

    public override string PageTitle => "Localization";

    protected override void AddRows()
    {
        AddLongText("", () => $"Controller language: {LocalizationController.currentLanguage}");
        var language = LocalizationController.DeviceLanguage;
        var code = LocalizationController.GetISOCountryCodeFromLanguage(language);
        AddLongText("", $"Detected app language: {language} ({code})");
        AddLanguages();
        AddTexts();
        LocalizationController.OnLocalizationUpdateEvent += AddTexts;
    }

    private void AddLanguages()
    {
        var others = LocalizationController.settings?.additionalLanguageDictionary ?? [];
        // English comes first, and OfType drops null entries. The dropdown's index points into
        // this same array, so options and array must keep one order.
        Language[] languages =
            [Language.English, .. others.OfType<LocalizationDictionary>().Select(texts => texts.language)];
        AddDropdown(languages.Select(language => language.ToString()),
            index => LocalizationController.ChangeLanguage(languages[index]))
            .SelectOptionWithoutNotifying(Array.IndexOf(languages, LocalizationController.currentLanguage));
    }

    /// <summary>One row for all keys that begin alike.</summary>
    private void AddTexts()
    {
        texts.ForEach(RemoveItem);
        texts.Clear();
        var entries = LocalizationController.CurrentLanguageDictionary?.GetData() ?? [];
        // Groups by what precedes the first underscore: you_win and you_lose share the row "you",
        // while a key without an underscore is grouped by its whole name. Values appear raw, with
        // wildcards unfilled.
        texts.AddRange(entries.GroupBy(entry => entry.Key.Split('_')[0]).Select(group => AddLongText(
            group.Key.ToYellow(), string.Join('\n', group.Select(entry => $"{entry.Key} : {entry.Value.ToWhite()}")))));
    }
}
