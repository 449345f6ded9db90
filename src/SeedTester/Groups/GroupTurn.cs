namespace SeedTester;

/// <summary>The player of <see cref="LevelSolver"/> for the boards of groups: what he plays without a choice, and else
/// among which tiles he draws. The rules are those of the solver, under the same names.</summary>
internal sealed class GroupTurn(TileGraph graph, bool deterministicAI)
{
    private const int MatchSize = LevelSolver.MatchesRequiredPerTile;

    private readonly byte[] choice = new byte[graph.LinkCount + graph.Count];
    private readonly byte[] collected = new byte[graph.LinkCount];
    private int choiceCount;
    private int collectedCount;

    private PerTile<byte> faces;
    private TileList freeBlockers;
    private TileList visibleBelow;
    private TileList immediateMatches;
    private TileList boardMatches;
    private TileList singleHidden;
    private PerTile<bool> isSeen;
    private PerTile<bool> isChosen;

    /// <summary>Faces in the order in which they were seen.</summary>
    private TileList candidates;
    private PerFace<byte> onAvailable;
    private PerFace<byte> onLayerDown;

    private TileList evidentFaces;
    private PerFace<byte> evidentCounts;

    public ReadOnlySpan<byte> Faces => faces[..graph.Count];

    /// <summary>The tiles to draw from; one that occurs twice is drawn twice as often.</summary>
    public ReadOnlySpan<byte> Choice => choice.AsSpan(0, choiceCount);

    public void Deal(List<int> deal)
    {
        for (var tile = 0; tile < graph.Count; tile++)
        {
            faces[tile] = (byte)deal[tile];
        }
    }

    public bool PlayEvident(ref GroupBoard board)
    {
        evidentFaces.Clear();
        var most = 0;
        foreach (var tile in board.Free)
        {
            var face = faces[tile];
            var count = board.FreeOfFace(face);
            if (CountEvident(count, board.InBar(face)) > 0 && !evidentFaces.Items.Contains(face))
            {
                evidentFaces.Add(face);
                evidentCounts[face] = (byte)count;
                most = Math.Max(most, count);
            }
        }
        var hasPlayed = false;
        for (var count = most; count > 0; count--)
        {
            foreach (var face in evidentFaces.Items)
            {
                var extras = CountEvident(count, board.InBar(face));
                if (evidentCounts[face] == count && board.CanTake(extras))
                {
                    hasPlayed = true;
                    for (; extras > 0; extras--)
                    {
                        board.Play(FindFree(in board, face), graph, Faces);
                    }
                }
            }
        }
        return hasPlayed;
    }

    /// <summary>Fills the choice.</summary>
    public void Choose(in GroupBoard board, bool useHardAI)
    {
        choiceCount = 0;
        LookAround(in board, useHardAI);
        var isDecided = useHardAI
            ? FollowUp(immediateMatches.Items) || ChooseForPairsInBar(in board, useHardAI)
                || ChooseForNearTriples(in board) || FollowUp(boardMatches.Items) || ChooseForReachableTiles(in board)
            : FollowUp(immediateMatches.Items) || ChooseForPairsInBar(in board, useHardAI)
                || ChooseForFreePairs(in board) || FollowUp(boardMatches.Items) || ChooseForFacesBelow(in board);
        if (!isDecided)
        {
            Pool(in board, useHardAI);
        }
    }

    private void Pool(in GroupBoard board, bool useHardAI)
    {
        if (!deterministicAI)
        {
            foreach (var tile in Choice)
            {
                isChosen[tile] = false;
            }
        }
        if (choiceCount > 0)
        {
            return;
        }
        var widest = 2;
        if (useHardAI && singleHidden.Count == 0)
        {
            foreach (var tile in freeBlockers.Items)
            {
                widest = Math.Max(widest, graph.Below(tile).Length);
            }
            foreach (var tile in freeBlockers.Items)
            {
                if (graph.Below(tile).Length == widest)
                {
                    choice[choiceCount++] = tile;
                }
            }
        }
        if (choiceCount == 0)
        {
            Take(useHardAI && singleHidden.Count > 0 ? singleHidden.Items
                : freeBlockers.Count > 0 ? freeBlockers.Items : board.Free);
        }
    }

