using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>The scenes that can be started by name, each with all it needs: the title, the game, and each of its
/// screens in a typical state, for whoever works on it and for pictures.</summary>
public static class SceneList
{
    private static readonly Dictionary<string, Func<Scene>> Scenes = new()
    {
        ["start"] = () => new StartScene(),
        ["terms"] = () => new ConsentScene("US"),
        ["terms-opt-in"] = () => new ConsentScene("BR"),
        ["game"] = () => new GameScene(),
        ["pause"] = () => new ScreenScene(events => events.OnPauseGame(events)),
        ["pause-journey"] = () => new ScreenScene(events => events.OnPauseGame(events), inJourney: true),
        ["settings"] = () => new ScreenScene(events => events.OnShowSettings(events)),
        ["settings-rows"] = () => new ScreenScene(events => OpenSampleSettings(events)),
        ["settings-question"] = () => new ScreenScene(events => OpenSampleSettings(events, "Music")),
        ["legal"] = () => new ScreenScene(OpenLegal),
        ["restart"] = () => new ScreenScene(events => events.OnRestartGamePopup(events)),
        ["revive"] = () => new ScreenScene(_ => Lose(_ => { })),
        ["revive-peek"] = () => new ScreenScene(
            _ => Lose(panel => panel.Object.GetAll<PointerTrigger>().First().Pressed!())),
        ["revive-message"] = () => new ScreenScene(_ => Lose(panel => panel.reviveButton.Click())),
        ["booster"] = () => new ScreenScene(events => events.OpenBoosterOffer(events)),
        ["store"] = () => new ScreenScene(events => events.OnStoreOpen("", events)),
        ["store-loading"] = () => new ScreenScene(events =>
        {
            events.OnStoreOpen("", events);
            StoreLoadingScreenController.Instance!.ActivateScreen();
        }),
        ["power-up"] = () => new ScreenScene(events => events.OnExtraHintPopup(events)),
        ["power-up-undo"] = () => new ScreenScene(events => events.OnExtraUndoPopup(events)),
        ["power-up-shuffle"] = () => new ScreenScene(events => events.OnExtraShufflePopup(events)),
        ["extra-slot"] = () => new ScreenScene(events => events.OnExtraSlotPopup(events)),
        ["results"] = () => new ScreenScene(events => ShowResults(events, stars: 3, winsToday: 4)),
        ["results-one-star"] = () => new ScreenScene(events => ShowResults(events, stars: 1, winsToday: 1)),
        ["chest-offer"] = () => new ScreenScene(events => ShowResults(events, stars: 3, winsToday: 5)),
        ["chest-1"] = () => new ScreenScene(events => OpenChest(events, tier: 1)),
        ["chest-2"] = () => new ScreenScene(events => OpenChest(events, tier: 2)),
        ["chest-3"] = () => new ScreenScene(events => OpenChest(events, tier: 3)),
        ["journey-map"] = () => new ScreenScene(events => ShowMap(events, levelsDone: 15), inJourney: true),
        ["journey-map-start"] = () => new ScreenScene(events => ShowMap(events, levelsDone: 0)),
        ["journey-map-end"] = () => new ScreenScene(events => ShowMap(events, levelsDone: 29), inJourney: true),
        ["journey-results"] = () => new ScreenScene(
            events => ShowJourneyResults(events, level: 15), inJourney: true),
        ["journey-unlocked"] = () => new ScreenScene(events =>
        {
            var data = DataManager.Get!;
            data.GetMainData().levelsCompleted = GameManager.Get!.GetLevelsToUnlockJourney();
            events.OnLevelOpened(data.CurrentOpenedLevel, events);
        }),
        ["new-journey"] = () => new ScreenScene(events => events.ShowNewJourneyPopup(events)),
        ["end-of-journey"] = () => new ScreenScene(events => events.ShowEndOfJourneyPopup(events)),
        ["unlock-journey"] = () => new ScreenScene(events => events.OpenLevelUntilUnlockJourneyPopup(5, events)),
        ["levels"] = () => new ScreenScene(ShowLevels),
        ["message"] = () => new ScreenScene(
            events => events.ShowGenericMessagePopup(GenericModals.NoRewardedVideoAvailable(null), events)),
        ["message-undo"] = () => new ScreenScene(
            events => events.ShowGenericMessagePopup(GenericModals.NoUndosLeftModal, events)),
        ["toast"] = () => new ScreenScene(_ => BlackNotificationSystem.Instance!.ShowNotificationWithText(
            "ma_black_notification_video_unavailable", "", float.MaxValue, "wifi")),
        ["toast-loading"] = () => new ScreenScene(_ => LoadingNotificationSystem.Instance!.ShowNotificationWithText(
            "ma_loading_level_notification", "", float.MaxValue)),
        ["board-late"] = () => new ScreenScene(events =>
        {
            events.OnHintChanged(12, events);
            events.OnShuffleChanged(0, events);
            for (var match = 0; match < 11; match++)
            {
                ScoreManager.Get!.OnPlayerScoreForData();
                ScoreManager.Get!.ShowPointsSilently();
            }
            TapDifferentTiles(5);
        }),
        ["board-combo"] = () => new ScreenScene(events =>
        {
            var slot = GameManager.Get!.bottomBarManager.bottomBarTiles[1].Object.Position;
            events.onPlayerScored.Invoke(120, Camera.Main!.WorldToDisplay(slot), events);
        }),
        ["tutorial-match"] = () => Teach(LessonTopic.Match),
        ["tutorial-hint"] = () => Teach(LessonTopic.Hint),
        ["tutorial-shuffle"] = () => Teach(LessonTopic.Shuffle),
        ["tutorial-extra-slot"] = () => Teach(LessonTopic.ExtraSlot),
        ["tutorial-joker"] = () => Teach(LessonTopic.Joker),
        ["tutorial-question"] = () => Teach(LessonTopic.Question),
        ["tracking"] = () => new ScreenScene(_ => new EditorAttProvider().ShowAttPopup()),
        ["gallery"] = () => new GalleryScene(),
    };

