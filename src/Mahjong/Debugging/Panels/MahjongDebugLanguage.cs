/*
 * Steps through the languages with two buttons and shows the current one beside the two settings
 * that decide which are offered. Each press works out the list afresh, hands the choice to
 * LocalizationController and refreshes the labels. The base class also refreshes them when the
 * panel opens.
 */
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Lets testers step through the languages of the game.</summary>
public sealed class MahjongDebugLanguage : MahjongDebugPanel
{
    public Label languageText = null!;
    public Label useOnlyEnglishText = null!;
    public Label supportAllLanguagesText = null!;
    public Button nextLanguage = null!;
    public Button previousLanguage = null!;

    private static LocalizationSettings Settings => LocalizationController.settings!;

    /// <summary>The languages in the order of the steps.</summary>
    private static Language[] Languages => Settings switch
    {
        { useOnlyEnglish: true } => [],
        { supportAllLanguages: true } => Enum.GetValues<Language>()[..(int)Language.Hindi],
        _ => [.. LocalizationController.GetSupportedLanguages()],
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        nextLanguage.Clicked = () => ChangeLanguage(1);
        previousLanguage.Clicked = () => ChangeLanguage(-1);
    }

    protected override void Refresh()
    {
        languageText.Text = Fill("Language: {0}", LocalizationController.currentLanguage);
        useOnlyEnglishText.Text = Fill("Only English: {0}", Settings.useOnlyEnglish);
        supportAllLanguagesText.Text = Fill("All Languages: {0}", Settings.supportAllLanguages);
    }

    private void ChangeLanguage(int step)
    {
        var languages = Languages;
        // With only English the list is empty, and the wrap below would index into nothing.
        if (languages.Length == 0)
        {
            return;
        }
        // Of three languages, a step on from index 2 gives 3 and wraps to the first; a step back
        // from 0 gives -1 and wraps to the last. A current language outside the list has index -1,
        // so it leads to the first or the last as well.
        var next = Array.IndexOf(languages, LocalizationController.currentLanguage) + step;
        LocalizationController.ChangeLanguage(
            next < 0 ? languages[^1] : next == languages.Length ? languages[0] : languages[next]);
        Refresh();
    }
}
