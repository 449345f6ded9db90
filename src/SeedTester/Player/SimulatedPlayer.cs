/*
 * Plays one game on a SimulatedBoard to its end. Each turn first plays matches that are complete;
 * failing that, LookAround records free blockers, faces and the tiles below, and a chain of rules
 * looks for a tile worth playing. A rule that returns true has already played and ended the turn.
 * With deterministicAI the first rule that finds tiles plays one; without it the rules only fill
 * mashUpTiles, from which one is drawn at the end. What LookAround records holds only until a tile
 * is played.
 */
namespace SeedTester;

/// <summary>Plays like someone who sees what lies open, thinks one layer ahead and takes any of the good
/// tiles.</summary>
public sealed class SimulatedPlayer(SimulatedBoard board, RandomGenerator random, bool deterministicAI)
{
    private const int MatchSize = SimulatedBoard.MatchesRequiredPerTile;

    // What the player sees in a turn. Free blockers are free tiles that lie on something.
    private readonly List<TesterTile> freeBlockers = [];
    /// <summary>
    /// Keeps the order in which faces were first seen, which decides between faces that are
    /// otherwise equal.
    /// </summary>
    private readonly OrderedDictionary<int, BoardCandidate> boardCandidates = [];
    /// <summary>
    /// Holds every visible tile under a free one, for the hard player too, although its candidates
    /// list fewer.
    /// </summary>
    private readonly Dictionary<int, TesterTile> visibleBelow = [];

    // Free blockers that uncover the last tile of a match in the bar, or of one in the bar and on the board.
    private readonly List<TesterTile> immediateMatches = [];
    private readonly List<TesterTile> boardMatches = [];

    /// <summary>Free blockers that alone lie on a tile and hide it altogether.</summary>
    private readonly List<TesterTile> singleHidden = [];

    /// <summary>What the rules find good while no rule decides alone.</summary>
    private readonly List<TesterTile> mashUpTiles = [];

    /// <summary>
    /// The sort is stable, so faces with equally many free tiles stay in the order seen.
    /// </summary>
    private IEnumerable<BoardCandidate> MostAvailableFirst =>
        boardCandidates.Values.OrderByDescending(candidate => candidate.onAvailable);

    public void ResolveLevel_Simple(bool useHardAI)
    {
        // Each round plays at least one tile, as the last resort of a turn is any available tile,
        // so the loop comes to an end.
        while (!board.CheckGameOver())
        {
            if (MakeEvidentMatch3PlaysThatAreComplete())
            {
                continue;
            }
            if (useHardAI)
            {
                PlayBestBlockerTileThatIsImmediateOrOneLayerBelow();
            }
            else
            {
                CreatePoolOfGoodBlockerTilesAndPlay();
            }
        }
    }

    /// <summary>Plays what the bar and the free tiles can match already.</summary>
    /// <returns>Whether there was anything.</returns>
    public bool MakeEvidentMatch3PlaysThatAreComplete()
    {
        var hasPlayed = false;
        // The sort reads all groups before the first is handled, so the counts are those from the
        // start, and plays in the loop do not disturb it. Tiles uncovered meanwhile wait for the
        // next call.
        var faces = board.availableTiles.GroupBy(tile => tile.sharedId, (Id, tiles) => (Id, Count: tiles.Count()));
        foreach (var (face, count) in faces.OrderByDescending(face => face.Count))
        {
            var onBottom = board.GetBottomBarCountOfTileType(face);
            // Three free ones are left alone while the bar holds one of them.
            var extras = count < MatchSize ? count : onBottom == 0 ? MatchSize : 0;
            if (onBottom + count < MatchSize || extras == 0 || !CanTake(extras))
            {
                continue;
            }
            // Needs its own array, because PlayTile removes tiles from the list being read.
            foreach (var tile in board.availableTiles.Where(tile => tile.sharedId == face).Take(extras).ToArray())
            {
                board.PlayTile(tile);
            }
            hasPlayed = true;
        }
        return hasPlayed;
    }

