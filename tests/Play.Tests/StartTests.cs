/*
 * Follows the way from the title through the question about consent to the first level. Launch
 * sets platform, country, network, display and the kind of player, and the tests then move time on
 * in measured steps. The title and its question are reached through Gate, which finds nothing once
 * the game's own scene has taken over. What has to outlast a launch lies in the data folder, so
 * restarting the same TestGame stands for the player's next launch.
 */
using System.Numerics;
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

public class StartTests
{
    /// <summary>
    /// Searched for at each use. The tests take null as the sign that the title has gone, so
    /// keeping the panel in a variable would hide that moment.
    /// </summary>
    private static TermsPanel Gate => Game.Current.Scenes.Find<TermsPanel>()!;

    private static SceneObject Question => Gate.consentPanelView.Object;

    /// <param name="isNew">Whether the player starts the game for the first time.</param>
    private static TestGame Launch(
        Platform platform = Platform.Android, bool isNew = false, Display? display = null, string country = "US",
        bool isOnline = true) => new(
        () =>
        {
            Device.Current.Settings.Platform = platform;
            new StartScene().Build();
        },
        [
            new(StartPhase.CodeLoaded, () =>
            {
                Device.Current.Settings.Country = country;
                Device.Current.Settings.Network.IsOnline = isOnline;
            }),
            .. isNew ? OstrelStart.Hooks : ReturningPlayer.Hooks,
        ],
        change: setup => setup with { Display = display ?? setup.Display });

    /// <summary>
    /// A data manager that is not there yet counts as no level, so the wait can begin right after
    /// the launch.
    /// </summary>
    private static void WaitForLevel(TestGame game) =>
        game.RunUntil(() => DataManager.Get?.CurrentOpenedLevel.HasValues() ?? false);

    /// <summary>
    /// Hands each shipped default back as if the server had sent it. A message with "is used, but"
    /// would then show that a value and the code that reads it do not agree.
    /// </summary>
    [Fact]
    public void The_shipped_remote_values_hold_nothing_that_the_game_does_not_read()
    {
        using var game = new TestGame(
            () => new GameScene().Build(), [.. ReturningPlayer.Hooks, new(StartPhase.CodeLoaded, SetOnServer)]);
        game.RunUntil(() => OstrelInitializer.Instance is { AsyncInitialized: true });
        game.Run(1);
        Assert.DoesNotContain(game.Messages, message => message.Text.Contains("is used, but"));

        static void SetOnServer()
        {
            foreach (var (key, value) in RemoteConfigDefaults.Instance!.Defaults)
            {
                Device.Current.Settings.RemoteConfig.RemoteValues[key] = value;
            }
        }
    }

