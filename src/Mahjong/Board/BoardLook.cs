using Engine;
using Kit;

namespace Mahjong;

/// <summary>The kit's parts from which the board is made.</summary>
public static class BoardLook
{
    public static TileSprites Tile => new(
        Look.Sprite("tile-shadow"), Look.Sprite("tile-edge"), Look.Sprite("tile-body"), Look.Tile.blockedTint,
        Look.Tile.picture);

    /// <summary>The body of a tile that can be told from the usual ones at a glance.</summary>
    public static Sprite? BodyOf(TileType type) => type switch
    {
        TileType.Joker => Look.Sprite("tile-body-joker"),
        TileType.Question => Look.Sprite("tile-body-question"),
        _ => null,
    };
}
