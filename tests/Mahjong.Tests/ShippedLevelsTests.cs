/*
 * Checks the shipped boards, themes, tile catalogue and texts against the rules that the game
 * relies on. A real game is started for each test, because the assets, the localization and the
 * level manager are reached through it. The tests walk through the data and hand their rules to
 * Check, CheckDistinct and CheckPictures, which add to the shared list of faults instead of
 * failing. Each test asserts only at its end that the list is empty, so one run names many
 * mistakes at once.
 */
using System.Numerics;
using Engine;
using Kit;
using Mahjong;
using Ostrel;
using Layer = Mahjong.Layer;

namespace MahjongTests;

/// <summary>Finds the mistakes that whoever edits levels, themes or texts can make, before a player does.</summary>
public sealed class ShippedLevelsTests : IDisposable
{
    private const float TileSize = 0.6f;
    private const int MostLayers = 9;
    private const int MostColumns = 10;
    private const int MostRows = 12;

    /// <summary>Jokers and question tiles need room to come in whole triples.</summary>
    private const int FewestTilesWithSpecialOnes = 30;

    /// <summary>
    /// The lesson shows a pair and a joker, and all three have to lie in the top layer.
    /// </summary>
    private const int TilesOfJokerLesson = 3;

    private readonly TestGame game = new(() => new GameScene().Build(), ReturningPlayer.Hooks);
    private readonly List<string> faults = [];

    /// <summary>
    /// Goes through the current game, so this and the three properties below work only while a game
    /// is running.
    /// </summary>
    private static AssetStore Assets => Game.Current.Assets;
    private static TilesScriptablesDatabase Catalogue => TilesScriptablesDatabase.Get;
    private static MainJourney Classic => Assets.Get<MainJourney>();
    private static MonthlyJourney Monthly => Assets.Get<MonthlyJourney>();

