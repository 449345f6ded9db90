namespace SeedTester;

/// <summary>Plays what the bar and the free tiles can match already, as
/// <see cref="SimulatedPlayer.MakeEvidentMatch3PlaysThatAreComplete"/> does.</summary>
internal sealed class EvidentMatches(DealtLevel level)
{
    private const int MatchSize = SimulatedBoard.MatchesRequiredPerTile;

    private TileList faces;

    /// <summary>How many tiles of a face were free when the turn began.</summary>
    private PerFace<byte> counts;

    /// <summary>Returns whether there was anything to play.</summary>
    public bool Play(ref GroupBoard board)
    {
        var most = Find(in board);
        var hasPlayed = false;
        for (var count = most; count > 0; count--)
        {
            foreach (var face in faces.Items)
            {
                var extras = CountExtras(count, board.InBar(face));
                if (counts[face] == count && board.CanTake(extras))
                {
                    hasPlayed = true;
                    for (; extras > 0; extras--)
                    {
                        board.Play(FindFree(in board, face), level);
                    }
                }
            }
        }
        return hasPlayed;
    }

    /// <summary>Notes the faces that can be matched, and returns how many free tiles the most frequent one
    /// has.</summary>
    private int Find(in GroupBoard board)
    {
        faces.Clear();
        var most = 0;
        foreach (var tile in board.Free)
        {
            var face = level.FaceOf(tile);
            var count = board.FreeOfFace(face);
            if (CountExtras(count, board.InBar(face)) > 0 && !faces.Items.Contains(face))
            {
                faces.Add(face);
                counts[face] = (byte)count;
                most = Math.Max(most, count);
            }
        }
        return most;
    }

    /// <summary>How many tiles of a face are played to match it; none when it has to wait.</summary>
    private static int CountExtras(int free, int inBar) =>
        free + inBar < MatchSize ? 0 : free < MatchSize ? free : inBar == 0 ? MatchSize : 0;

    private byte FindFree(in GroupBoard board, byte face)
    {
        foreach (var tile in board.Free)
        {
            if (level.FaceOf(tile) == face)
            {
                return tile;
            }
        }
        throw new InvalidOperationException($"No tile of the face {face} is free");
    }
}
