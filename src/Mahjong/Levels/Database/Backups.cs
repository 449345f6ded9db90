/*
 * Reads older editor records and turns them into the current types. A journey converts as a whole,
 * through ConvertToDatabaseJourney and LevelsInJourney; a layout converts only its layers, through
 * Layers. Values are taken in the order of their entries and the indices are dropped. The
 * converted lists are built on first use and then kept, so a record has to be filled before one is
 * asked for.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json.Serialization;

namespace Mahjong;

// An older form of the editor's records, in which every list is a map from index to entry. It is only read.

public sealed class LayerBackupDeserialization
{
    public Vector3 position;

    /// <summary>Cell index to cell.</summary>
    public OrderedDictionary<int, int> layout = [];

    public SerializedVector2 layerSize = new();

    /// <summary>
    /// Follows entry order, not the size of the index: the entries 2 to 1 and 0 to 0 give [1, 0].
    /// Each call builds a new array.
    /// </summary>
    [JsonIgnore]
    public int[] Layout => [.. layout.Values];

    /// <summary>
    /// Each cell is written with its index, such as [0, 1], and the position has two decimals.
    /// Layer writes bare cells and one decimal, so the two texts cannot be compared.
    /// </summary>
    public string GetHashString() =>
        string.Create(CultureInfo.InvariantCulture, $"({position.X:0.00}, {position.Y:0.00}, {position.Z:0.00})")
        + layerSize + string.Concat(layout);
}

public sealed class TileSettingsBackupDeserialization
{
    public int uniqueTilesCount;

    /// <summary>Place to id of the face.</summary>
    public OrderedDictionary<int, int>? selectedTileScriptables;

    private List<int>? converted;

    /// <summary>
    /// A missing map gives an empty list, so callers need no null check.
    /// </summary>
    public List<int> SelectedTileScriptables => converted ??= [.. (selectedTileScriptables ?? []).Values];

    public string GetHashString() => uniqueTilesCount + string.Concat(selectedTileScriptables ?? []);
}

public sealed class DatabaseLevelBackupDeserialization
{
    public string levelID = "";
    public string levelName = "";
    public string group = "";
    public byte[] thumbnail = [];
    public string comment = "";
    public OrderedDictionary<int, LayerBackupDeserialization> layers = [];
    public TileSettingsBackupDeserialization tileSettings = new();
    public DateTime created;
    public DateTime modified;
    public string createdBy = "";
    public string lastModifiedBy = "";
    public LevelBoundaries levelBoundaries = new();

    private List<Layer>? converted;

    /// <summary>The layers without their positions.</summary>
    [JsonIgnore]
    public List<Layer> Layers => converted ??= layers.Values
        .Select(layer => new Layer { layerSize = layer.layerSize, layout = layer.Layout })
        .ToList();
}

public sealed class DatabaseLevelMapBackupDeserialization
{
    public string levelName = "";
    public string levelID = "";
    public int totalLevelTiles;
    public TileSettingsBackupDeserialization tileSettings = new();
}

public sealed class DatabaseJourneyBackupDeserialization
{
    public string journeyId = "";
    public string journeyName = "";
    public DateTime created;
    public DateTime modified;
    public string createdBy = "";
    public string lastModifiedBy = "";

    [JsonPropertyName("levelsInJourney")]
    public OrderedDictionary<int, DatabaseLevelMapBackupDeserialization> levels = [];

    private List<DatabaseLevelMap>? converted;

    /// <summary>
    /// Wraps the unique count and the ids of each level in new TileSettings; levels keep their
    /// entry order, which becomes the play order.
    /// </summary>
    public List<DatabaseLevelMap> LevelsInJourney => converted ??= levels.Values
        .Select(level => new DatabaseLevelMap(level.levelID, level.levelName, level.totalLevelTiles,
            new TileSettings(level.tileSettings.uniqueTilesCount, level.tileSettings.SelectedTileScriptables)))
        .ToList();

    /// <summary>
    /// The result holds the kept list itself, so two journeys converted from one record share their
    /// levels, and adding to one changes the other.
    /// </summary>
    public DatabaseJourney ConvertToDatabaseJourney() => new()
    {
        journeyId = journeyId,
        journeyName = journeyName,
        created = created,
        modified = modified,
        createdBy = createdBy,
        lastModifiedBy = lastModifiedBy,
        levelsInJourney = LevelsInJourney,
    };
}