    /// <summary>
    /// The steps add up to 1.95 seconds with the title still there and 2.1 seconds with it gone, so
    /// the game must open between the two.
    /// </summary>
    [Fact]
    public void The_title_shows_for_two_seconds_while_the_library_starts_and_then_the_game_opens()
    {
        using var game = Launch();
        // The library has begun by now, and asks about tracking each time.
        var furtherStarts = 0;
        AttManager.Instance.OnAttStatusChanged += _ => furtherStarts++;
        Assert.Equal(0, Gate.iPhoneImage.Color.A);
        game.Run(1.1);
        Assert.Equal(1, Gate.iPhoneImage.Color.A);
        var modules = OstrelInitializer.Instance!.AllModules.Values;
        // The number belongs to the set of modules and changes with it. Each module must have
        // exactly one message that starts with its name.
        Assert.Equal(22, modules.Count);
        Assert.All(modules, module =>
            Assert.Single(game.Messages, message => message.Text.StartsWith($"{module.Name}: ")));
        Assert.DoesNotContain(game.Messages, message => message.Text.Contains("not found even in the fallback"));
        game.Run(0.85);
        Assert.NotNull(Gate);
        Assert.False(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));
        // Bans are handed over while the scenes change. Looking at each removal catches even a
        // short gap in which a banner could appear, and the value stays true once it has been.
        var couldBeShown = false;
        AdVisibilityBanManager.OnVisibilityBanRemoved += (_, _) =>
            couldBeShown |= AdVisibilityBanManager.CanBeShown(HVAdType.Banner);
        game.Run(0.15);
        Assert.Null(Gate);
        // The title gives the view free once there are tiles to see.
        game.RunUntil(() => LevelManager.Get!.GetAllRemainingTilesView().Count > 0);
        Assert.NotNull(game.Game.Scenes.Find<FadingScreen>());
        game.Run(0.5);
        Assert.Null(game.Game.Scenes.Find<FadingScreen>());
        Assert.False(couldBeShown);
        // Skipping the tutorial must lift the last ban, so the banner is allowed only from here
        // on.
        MahjongEventsManager.Get!.SkipTutorial(GameManager.Get!);
        Assert.True(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));
        Assert.Equal(0, furtherStarts);
    }

    [Fact]
    public void What_the_title_has_started_goes_on_while_the_game_is_played()
    {
        using var game = new PlayedGame(fromTitle: true).WaitForLevel();
        Assert.True(OstrelInitializer.Instance!.AsyncInitialized);
        Assert.True(FileCache.Instance!.Ready);
        game.KillAndRestart();
        // Shows that the old run's state has gone, so that the second success must come from the
        // new start.
        Assert.False(OstrelInitializer.Instance!.AsyncInitialized);
        game.WaitForLevel();
        Assert.True(OstrelInitializer.Instance!.AsyncInitialized);
    }

    [Fact]
    public void The_game_opens_even_if_the_library_cannot_start()
    {
        // On this platform the library's start ends in an exception, and the game must still open
        // within three seconds.
        using var game = Launch(Platform.Editor);
        game.RunUntil(() => GameManager.Get is not null, atMost: 3);
        Assert.NotNull(OstrelInitializer.Instance!.Exception);
        Assert.NotEmpty(game.Errors);
    }

    /// <summary>
    /// Each row gives the country, the button, the answer in the form, whether advertisements are
    /// allowed afterwards and whether the phone is online. Offline, the German player gets no form
    /// and no consent is assumed, while the US player's button still counts.
    /// </summary>
    [Theory]
    [InlineData("US", "ma_consent_play", null, true)]
    [InlineData("BR", "ma_consent_accept", null, true)]
    [InlineData("BR", "ma_consent_non_relevant_ads", null, false)]
    [InlineData("DE", "ma_consent_play", "Allow", true)]
    [InlineData("DE", "ma_consent_play", "Don't allow", false)]
    [InlineData("DE", "ma_consent_play", null, false, false)]
    [InlineData("US", "ma_consent_play", null, true, false)]
    public void A_new_player_answers_once_and_the_next_launch_goes_straight_to_the_game(
        string country, string button, string? inForm, bool allowsAds, bool isOnline = true)
    {
        using var game = Launch(isNew: true, country: country, isOnline: isOnline);
        game.Run(1.5);
        // The button is there already, but this tap comes too early to count: five seconds later
        // the question still stands in full. Only the second tap answers it.
        game.Tap(Find(Question, button));
        game.Run(5);
        Assert.Equal(1, Gate.consentPanelCanvasGroup.Alpha);
        Assert.Equal(0, Gate.iPhoneImage.Color.A);
        game.Tap(Find(Question, button));
        var (question, title) = (Gate.consentPanelCanvasGroup, Gate.iPhoneImage);
        // The answer shuts out further taps at once, before the question has faded.
        Assert.False(question.BlocksHits);
        // The question must be wholly gone before the title begins to appear, and both must be
        // done within these 30 frames.
        for (var frame = 0; frame < 30; frame++)
        {
            // Both carry the game's name: never two of them at once.
            Assert.True(question.Alpha == 0 || title.Color.A == 0);
            game.Frame();
        }
        Assert.Equal((0, 1), (question.Alpha, title.Color.A));
        if (inForm is not null)
        {
            // Ten seconds of waiting show that an open form holds the title back for as long as it
            // is unanswered.
            game.Run(10);
            Assert.NotNull(Gate);
            game.Tap(Find(game.Game.PhoneLayer.Canvas.Object, inForm));
        }
        game.RunUntil(() => GameManager.Get is not null, atMost: 1);
        Assert.True(game.Errors.Count == 0 || !isOnline);

        game.Restart();
        var journal = File.ReadLines(Path.Combine(game.DataFolder, "phone", "journal.txt"));
        // The answer must be reported exactly once and must not be dropped.
        Assert.DoesNotContain("dropped", Assert.Single(
            journal, line => line.Contains("AnalyticsService.LogEvent(\"hv_targeted_ads\"")));
        // With the answer kept, the next launch shows no question and opens the game between 1.9
        // and 2.1 seconds.
        game.Run(1.9);
        Assert.Equal(0, Gate.consentPanelCanvasGroup.Alpha);
        game.RunUntil(() => GameManager.Get is not null, atMost: 0.2);
        Assert.Equal(allowsAds, ConsentManager.Instance.Ads.IsConsentGiven);
        Assert.True(game.Errors.Count == 0 || !isOnline);

        static Button Find(SceneObject screen, string name) =>
            screen.GetAll<Button>().Single(button => button.IsRunning && button.Object.Name == name);
    }

    [Fact]
    public void The_shipped_values_suit_whoever_reads_them()
    {
        using var game = Launch();
        WaitForLevel(game);
        Assert.DoesNotContain(game.Messages, message =>
            message.Text.Contains("RC value") || message.Text.Contains("not found or contents empty"));

        // They stand in two files: the game has its own for when a remote one does not fit.
        var own = new AssetStore(game.Game.Assets.Folder).Get<ScoreThresholds>();
        Assert.Equal(JsonForm.Field.Write(own), JsonForm.Field.Write(ScoreThresholds.Get));
    }

    [Fact]
    public void A_value_that_the_studio_changes_changes_the_game_at_the_next_start()
    {
        using var game = Launch(isNew: true);
        // Answers directly through the manager, which spares this new player the question on the
        // title.
        ConsentManager.Instance.AcceptTermsAndTargetedAds();
        Assert.Equal(Scoring.Get.PointsOf(1) * 2, ScoreTwiceInTenSeconds());

        SafeFile.Write(Path.Combine(game.DataFolder, "phone", "settings.json"), """
            { "remoteConfig": { "remoteValues": { "Mahjong_Combo_Timer": { "TimeBetweenCombos": 12 } } } }
            """u8);
        game.Restart();
        // The level's score outlasts the restart. Two single scores are kept from before, and then
        // come one more single and, as 10 seconds now lie within the 12 allowed, a second step of
        // the combo: 2 + 1 singles and PointsOf(2).
        Assert.Equal(Scoring.Get.PointsOf(1) * 3 + Scoring.Get.PointsOf(2), ScoreTwiceInTenSeconds());

        int ScoreTwiceInTenSeconds()
        {
            WaitForLevel(game);
            ScoreManager.Get!.OnPlayerScoreForData();
            game.Run(10);
            ScoreManager.Get!.OnPlayerScoreForData();
            return DataManager.Get!.CurrentOpenedLevel.userCurrentScore;
        }
    }

    [Theory]
    [InlineData("FR")]
    [InlineData("CA")]
    public void The_links_in_the_question_open_the_phones_cards(string country)
    {
        using var game = Launch(isNew: true, country: country);
        game.Run(3);
        var text = Question.GetAll<SimpleOpenHyperlinks>().Single(links => links.IsRunning).Object;
        var (label, area) = (text.Get<Label>()!, text.Rect!.Rect);
        // Lays 20 by 100 points over the text and turns them into display positions, so links are
        // found wherever the line breaks put them. The grid is finer downwards because lines are
        // low and links are wide.
        var points = from y in Enumerable.Range(0, 100)
                     from x in Enumerable.Range(0, 20)
                     select Vector2.Transform(
                         area.Position + area.Size * new Vector2(x / 20f, y / 100f), text.Rect.ToDisplay);
        List<string> opened = [];
        // Points on no link have the key null and are left out. Grouping reads all points before
        // the first tap, so the cards that open cannot disturb the search.
        foreach (var link in points.GroupBy(label.FindLink).Where(link => link.Key is not null))
        {
            game.Tap(link.First());
            var card = Assert.IsType<PhoneCard>(Device.Current.Screen.Top);
            opened.Add(card.Text);
            card.Close();
            game.Run(0.5);
        }
        Assert.Equal(["https://tilehearth.example/privacy", "https://tilehearth.example/terms"], opened.Order());
    }

    /// <summary>
    /// The first two sizes lie close to either side of the border: 1920 / 1080 is about 1.778 and
    /// still a phone, 2000 / 1120 is about 1.786 and already tall.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, "phone")]
    [InlineData(1120, 2000, "tall")]
    [InlineData(1080, 2340, "tall")]
    [InlineData(1536, 2048, "tablet")]
    public void The_title_fits_the_display(int width, int height, string expected)
    {
        using var game = Launch(display: new Display(width, height));
        var boards = new Dictionary<string, SceneObject>
        {
            ["phone"] = Gate.iPhoneBoard,
            ["tall"] = Gate.iPhoneXBoard,
            ["tablet"] = Gate.iPadBoard,
        };
        // Exactly one board may be active; a second one would fail here even if the right one were
        // shown too.
        var (name, board) = Assert.Single(boards, board => board.Value.IsActive);
        Assert.Equal(expected, name);
        // The board's corner must lie at the display's corner or beyond it, with less than one
        // pixel to spare.
        var lowerLeft = Vector2.Transform(board.Rect!.Rect.Position, board.Rect.ToDisplay);
        Assert.True(lowerLeft is { X: < 1, Y: < 1 }, $"There is a gap at the edge: {lowerLeft}");
    }
}
