/*
 * Turns a board into a list of tiles to draw from, without playing one. Choose lets LookAround
 * sort the free tiles and those below them into lists and counts by face, then runs the rules in
 * turn, which hand what they find to FollowUp. With deterministicAI the first rule that finds
 * something decides; without it they all add to one pool. TakeAny steps in when neither gives a
 * tile. The fields are filled anew each turn, so a caller must copy Choice before it calls Choose
 * again, as GroupSolver does before it plays on copies.
 */
namespace SeedTester;

/// <summary>Finds out among which tiles the player draws, by the same rules as <see cref="SimulatedPlayer"/>, where
/// their reasons stand.</summary>
internal sealed class GroupTurn(DealtLevel level, bool deterministicAI)
{
    private const int MatchSize = SimulatedBoard.MatchesRequiredPerTile;

    /// <summary>
    /// Large enough for either source: collected tiles, with repeats, or a plain list of tiles.
    /// </summary>
    private readonly byte[] choice = new byte[level.LinkCount + level.Count];
    /// <summary>
    /// Takes one entry for each pair of an upper and a lower tile, so a tile lying on two of the
    /// collected ones stands here twice.
    /// </summary>
    private readonly byte[] collected = new byte[level.LinkCount];
    private int choiceCount;
    private int collectedCount;

    private TileList freeBlockers;
    /// <summary>
    /// For the hard player only those on which nothing but free tiles lies. The count in
    /// onLayerDown grows together with this list.
    /// </summary>
    private TileList visibleBelow;
    private TileList immediateMatches;
    private TileList boardMatches;
    private TileList singleHidden;
    private PerTile<bool> isSeen;
    /// <summary>
    /// Marks what is in the choice while FollowUp builds a pool. It must be all false again when
    /// Choose returns, as nothing else resets it.
    /// </summary>
    private PerTile<bool> isChosen;

    /// <summary>Faces in the order in which they were seen.</summary>
    private TileList candidates;
    /// <summary>
    /// Not zero only for faces in candidates, which is why clearing those faces is enough.
    /// </summary>
    private PerFace<byte> onAvailable;
    private PerFace<byte> onLayerDown;

    /// <summary>The tiles to draw from; one that occurs twice is drawn twice as often.</summary>
    public ReadOnlySpan<byte> Choice => choice.AsSpan(0, choiceCount);

    private ReadOnlySpan<byte> Collected => collected.AsSpan(0, collectedCount);

    /// <summary>Fills the choice.</summary>
    public void Choose(in GroupBoard board, bool useHardAI)
    {
        choiceCount = 0;
        LookAround(in board, useHardAI);
        // The order is the priority of the rules. It only cuts the chain short with
        // deterministicAI, since FollowUp otherwise returns false and every rule gets its say.
        var isDecided = FollowUp(immediateMatches.Items) || ChooseForPairsInBar(in board)
            || ChooseForThird(in board, useHardAI) || FollowUp(boardMatches.Items)
            || (useHardAI ? ChooseForReachableTiles(in board) : ChooseForFacesBelow(in board));
        if (isDecided)
        {
            return;
        }
        // Unmarks only what was marked, and does so before TakeAny can replace the choice. A
        // decided turn may skip this because Take sets no marks.
        foreach (var tile in Choice)
        {
            isChosen[tile] = false;
        }
        if (choiceCount == 0)
        {
            TakeAny(in board, useHardAI);
        }
    }

