using Engine;
using Mahjong;
using Ostrel;

namespace PlayTests;

/// <summary>The real game without a window, played the way a player does.</summary>
internal sealed class PlayedGame : IDisposable
{
    public PlayedGame(string? dataFolder = null) =>
        Host = new TestGame(() => new GameScene().Build(), OstrelStart.Hooks, dataFolder);

    public TestGame Host { get; }
    public GameManager Manager => GameManager.Get!;
    public DataManager Data => DataManager.Get!;
    public LevelRuntimeData Level => Data.CurrentOpenedLevel;
    public IEnumerable<TileView> BoardTiles => Manager.levelManager.GetAllRemainingTilesView();
    public TileView[] Bar => Manager.bottomBarManager.GetBottomBarTilesViews();

    /// <summary>Runs until a level lies ready to be played.</summary>
    public PlayedGame WaitForLevel()
    {
        Game.Current.Scenes.Find<LevelLoop>()?.Destroy();
        Host.RunUntil(() => Game.Current.Input.ReachesWorld && Level.HasValues());
        return this;
    }

    /// <summary>Opens a level on a new board, as from a list of levels.</summary>
    public PlayedGame Open(LevelInformation level)
    {
        Manager.OpenLevel(level, comingFromPrevious: true, isRestart: true, skipBoosterChecks: true);
        Host.Frame(5);
        return WaitForLevel();
    }

    /// <summary>Plays the opened level to its end: true when it was won. The player taps this often a second.</summary>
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
                tile.OnPointerDown(null);
            }
            Host.Frame(framesBetweenTaps);
        }
        return result.Value;
    }

    public void Tap(TileView tile) => Host.Tap(tile);

    public void Dispose() => Host.Dispose();

    private sealed class Ending : IDisposable
    {
        private readonly MahjongGameEventListener<(bool, LevelProgressData)> listener;

        public Ending(Action<bool> hasEnded) =>
            listener = MahjongEventsManager.Get!.onGameEnded.Listen((won, _) => hasEnded(won), GameManager.Get);

        public void Dispose() => listener.Destroy();
    }
}
