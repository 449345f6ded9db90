using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

/// <summary>The game as it ships, without a window, played the way a player does.</summary>
/// <param name="seed">Another one brings other deals.</param>
internal sealed class PlayedGame(int seed = 1) : TestGame(
    () => new GameScene().Build(), OstrelStart.Hooks, change: setup => setup with { Random = new Random(seed) })
{
    public GameManager Manager => GameManager.Get!;
    public DataManager Data => DataManager.Get!;
    public LevelRuntimeData Level => Data.CurrentOpenedLevel;
    public IEnumerable<TileView> BoardTiles => Manager.levelManager.GetAllRemainingTilesView();
    public IEnumerable<TileView> FreeTiles => BoardTiles.Where(tile => tile.GetCanMove());
    public TileView[] Bar => Manager.bottomBarManager.GetBottomBarTilesViews();

    /// <summary>A level of the classic progression, counted from 0, played by someone who is past the
    /// tutorial.</summary>
    public static PlayedGame AtLevel(int index)
    {
        var game = new PlayedGame();
        ScreenScene.EndTutorial();
        game.WaitForLevel();
        var levels = game.Data.CurrentGameplayData.Levels.Take(index + 1).ToArray();
        foreach (var level in levels)
        {
            level.UnlockLevel();
        }
        return game.Open(levels[^1].LevelInformation);
    }

    /// <summary>Runs until a level lies ready to be played.</summary>
    public PlayedGame WaitForLevel()
    {
        RunUntil(() => Game.Current.Input.ReachesWorld && Level.HasValues());
        return this;
    }

    /// <summary>No panel opens any more: after a level nothing happens until the test opens another one.</summary>
    public void ShutPanels() =>
        Game.Current.Scenes.FindAll<BasePanel>().ForEach(panel => panel.Object.SetActive(false));

    /// <summary>Opens a level on a new board, as from a list of levels; whoever has that is past the
    /// tutorial.</summary>
    public PlayedGame Open(LevelInformation level)
    {
        ScreenScene.EndTutorial();
        Manager.OpenLevel(level, comingFromPrevious: true, isRestart: true, skipBoosterChecks: true);
        Frame(5);
        return WaitForLevel();
    }

    /// <summary>Plays the opened level to its end: true when it was won.</summary>
    public bool Play(AutoPlayer player, int framesBetweenTaps = 6, double atMost = 600)
    {
        bool? result = null;
        using var _ = new Ending(won => result = won);
        for (var left = atMost; result is null; left -= framesBetweenTaps / 60.0)
        {
            if (left < 0)
            {
                throw new TimeoutException($"The level {Level.LevelInformation} comes to no end");
            }
            if (Game.Current.Input.ReachesWorld && player.Choose() is { } tile)
            {
                Tap(tile);
            }
            Frame(framesBetweenTaps);
        }
        return result.Value;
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

    /// <summary>Taps tiles that do not match until the bar is full, and waits for the panel that follows.</summary>
    public void Lose()
    {
        while (Game.Current.Input.ReachesWorld)
        {
            Tap(FreeTiles.First(tile => tile.tileType == TileType.Normal
                && Bar.Count(held => held.sharedId == tile.sharedId) < 2));
        }
        RunUntil(() => Find<ReviveAndGameOverPanel>().isPanelOpen);
    }

    /// <summary>Waits for the video that was asked for, watches it and goes back to the game.</summary>
    /// <param name="toTheEnd">Whether the player earns the reward.</param>
    public void WatchVideo(bool toTheEnd = true)
    {
        RunUntil(() => Device.Current.Screen.Top is FullScreenAd);
        var video = (FullScreenAd)Device.Current.Screen.Top!;
        RunUntil(() => !toTheEnd || video.SecondsLeft == 0);
        TapOnPhone("close");
        if (video.IsAsking)
        {
            TapOnPhone("Close");
        }
        Run(0.5);
    }

    private void TapOnPhone(string button) => Tap(Game.Current.PhoneLayer.Canvas.Object.GetAll<Button>()
        .First(found => found.IsRunning && found.Object.Name == button));

    private sealed class Ending : IDisposable
    {
        private readonly MahjongGameEventListener<(bool, LevelProgressData)> listener;

        public Ending(Action<bool> hasEnded) =>
            listener = MahjongEventsManager.Get!.onGameEnded.Listen((won, _) => hasEnded(won), GameManager.Get);

        public void Dispose() => listener.Destroy();
    }
}