    public void CreatePoolOfGoodBlockerTilesAndPlay()
    {
        LookAround(useHardAI: false);
        // The most pressing rule comes first. Without deterministicAI none returns true, so all of
        // them are asked and add to the pool.
        var hasPlayed = ApplyFollowUpRulesAndPlay(immediateMatches)
            || PlayForPairsInBar(useHardAI: false)
            || PlayForFreePairs()
            || ApplyFollowUpRulesAndPlay(boardMatches)
            || PlayForFacesBelow();
        if (!hasPlayed)
        {
            // The pool is empty if no rule found anything; then any free blocker will do, and last
            // any free tile.
            PlayRandomInFirst(mashUpTiles, freeBlockers, board.availableTiles);
        }
    }

    /// <summary>Looks harder at what it takes to reach the tiles below.</summary>
    public void PlayBestBlockerTileThatIsImmediateOrOneLayerBelow()
    {
        LookAround(useHardAI: true);
        var hasPlayed = ApplyFollowUpRulesAndPlay(immediateMatches)
            || PlayForPairsInBar(useHardAI: true)
            || PlayForNearTriples()
            || ApplyFollowUpRulesAndPlay(boardMatches)
            || PlayForReachableTiles();
        if (!hasPlayed)
        {
            // The earlier lists win. A tile that alone hides another comes before the widest
            // blockers, and these before the rest.
            PlayRandomInFirst(mashUpTiles, singleHidden, FindWidestBlockers(), freeBlockers, board.availableTiles);
        }
    }

    /// <summary>
    /// The two places are for the blocker and for this tile.
    /// </summary>
    public bool CanImmediateMatch3BeMadeWithBottomBar(TesterTile lower) =>
        board.GetBottomBarCountOfTileType(lower.sharedId) >= 2 && CanTake(2);

    public bool CanMakeMatch3BetweenBottomBarAndBoard(TesterTile lower)
    {
        var onBottom = board.GetBottomBarCountOfTileType(lower.sharedId);
        var free = board.availableTiles.Count(tile => tile.sharedId == lower.sharedId);
        // The 1 stands for the lower tile itself. With none in the bar and two free, 0 + 2 + 1
        // reaches three, and the bar must have room for five.
        return onBottom + free + 1 >= MatchSize && CanTake(5 - onBottom);
    }

    /// <summary>Plays one of these tiles, or lets them wait in the pool while no rule decides alone.</summary>
    /// <returns>Whether the turn is over.</returns>
    private bool ApplyFollowUpRulesAndPlay(IReadOnlyList<TesterTile> list)
    {
        if (list.Count == 0)
        {
            return false;
        }
        if (deterministicAI)
        {
            // A tile that stands in the list twice is twice as likely to be drawn.
            PlayRandomInList(list);
            return true;
        }
        // Except also drops repeats within the list, so each tile of the pool has the same chance,
        // however many rules named it.
        mashUpTiles.AddRange(list.Except(mashUpTiles).ToArray());
        return false;
    }

    private bool ApplyFollowUpRulesAndPlayFromBlocker(TesterTile lower) =>
        ApplyFollowUpRulesAndPlay([.. FreeBlockersOf(lower)]);

    private void LookAround(bool useHardAI)
    {
        freeBlockers.Clear();
        boardCandidates.Clear();
        visibleBelow.Clear();
        immediateMatches.Clear();
        boardMatches.Clear();
        singleHidden.Clear();
        mashUpTiles.Clear();
        // Has to be complete before the loop, which looks at the board only through these tiles.
        freeBlockers.AddRange(board.availableTiles.Where(tile => tile.blocking.Count > 0));
        foreach (var blocker in freeBlockers)
        {
            CandidateOf(blocker).AddToAvailable(blocker.uniqueId);
            foreach (var lower in blocker.blocking)
            {
                LookAt(lower, blocker, useHardAI);
            }
        }
    }

