/*
 * Builds two journeys in memory, a main one and a monthly one, so that tests do not depend on
 * shipped levels. The constructor fills both through NewTheme, which makes the levels and the
 * lists that run beside them, and NewLevel gives each level one row of tiles. AddTheme appends
 * another theme to the main journey after construction.
 */
using Mahjong;
using Layer = Mahjong.Layer;

namespace MahjongTests;

/// <summary>Two journeys of few and equal levels, which stay as they are whoever redesigns those that ship.</summary>
internal sealed class SmallJourneys
{
    public const int TilesInLevel = 30;

    /// <summary>
    /// The initializers of Main and Monthly run before this body, so both theme lists can be filled
    /// here.
    /// </summary>
    public SmallJourneys(int themes = 3, int levelsInTheme = 2)
    {
        for (var number = 1; number <= themes; number++)
        {
            AddTheme($"theme-{number}", levelsInTheme);
        }
        for (var month = 1; month <= 12; month++)
        {
            // Months have six levels whatever levelsInTheme says; that number shapes the main
            // journey alone.
            var theme = NewTheme<MonthlyJourneyTheme>($"month-{month}", 6);
            (theme.monthNumber, theme.isPlayable) = (month, true);
            // Both properties hold the same object, so a change to one look shows in the other.
            theme.alternativeThemeAssets = theme.themeAssets;
            Monthly.themes.Add(theme);
        }
    }

    public MainJourney Main { get; } = new();
    public MonthlyJourney Monthly { get; } = new();

    public void AddTheme(string id, int levels) => Main.themes.Add(NewTheme<BaseJourneyTheme>(id, levels));

    /// <summary>
    /// The row is centred on zero with 0.3 to each side per tile: 30 tiles reach from -9 to 9.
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
        // ToList makes each Level once, so the lists below keep one entry per level in the same
        // order, with matching ids such as theme-1-0.
        var layouts = Enumerable.Range(0, levels).Select(index => NewLevel($"{id}-{index}", TilesInLevel)).ToList();
        return new T
        {
            journeyId = id,
            levels = layouts.ConvertAll(level => new Lazy<Level>(level)),
            levelsInJourney = layouts.ConvertAll(level =>
                new DatabaseLevelMap(level.levelID, "", TilesInLevel, new TileSettings(3, [1, 2, 3]))),
            levelSeeds = layouts.ConvertAll(_ => new LevelSeedDistribution()),
            themeAssets = new ThemeAssets { look = "garden", themeTitle = id.ToUpperInvariant() },
        };
    }
}