    private void Take(ReadOnlySpan<byte> tiles)
    {
        tiles.CopyTo(choice);
        choiceCount = tiles.Length;
    }

    private bool FollowUp(ReadOnlySpan<byte> tiles)
    {
        if (tiles.Length == 0)
        {
            return false;
        }
        if (deterministicAI)
        {
            Take(tiles);
            return true;
        }
        foreach (var tile in tiles)
        {
            if (!isChosen[tile])
            {
                isChosen[tile] = true;
                choice[choiceCount++] = tile;
            }
        }
        return false;
    }

    private void LookAround(in GroupBoard board, bool useHardAI)
    {
        foreach (var face in candidates.Items)
        {
            onAvailable[face] = onLayerDown[face] = 0;
        }
        candidates.Clear();
        freeBlockers.Clear();
        visibleBelow.Clear();
        immediateMatches.Clear();
        boardMatches.Clear();
        singleHidden.Clear();
        isSeen = default;
        foreach (var tile in board.Free)
        {
            var below = graph.Below(tile);
            if (below.Length == 0)
            {
                continue;
            }
            freeBlockers.Add(tile);
            Register(faces[tile], ref onAvailable);
            foreach (var lower in below)
            {
                var isVisible = board.IsVisible(lower);
                if (isVisible && !isSeen[lower])
                {
                    isSeen[lower] = true;
                    if (!useHardAI || IsNextLayer(in board, lower))
                    {
                        visibleBelow.Add(lower);
                        Register(faces[lower], ref onLayerDown);
                    }
                }
                if (board.BlockersLeft(lower) == 1)
                {
                    LookForMatch(in board, tile, faces[lower], isVisible);
                }
            }
        }
    }

    private void LookForMatch(in GroupBoard board, byte tile, byte face, bool isVisible)
    {
        var onBottom = board.InBar(face);
        if (!isVisible)
        {
            singleHidden.AddOnce(tile);
        }
        else if (onBottom >= 2 && board.CanTake(2))
        {
            immediateMatches.AddOnce(tile);
        }
        else if (onBottom + board.FreeOfFace(face) + 1 >= MatchSize && board.CanTake(5 - onBottom))
        {
            boardMatches.AddOnce(tile);
        }
    }

    private void Register(byte face, ref PerFace<byte> counts)
    {
        if (onAvailable[face] + onLayerDown[face] == 0)
        {
            candidates.Add(face);
        }
        counts[face]++;
    }

    private bool ChooseForPairsInBar(in GroupBoard board, bool useHardAI)
    {
        foreach (var face in candidates.Items)
        {
            if (board.InBar(face) < 2)
            {
                continue;
            }
            if (onAvailable[face] > 0)
            {
                foreach (var tile in freeBlockers.Items)
                {
                    if (faces[tile] == face && board.CanTake(1) && FollowUp([tile]))
                    {
                        return true;
                    }
                }
                continue;
            }
            foreach (var lower in visibleBelow.Items)
            {
                if (faces[lower] == face && board.CanTake(board.BlockersLeft(lower) + 1)
                    && FollowUpFromBlockers(in board, lower))
                {
                    return true;
                }
            }
        }
        return false;
    }

    private bool ChooseForFreePairs(in GroupBoard board)
    {
        foreach (var face in candidates.Items)
        {
            if (onAvailable[face] == 2 && onLayerDown[face] > 0 && ChooseForThird(in board, face))
            {
                return true;
            }
        }
        return false;
    }

    private bool ChooseForNearTriples(in GroupBoard board)
    {
        for (var available = MostAvailable(); available >= 0; available--)
        {
            foreach (var face in candidates.Items)
            {
                if (onAvailable[face] == available && board.InBar(face) + available >= 2 && onLayerDown[face] > 0
                    && ChooseForThird(in board, face))
                {
                    return true;
                }
            }
        }
        return false;
    }

