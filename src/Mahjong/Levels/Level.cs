using Engine;

namespace Mahjong;

/// <summary>
/// One board as it is played: its layers from the ground up, the tile kinds that it deals and its seeds. Levels share
/// their parts with each other; nothing of them may change during play.
/// </summary>
public sealed class Level
{
    public string levelID = "";
    public string levelName = "";
    public TileSettings tileSettings = new();
    public List<int> rigidTiles = [];
    public LevelBoundaries boundaries = new();

    /// <summary>The bottom layer first; a layer's index is its id.</summary>
    public List<Layer> layers = [];

    public int inputSeed;
    public int generatedSeed;
    public LevelSeedDistribution? seedDistribution;

    private int? hashCode;

    /// <summary>The asset's own name.</summary>
    public string Name { get; set; } = "";

    public int TotalSelectedTiles => layers.Sum(layer => layer.TotalTilesInLayer);

    /// <summary>What a player scores who never breaks the combo.</summary>
    public int MaximumScore =>
        Enumerable.Range(1, Math.Max(1, TotalSelectedTiles / 3)).Sum(Scoring.Get.PointsOf);

    /// <summary>Reads a layout that ships with the game.</summary>
    public static Level Load(string levelID)
    {
        var path = $"levels/{levelID}.json";
        var layout = Game.Current.Assets.Get<DatabaseLevel>(path);
        var fault = layout.levelID != levelID ? $"it calls itself \"{layout.levelID}\""
            : layout.levelBoundaries is null ? "it lacks levelBoundaries, the edges of its tiles"
            : layout.TotalSelectedTiles is var tiles && (tiles == 0 || tiles % 3 != 0)
                ? $"it has {tiles} tiles, which never vanish in threes"
            : layout.layers!.Find(layer => layer.Columns * layer.Rows != layer.layout.Length) is { } odd
                ? $"a layer has {odd.layout.Length} cells in its layout, but a layerSize of {odd.Columns} x {odd.Rows}"
            : null;
        if (fault is not null)
        {
            throw new AssetException($"The file {path} of the game's data cannot be used: {fault}");
        }
        var level = new Level();
        level.FromLevelDatabase(layout, patchForGame: true);
        return level;
    }

    /// <summary>The level of a theme: a layout with the tile kinds that the theme deals on it.</summary>
    public static Level CreateLevelFromMap(Level source, DatabaseLevelMap map) => new()
    {
        levelID = source.levelID,
        Name = source.levelName,
        boundaries = source.boundaries,
        layers = source.layers,
        rigidTiles = source.rigidTiles,
        seedDistribution = source.seedDistribution,
        tileSettings = map.tileSettings,
    };

    /// <summary>Draws tiles by chance, from the top layer as long as it has any.</summary>
    public List<int> GetRandomTilePositions(int tileCount)
    {
        var drawn = new List<int>();
        var end = TotalSelectedTiles;
        for (var layer = layers.Count - 1; layer >= 0 && drawn.Count < tileCount; layer--)
        {
            var count = layers[layer].TotalTilesInLayer;
            end -= count;
            var ids = Enumerable.Range(end, count).ToList();
            ids.Shuffle(1);
            drawn.AddRange(ids.Take(tileCount - drawn.Count));
        }
        return drawn;
    }

    /// <summary>The text of the whole layout. Names and seeds take no part.</summary>
    public string GetHashString() => LayoutHash.TextOf(layers, boundaries, tileSettings);

    /// <summary>Stored with saved boards, so it never changes between runs or builds.</summary>
    public override int GetHashCode() => hashCode ??= LayoutHash.CodeOf(GetHashString());

    /// <summary>The name under which the seed tester keeps what it knows of this layout.</summary>
    public string GetSHA256HashCode() => GetHashString().GenerateSHA256Hash();
}
