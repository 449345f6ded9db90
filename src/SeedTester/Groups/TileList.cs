namespace SeedTester;

/// <summary>Tiles in a row, without a place on the heap.</summary>
internal struct TileList
{
    private PerTile<byte> tiles;

    public int Count { get; private set; }

    [System.Diagnostics.CodeAnalysis.UnscopedRef]
    public readonly ReadOnlySpan<byte> Items => tiles[..Count];

    public void Add(byte tile) => tiles[Count++] = tile;

    /// <summary>For lists that get equal tiles one after the other.</summary>
    public void AddOnce(byte tile)
    {
        if (Count == 0 || tiles[Count - 1] != tile)
        {
            Add(tile);
        }
    }

    public void Clear() => Count = 0;
}
