using Mahjong;

namespace SeedTester;

/// <summary>What lies on a tile.</summary>
/// <param name="tile">The upper tile.</param>
/// <param name="contacts">How many quarters of the lower one it covers.</param>
/// <param name="contactFlags">Which ones.</param>
public sealed class Blocker(TesterTile tile, int contacts = 1, TileContacts contactFlags = TileContacts.NONE)
{
    public TesterTile tile = tile;
    public int contacts = contacts;
    public TileContacts contactFlags = contactFlags;
}
