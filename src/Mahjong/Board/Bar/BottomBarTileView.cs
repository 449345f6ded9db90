using Engine;

namespace Mahjong;

/// <summary>One slot of the bottom bar.</summary>
public sealed class BottomBarTileView : Component
{
    /// <summary>The slot's index in the bar.</summary>
    public int pos;

    public TileView? tileViewHolding;

    /// <summary>Face id of the held tile, or -1.</summary>
    public int TileViewHoldingID => tileViewHolding.IsAlive() ? tileViewHolding.sharedId : -1;

    /// <summary>Holds the tile; none leaves the slot as it is.</summary>
    public void SetTile(TileView? tile) => tileViewHolding = tile ?? tileViewHolding;

    public void ClearTile() => tileViewHolding = null;
}
