/*
 * Guards the texts that ship with the game: it loads the real settings and compares each
 * additional language with English, by keys and by placeholders. It also requires an English text
 * for each name in StringIds.
 */
using System.Text.RegularExpressions;
using Ostrel;

namespace OstrelTests;

public sealed partial class TextsTests
{
    [Fact]
    public void Every_language_has_every_text_with_the_same_placeholders()
    {
        using var game = new TestGame();
        LocalizationSettings.Load();
        var settings = LocalizationController.settings!;
        var english = settings.englishLanguageDictionary.data;
        // The comparison is ordered, so supportedLanguages and the dictionaries must list the
        // languages in the same sequence.
        Assert.Equal(
            settings.supportedLanguages, settings.additionalLanguageDictionary.Select(texts => texts!.language));
        foreach (var dictionary in settings.additionalLanguageDictionary)
        {
            Assert.Equal(english.Keys, dictionary!.data.Keys);
            foreach (var (key, text) in dictionary.data)
            {
                Assert.True(
                    Placeholders(english[key]).SequenceEqual(Placeholders(text)),
                    $"{key} in {dictionary.language} has other placeholders");
            }
        }
        Assert.All(Enum.GetNames<StringIds>(), key => Assert.Contains(key, english.Keys));
    }

    /// <summary>
    /// Sorting lets a translation move its placeholders around, while a dropped, added or repeated
    /// one still makes the sequences differ.
    /// </summary>
    private static IEnumerable<string> Placeholders(string text) =>
        Placeholder().Matches(text).Select(match => match.Value).Order();

    [GeneratedRegex(@"\{\w+\}")]
    private static partial Regex Placeholder();
}
