using Engine;

namespace Mahjong;

/// <summary>One tile on the board or in the bar.</summary>
public sealed class TileView : Component
{
    public int uniqueId;

    /// <summary>Id of the face; tiles with equal ids match.</summary>
    public int sharedId;

    public TileType tileType;
}
