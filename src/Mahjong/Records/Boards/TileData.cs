using System.Runtime.CompilerServices;

namespace Mahjong;

/// <summary>One tile of the level in play. It stays in its layer's record to the end: a tile that has left the game is
/// neither on the board nor in the bar.</summary>
public sealed class TileData : ICloneable
{
    /// <summary>The tile's place in the deal order, from 0 over all layers.</summary>
    public int uniqueId;

    /// <summary>Id of the face. Tiles with equal ids match.</summary>
    public int sharedId;

    public int layerId;
    public SerializedVector3 startPositionOnBoard = new();
    public bool isInBoard;
    public bool isInBottomBar;
    public TileType tileType;

    public TileData()
    {
    }

    public TileData(
        int sharedId, int uniqueId, int layerId, SerializedVector3 startPositionOnBoard, bool isInBoard,
        bool isInBottomBar, TileType tileType)
    {
        this.sharedId = sharedId;
        this.uniqueId = uniqueId;
        this.layerId = layerId;
        this.startPositionOnBoard = startPositionOnBoard;
        this.isInBoard = isInBoard;
        this.isInBottomBar = isInBottomBar;
        this.tileType = tileType;
    }

    /// <summary>The copy shares the source's position.</summary>
    public TileData(TileData source)
        : this(
            source.sharedId, source.uniqueId, source.layerId, source.startPositionOnBoard, source.isInBoard,
            source.isInBottomBar, source.tileType)
    {
    }

    public void SetTileInBoard() => (isInBoard, isInBottomBar) = (true, false);

    public void SetTileInBottomBar() => (isInBoard, isInBottomBar) = (false, true);

    /// <summary>Whether both are the same tile: the position object tells, and only clones share it.</summary>
    public override bool Equals(object? obj) =>
        obj is TileData other && other.sharedId == sharedId && other.layerId == layerId
        && ReferenceEquals(other.startPositionOnBoard, startPositionOnBoard);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);

    public TileData Clone() => new(this);

    object ICloneable.Clone() => Clone();
}
