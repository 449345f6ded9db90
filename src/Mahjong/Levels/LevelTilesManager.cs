using Engine;

namespace Mahjong;

/// <summary>Makes sure that a level deals exactly as many faces as it says: what its settings leave open is drawn by
/// chance.</summary>
public static class LevelTilesManager
{
    private const int MIN_TILES_COUNT = 2;
    private const int MAX_TILES_COUNT = 60;

    private static TilesScriptablesDatabase Catalogue => TilesScriptablesDatabase.Get;

    /// <summary>Different faces of the whole catalogue; two when the number is 0.</summary>
    public static List<TileScriptable> GetTilesToUse(int uniqueTiles) =>
        ConvertIDsToScriptable(
            Draw(uniqueTiles == 0 ? MIN_TILES_COUNT : uniqueTiles, Catalogue.AllTiles.Keys), isSandbox: false);

    public static List<int> ConvertScriptablesToIDs(List<TileScriptable> tiles) => tiles.ConvertAll(tile => tile.id);

    /// <param name="ids">Ids of the catalogue; any other is an error.</param>
    /// <param name="isSandbox">Knows only the faces that levels deal.</param>
    public static List<TileScriptable> ConvertIDsToScriptable(List<int> ids, bool isSandbox) => isSandbox
        ? ids.ConvertAll(id => Catalogue.normalTiles.First(tile => tile.id == id))
        : ids.ConvertAll(id => Catalogue.AllTiles[id]);

    /// <summary>Settings with exactly this many faces: those of the list first, then others of their groups.</summary>
    public static TileSettings CreateTileSettings(int uniqueTilesCount, List<int>? selectedTiles)
    {
        if (selectedTiles is not { Count: > 0 })
        {
            return DrawAny(uniqueTilesCount);
        }
        if (selectedTiles.Count == uniqueTilesCount)
        {
            return new TileSettings(uniqueTilesCount, selectedTiles);
        }
        var related = GetRelated(selectedTiles).Except(selectedTiles);
        return new TileSettings(uniqueTilesCount, Draw(uniqueTilesCount, selectedTiles, related));
    }

    /// <summary>How many faces there are for a level that begins with these.</summary>
    public static int CountPossibleKinds(List<int> selectedTiles) => GetRelated(selectedTiles).Count;

    /// <summary>The level's own settings when they agree with themselves, else new ones.</summary>
    public static TileSettings CreateTileSettings(Level level) =>
        CreateTileSettings(level.tileSettings, level.TotalSelectedTiles);

    /// <inheritdoc cref="CreateTileSettings(Level)"/>
    public static TileSettings CreateTileSettings(DatabaseLevel level) =>
        CreateTileSettings(level.tileSettings, level.TotalSelectedTiles);

    private static TileSettings CreateTileSettings(TileSettings? settings, int totalTiles)
    {
        if (settings is null)
        {
            var limit = Math.Min(totalTiles / 3, MAX_TILES_COUNT);
            return DrawAny(Game.Current.Random.Next(MIN_TILES_COUNT, Math.Max(limit, MIN_TILES_COUNT + 1)));
        }
        var count = settings.uniqueTilesCount;
        var selected = settings.selectedTileScriptables;
        if (count == 0 || selected is not { Count: > 0 and not MAX_TILES_COUNT })
        {
            return DrawAny(count);
        }
        return selected.Count == count
            ? settings
            : new TileSettings(count, Draw(count, selected, Enumerable.Range(0, MAX_TILES_COUNT).Except(selected)));
    }

    /// <summary>All faces of the groups to which these belong.</summary>
    private static List<int> GetRelated(List<int> tiles) => ConvertScriptablesToIDs(Catalogue.GetTilesGroup(
        ConvertIDsToScriptable(tiles, isSandbox: false).Select(tile => tile.tileGroup).Distinct()));

    private static TileSettings DrawAny(int count) => new(count, ConvertScriptablesToIDs(GetTilesToUse(count)));

    /// <summary>Draws ids by chance; a pool is only touched when those before it are empty.</summary>
    private static List<int> Draw(int count, params IEnumerable<int>[] pools) => pools
        .SelectMany(pool =>
        {
            var ids = pool.ToList();
            ids.Shuffle(1);
            return ids;
        })
        .Take(count)
        .ToList();
}
