/*
 * Checks that labels and pictures follow the current language. Each test gets a fresh game and
 * three small dictionaries from the constructor, then adds components through Add or Shown and
 * reads what the label or image ends up showing. Two families of text components are compared:
 * LocalizedText and LocalizedRichLabel on one side, LocalizationText on the other. They differ in
 * when they react to a change of language and in whether they fall back to English.
 */
using Engine;
using Ostrel;

namespace OstrelTests;

public sealed class LocalizedComponentsTests : IDisposable
{
    private readonly TestGame game = new();

    /// <summary>
    /// The game field is initialised before this body runs, so the settings are registered in a
    /// running game. The gaps are deliberate: French and German lack "only", and German also lacks
    /// "level".
    /// </summary>
    public LocalizedComponentsTests() => new LocalizationSettings
    {
        englishLanguageDictionary = Of(
            Language.English, ("undo", "Undo"), ("level", "Level {0}"), ("only", "Only here")),
        additionalLanguageDictionary =
        [
            Of(Language.French, ("undo", "Annuler"), ("level", "Niveau {0}")),
            Of(Language.German, ("undo", "Zurück")),
        ],
    }.OnLoaded();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_text_made_in_code_shows_its_translation()
    {
        var text = Add<LocalizedText>(out var label);
        // Without a key the component leaves the label's own text alone.
        Assert.Equal("layout", label.Text);
        text.SetLocalizationKey("undo");
        Assert.Equal("Undo", label.Text);
        // An unknown key without a fallback keeps the text already shown. With a fallback, even an
        // empty one, the fallback replaces it.
        text.SetLocalizationKey("missing");
        Assert.Equal("Undo", label.Text);
        text.SetLocalizationKey("missing", "");
        Assert.Equal("", label.Text);
    }

    [Fact]
    public void A_label_tied_to_a_text_that_does_not_exist_is_told_of()
    {
        var label = UiRect.Create("text", null).Object.Add<Label>();
        // German has no text for "only", but English does, so tying the label to it is not an
        // error. "missing" is in neither and is reported by name.
        LocalizationController.ChangeLanguage(Language.German);
        LocalizedText.Tie(label, "only");
        Assert.Empty(game.Errors);
        LocalizedText.Tie(label, "missing");
        Assert.Contains("\"missing\"", Assert.Single(game.Errors).Text);
    }

    [Fact]
    public void Parameters_are_filled_in_or_the_bare_fallback_is_shown()
    {
        var text = Add<LocalizedRichLabel>(out var label);
        // The component keeps the parameter "7" and uses it again for the French text after the
        // change of language, and for the new fallback "Stage {0}" below.
        text.SetLocalizationKey("level", "Level {0}", "7");
        LocalizationController.ChangeLanguage(Language.French);
        Assert.Equal("Niveau 7", label.Text);
        text.SetLocalizationKey("missing", "Stage {0}");
        Assert.Equal("Stage 7", label.Text);
        // With no parameters left the text is shown unformatted, so the placeholder becomes
        // visible.
        text.UpdateParameters([], alsoFetchLocalization: true);
        Assert.Equal("Stage {0}", label.Text);
        // Without a new fetch, the text now on the label is what gets formatted. The first call
        // turns "Stage {0}" into "Stage 8"; the second finds no placeholder left, so "9" has no
        // effect.
        text.UpdateParameters(["8"], alsoFetchLocalization: false);
        text.UpdateParameters(["9"], alsoFetchLocalization: false);
        Assert.Equal("Stage 8", label.Text);

        label.Text = "{0} of {1}";
        // Two placeholders and one parameter make formatting throw. The label is written only
        // after formatting succeeds, so it keeps its text.
        Assert.Throws<FormatException>(() => text.UpdateParameters(["1"], alsoFetchLocalization: false));
        Assert.Equal("{0} of {1}", label.Text);
    }

