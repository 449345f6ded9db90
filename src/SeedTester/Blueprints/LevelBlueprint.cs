using Mahjong;

namespace SeedTester;

/// <summary>What the solver needs of a level: which tile lies on which, and how many faces are dealt.</summary>
public sealed class LevelBlueprint
{
    private const int MatchSize = 3;

    /// <summary>The solver keeps tiles in bytes, and counts what lies above a quarter of a tile in half a
    /// byte.</summary>
    private const int MostTiles = 255;
    private const int MostLayers = 16;

    /// <param name="level">With the tile settings of its journey.</param>
    /// <param name="globalIndex">The level's place in the journey, counted from 0.</param>
    public LevelBlueprint(Level level, int globalIndex)
    {
        levelGlobalIndex = globalIndex + 1;
        levelHash = level.GetSHA256HashCode();
        levelTotalTiles = level.TotalSelectedTiles;
        levelUniqueTiles = level.tileSettings.uniqueTilesCount;
        if (levelTotalTiles > MostTiles || level.layers.Count > MostLayers)
        {
            throw new InvalidDataException(
                $"it has {levelTotalTiles} tiles in {level.layers.Count} layers, more than can be solved");
        }
        if (levelUniqueTiles < 1)
        {
            throw new InvalidDataException($"it deals {levelUniqueTiles} faces");
        }
        layers = level.layers;
        tilesMap = level.CreateBlockingTilesMap(calculateContacts: true);
    }

    /// <summary>The level's number in the journey, counted from 1.</summary>
    public int levelGlobalIndex { get; }

    /// <summary>Names all files of the level.</summary>
    public string levelHash { get; }

    public int levelTotalTiles { get; }

    /// <summary>How many faces the level deals by itself.</summary>
    public int levelUniqueTiles { get; }

    /// <summary>How many more or fewer are dealt now.</summary>
    public int levelUniqueTilesAdjust { get; private set; }

    public int CurrentUniqueTiles => levelUniqueTiles + levelUniqueTilesAdjust;

    /// <summary>More faces would not all be dealt.</summary>
    public int MostUniqueTiles => levelTotalTiles / MatchSize;

    public IReadOnlyList<Layer> layers { get; }

    /// <summary>What lies on each tile, in the order of their unique ids.</summary>
    public IReadOnlyList<TilesBlockingMap> tilesMap { get; }

    public void AdjustUniqueTiles(int delta) => levelUniqueTilesAdjust += delta;

    public void ForceUniqueTiles(int adjust) => levelUniqueTilesAdjust = adjust;

    /// <summary>The face of every tile, by its unique id, as the game deals this seed.</summary>
    public List<int> Deal(int seed) =>
        Dealer.Deal([levelTotalTiles], [.. Enumerable.Range(0, CurrentUniqueTiles)], seed);
}