    private bool ChooseForThird(in GroupBoard board, byte face)
    {
        foreach (var lower in visibleBelow.Items)
        {
            if (faces[lower] == face && board.CanTake(CountOthers(in board, lower) + 3 - board.InBar(face))
                && FollowUpFromBlockers(in board, lower))
            {
                return true;
            }
        }
        return false;
    }

    private bool ChooseForFacesBelow(in GroupBoard board)
    {
        for (var available = 1; available >= 0; available--)
        {
            foreach (var face in candidates.Items)
            {
                if (onAvailable[face] != available || onLayerDown[face] < MatchSize - available)
                {
                    continue;
                }
                collectedCount = 0;
                foreach (var lower in visibleBelow.Items)
                {
                    if (faces[lower] == face)
                    {
                        CollectFreeBlockers(in board, lower);
                    }
                }
                var others = 0;
                foreach (var tile in Collected)
                {
                    others += faces[tile] != face ? 1 : 0;
                }
                if (board.CanTake(others + 3 - board.InBar(face)) && FollowUp(Collected))
                {
                    return true;
                }
            }
        }
        return false;
    }

    private bool ChooseForReachableTiles(in GroupBoard board)
    {
        for (var available = MostAvailable(); available >= 0; available--)
        {
            foreach (var face in candidates.Items)
            {
                var onBottom = board.InBar(face);
                if (onAvailable[face] != available || available + onLayerDown[face] + onBottom < 3)
                {
                    continue;
                }
                var reached = CollectOthers(in board, face, needed: onLayerDown[face] - onBottom - available);
                if (board.CanTake(reached + collectedCount + available - onBottom) && FollowUp(Collected))
                {
                    return true;
                }
            }
        }
        return false;
    }

    /// <summary>Collects what lies on the tiles of a face, those first on which the least lies.</summary>
    /// <returns>How many tiles that would reach.</returns>
    private int CollectOthers(in GroupBoard board, byte face, int needed)
    {
        collectedCount = 0;
        var reached = 0;
        for (var blockers = 1; reached < onLayerDown[face]; blockers++)
        {
            foreach (var lower in visibleBelow.Items)
            {
                if (faces[lower] != face || board.BlockersLeft(lower) != blockers)
                {
                    continue;
                }
                foreach (var upper in graph.Above(lower))
                {
                    if (!board.IsGone(upper) && faces[upper] != face)
                    {
                        collected[collectedCount++] = upper;
                    }
                }
                if (++reached >= needed)
                {
                    return reached;
                }
            }
        }
        return reached;
    }

    private bool FollowUpFromBlockers(in GroupBoard board, byte lower)
    {
        collectedCount = 0;
        CollectFreeBlockers(in board, lower);
        return FollowUp(Collected);
    }

    private void CollectFreeBlockers(in GroupBoard board, byte lower)
    {
        foreach (var upper in graph.Above(lower))
        {
            if (board.IsFree(upper))
            {
                collected[collectedCount++] = upper;
            }
        }
    }

    private ReadOnlySpan<byte> Collected => collected.AsSpan(0, collectedCount);

    private int CountOthers(in GroupBoard board, byte lower)
    {
        var others = 0;
        foreach (var upper in graph.Above(lower))
        {
            others += !board.IsGone(upper) && faces[upper] != faces[lower] ? 1 : 0;
        }
        return others;
    }

    private bool IsNextLayer(in GroupBoard board, byte lower)
    {
        foreach (var upper in graph.Above(lower))
        {
            if (!board.IsGone(upper) && !board.IsFree(upper))
            {
                return false;
            }
        }
        return true;
    }

    private int MostAvailable()
    {
        var most = 0;
        foreach (var face in candidates.Items)
        {
            most = Math.Max(most, onAvailable[face]);
        }
        return most;
    }

    /// <summary>How many tiles of a face can be played at once to match it.</summary>
    private static int CountEvident(int free, int inBar) =>
        free + inBar < MatchSize ? 0 : free < MatchSize ? free : inBar == 0 ? MatchSize : 0;

    private byte FindFree(in GroupBoard board, byte face)
    {
        foreach (var tile in board.Free)
        {
            if (faces[tile] == face)
            {
                return tile;
            }
        }
        throw new InvalidOperationException($"No tile of the face {face} is free");
    }
}
