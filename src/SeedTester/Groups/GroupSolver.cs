namespace SeedTester;

/// <summary>Plays all games of a seed at once. They have the deal in common and differ only in what they draw: those
/// that have drawn alike so far are a group with one board, and share what it costs to think.</summary>
internal sealed class GroupSolver
{
    /// <summary>The largest group of each draw goes on on the same board, so that every copy has at most half of the
    /// games.</summary>
    private const int MostBoards = 32;

    private readonly RandomGenerator random;
    private readonly DealtLevel level;
    private readonly EvidentMatches evident;
    private readonly GroupTurn turn;
    private readonly GroupBoard[] boards = new GroupBoard[MostBoards];
    private PathTally tally;
    private bool useHardAI;

    public GroupSolver(LevelBlueprint blueprint, RandomGenerator random, bool deterministicAI)
    {
        this.random = random;
        level = new DealtLevel(blueprint);
        evident = new EvidentMatches(level);
        turn = new GroupTurn(level, deterministicAI);
    }

    /// <summary>What was played last on the first board; with one game, all of it.</summary>
    public ReadOnlySpan<byte> Plays => boards[0].Plays;

    public SeedData Measure(int seed, int games, bool useHardAI)
    {
        this.useHardAI = useHardAI;
        level.Deal(seed);
        tally = new PathTally(level.Count);
        boards[0] = new GroupBoard(level);
        Play(0, games);
        return tally.Compile(seed);
    }

    private void Play(int at, int games)
    {
        ref var board = ref boards[at];
        while (!board.IsOver)
        {
            if (!evident.Play(ref board))
            {
                turn.Choose(in board, useHardAI);
                games = Split(at, games);
            }
        }
        tally.Add(board.PlayCount, games);
    }

    /// <summary>Lets every game draw a tile. All but the largest group are played to the end on copies of the
    /// board.</summary>
    /// <returns>How many games go on on this one.</returns>
    private int Split(int at, int games)
    {
        ref var board = ref boards[at];
        Span<byte> tiles = stackalloc byte[turn.Choice.Length];
        Span<int> groups = stackalloc int[turn.Choice.Length];
        turn.Choice.CopyTo(tiles);
        random.Count(games, groups);
        for (var i = 0; i < tiles.Length; i++)
        {
            // Equal plays are one group, or paths would be counted twice.
            var first = tiles.IndexOf(tiles[i]);
            if (first < i)
            {
                groups[first] += groups[i];
                groups[i] = 0;
            }
        }
        var largest = 0;
        for (var i = 1; i < groups.Length; i++)
        {
            largest = groups[i] > groups[largest] ? i : largest;
        }
        for (var i = 0; i < groups.Length; i++)
        {
            if (i != largest && groups[i] > 0)
            {
                boards[at + 1] = board;
                boards[at + 1].Play(tiles[i], level);
                Play(at + 1, groups[i]);
            }
        }
        board.Play(tiles[largest], level);
        return groups[largest];
    }
}
