using Mahjong;

namespace SeedTester;

/// <summary>A tile of a simulated board.</summary>
public sealed class TesterTile
{
    private const TileContacts AllQuarters =
        TileContacts.TOP_LEFT | TileContacts.TOP_RIGHT | TileContacts.BOTTOM_RIGHT | TileContacts.BOTTOM_LEFT;

    public int uniqueId;

    /// <summary>The face; tiles with equal ones match.</summary>
    public int sharedId;

    /// <summary>What lies on this tile.</summary>
    public List<Blocker> blockedBy = [];

    /// <summary>What this tile lies on.</summary>
    public List<TesterTile> blocking = [];

    /// <summary>For the screen that shows the game.</summary>
    public Action? WasPlayed;

    public bool IsFree => blockedBy.Count == 0;

    /// <summary>Whether some quarter of the tile is not covered.</summary>
    public bool IsVisibleFromTop =>
        blockedBy.Aggregate(TileContacts.NONE, (covered, blocker) => covered | blocker.contactFlags) != AllQuarters;

    /// <summary>Whether at most one tile lies on this one.</summary>
    public bool HasSingleBlocker => blockedBy.Count < 2;
}