    private void LookAt(TesterTile lower, TesterTile blocker, bool useHardAI)
    {
        if (lower.IsVisibleFromTop)
        {
            // The hard player does not count a tile that still lies under a covered one. As it is
            // not listed in the candidate either, later rules do not find it.
            if (!useHardAI || IsNextLayer(lower))
            {
                CandidateOf(lower).AddToLayerDown(lower.uniqueId);
            }
            // Other free blockers may lead to the same tile again, which is then left as it is.
            visibleBelow.TryAdd(lower.uniqueId, lower);
        }
        // With a single blocker left, that is the one we came from, and playing it frees the lower
        // tile.
        if (!lower.HasSingleBlocker)
        {
            return;
        }
        // A blocker can enter several of these lists through different lower tiles, but each lower
        // tile puts it in one at most.
        var matches = !lower.IsVisibleFromTop ? singleHidden
            : CanImmediateMatch3BeMadeWithBottomBar(lower) ? immediateMatches
            : CanMakeMatch3BetweenBottomBarAndBoard(lower) ? boardMatches
            : null;
        // Without a fitting list the comparison gives false, so nothing is added.
        if (matches?.Contains(blocker) == false)
        {
            matches.Add(blocker);
        }
    }

    /// <summary>The third tile for a pair in the bar.</summary>
    private bool PlayForPairsInBar(bool useHardAI)
    {
        // The count of the bar dates from LookAround and still holds, since no rule plays before
        // the one that ends the turn.
        foreach (var candidate in boardCandidates.Values.Where(candidate => candidate.onBottom >= 2))
        {
            // Any stops at the first tile that leads to a play. While tiles only go to the pool
            // the answer is always false, so it runs through them all.
            var hasPlayed = candidate.onAvailable > 0
                ? FreeBlockersAmong(candidate).Any(tile => CanTake(1) && ApplyFollowUpRulesAndPlay([tile]))
                : VisibleBelowAmong(candidate).Any(lower => (!useHardAI || IsNextLayer(lower))
                    && CanTake(lower.blockedBy.Count + 1) && ApplyFollowUpRulesAndPlayFromBlocker(lower));
            if (hasPlayed)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>The third tile for a free pair.</summary>
    private bool PlayForFreePairs() => boardCandidates.Values
        .Where(candidate => candidate is { onAvailable: 2, onLayerDown: >= 1 })
        .Any(PlayForThird);

    /// <summary>
    /// Unlike the rule for free pairs, the bar counts here: one in the bar and one free are enough,
    /// if a third is visible.
    /// </summary>
    private bool PlayForNearTriples() => MostAvailableFirst
        .Where(candidate => candidate.onBottom + candidate.onAvailable >= 2 && candidate.onLayerDown > 0)
        .Any(PlayForThird);

    /// <summary>
    /// Asks for room for the blockers of other faces plus the rest of the match: two such blockers
    /// and one in the bar make 2 + 3 - 1 = 4. Only the free blockers are then offered, since the
    /// others cannot be played yet.
    /// </summary>
    private bool PlayForThird(BoardCandidate candidate) => VisibleBelowAmong(candidate).Any(lower =>
        CanTake(CountOthers(lower.blockedBy.Select(link => link.tile), lower) + 3 - candidate.onBottom)
        && ApplyFollowUpRulesAndPlayFromBlocker(lower));

    /// <summary>Faces of which at most one tile is free.</summary>
    private bool PlayForFacesBelow()
    {
        foreach (var candidate in MostAvailableFirst.Where(
            candidate => candidate is { onAvailable: 1, onLayerDown: >= 2 } or { onAvailable: 0, onLayerDown: >= 3 }))
        {
            var lowers = VisibleBelowAmong(candidate).ToArray();
            // A blocker on two of these tiles counts twice, and by the same rule is offered twice
            // below.
            var others = lowers.Sum(lower => CountOthers(FreeBlockersOf(lower), lower));
            if (CanTake(others + 3 - candidate.onBottom)
                && ApplyFollowUpRulesAndPlay([.. lowers.SelectMany(FreeBlockersOf)]))
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Faces that can be matched by taking away what lies on their tiles.</summary>
    private bool PlayForReachableTiles()
    {
        foreach (var candidate in MostAvailableFirst.Where(
            candidate => candidate.onAvailable + candidate.onLayerDown + candidate.onBottom >= 3))
        {
            // With four below, one in the bar and one free, two are to be reached.
            var needed = candidate.onLayerDown - candidate.onBottom - candidate.onAvailable;
            var reached = 0;
            var collected = new List<TesterTile>();
            // Tiles with the fewest blockers come first, to reach the number with as few plays as
            // possible.
            foreach (var lower in VisibleBelowAmong(candidate).OrderBy(lower => lower.blockedBy.Count))
            {
                // These are all free, as the hard player lists only tiles on which nothing covered
                // lies. Blockers of the same face are not offered.
                collected.AddRange(
                    lower.blockedBy.Select(link => link.tile).Where(tile => tile.sharedId != lower.sharedId));
                // Checked after counting, so one tile is reached even when needed is zero or less.
                if (++reached >= needed)
                {
                    break;
                }
            }
            // Two reached under two collected tiles, with one free and one in the bar, ask for 2 +
            // 2 + 1 - 1 = 4 places.
            if (CanTake(reached + collected.Count + candidate.onAvailable - candidate.onBottom)
                && ApplyFollowUpRulesAndPlay(collected))
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>The free blockers that lie on the most tiles, if on more than one.</summary>
    private TesterTile[] FindWidestBlockers()
    {
        // The default of zero keeps Max from failing without free blockers. If each lies on just
        // one tile, none matches the 2 and the caller's next list is used.
        var most = Math.Max(2, freeBlockers.Select(tile => tile.blocking.Count).DefaultIfEmpty().Max());
        return [.. freeBlockers.Where(tile => tile.blocking.Count == most)];
    }

    private void PlayRandomInFirst(params ReadOnlySpan<IReadOnlyList<TesterTile>> lists)
    {
        foreach (var list in lists)
        {
            if (list.Count > 0)
            {
                PlayRandomInList(list);
                return;
            }
        }
    }

    private BoardCandidate CandidateOf(TesterTile tile)
    {
        if (!boardCandidates.TryGetValue(tile.sharedId, out var candidate))
        {
            // Made at the first sight of the face, with the bar as it is at that moment.
            candidate = new BoardCandidate(board.GetBottomBarCountOfTileType(tile.sharedId));
            boardCandidates.Add(tile.sharedId, candidate);
        }
        return candidate;
    }

    /// <summary>
    /// A candidate lists free and lower tiles together; this picks the free ones, in the order in
    /// which they became free.
    /// </summary>
    private IEnumerable<TesterTile> FreeBlockersAmong(BoardCandidate candidate) =>
        freeBlockers.Where(tile => candidate.tilesChecked.Contains(tile.uniqueId));

    /// <summary>
    /// Follows the order in which LookAround found the tiles.
    /// </summary>
    private IEnumerable<TesterTile> VisibleBelowAmong(BoardCandidate candidate) =>
        candidate.tilesChecked.Where(visibleBelow.ContainsKey).Select(uniqueId => visibleBelow[uniqueId]);

    private static IEnumerable<TesterTile> FreeBlockersOf(TesterTile lower) =>
        lower.blockedBy.Select(link => link.tile).Where(tile => tile.IsFree);

    /// <summary>
    /// Tiles of the same face are left out because they go into the match itself.
    /// </summary>
    private static int CountOthers(IEnumerable<TesterTile> tiles, TesterTile lower) =>
        tiles.Count(tile => tile.sharedId != lower.sharedId);

    /// <summary>Whether everything that lies on the tile is free.</summary>
    private static bool IsNextLayer(TesterTile lower) => lower.blockedBy.TrueForAll(link => link.tile.IsFree);

    private bool CanTake(int extras) => board.CanBottomBarAcceptExtraTiles(extras);

    /// <summary>
    /// Next throws for an empty range, so callers make sure that the list has a tile.
    /// </summary>
    private void PlayRandomInList(IReadOnlyList<TesterTile> list) => board.PlayTile(list[random.Next(0, list.Count)]);
}
