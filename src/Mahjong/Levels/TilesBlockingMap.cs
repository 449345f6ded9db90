namespace Mahjong;

/// <summary>Quarters of a tile.</summary>
[Flags]
public enum TileContacts
{
    NONE = 0,
    TOP_LEFT = 1,
    TOP_RIGHT = 2,
    BOTTOM_RIGHT = 4,
    BOTTOM_LEFT = 8,
}

/// <summary>A tile that lies on another one.</summary>
public sealed class BlockerTile
{
    public int tileUniqueId;

    /// <summary>How many quarters of the lower tile it covers; 0 when that was not asked for.</summary>
    public int contacts;

    public TileContacts contactFlags;

    public override bool Equals(object? obj) =>
        obj is BlockerTile other && other.tileUniqueId == tileUniqueId && other.contacts == contacts;

    public override int GetHashCode() => unchecked((tileUniqueId * 397) ^ contacts);
}

/// <summary>What lies on one tile.</summary>
public sealed class TilesBlockingMap
{
    public int tileUniqueId = -1;
    public List<BlockerTile> tilesBlockingThisTile = [];

    /// <summary>The order of the blockers does not matter.</summary>
    public override bool Equals(object? obj) =>
        obj is TilesBlockingMap other && other.tileUniqueId == tileUniqueId
        && other.tilesBlockingThisTile.Count == tilesBlockingThisTile.Count
        && tilesBlockingThisTile.TrueForAll(blocker => other.tilesBlockingThisTile.Exists(
            match => match.Equals(blocker) && match.contactFlags == blocker.contactFlags));

    public override int GetHashCode() => tileUniqueId;
}
