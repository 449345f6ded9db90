namespace Mahjong;

/// <summary>What one slot of the bottom bar holds.</summary>
public sealed class BottomBarTileData
{
    /// <summary>The unique id of no tile.</summary>
    public const int Nothing = -1;

    /// <summary>The held tile's <see cref="TileData.uniqueId"/>, or <see cref="Nothing"/>.</summary>
    public int tileHoldingUniqueId = Nothing;

    public void SetId(int uniqueId) => tileHoldingUniqueId = uniqueId;

    public BottomBarTileData Clone() => (BottomBarTileData)MemberwiseClone();

    public void Clear() => tileHoldingUniqueId = Nothing;
}
