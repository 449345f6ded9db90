namespace Mahjong;

/// <summary>What one slot of the bottom bar holds.</summary>
public sealed class BottomBarTileData
{
    private const int Nothing = -1;

    /// <summary>The held tile's <see cref="TileData.uniqueId"/>, or -1.</summary>
    public int tileHoldingUniqueId = Nothing;

    public void SetId(int uniqueId) => tileHoldingUniqueId = uniqueId;

    public void Clear() => tileHoldingUniqueId = Nothing;
}
