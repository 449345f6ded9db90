/*
 * Keys the catalogue's TileGroups; looking up a group without faces throws.
 */
namespace Mahjong;

public enum TileGroup
{
    Mahjong,
    China,
    Food,
    Flowers,
    Sea,
    Dogs,
    Cats,
    Japan,
    Games,
    Space,
    Sports,
    Farm,
    Special,
    Sweets,
    Birds,
}