    /// <summary>
    /// Lists the folder anew on each access, so a new board file is checked without being
    /// registered anywhere.
    /// </summary>
    internal static List<DatabaseLevel> Boards => Directory
        .EnumerateFiles(Assets.PathOf("levels"))
        .Select(file => Assets.Get<DatabaseLevel>($"levels/{Path.GetFileName(file)}"))
        .ToList();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Boards_are_sound_and_differ_from_each_other()
    {
        foreach (var board in Boards)
        {
            var layers = board.layers!;
            var tiles = layers.SelectMany(TilesOf).ToList();
            Check(board.levelID,
                (Assets.Exists($"levels/{board.levelID}.json") && board.levelName.Length > 0, "names"),
                (layers.Count is >= 1 and <= MostLayers, "number of layers"),
                (tiles.Count > 0 && tiles.Count % 3 == 0, "a number of tiles that cannot be cleared"),
                (layers.TrueForAll(layer => layer.layout.Length == layer.layerSize.x * layer.layerSize.y), "layer size"),
                (layers.TrueForAll(layer => layer.layout.All(cell => cell is 0 or 1)), "a cell"),
                (layers.Index().All(layer => IsInPlace(layer.Item.position, layer.Index)), "position of a layer"),
                (board.Width <= MostColumns && board.Height <= MostRows, "too large for the display"),
                (board.levelBoundaries?.GetHashString() == EdgesOf(tiles).GetHashString(),
                    $"levelBoundaries should hold {EdgesOf(tiles).GetHashString()}"));
        }
        CheckDistinct("name", Boards.Select(board => board.levelName));
        CheckDistinct(
            "layout", Boards.Select(board => string.Concat(board.layers!.Select(layer => layer.GetHashString()))));
        // A saved board is recognized by the hash of its level's layout, so two levels with the
        // same hash could not be told apart.
        CheckDistinct("hash", Boards.Select(board => Level.Load(board.levelID).GetHashCode()));
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void Themes_deal_what_their_boards_and_the_catalogue_hold()
    {
        // Levels are found by journey id and index, so an id may not occur twice, not even across
        // the two journeys.
        CheckDistinct("theme id", Classic.themes.Concat(Monthly.themes).Select(theme => theme.journeyId));
        CheckDistinct(
            "classic board", Classic.themes.SelectMany(theme => theme.levelsInJourney).Select(level => level.levelID));
        foreach (var journey in new[] { Classic, Monthly })
        {
            // The number of classic levels before the current theme. If the first theme has 20
            // levels, the third level of the second one is at (1, 22). In the monthly journey this
            // stays 0, so the same place there is (1, 2).
            var first = 0;
            foreach (var (themeIndex, theme) in journey.themes.Index())
            {
                CheckTheme(theme);
                for (var i = 0; i < theme.levels.Count; i++)
                {
                    CheckLevel(theme, i, (themeIndex, first + i));
                }
                first += journey == Classic ? theme.levels.Count : 0;
            }
        }
        // Null if the classic journey has fewer levels than the lesson's index; then no joker
        // comes too early and the rule below passes.
        var withFirstJokers = Classic.themes.SelectMany(theme => theme.levels)
            .ElementAtOrDefault(Lessons.Get[LessonTopic.Joker].LevelIndex)?.Value;
        Check("settings/special-tiles.json",
            (withFirstJokers is null || withFirstJokers.layers[^1].TotalTilesInLayer >= TilesOfJokerLesson,
                $"the first jokers come on {withFirstJokers?.levelID}, whose top layer has less than the "
                + $"{TilesOfJokerLesson} tiles that their lesson needs"));
        // Saved games refer to these levels: more may come, but none may go.
        Assert.True(Classic.themes.Sum(theme => theme.levels.Count) >= 300);
        Assert.True(Monthly.themes.Sum(theme => theme.levels.Count) >= 360);
        Assert.Equal(Enumerable.Range(1, 12), Monthly.GetPlayableThemes().Select(theme => theme.monthNumber));
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void The_catalogue_holds_sixty_faces_a_joker_and_a_question_mark()
    {
        var normal = Catalogue.normalTiles;
        // The ids must run from 0 to 59 in this order and without a gap, and the sprite names
        // follow from them with two digits, as in tile-07.
        Assert.Equal(Enumerable.Range(0, 60), normal.Select(tile => tile.id));
        Assert.All(normal, tile => Assert.Equal($"tile-{tile.id:00}", tile.sprite.Name));
        Assert.Equal(
            [(Constants.JOKER_SHARED_ID, TileType.Joker), (Constants.QUESTION_MARK_SHARED_ID, TileType.Question)],
            Catalogue.GetTilesGroup([TileGroup.Special]).Select(tile => (tile.id, tile.tileType)).Order());
        CheckPictures("catalogue", Catalogue.AllTiles.Values.Select(tile => tile.sprite.Picture));
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>The middles of the layer's tiles.</summary>
    private static IEnumerable<Vector2> TilesOf(Layer layer)
    {
        // The corner is the middle of the first cell; cells run from left to right, then
        // downwards. For 4 columns and 2 rows at height 0 it is (-0.9, 0.6), and cell 5, in column
        // 1 and row 1, lies at (-0.3, 0). Columns are centred on 0, while rows start at half their
        // number, without the shift by half a tile.
        var columns = (int)layer.layerSize.x;
        var corner = new Vector2(0.5f - columns / 2f, layer.layerSize.y / 2) * TileSize
            + new Vector2(0, layer.position.Y);
        return Enumerable.Range(0, layer.layout.Length)
            .Where(cell => layer.layout[cell] != 0)
            .Select(cell => corner + new Vector2(cell % columns, -(cell / columns)) * TileSize);
    }

    private static bool IsInPlace(Vector3 position, int layer)
    {
        // Layers may be shifted up or down by half tiles only. A height of 0.3 is one half tile
        // and passes, while 0.15 is half of that and fails. The tolerance absorbs the inexact
        // division of floats. Each layer lies one unit nearer than the one before, so layer 2 has
        // Z = -2.
        var halfTiles = position.Y / (TileSize / 2);
        return position.X == 0 && position.Z == -layer && MathF.Abs(halfTiles - MathF.Round(halfTiles)) < 1e-4f;
    }

    /// <summary>The outermost edges of the tiles. Left and right include the middle.</summary>
    private static LevelBoundaries EdgesOf(List<Vector2> tiles) => new()
    {
        leftMostTilePos = new(Round(Math.Min(0, tiles.Min(tile => tile.X) - TileSize / 2)), 0),
        rightMostTilePos = new(Round(Math.Max(0, tiles.Max(tile => tile.X) + TileSize / 2)), 0),
        topMostTilePos = new(0, Round(tiles.Max(tile => tile.Y) + TileSize / 2)),
        bottomMostTilePos = new(0, Round(tiles.Min(tile => tile.Y) - TileSize / 2)),
    };

    /// <summary>
    /// The boundaries are compared as texts, so the tiny errors of float sums have to go first. A
    /// leftmost tile at -0.9 gives the edge -1.2.
    /// </summary>
    private static float Round(float edge) => MathF.Round(edge, 1);

    private void CheckTheme(BaseJourneyTheme theme)
    {
        // A monthly theme has two looks, and a mistake in the alternative one would otherwise go
        // unnoticed.
        var looks = theme is MonthlyJourneyTheme month
            ? new[] { month.themeAssets, month.alternativeThemeAssets }
            : [theme.themeAssets];
        foreach (var look in looks)
        {
            Check($"{theme.journeyId}, {look.look}",
                (Assets.Get<KitData>().themes.ContainsKey(look.look), "unknown look"),
                (look.themeTitle.Length > 0, "no title"));
        }
        var titles = looks.Select(look => look.themeTitleLocalizationKey);
        foreach (var key in titles.Append(theme.journeyNameLocalizationKey))
        {
            var settings = LocalizationController.settings!;
            // English is kept apart from the other languages, so it is added here; each key needs
            // a text in all of them.
            foreach (var language in settings.additionalLanguageDictionary.Append(settings.englishLanguageDictionary))
            {
                Check(
                    $"{theme.journeyId}, {key}",
                    (language!.data.ContainsKey(key), $"no text in {language.language}"));
            }
        }
        // Special tiles are added to a level separately, so a theme may not deal them as ordinary
        // faces.
        Check(theme.journeyId,
            (theme.groups.Count > 0 && !theme.groups.Contains(TileGroup.Special), "tile groups"));
        CheckPictures(theme.journeyId, theme.atlases.SelectMany(atlas => atlas.pictures.Values));
    }

    private void CheckLevel(BaseJourneyTheme theme, int index, (int Theme, int Level) place)
    {
        // The three lists run in parallel: the same index gives the entry, the board and the seeds
        // of one level.
        var map = theme.levelsInJourney[index];
        var board = theme.levels[index].Value;
        var seeds = theme.levelSeeds[index];
        var total = board.TotalSelectedTiles;
        var kinds = map.tileSettings.selectedTileScriptables!;
        // An entry is null if the face is unknown or special, or if the theme's first atlas has no
        // sprite for it. Nulls are kept, so that the rule below can report them.
        var pictures = kinds.ConvertAll(
            kind => Catalogue.AllTiles.TryGetValue(kind, out var tile) && tile.tileGroup != TileGroup.Special
                ? theme.atlases.Select(atlas => atlas.GetSprite(tile.sprite.Name)).FirstOrDefault()?.Picture
                : null);
        var hasSpecialTiles = new[] { TileType.Joker, TileType.Question }.Any(
            type => LevelManager.Get!.ShouldAddSpecialTile(place, type));
        // Each kind needs at least three tiles, so 36 tiles allow 3 to 12 kinds. A seed is either
        // wholly unset, with -1 twice, or within the limit and with no more kinds than the tiles
        // and the theme's faces allow. The last row of thresholds has to reach the size of the
        // board.
        Check($"{theme.journeyId}, level {index + 1} on {map.levelID}",
            (map.levelName == board.levelName && map.totalLevelTiles == total, "name or number of tiles"),
            (map.tileSettings.uniqueTilesCount == kinds.Count && kinds.Count >= 3 && kinds.Count <= total / 3, "kinds"),
            (!pictures.Contains(null) && pictures.Distinct().Count() == kinds.Count, "a face without its own picture"),
            (new[] { seeds.baseSeed, seeds.targetSeed }.All(seed => seed is { seedId: -1, uniqueTiles: -1 }
                || (seed.seedId is >= 0 and < SeedSystem.LevelSeedLimit && seed.uniqueTiles > 0
                    && seed.uniqueTiles <= Math.Min(total / 3, theme.CountFaces(map.tileSettings)))), "seeds"),
            (seeds.badge is "" or "HARD" or "SUPER HARD", "badge"),
            (total <= ScoreThresholds.Get.thresholds[^1].totalTiles, "no thresholds for its stars"),
            (!hasSpecialTiles || total >= FewestTilesWithSpecialOnes, "too few tiles for jokers or question tiles"));
    }

    private void CheckPictures(string owner, IEnumerable<Picture> pictures)
    {
        // The cast demands vector pictures; a picture of another type ends the test with an
        // exception instead of adding a fault.
        foreach (var path in pictures.Select(picture => ((VectorPicture)picture).Path))
        {
            Check(owner, (Assets.Exists(path), $"the picture \"{path}\" is missing"));
        }
    }

    /// <summary>
    /// A value that occurs more than once is reported a single time, however often it occurs.
    /// </summary>
    private void CheckDistinct<T>(string what, IEnumerable<T> values) where T : notnull =>
        faults.AddRange(values
            .CountBy(value => value)
            .Where(same => same.Value > 1)
            .Select(same => $"{what} twice: {same.Key}"));

    /// <summary>
    /// The rules are worked out before this method is called, so a rule cannot count on an earlier
    /// one having passed. Each broken rule adds a line of its own.
    /// </summary>
    private void Check(string owner, params (bool IsRight, string Fault)[] rules) =>
        faults.AddRange(rules.Where(rule => !rule.IsRight).Select(rule => $"{owner}: {rule.Fault}"));
}
