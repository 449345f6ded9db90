/*
 * Builds a whole game over generated journeys and lets a test end it and start it again on the
 * same records. The constructor fills Main and Monthly, and Start hands them to a new scene whose
 * records lie in the newest folder. Call Start before anything that reaches the running game,
 * including Deal, Win and Dispose, because Host is null until then. The journeys and the calendar
 * outlive a restart, so changes to them take effect in the next game.
 */
using Engine;
using Mahjong;
using Ostrel;
using Layer = Mahjong.Layer;

namespace MahjongTests;

/// <summary>
/// The game over two small journeys. Its levels open half a second after the start; until then a test puts tiles on
/// the board itself.
/// </summary>
internal sealed class ProgressGame : IDisposable
{
    public const int BarSlots = 12;
    /// <summary>
    /// Sizes both the layout and the level map in NewTheme, which therefore agree on the number of
    /// tiles.
    /// </summary>
    public const int TilesInLevel = 30;

    /// <summary>
    /// The last folder is the one in use. Earlier ones stay until Dispose, which deletes none of
    /// them sooner.
    /// </summary>
    private readonly List<TestFolder> folders = [new()];
    private readonly TestCalendar calendar = new();

    public ProgressGame(int themes = 3, int levelsInTheme = 2)
    {
        for (var number = 1; number <= themes; number++)
        {
            AddTheme($"theme-{number}", levelsInTheme);
        }
        // One playable theme for each month, so the journey can be found whatever month the
        // calendar shows.
        for (var month = 1; month <= 12; month++)
        {
            var theme = NewTheme<MonthlyJourneyTheme>($"month-{month}", 6);
            (theme.monthNumber, theme.isPlayable) = (month, true);
            theme.alternativeThemeAssets = theme.themeAssets;
            Monthly.themes.Add(theme);
        }
    }

    public MainJourney Main { get; } = new();
    public MonthlyJourney Monthly { get; } = new();

    public DateTimeOffset Now
    {
        get => calendar.Now;
        set => calendar.Now = value;
    }

    public TestGame Host { get; private set; } = null!;
    public DataManager Data => DataManager.Get!;
    public MahjongEventsManager Events => MahjongEventsManager.Get!;
    public Preferences Preferences => Game.Current.Preferences;

    public void AddTheme(string id, int levels) => Main.themes.Add(NewTheme<BaseJourneyTheme>(id, levels));

    /// <summary>Starts the game on what the last one has left.</summary>
    /// <param name="prepare">Runs before the records are loaded.</param>
    public ProgressGame Start(Action? prepare = null)
    {
        // The old game must end before the new one opens the same folder. On the first start there
        // is none to end.
        Host?.Dispose();
        Host = new TestGame(
            () =>
            {
                prepare?.Invoke();
                new GameScene { MainJourney = Main, MonthlyJourney = Monthly }.Build();
            },
            OstrelStart.Hooks, folders[^1].Path, setup => setup with { Calendar = calendar });
        return this;
    }

    /// <summary>Starts the game on what lies on the disk at this moment, as after a power cut.</summary>
    public ProgressGame KillAndStart()
    {
        // The copy is made while the game still runs. Whatever it writes on being disposed goes to
        // the old folder and does not reach the next game.
        var copy = new TestFolder();
        foreach (var file in Directory.GetFiles(folders[^1].Path))
        {
            File.Copy(file, Path.Combine(copy.Path, Path.GetFileName(file)));
        }
        Host.Dispose();
        // Added before Start, which reads the last folder. Start also disposes the old host a
        // second time, so TestGame has to bear that.
        folders.Add(copy);
        return Start();
    }

    /// <summary>Deals three equal tiles to the opened level.</summary>
    public void Deal()
    {
        var layer = new LayerData(0, new SerializedVector3());
        for (var id = 0; id < 3; id++)
        {
            layer.TilesInLayer.Add(id, new TileData(7, id, 0, new SerializedVector3(), true, false, TileType.Normal));
        }
        Data.CurrentOpenedLevel.LayerData.Add(0, layer);
    }

    /// <summary>Does to the records what a won level does.</summary>
    public void Win()
    {
        // Fetched before the next level is unlocked, so that the completion is booked on the level
        // that was played.
        var level = Data.GetCurrentLevelData();
        Data.UnlockNextLevel();
        Data.OnCompleteLevel(level);
        Data.SaveRuntimeData();
        Data.ResetLastUnlockedLevelData();
        Data.ResetOpenedLevel();
        Data.Save(forceSaveAll: false, saveToCloud: true);
    }

    public void Dispose()
    {
        Host.Dispose();
        folders.ForEach(folder => folder.Dispose());
    }

    /// <summary>
    /// Makes a single row in which a tile takes 0.6 units, centred on zero. With 30 tiles the edges
    /// lie at 30 * 0.3 = 9 to either side, and the row is 0.6 high.
    /// </summary>
    public static Level NewLevel(string id, int tiles) => new()
    {
        levelID = id,
        layers = [new Layer { layerSize = new SerializedVector2(tiles, 1), layout = [.. Enumerable.Repeat(1, tiles)] }],
        boundaries = new LevelBoundaries
        {
            leftMostTilePos = new SerializedVector2(tiles * -0.3f, 0),
            rightMostTilePos = new SerializedVector2(tiles * 0.3f, 0),
            topMostTilePos = new SerializedVector2(0, 0.3f),
            bottomMostTilePos = new SerializedVector2(0, -0.3f),
        },
    };

    private static T NewTheme<T>(string id, int levels) where T : BaseJourneyTheme, new()
    {
        // Made into a list once, because three lists are derived from it by index: entry i of the
        // levels, the maps and the seeds must mean the same level.
        var layouts = Enumerable.Range(0, levels).Select(index => NewLevel($"{id}-{index}", TilesInLevel)).ToList();
        return new T
        {
            journeyId = id,
            levels = layouts,
            levelsInJourney = layouts.ConvertAll(level =>
                new DatabaseLevelMap(level.levelID, "", TilesInLevel, new TileSettings(3, [1, 2, 3]))),
            levelSeeds = layouts.ConvertAll(_ => new LevelSeedDistribution()),
            themeAssets = new ThemeAssets { look = "garden", themeTitle = id.ToUpperInvariant() },
        };
    }
}