    static SceneList()
    {
        foreach (var page in GalleryScene.PageNames)
        {
            Scenes.Add($"gallery-{page}", () => new GalleryScene(page));
        }
        foreach (var (name, open) in PhoneScenes.All)
        {
            Scenes.Add($"phone-{name}", () => new ScreenScene(_ => open()));
        }
    }

    public static IEnumerable<string> Names => Scenes.Keys;

    /// <summary>The scene of this name; the game's first without a name.</summary>
    public static Scene Create(string? name) => Scenes.TryGetValue(name ?? "start", out var create)
        ? create()
        : throw new ArgumentException($"There is no scene \"{name}\", only {string.Join(", ", Names)}");

    private static ScreenScene Teach(LessonTopic topic) =>
        new(_ => { }, lesson: Lessons.Get[topic].LevelIndex);

    /// <summary>Shows every kind of row that settings can have.</summary>
    /// <param name="tapped">The row that the player taps.</param>
    private static void OpenSampleSettings(MahjongEventsManager events, string? tapped = null)
    {
        var settings = SettingsTemplates.Build(events, SampleSettings.Create());
        settings.Show();
        settings.Object.GetAll<SettingsBooleanEntryGO>().FirstOrDefault(row => row.Entry.Name == tapped)?.btn.Click();
    }

    private static void OpenLegal(MahjongEventsManager events)
    {
        events.OnShowSettings(events);
        Game.Current.Scenes.Find<SettingsSubPanelEntryGO>()!.btn.Click();
    }

    private static void TapDifferentTiles(int count)
    {
        var free = GameManager.Get!.levelManager.GetAllRemainingTilesView().Where(tile => tile.GetCanMove());
        foreach (var tile in free.DistinctBy(tile => tile.sharedId).Take(count).ToArray())
        {
            tile.OnPointerDown(null);
        }
    }

    /// <summary>Fills the bar with tiles that do not match.</summary>
    /// <param name="then">What the player does with the panel that opens.</param>
    private static void Lose(Action<ReviveAndGameOverPanel> then)
    {
        var game = GameManager.Get!;
        TapDifferentTiles(game.bottomBarManager.LastSlotIndex + 1);
        game.StartRoutine(WaitForPanel());

        IEnumerator<Wait?> WaitForPanel()
        {
            var panel = Game.Current.Scenes.Find<ReviveAndGameOverPanel>()!;
            yield return Wait.Until(() => panel.isPanelOpen);
            then(panel);
        }
    }

    /// <summary>The results of the open level.</summary>
    private static void ShowResults(MahjongEventsManager events, int stars, int winsToday)
    {
        var data = DataManager.Get!;
        var level = data.GetCurrentLevelData();
        foreach (var earlier in data.GetMainData().Levels.Take(level.globalLevelIndex + 2))
        {
            earlier.UnlockLevel();
        }
        var board = data.CurrentOpenedLevel;
        (board.stars, board.userCurrentScore, board.currentSecondsSpentOnThisPuzzle) = (stars, 780 * stars, 252);
        for (var i = 0; i < winsToday; i++)
        {
            data.GetStreakData().IncreaseStreak();
        }
        data.seedSystem.config.Enabled = true;
        GameManager.Get!.SetStreakEnable(true);
        events.OnGameEnded(true, level, events);
    }

    private static void ShowMap(MahjongEventsManager events, int levelsDone)
    {
        foreach (var level in DataManager.Get!.GetMonthlyJourneyData().Levels.Take(levelsDone))
        {
            level.isUnlocked = level.isComplete = true;
        }
        DataManager.Get!.GetMonthlyJourneyData().Levels.ElementAt(levelsDone).UnlockLevel();
        events.OpenJourneyUI(null, events, fromLoad: false);
    }

    private static void ShowJourneyResults(MahjongEventsManager events, int level)
    {
        var data = DataManager.Get!;
        var board = data.CurrentOpenedLevel;
        (board.stars, board.userCurrentScore, board.currentSecondsSpentOnThisPuzzle) = (3, 1860, 217);
        events.OnGameEnded(true, data.GetMonthlyJourneyData().Levels.ElementAt(level), events);
    }

    private static void ShowLevels(MahjongEventsManager events)
    {
        foreach (var (index, level) in DataManager.Get!.GetMainData().Levels.Take(11).Index())
        {
            level.isUnlocked = level.isComplete = true;
            (level.stars, level.userHighScore) = (3 - index % 5 / 3, 1350 + 90 * index);
        }
        DataManager.Get!.GetMainData().Levels.ElementAt(11).UnlockLevel();
        TapDifferentTiles(5);
        DataManager.Get!.GetMainData().lastUnlockedLevelProgress = DataManager.Get!.CurrentOpenedLevel;
        events.OnOpenLevelsMenu(null, events, fromLoad: false);
    }

    private static void OpenChest(MahjongEventsManager events, int tier) => events.OpenBonusChestOffer(
        new RewardOfferInfo(OfferType.Journey, 2, 1, 1, instant: true) { chestIndex = tier - 1 }, events);
}
