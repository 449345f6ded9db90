using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace Testing;

/// <summary>The game itself, without a window, played the way a player does, with <see cref="TestNumbers"/>.</summary>
/// <param name="seed">Another one brings other deals.</param>
/// <param name="scene">Makes the scene when it is not the one that ships.</param>
/// <param name="now">The date and hour of the start.</param>
/// <param name="fromTitle">Starts as players do, with the title, behind which all modules of the library start.</param>
public class PlayedGame(
    int seed = 1, Func<GameScene>? scene = null, DateTimeOffset? now = null, bool fromTitle = false) : TestGame(
    () => (fromTitle ? new StartScene() : scene?.Invoke() ?? (Scene)new GameScene()).Build(),
    [
        new(StartPhase.CodeLoaded, HoldBackInterstitials), .. ReturningPlayer.Hooks,
        new(StartPhase.CodeLoaded, TestNumbers.Take),
    ],
    change: setup => setup with { Random = new Random(seed) }, now: now)
{
    public GameManager Manager => GameManager.Get!;
    public DataManager Data => DataManager.Get!;
    public MahjongEventsManager Events => MahjongEventsManager.Get!;
    public LevelRuntimeData Level => Data.CurrentOpenedLevel;
    public IEnumerable<TileView> BoardTiles => Manager.levelManager.GetAllRemainingTilesView();
    public IEnumerable<TileView> FreeTiles => BoardTiles.Where(tile => tile.GetCanMove());
    public TileView[] BarTiles => Manager.bottomBarManager.GetBottomBarTilesViews();

    /// <summary>Whether a tap on a free tile would be answered.</summary>
    public bool TakesTaps => Game.Input.ReachesWorld;

    /// <summary>A level of the classic progression, counted from 0, played by someone who is past the
    /// tutorial.</summary>
    /// <param name="index">Which level.</param>
    /// <param name="prepare">Runs at the start, before the first advertisements load.</param>
    public static PlayedGame AtLevel(int index, Action? prepare = null)
    {
        var game = new PlayedGame();
        prepare?.Invoke();
        game.EndTutorial();
        game.WaitForLevel();
        var levels = game.Data.CurrentGameplayData.Levels.Take(index + 1).ToArray();
        foreach (var level in levels)
        {
            level.UnlockLevel();
        }
        return game.Open(levels[^1].LevelInformation);
    }

    /// <summary>Sets a remote value that has long been fetched when the game begins.</summary>
    public static void SetRemoteValue(string key, string json)
    {
        Device.Current.Settings.RemoteConfig.RemoteValues[key] = json;
        RemoteConfigService.Instance.TakeServerValues();
    }

    /// <summary>Changes a remote value on the studio's server, and lets the game fetch it.</summary>
    public void FetchRemoteValue(string key, string json)
    {
        Device.Current.Settings.RemoteConfig.RemoteValues[key] = json;
        var isFetched = false;
        RemoteConfig.Instance.OnConfigFetched += () => isFetched = true;
        RemoteConfig.Instance.BringOnlineAsync();
        RunUntil(() => isFetched);
    }

    /// <summary>What the studio's analytics have heard so far of these events, or of all: names and values.</summary>
    public string[] Reports(params string[] names)
    {
        RunUntil(() => Analytics.IsReady);
        Frame();
        return Device.Current.Calls.Named(nameof(AnalyticsService.LogEvent))
            .Where(call => names.Length == 0 || names.Contains(call.Arguments[0]))
            .Select(call => call.ToString()[$"{call.Service}.{call.Name}(".Length..^1].Replace("\"", "")).ToArray();
    }

    /// <summary>Leaves the tutorial behind. A game whose scene could not be built closes here and tells why.</summary>
    public void EndTutorial()
    {
        if (DataManager.Get is null || RecordStore.IsTakingOver)
        {
            Dispose();
        }
        ScreenScene.EndTutorial();
    }

    /// <summary>Runs until advertising has started and has a card and a video.</summary>
    public PlayedGame WaitForAds()
    {
        RunUntil(() => Ads.Instance is { Mrec.IsAvailable: true, Rewarded.IsAvailable: true });
        return this;
    }

    /// <summary>From now on interstitials come whenever the game asks for one. Without this there are none.</summary>
    public void LetInterstitialsCome()
    {
        const int secondsUntilNextTry = 10;
        WaitForAds();
        Device.Current.Settings.Ads.Interstitial.Outcome = AdOutcome.Fill;
        Run(secondsUntilNextTry + 1);
    }

    /// <summary>Runs until a level lies ready to be played.</summary>
    public PlayedGame WaitForLevel()
    {
        RunUntil(() => TakesTaps && DataManager.Get is { } data && data.CurrentOpenedLevel.HasValues());
        return this;
    }

    /// <summary>No panel opens any more: after a level nothing happens until the test opens another one.</summary>
    public void ShutPanels() =>
        Game.Scenes.FindAll<BasePanel>().ForEach(panel => panel.Object.SetActive(false));

    /// <summary>Opens a level on a new board, as from a list of levels; whoever has that is past the
    /// tutorial.</summary>
    public PlayedGame Open(LevelInformation level)
    {
        ScreenScene.EndTutorial();
        Manager.OpenLevel(level, comingFromPrevious: true, isRestart: true, skipBoosterChecks: true);
        Frame(5);
        return WaitForLevel();
    }

    /// <summary>Goes over to the monthly journey, or back to the classic levels.</summary>
    public PlayedGame PlayOn(bool inJourney)
    {
        Manager.PlayOn(inJourney);
        Frame(2);
        return WaitForLevel();
    }

    /// <summary>Wins a level that has no more kinds of tiles than the bar has pairs of slots, and waits for the
    /// results.</summary>
    public ResultsPanel Win()
    {
        ClearBoard();
        var results = Find<ResultsPanel>();
        RunUntil(() => results.isPanelOpen);
        return results;
    }

    /// <summary>Taps free tiles until none is left.</summary>
    public void ClearBoard()
    {
        while (FreeTiles.FirstOrDefault() is { } free)
        {
            Tap(free);
            Run(0.2);
        }
    }

    /// <summary>The one component of this type, such as a panel.</summary>
    public static T Find<T>() where T : Component => Game.Current.Scenes.Find<T>()!;

    /// <summary>Taps tiles that do not match until the bar is full, and looks at the panel that follows.</summary>
    public void Lose(double thenRuns = 1)
    {
        while (TakesTaps)
        {
            Tap(FreeTiles.First(tile => tile.tileType == TileType.Normal
                && BarTiles.Count(held => held.sharedId == tile.sharedId) < 2));
        }
        RunUntil(() => Find<ReviveAndGameOverPanel>().isPanelOpen);
        Run(thenRuns);
    }

    /// <summary>Waits for the video that was asked for, watches it and goes back to the game.</summary>
    /// <param name="toTheEnd">Whether the player earns the reward.</param>
    /// <param name="thenRuns">Seconds after the video.</param>
    public void WatchVideo(bool toTheEnd = true, double thenRuns = 0.5)
    {
        RunUntil(() => Device.Current.Screen.Top is FullScreenAd);
        var video = (FullScreenAd)Device.Current.Screen.Top!;
        RunUntil(() => !toTheEnd || video.SecondsLeft == 0);
        TapOnPhone("close");
        if (video.IsAsking)
        {
            TapOnPhone("Close");
        }
        Run(thenRuns);
    }

    /// <summary>Taps a button of what the phone shows, by what stands on it.</summary>
    public void TapOnPhone(string button) => Tap(Game.PhoneLayer.Canvas.Object.GetAll<Button>()
        .First(found => found.IsRunning && found.Object.Name == button));

    private static void HoldBackInterstitials()
    {
        var phone = Device.Current.Settings;
        phone.Ads.Interstitial.Outcome = AdOutcome.NoFill;
        phone.RemoteConfig.RemoteValues[AdsRemoteConfigData.RemoteConfigKey] = """
            {
              "MinSecondsBetweenInterstitials": 0, "NewGameInterstitialProbability": 1,
              "EndGameBeforeResultsInterstitialProbability": 1, "EndGameAfterResultsInterstitialProbability": 1
            }
            """;
    }
}
