/*
 * Tracks the state of one game: which tiles are free, blocked or gone, what the bar holds and what
 * was played. The constructor works out the first free tiles and the cover of each quarter from a
 * DealtLevel; Play then takes one tile at a time and updates all of these together. Links and
 * faces stay in the level, so each call must get the same level with the same deal.
 */
namespace SeedTester;

/// <summary>A board that all games of a group have in common. To assign it is to copy all of it.</summary>
internal struct GroupBoard
{
    /// <summary>Stands in place of the number of blockers.</summary>
    private const byte Gone = byte.MaxValue;

    /// <summary>In the order in which they became free.</summary>
    private PerTile<byte> free;
    /// <summary>
    /// Counts down to 0, when the tile is free, and becomes Gone once it is played. A level has at
    /// most 255 tiles, so a real count ends at 254 and cannot be mistaken for Gone.
    /// </summary>
    private PerTile<byte> blockersLeft;

    /// <summary>How many tiles cover each quarter; see <see cref="DealtLevel.Covers"/>.</summary>
    private PerTile<ushort> covered;

    private PerTile<byte> plays;
    private PerFace<byte> freeOfFace;
    private PerFace<byte> inBar;
    private int freeCount;
    private int barCount;

    /// <summary>
    /// The level must be dealt already, because AddFree counts the free tiles by their faces.
    /// </summary>
    public GroupBoard(DealtLevel level)
    {
        for (byte tile = 0; tile < level.Count; tile++)
        {
            blockersLeft[tile] = (byte)level.Above(tile).Length;
            if (blockersLeft[tile] == 0)
            {
                AddFree(tile, level);
            }
            var below = level.Below(tile);
            // Two tiles over the first quarter and one over the second add up to 0x0012.
            for (var i = 0; i < below.Length; i++)
            {
                covered[below[i]] += level.Covers(tile)[i];
            }
        }
    }

    public int PlayCount { get; private set; }
    public readonly bool IsOver => barCount >= SimulatedBoard.BottomBarLimit || freeCount == 0;

    [System.Diagnostics.CodeAnalysis.UnscopedRef]
    public readonly ReadOnlySpan<byte> Free => free[..freeCount];

    [System.Diagnostics.CodeAnalysis.UnscopedRef]
    public readonly ReadOnlySpan<byte> Plays => plays[..PlayCount];

    public readonly int InBar(byte face) => inBar[face];

    public readonly int FreeOfFace(byte face) => freeOfFace[face];

    public readonly int BlockersLeft(byte tile) => blockersLeft[tile];

    public readonly bool IsFree(byte tile) => blockersLeft[tile] == 0;

    public readonly bool IsGone(byte tile) => blockersLeft[tile] == Gone;

    /// <summary>Whether one of the four counts is zero.</summary>
    public readonly bool IsVisible(byte tile) => ((covered[tile] - 0x1111) & ~covered[tile] & 0x8888) != 0;

    /// <summary>
    /// The sum may equal the limit: when the extras complete a match, the completing tile never
    /// enters the bar.
    /// </summary>
    public readonly bool CanTake(int extras) => barCount + extras <= SimulatedBoard.BottomBarLimit;

    public void Play(byte tile, DealtLevel level)
    {
        plays[PlayCount++] = tile;
        // The tile has to be free. Those behind it move up one place, which keeps the order in
        // which they were freed.
        var index = Free.IndexOf(tile);
        free[(index + 1)..freeCount].CopyTo(free[index..]);
        freeCount--;
        var face = level.FaceOf(tile);
        freeOfFace[face]--;
        blockersLeft[tile] = Gone;
        var below = level.Below(tile);
        var covers = level.Covers(tile);
        for (var i = 0; i < below.Length; i++)
        {
            var lower = below[i];
            covered[lower] -= covers[i];
            if (--blockersLeft[lower] == 0)
            {
                AddFree(lower, level);
            }
        }
        // The tile that completes a match does not enter the bar; it takes the others of its face
        // out.
        if (inBar[face] == SimulatedBoard.MatchesRequiredPerTile - 1)
        {
            barCount -= inBar[face];
            inBar[face] = 0;
        }
        else
        {
            inBar[face]++;
            barCount++;
        }
    }

    private void AddFree(byte tile, DealtLevel level)
    {
        free[freeCount++] = tile;
        freeOfFace[level.FaceOf(tile)]++;
    }
}
