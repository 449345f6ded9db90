/*
 * Holds a layout's stored data and derives its size, tile count and identity from it. Level.Load
 * reads it as an asset, checks it and builds the playable Level from it. The layers, settings and
 * boundaries can be null; the derived members then work with no layers, no settings text and fresh
 * boundaries.
 */
using System.Text.Json.Serialization;

namespace Mahjong;

/// <summary>A layout as it is designed: its layers still stand at their plain positions.</summary>
public sealed class DatabaseLevel
{
    public string levelID = "";
    public string levelName = "";

    /// <summary>The editor's folder.</summary>
    public string group = "";

    /// <summary>The bytes of a preview picture.</summary>
    public byte[] thumbnail = [];

    public string comment = "";
    /// <summary>
    /// Null and an empty list give the same hash text and tile count, but IsDifferent tells them
    /// apart, since it compares null with 0.
    /// </summary>
    public List<Layer>? layers;
    public TileSettings? tileSettings;
    public LevelBoundaries? levelBoundaries;
    public DateTime created;
    public DateTime modified;
    public string createdBy = "";
    public string lastModifiedBy = "";

    public DatabaseLevel()
    {
    }

    /// <summary>
    /// Starts an empty layout: levelID stays empty, both dates keep their default and tileSettings
    /// stays null until someone sets them.
    /// </summary>
    public DatabaseLevel(string levelName, string group, byte[] thumbnail, string comment)
    {
        this.levelName = levelName;
        this.group = group;
        this.thumbnail = thumbnail;
        this.comment = comment;
        layers = [];
        levelBoundaries = new LevelBoundaries();
    }

    /// <summary>
    /// Layers are new objects, but their cell arrays and the thumbnail bytes are shared with the
    /// source. Replace such an array to change the copy; writing into it changes both.
    /// </summary>
    public DatabaseLevel(DatabaseLevel source)
    {
        levelID = source.levelID;
        levelName = source.levelName;
        group = source.group;
        thumbnail = source.thumbnail;
        comment = source.comment;
        layers = source.layers?.ConvertAll(layer => new Layer(layer));
        tileSettings = source.tileSettings is { } settings
            ? new TileSettings(settings.uniqueTilesCount, settings.selectedTileScriptables)
            : null;
        levelBoundaries = source.levelBoundaries is { } boundaries ? new LevelBoundaries(boundaries) : null;
        created = source.created;
        modified = source.modified;
        createdBy = source.createdBy;
        lastModifiedBy = source.lastModifiedBy;
    }

    /// <summary>
    /// Level.Load turns down a count of 0 or one that is no multiple of 3.
    /// </summary>
    [JsonIgnore]
    public int TotalSelectedTiles => layers?.Sum(layer => layer.TotalTilesInLayer) ?? 0;

    /// <summary>Columns and rows that the level spans, in whole tiles.</summary>
    [JsonIgnore]
    public int Width => CountTiles(Boundaries.leftMostTilePos.x, Boundaries.rightMostTilePos.x);

    /// <inheritdoc cref="Width"/>
    [JsonIgnore]
    public int Height => CountTiles(Boundaries.topMostTilePos.y, Boundaries.bottomMostTilePos.y);

    /// <summary>
    /// The fallback is not stored, so changes made to it would be lost.
    /// </summary>
    private LevelBoundaries Boundaries => levelBoundaries ?? new LevelBoundaries();

    /// <summary>Whether anything differs that a player could notice.</summary>
    public static bool IsDifferent(DatabaseLevel a, DatabaseLevel b) =>
        a.levelID != b.levelID || a.levelName != b.levelName || a.group != b.group
        || a.layers?.Count != b.layers?.Count
        || (a.layers ?? []).Zip(b.layers ?? []).Any(pair => Layer.IsDifferent(pair.First, pair.Second))
        || TileSettings.IsDifferent(a.tileSettings, b.tileSettings)
        || a.Boundaries.GetHashString() != b.Boundaries.GetHashString();

    /// <summary>Such as 8x6.</summary>
    public string GetWidthAndHeight() => $"{Width}x{Height}";

    public string GetHashString() => LayoutHash.TextOf(layers ?? [], Boundaries, tileSettings);

    /// <summary>
    /// Worked out anew on each call, so it changes whenever the layout does.
    /// </summary>
    public override int GetHashCode() => LayoutHash.CodeOf(GetHashString());

    /// <summary>
    /// Adds the distances of both edges from zero, which is the span when they lie on opposite
    /// sides of it: edges at -1.5 and 1.5 tile sizes give 3. A half rounds to the even number, so
    /// 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    private static int CountTiles(float from, float to)
    {
        var tiles = (MathF.Abs(from) + MathF.Abs(to)) / LevelScriptableExtensions.TileSize;
        return (int)MathF.Round(tiles, MidpointRounding.ToEven);
    }
}
