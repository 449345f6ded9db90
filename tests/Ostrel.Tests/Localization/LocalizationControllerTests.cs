/*
 * Checks how LocalizationController chooses, stores and announces a language, and how it looks up
 * texts, codes and dates. Settings reach the static controller in two ways: Start loads the game's
 * own texts during start-up on a device of a given language, while Use hands small made-up
 * settings to a game that is already running. Either way the TestGame must exist first, because
 * preferences, log and calendar are read through it. Tests of pure helpers, such as placeholder
 * filling and the two-array map, need no game.
 */
using Engine;
using Ostrel;

namespace OstrelTests;

public sealed class LocalizationControllerTests
{
    /// <summary>
    /// Polish is a language the code knows but has no texts for, and Klingon is no known name. Both
    /// end at English, so an unsupported device language is not kept as the current one.
    /// </summary>
    [Theory]
    [InlineData("German", Language.German, "Rückgängig")]
    [InlineData("Chinese", Language.Chinese, "撤销")]
    [InlineData("Polish", Language.English, "Undo")]
    [InlineData("Klingon", Language.English, "Undo")]
    public void The_first_start_speaks_the_devices_language(string device, Language language, string undo)
    {
        using var game = Start(device);
        Assert.Equal(language, LocalizationController.currentLanguage);
        Assert.Equal(undo, LocalizationController.Get("ma_hud_undo"));
        Assert.Equal("Tile Hearth", LocalizationController.ProductName);
    }

    [Fact]
    public void A_chosen_language_is_announced_and_outlives_a_restart()
    {
        using var game = Start("German");
        var seen = new List<string>();
        // The handler looks up a text while the event is running, so a correct entry in the list
        // also proves that the new dictionary is in place before listeners are called.
        LocalizationController.OnLocalizationUpdateEvent += () => seen.Add(LocalizationController.Get("ma_hud_undo"));
        LocalizationController.ChangeLanguage(Language.French);
        // Polish is not supported, so this call is refused: no second entry joins the list, and
        // French stays current.
        LocalizationController.ChangeLanguage(Language.Polish);
        Assert.Equal(["Annuler"], seen);

        // The device still speaks German, so French after the restart can come only from the
        // stored code "fr".
        game.Restart();

        Assert.Equal(Language.French, LocalizationController.currentLanguage);
        Assert.Equal("fr", game.Game.Preferences.GetText("LocalizationCurrentLanguage"));
    }

    [Fact]
    public void A_stored_language_without_support_leaves_only_the_english_texts()
    {
        using var game = Start("German");
        // The stored "pl" wins over the German device although no Polish texts exist. That leaves
        // no current dictionary: the plain Get still reaches the English one, while Get with a
        // fallback has nowhere to look and returns "x".
        game.Game.Preferences.SetText("LocalizationCurrentLanguage", "pl");
        game.Restart();
        Assert.Null(LocalizationController.CurrentLanguageDictionary);
        Assert.Equal("Undo", LocalizationController.Get("ma_hud_undo"));
        Assert.Equal("x", LocalizationController.Get("ma_hud_undo", "x"));
    }

    [Fact]
    public void Only_the_plain_lookup_falls_back_to_english()
    {
        using var game = new TestGame();
        // The null entry stands for a gap in the list, which the search for the French dictionary
        // has to pass over.
        Use(new LocalizationSettings
        {
            englishLanguageDictionary = English(("both", "both"), ("english", "only English {0}")),
            additionalLanguageDictionary = [null, French(("both", "les deux"), ("two", "{0} et {1}"))],
        });
        LocalizationController.ChangeLanguage(Language.French);

        Assert.Equal("les deux", LocalizationController.Get("both"));
        Assert.Equal("only English {0}", LocalizationController.Get("english"));
        // With a fallback given, a key absent from French yields that fallback, even though
        // English has a text for it. The fallback is formatted with the arguments too, so "else
        // {0}" and 7 give "else 7".
        Assert.Equal("else", LocalizationController.Get("english", "else"));
        Assert.Equal("else 7", LocalizationController.Get("english", "else {0}", 7));
        Assert.Equal("only English {0}", LocalizationController.GetValueForLanguage("english", Language.French));

        Assert.Equal("a et b", LocalizationController.Get("two", "else", "a", "b"));
        // The French text needs two arguments and gets one, so it cannot be formatted. The
        // fallback then comes back as written, with "{0}" left in it and not replaced by "a".
        Assert.Equal("else {0}", LocalizationController.Get("two", "else {0}", "a"));
        // A key found in neither language comes back as its own text and leaves a line in the log.
        // An empty key gives an empty text.
        Assert.Equal("missing", LocalizationController.Get("missing"));
        Assert.Contains(game.Messages, line => line.Text == "Key: missing not found even in the fallback language!");
        Assert.Equal("", LocalizationController.Get(""));
        Assert.True(LocalizationController.TryGetKey("both", out var key));
        Assert.Equal("both", key);
        // The French translation does not lead back to its key, even while French is the current
        // language.
        Assert.False(LocalizationController.TryGetKey("les deux", out _));
    }

