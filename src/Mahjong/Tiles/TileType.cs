/*
 * Marks a face's kind; one left unset is Normal, the zero value.
 */
namespace Mahjong;

public enum TileType
{
    Normal,
    Question,
    Joker,
}
