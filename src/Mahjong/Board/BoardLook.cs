using Kit;

namespace Mahjong;

/// <summary>The kit's parts from which the board is made.</summary>
public static class BoardLook
{
    public static TileSprites Tile => new(
        Look.Sprite("tile-shadow"), Look.Sprite("tile-edge"), Look.Sprite("tile-body"), Look.Tile.blockedTint,
        Look.Tile.picture);
}