    [Fact]
    public void A_language_without_texts_shows_english_and_one_without_a_code_is_not_remembered()
    {
        using var game = new TestGame();
        Use(new LocalizationSettings { englishLanguageDictionary = English(("a", "A")) });
        LocalizationController.ChangeLanguage(Language.French);
        // After a change to a language without a dictionary, English stands in as the current one.
        // That is why "a" is found here and "else" is not used, unlike after a start with an
        // unsupported stored code.
        Assert.Equal("A", LocalizationController.Get("a", "else"));
        Assert.Contains(
            game.Messages, line => line.Text == "Localization Dictionary for French not found! Using English.");

        // Hindi becomes current, but it has no code to store. The preference therefore keeps "fr"
        // from the change before, and the list of supported codes leaves out such languages.
        LocalizationController.ChangeLanguage(Language.Hindi);
        Assert.Equal(Language.Hindi, LocalizationController.currentLanguage);
        Assert.Equal("fr", game.Game.Preferences.GetText("LocalizationCurrentLanguage"));
        Assert.DoesNotContain(LocalizationController.GetSupportedLanguagesCodes(), string.IsNullOrEmpty);
    }

    [Fact]
    public void A_missing_or_damaged_file_is_reported_once_and_counts_as_empty()
    {
        using var game = new TestGame();
        Use(new LocalizationSettings
        {
            englishLanguageDictionary = English(("a", "A")),
            additionalLanguageDictionary = [new() { language = Language.French, file = "texts/nowhere.json" }],
        });
        // The change and both lookups below meet the unreadable file, yet Assert.Single allows one
        // error for all of them. English takes its place, so even the lookup with a fallback finds
        // "A".
        LocalizationController.ChangeLanguage(Language.French);
        Assert.Equal("A", LocalizationController.Get("a"));
        Assert.Equal("A", LocalizationController.Get("a", "else"));
        Assert.Contains("texts/nowhere.json", Assert.Single(game.Errors).Text);

        // Here English itself cannot be read as texts. Nothing is left to fall back on, so the key
        // is returned.
        Use(new LocalizationSettings { englishLanguageDictionary = new() { file = "texts/README.md" } });
        Assert.Equal("a", LocalizationController.Get("a"));
        Assert.Contains("texts/README.md", game.Errors[^1].Text);
    }

    [Fact]
    public void With_english_alone_no_other_language_can_be_chosen()
    {
        // A French device makes the test stricter: useOnlyEnglish has to overrule the device's
        // language as well as the later call to ChangeLanguage.
        using var game = new TestGame(change: setup => setup with { App = setup.App with { Language = "French" } });
        Use(new LocalizationSettings { useOnlyEnglish = true, englishLanguageDictionary = English() });
        LocalizationController.OnLocalizationUpdateEvent += () => Assert.Fail("The language has not changed");
        LocalizationController.ChangeLanguage(Language.French);
        Assert.Equal(Language.English, LocalizationController.currentLanguage);
        Assert.Equal([Language.English], LocalizationController.GetSupportedLanguages());
        Assert.False(game.Game.Preferences.Has("LocalizationCurrentLanguage"));
    }

    [Fact]
    public void The_games_name_in_a_text_follows_the_language()
    {
        using var game = new TestGame();
        // English has no "app_name" text, so {app_name} is filled with the product name. French
        // has one, and "Foyer" takes its place.
        Use(new LocalizationSettings
        {
            englishLanguageDictionary = English(("hi", "Hi {app_name}")),
            additionalLanguageDictionary = [French(("app_name", "Foyer"), ("hi", "Salut {app_name}"))],
        });
        Assert.Equal("Hi Tile Hearth", LocalizationController.Get("hi"));
        LocalizationController.ChangeLanguage(Language.French);
        Assert.Equal("Salut Foyer", LocalizationController.Get("hi"));
    }