    private void LookAround(in GroupBoard board, bool useHardAI)
    {
        // These are still the faces of the last turn. Clearing the list first would leave old
        // counts behind, and Register would then miss faces.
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
            var below = level.Below(tile);
            // A free tile that lies on nothing uncovers nothing, so it counts neither as a blocker
            // nor in onAvailable.
            if (below.Length == 0)
            {
                continue;
            }
            freeBlockers.Add(tile);
            Register(tile, ref onAvailable);
            foreach (var lower in below)
            {
                var isVisible = board.IsVisible(lower);
                // Several free tiles can lie on the same lower one, which must count only once for
                // its face.
                if (isVisible && !isSeen[lower])
                {
                    isSeen[lower] = true;
                    if (!useHardAI || IsNextLayer(in board, lower))
                    {
                        visibleBelow.Add(lower);
                        Register(lower, ref onLayerDown);
                    }
                }
                // The one blocker left must be this tile, as it is free and lies on the lower one.
                // This stands outside the check for seen tiles because it is about the blocker.
                if (board.BlockersLeft(lower) == 1)
                {
                    LookForMatch(in board, tile, level.FaceOf(lower), isVisible);
                }
            }
        }
    }

    private void Register(byte tile, ref PerFace<byte> counts)
    {
        var face = level.FaceOf(tile);
        // Both counts are zero only at the first sight of a face, so each face is listed once, in
        // the order that later settles ties.
        if (onAvailable[face] + onLayerDown[face] == 0)
        {
            candidates.Add(face);
        }
        counts[face]++;
    }

    /// <summary>Notes a tile that alone lies on one of this face.</summary>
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

    private bool ChooseForPairsInBar(in GroupBoard board)
    {
        foreach (var face in candidates.Items)
        {
            if (board.InBar(face) < 2)
            {
                continue;
            }
            var isFree = onAvailable[face] > 0;
            foreach (var tile in isFree ? freeBlockers.Items : visibleBelow.Items)
            {
                // A free tile has no blockers left and needs one place; one below needs a place
                // for each blocker and one for itself.
                if (level.FaceOf(tile) == face && board.CanTake(board.BlockersLeft(tile) + 1)
                    && (isFree ? FollowUp([tile]) : FollowUpFromBlockers(in board, tile)))
                {
                    return true;
                }
            }
        }
        return false;
    }

    /// <summary>The third tile for two that are free, or, for the hard player, in the bar.</summary>
    private bool ChooseForThird(in GroupBoard board, bool useHardAI)
    {
        // The hard player tries faces with the most free tiles first and goes down to none, if the
        // bar makes up for it. The other one looks only at exactly two free.
        var (most, fewest) = useHardAI ? (MostAvailable(), 0) : (2, 2);
        for (var available = most; available >= fewest; available--)
        {
            foreach (var face in candidates.Items)
            {
                if (onAvailable[face] != available || available + board.InBar(face) < 2)
                {
                    continue;
                }
                foreach (var lower in visibleBelow.Items)
                {
                    // Room for the blockers of other faces and for what the match still lacks:
                    // with two such blockers and one tile in the bar, 2 + 3 - 1 = 4. Blockers of
                    // the same face are part of the match already.
                    if (level.FaceOf(lower) == face
                        && board.CanTake(CountOthers(in board, lower) + 3 - board.InBar(face))
                        && FollowUpFromBlockers(in board, lower))
                    {
                        return true;
                    }
                }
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
                // One free tile needs two below, and none needs three. The bar does not help here;
                // it only lowers the room needed further down.
                if (onAvailable[face] != available || onLayerDown[face] < MatchSize - available)
                {
                    continue;
                }
                collectedCount = 0;
                foreach (var lower in visibleBelow.Items)
                {
                    if (level.FaceOf(lower) == face)
                    {
                        CollectFreeBlockers(in board, lower);
                    }
                }
                // A blocker on two of these tiles is counted twice, as it was collected twice.
                var others = 0;
                foreach (var tile in Collected)
                {
                    others += level.FaceOf(tile) != face ? 1 : 0;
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
                // With four below, one in the bar and one free, 4 - 1 - 1 = 2 tiles are to be
                // reached. At zero or less it still reaches one, if there is one below.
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
        // Going up by the number of blockers sorts without a sort and keeps the order of
        // visibleBelow among equals. The loop ends because onLayerDown counts exactly the tiles of
        // this face in visibleBelow, and each has at least one blocker.
        for (var blockers = 1; reached < onLayerDown[face]; blockers++)
        {
            foreach (var lower in visibleBelow.Items)
            {
                if (level.FaceOf(lower) != face || board.BlockersLeft(lower) != blockers)
                {
                    continue;
                }
                foreach (var upper in level.Above(lower))
                {
                    // Only the hard player comes here, and its visibleBelow holds no tile under a
                    // blocked one, so what is collected can be played at once.
                    if (!board.IsGone(upper) && level.FaceOf(upper) != face)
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

    /// <summary>Chooses while no rule has found anything.</summary>
    private void TakeAny(in GroupBoard board, bool useHardAI)
    {
        if (useHardAI && singleHidden.Count > 0)
        {
            Take(singleHidden.Items);
            return;
        }
        // Falls back to all free tiles when none of them lies on anything.
        Take(freeBlockers.Count > 0 ? freeBlockers.Items : board.Free);
        if (useHardAI)
        {
            KeepWidest();
        }
    }

    /// <summary>Leaves only those in the choice that lie on the most tiles.</summary>
    private void KeepWidest()
    {
        var widest = 0;
        foreach (var tile in Choice)
        {
            // Counting the links of the level is enough, since a tile cannot be played while
            // another lies on it.
            widest = Math.Max(widest, level.Below(tile).Length);
        }
        var kept = 0;
        foreach (var tile in Choice)
        {
            if (level.Below(tile).Length == widest)
            {
                // Writes into the list being read, which works because kept never overtakes the
                // reading position.
                choice[kept++] = tile;
            }
        }
        choiceCount = kept;
    }

    private void Take(ReadOnlySpan<byte> tiles)
    {
        tiles.CopyTo(choice);
        choiceCount = tiles.Length;
    }

    /// <summary>Chooses among these, or adds them to the choice while no rule decides alone.</summary>
    /// <returns>Whether the choice is made.</returns>
    private bool FollowUp(ReadOnlySpan<byte> tiles)
    {
        if (deterministicAI)
        {
            // Replaces the choice and keeps repeats, so that they weigh in the draw. An empty list
            // leaves an empty choice and lets the next rule try.
            Take(tiles);
            return tiles.Length > 0;
        }
        foreach (var tile in tiles)
        {
            // In the pool a tile counts once, however many rules find it.
            if (!isChosen[tile])
            {
                isChosen[tile] = true;
                choice[choiceCount++] = tile;
            }
        }
        return false;
    }

    private bool FollowUpFromBlockers(in GroupBoard board, byte lower)
    {
        collectedCount = 0;
        CollectFreeBlockers(in board, lower);
        return FollowUp(Collected);
    }

    private void CollectFreeBlockers(in GroupBoard board, byte lower)
    {
        // Adds to what is collected, so that several lower tiles can be gathered; callers set the
        // count to zero first.
        foreach (var upper in level.Above(lower))
        {
            if (board.IsFree(upper))
            {
                collected[collectedCount++] = upper;
            }
        }
    }

    private int CountOthers(in GroupBoard board, byte lower)
    {
        var others = 0;
        foreach (var upper in level.Above(lower))
        {
            // Blockers that are themselves covered count too, as long as they are still on the
            // board.
            others += !board.IsGone(upper) && level.FaceOf(upper) != level.FaceOf(lower) ? 1 : 0;
        }
        return others;
    }

    private bool IsNextLayer(in GroupBoard board, byte lower)
    {
        foreach (var upper in level.Above(lower))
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
        // Stays zero without candidates; the loops that start from it then find no face to try.
        var most = 0;
        foreach (var face in candidates.Items)
        {
            most = Math.Max(most, onAvailable[face]);
        }
        return most;
    }
}
