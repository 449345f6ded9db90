using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>One layer of the level in play with every tile that was dealt to it.</summary>
public sealed class LayerData : ICloneable, IJsonHooks
{
    public int layerId;
    public SerializedVector3 positionInBoard = new();

    /// <summary>Stored form of the keys of <see cref="TilesInLayer"/>.</summary>
    public List<int> tileUniqueIDs = [];

    /// <summary>Stored form of the values of <see cref="TilesInLayer"/>.</summary>
    public List<TileData> tileDatas = [];

    public LayerData()
    {
    }

    public LayerData(int layerId, SerializedVector3 positionInBoard)
    {
        this.layerId = layerId;
        this.positionInBoard = positionInBoard;
    }

    /// <summary>The tiles by their unique id, in deal order.</summary>
    public OrderedDictionary<int, TileData> TilesInLayer { get; private set; } = [];

    /// <summary>How many tiles were dealt to the layer.</summary>
    public int Size => TilesInLayer.Count;

    public int TilesInBoardCount
    {
        get
        {
            var count = 0;
            foreach (var (_, tile) in TilesInLayer)
            {
                count += tile.isInBoard ? 1 : 0;
            }
            return count;
        }
    }

    public List<TileData> JokerTilesInBoard => InBoard.Where(tile => tile.tileType == TileType.Joker).ToList();

    private IEnumerable<TileData> InBoard => TilesInLayer.Values.Where(tile => tile.isInBoard);

    public List<TileData> GetTilesInBoard() => InBoard.ToList();

    public TileData? GetTileData(int uniqueId)
    {
        if (TilesInLayer.TryGetValue(uniqueId, out var tile))
        {
            return tile;
        }
        Debug.LogError($"The layer {layerId} has no tile {uniqueId}");
        return null;
    }

    public TileData? GetRandomNormaTileInBoard()
    {
        var tiles = GetTilesInBoard();
        tiles.Shuffle(1);
        return tiles.Find(tile => tile.tileType == TileType.Normal);
    }

    /// <summary>The first tile on the board with this face; nothing is drawn by chance.</summary>
    public TileData? GetRandomTileWithIdInBoard(int sharedId) =>
        InBoard.FirstOrDefault(tile => tile.sharedId == sharedId);

    public TileData? GetNonQuestionMarkTileWithIdInBoard(int sharedId) =>
        InBoard.FirstOrDefault(tile => tile.sharedId == sharedId && tile.tileType != TileType.Question);

    public TileData? GetQuestionMarkTileWithId(int sharedId) =>
        InBoard.FirstOrDefault(tile => tile.sharedId == sharedId && tile.tileType == TileType.Question);

    /// <summary>Takes at most this many tiles with a face off the board and into the bar.</summary>
    public List<TileData> GetNoOfTilesWithIdAndSetInBottomBar(int sharedId, int count) =>
        TakeToBottomBar(count, () => GetNonQuestionMarkTileWithIdInBoard(sharedId));

    /// <summary>Takes at most this many question tiles that hide a face off the board and into the bar.</summary>
    public List<TileData> GetNoOfQuestionMarkTilesInBoardWithIdAndSetInBottomBar(int sharedId, int count) =>
        TakeToBottomBar(count, () => GetQuestionMarkTileWithId(sharedId));

    /// <summary>The first tile of the layer's most frequent face; a new record with the face 0 when there is
    /// none.</summary>
    public TileData GetTileWithMostSameTilesInLayer(bool includeQuestionMarks)
    {
        var faces = new OrderedDictionary<int, (int Count, TileData First)>();
        foreach (var tile in InBoard)
        {
            if (faces.TryGetValue(tile.sharedId, out var face))
            {
                faces[tile.sharedId] = face with { Count = face.Count + 1 };
            }
            else if (includeQuestionMarks || tile.tileType != TileType.Question)
            {
                faces.Add(tile.sharedId, (1, tile));
            }
        }
        return faces.Count == 0 ? new TileData() : faces.Values.MaxBy(face => face.Count).First;
    }

    public void OnBeforeSerialize()
    {
        tileUniqueIDs = [.. TilesInLayer.Keys];
        tileDatas = [.. TilesInLayer.Values];
    }

    public void OnAfterDeserialize() => TilesInLayer = new(tileUniqueIDs.Zip(tileDatas, KeyValuePair.Create));

    /// <summary>The copy has a map of its own but shares the tiles: what happens to a tile is seen through
    /// both.</summary>
    public LayerData Clone()
    {
        var clone = (LayerData)MemberwiseClone();
        clone.TilesInLayer = new(TilesInLayer);
        return clone;
    }

    /// <summary>A copy that shares nothing that the game changes.</summary>
    public LayerData CloneWithTiles()
    {
        var clone = (LayerData)MemberwiseClone();
        clone.TilesInLayer = new(TilesInLayer.Count);
        foreach (var (id, tile) in TilesInLayer)
        {
            clone.TilesInLayer.Add(id, tile.Clone());
        }
        return clone;
    }

    object ICloneable.Clone() => Clone();

    private static List<TileData> TakeToBottomBar(int count, Func<TileData?> findNext)
    {
        var taken = new List<TileData>();
        while (taken.Count < count && findNext() is { } tile)
        {
            tile.SetTileInBottomBar();
            taken.Add(tile);
        }
        return taken;
    }
}