    /// <summary>
    /// Case matters: "EN" is not read as "en" and gives Unknown. Apart from "zh-Hans", each code
    /// listed here writes one warning, whether it is an old spelling that still resolves or one
    /// that is not recognised.
    /// </summary>
    [Theory]
    [InlineData("sp", Language.Spanish)]
    [InlineData("gr", Language.German)]
    [InlineData("nb", Language.Norwegian)]
    [InlineData("pt-BR", Language.Portuguese)]
    [InlineData("zh-Hans", Language.ChineseSimplified)]
    [InlineData("EN", Language.Unknown)]
    public void Codes_are_read_to_the_letter_and_old_ones_with_a_warning(string code, Language language)
    {
        using var game = new TestGame();
        Assert.Equal(language, LocalizationController.GetLanguageFromISOLanguageCode(code));
        Assert.Equal(code == "zh-Hans" ? 0 : 1, game.Messages.Count(line => line.Level == LogLevel.Warning));
    }

    /// <summary>
    /// The same letters can mean different things in the two lookups: "gr" is Greek as a country
    /// but German as a language code. Country codes are accepted in lower case as well.
    /// </summary>
    [Theory]
    [InlineData("BR", Language.Portuguese)]
    [InlineData("gr", Language.Greek)]
    [InlineData("GB", Language.English)]
    public void Countries_have_a_language(string country, Language language) =>
        Assert.Equal(language, LocalizationController.GetLanguageFromISOCountryCode(country));

    [Fact]
    public void Dates_are_written_in_the_players_way()
    {
        using var game = Start("German");
        // The date methods without arguments read this calendar, so the expected texts do not
        // depend on the day of the run.
        game.Calendar.Now = TestCalendar.At("2026-03-05");
        Assert.Equal("05.03.2026", LocalizationController.GetShortDateLocalization());
        Assert.Equal("5. März 2026", LocalizationController.GetLongDateLocalization());
        // Days count from 1 with Sunday first. Numbers outside the range, such as month 0 or day
        // 8, give an empty text instead of an exception.
        Assert.Equal("Sonntag", LocalizationController.GetDayLocalization(1));
        Assert.Equal("", LocalizationController.GetMonthLocalization(0));
        Assert.Equal("", LocalizationController.GetShortDayLocalization(8));
        // The extension method formats the date it is called on, in a pattern of its own: weekday
        // first and the day padded to two digits.
        Assert.Equal("Donnerstag, 05 März, 2026", new DateTime(2026, 3, 5).LocalizedLongDate());
    }

    /// <summary>
    /// Names match whatever their case, so one parameter fills both {count} and {Count}. A
    /// placeholder without a parameter stays as it is, and a parameter with an empty name changes
    /// nothing. Replace exchanges the first match only: "a a" becomes "b a".
    /// </summary>
    [Fact]
    public void Named_placeholders_are_filled_whatever_their_case()
    {
        Assert.Equal(
            "3 of 3, {more}",
            LocalizationStringHelper.Apply("{count} of {Count}, {more}", L.Param("{count}", "3"), L.Param("", "x")));
        Assert.Equal("b a", LocalizationStringHelper.Replace("a a", "a", "b", StringComparison.Ordinal));
    }

    [Fact]
    public void A_map_in_two_arrays_is_read_only_when_they_belong_together()
    {
        var map = new StringStringDictionary { ["a"] = "1", ["b"] = "2" };
        // Fills m_keys and m_values from the map. They are what gets stored, so they have to be
        // current before they are copied.
        map.OnBeforeSerialize();
        var read = new StringStringDictionary { m_keys = map.m_keys, m_values = map.m_values };
        read.OnAfterDeserialize();
        Assert.Equal(map, read);

        // Two keys and one value cannot be paired with certainty, so nothing is read, not even the
        // pair "a" and "1".
        read = new StringStringDictionary { m_keys = ["a", "b"], m_values = ["1"] };
        read.OnAfterDeserialize();
        Assert.Empty(read);
    }

    /// <summary>
    /// Loading is the sole start hook, so the rest of the library's start-up does not take part.
    /// The device language is set in the setup because it has to be known before the hook runs.
    /// </summary>
    private static TestGame Start(string device) => new(
        hooks: [new StartHook(StartPhase.CodeLoaded, LocalizationSettings.Load)],
        change: setup => setup with { App = setup.App with { Language = device } });

    /// <summary>Registers settings as if they had just been read.</summary>
    private static void Use(LocalizationSettings settings) => settings.OnLoaded();

    private static LocalizationDictionary English(params (string, string)[] texts) => Of(Language.English, texts);

    private static LocalizationDictionary French(params (string, string)[] texts) => Of(Language.French, texts);

    /// <summary>
    /// A key given twice makes ToDictionary throw, so a slip in a test's texts shows at once.
    /// </summary>
    private static LocalizationDictionary Of(Language language, (string Key, string Text)[] texts) =>
        new() { language = language, data = new(texts.ToDictionary(text => text.Key, text => text.Text)) };
}