    [Fact]
    public void A_change_of_language_reaches_hidden_texts_of_the_library_at_once_and_others_when_they_show_again()
    {
        var text = Add<LocalizedText>(out var label);
        text.SetLocalizationKey("undo");
        var old = Add<LocalizationText>(out var oldLabel);
        old.LocalizedString = new LocalizationString { LocalizationId = "undo" };
        // LocalizationText shows its text after a frame has passed, whereas LocalizedText above
        // does so as soon as its key is set.
        game.Frame();
        Assert.Equal("Undo", oldLabel.Text);

        LocalizationController.ChangeLanguage(Language.French);
        Assert.Equal(("Annuler", "Annuler"), (label.Text, oldLabel.Text));

        // While hidden, LocalizationText still takes the German text at once. LocalizedText stays
        // on "Annuler" and catches up when its object is activated again.
        text.Object.SetActive(false);
        old.Object.SetActive(false);
        LocalizationController.ChangeLanguage(Language.German);
        Assert.Equal(("Annuler", "Zurück"), (label.Text, oldLabel.Text));
        text.Object.SetActive(true);
        Assert.Equal("Zurück", label.Text);

        // A destroyed component no longer follows the language, so its label keeps the German
        // text.
        old.Object.Destroy();
        LocalizationController.ChangeLanguage(Language.French);
        Assert.Equal("Zurück", oldLabel.Text);
    }

    [Fact]
    public void Only_texts_of_the_library_fall_back_to_english()
    {
        LocalizationController.ChangeLanguage(Language.French);
        // Both objects are compared through their conversion to string. For a key that French
        // lacks, LocalizationString gives the English text and LocalizedString gives the key
        // itself.
        Assert.Equal("Only here", new LocalizationString { LocalizationId = "only" });
        Assert.Equal("only", new LocalizedString { localizationKey = "only" });

        Add<LocalizationText>(out var label).LocalizedString = new LocalizationString { LocalizationId = "missing" };
        game.Frame();
        Assert.Equal("layout", label.Text);
    }

    [Fact]
    public void A_picture_is_chosen_by_language()
    {
        Sprite french = Sprite("fr"), english = Sprite("en"), fallback = Sprite("other");
        LocalizationController.ChangeLanguage(Language.German);
        // The order of choice is the current language, then English, then fallbackSprite. An entry
        // for the current language counts even if its picture is null, so the third case shows
        // nothing and does not move on to English.
        Assert.Same(english, Shown((Language.French, french), (Language.English, english)));
        Assert.Same(fallback, Shown((Language.French, french)));
        Assert.Null(Shown((Language.German, null), (Language.English, english)));

        LocalizationController.ChangeLanguage(Language.French);
        Assert.Same(french, Shown((Language.English, english), (Language.French, french)));

        Sprite? Shown(params (Language, Sprite?)[] sprites)
        {
            var image = UiRect.Create("picture", null).Object.Add<Image>();
            // The choices are set in the callback given to Add, because the picture is read
            // straight afterwards with no frame in between.
            image.Object.Add<LocalizedImage>(localized =>
            {
                localized.fallbackSprite = fallback;
                localized.sprites = sprites.Select(entry => new LocalizedImage.LocalizedSprite(entry.Item1, entry.Item2))
                    .ToList();
            });
            return image.Sprite;
        }
    }

    /// <summary>
    /// The label gets its text before the component joins it on the same object, so a test can tell
    /// an untouched label by "layout".
    /// </summary>
    private static T Add<T>(out Label label) where T : Component, new()
    {
        label = UiRect.Create("text", null).Object.Add<Label>(made => made.Text = "layout");
        return label.Object.Add<T>();
    }

    private static Sprite Sprite(string name) => new(name, new VectorPicture(name));

    private static LocalizationDictionary Of(Language language, params (string Key, string Text)[] texts) =>
        new() { language = language, data = new(texts.ToDictionary(text => text.Key, text => text.Text)) };
}
