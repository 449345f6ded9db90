using Mahjong;

namespace SeedTester;

/// <summary>One end of a link between a tile and one that lies on it.</summary>
/// <param name="tile">The tile at the other end.</param>
/// <param name="contacts">How many quarters of the lower tile are covered.</param>
/// <param name="contactFlags">Which ones.</param>
public sealed class Blocker(TesterTile tile, int contacts = 1, TileContacts contactFlags = TileContacts.NONE)
{
    public TesterTile tile = tile;
    public int contacts = contacts;
    public TileContacts contactFlags = contactFlags;
}
