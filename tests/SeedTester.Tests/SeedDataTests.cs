/*
 * Covers how games become seed figures and how seeds are then chosen for a level. PathTally and
 * GroupSolver sum up games by their paths, SeedData is sorted into groups by success rate, and
 * LevelSeedData and TargetSeedsLevelData pick base and target seeds from those figures. The last
 * test checks the random draws that the measurements rest on.
 */
using Mahjong;
using SeedTester;

namespace SeedTesterTests;

public class SeedDataTests
{
    [Fact]
    public void Games_of_a_seed_are_summed_up_by_their_paths()
    {
        var tally = new PathTally(totalTiles: 12);
        tally.Add(playCount: 12, games: 4000);
        tally.Add(playCount: 12, games: 999);
        tally.Add(playCount: 4, games: 1);
        // Of 5000 games 4999 are won, and 99.98 is cut to 99. The lost one cleared 4 of 12 tiles,
        // hence 33.33333 and 8 left, or 0.0016 a game. Three paths leave 4997 repeats, and the
        // commonest was taken 4000 times.
        Assert.Equal("7,99,99.98666,0.0016,33.33333,8,3,4997,4000", tally.Compile(seed: 7).ToCsvLine());

        var won = new PathTally(totalTiles: 12);
        won.Add(playCount: 12, games: 5);
        // Without a lost game the clearance on losses counts as 100.
        Assert.Equal("0,100,100,0,100,0,1,4,5", won.Compile(seed: 0).ToCsvLine());
    }

    [Fact]
    public void Groups_end_as_often_on_each_path_as_single_games()
    {
        // With this seed the player often draws from a list that names a tile twice.
        const int seed = 23;
        const int games = 3000;
        // Fifteen tiles with five faces, three of each.
        var level = new LevelBlueprint(SmallBoard.Level(faces: 5, "abcdefgh", "ABCDEFG"), globalIndex: 0);
        var random = new RandomGenerator(new Random(1).NextBytes);
        var paths = Enumerable.Range(0, games).CountBy(_ =>
        {
            var board = new SimulatedBoard(level, level.Deal(seed));
            new SimulatedPlayer(board, random, deterministicAI: true).ResolveLevel_Simple(useHardAI: false);
            return string.Join(',', board.SolvedLevelPlay);
        }).ToDictionary();
        var measured = new GroupSolver(level, random, deterministicAI: true).Measure(seed, games, useHardAI: false);
        // Each game that isn't the first on its path counts as a repeat, so both numbers add up to
        // all games.
        Assert.Equal((paths.Count, games - paths.Count), (measured.uniquePaths, measured.repeatedPaths));
        // The group draws on from where the single games stopped, so frequencies agree only
        // roughly: a path taken 500 times may come to between 400 and 600.
        Assert.InRange(measured.mostRepeatedPath, 0.8 * paths.Values.Max(), 1.2 * paths.Values.Max());
    }

    [Theory]
    [InlineData(0, 80, false)]
    [InlineData(0, 81, true)]
    [InlineData(1, 80, true)]
    [InlineData(4, 1, false)]
    [InlineData(4, 2, true)]
    [InlineData(5, 1, true)]
    [InlineData(5, 0, true)]
    public void A_success_rate_belongs_to_one_group(int group, int successRate, bool isInGroup)
    {
        var seed = new SeedData { SuccessRate = successRate, ClearanceOnLosses = 50 };
        // The rates lie on the borders of the groups: 81 is still group 0 and 80 is group 1, 2 is
        // group 4 and 1 is group 5. A clearance equal to the minimum is enough.
        Assert.Equal(isInGroup, seed.FulfillsTargetCriteria(Common.RangeOf(group), minClearance: 50));
        Assert.Equal(isInGroup, Common.GroupOf(successRate) == (SeedGroup)group);
        Assert.False(seed.FulfillsTargetCriteria(Common.RangeOf(group), minClearance: 51));
    }

    [Theory]
    [InlineData(0, "12, 13, 11, 14, 10")]
    [InlineData(1, "13, 14")]
    [InlineData(-2, "10")]
    public void Stored_seeds_are_searched_from_the_usual_number_of_faces_on(int constraint, string expected)
    {
        var stored = new LevelSeedData(defaultUniqueTiles: 12);
        var found = new List<int>();
        foreach (var faces in new[] { 9, 10, 11, 12, 13, 14, 15 })
        {
            stored.AddSeed(faces, new SeedData { SuccessRate = 50, ClearanceOnLosses = 90 });
            stored.AddSeed(faces, new SeedData { Seed = 1, SuccessRate = 90, ClearanceOnLosses = 90 });
        }
        // Starting at 12, the search goes one up, one down, two up, two down, so 9 and 15 are out
        // of reach. A constraint of 1 asks for at least one face more, and -2 for at least two
        // fewer.
        while (stored.GetSeedBasedOnPercentage(Common.RangeOf(0), 50, 2, constraint) is { } seed)
        {
            Assert.Equal(1, seed.seedId);
            found.Add(seed.uniqueTiles);
            // Lowers the rate of the seed just found, so that the next call passes it over.
            // Without this the loop would not end.
            stored.SeedsWith(seed.uniqueTiles)[1].SuccessRate = 50;
        }
        Assert.Equal(expected, string.Join(", ", found));
    }

    [Fact]
    public void The_success_rates_of_a_level_are_those_of_seeds_that_clear_enough_with_the_usual_faces()
    {
        using var app = new TestGame();
        var search = SmallBoard.Search(SmallBoard.Level(faces: 3, "abcdefghi"));
        // With no seed to go by, both rates are 0 and each call reports an error.
        Assert.Equal((0, 0), (search.GetMinSuccessRate(), search.GetMaxSuccessRate()));
        Assert.Equal(2, app.Errors.Count);
        // The two with clearance 49 miss the minimum of 50, and the one with four faces is not of
        // the usual three, which leaves 40 and 70.
        foreach (var (faces, rate, clearance) in new[] { (3, 40, 50), (3, 70, 60), (3, 10, 49), (3, 90, 49), (4, 5, 90) })
        {
            search.AddSeed(faces, new SeedData { SuccessRate = rate, ClearanceOnLosses = clearance });
        }
        Assert.Equal((40, 70), (search.GetMinSuccessRate(), search.GetMaxSuccessRate()));
        Assert.Equal(2, app.Errors.Count);
    }

    [Fact]
    public void A_level_takes_the_first_seeds_that_fit_and_stored_ones_that_nearly_do()
    {
        var level = SmallBoard.Level(faces: 3, "abcdefghi");
        // The constraint at index 2 belongs to target group 2 and asks for at least one face more
        // than the usual three.
        var search = SmallBoard.Search(level, targetGroup: 2, constraints: [0, 0, 1, 0, 0, 0]);
        search.AddSeed(3, new SeedData { Seed = 0, SuccessRate = 90, ClearanceOnLosses = 45 });
        // Its rate suits the target, but with three faces it breaks the constraint. The same rate
        // with four faces is taken further down.
        search.AddSeed(3, new SeedData { Seed = 1, SuccessRate = 50, ClearanceOnLosses = 60 });
        search.AddSeed(3, new SeedData { Seed = 2, SuccessRate = 90, ClearanceOnLosses = 60 });
        search.AddSeed(3, new SeedData { Seed = 3, SuccessRate = 90, ClearanceOnLosses = 60 });
        // Written as seed and faces. Seed 0 clears too little, seed 2 is the first that fits, and
        // seed 3 doesn't replace it.
        Assert.Equal(("2/3", false), ($"{search.BaseSeed}", search.AllSeedsFound));
        search.AddSeed(4, new SeedData { Seed = 1, SuccessRate = 50, ClearanceOnLosses = 60 });
        Assert.Equal(("2/3", "1/4", true), ($"{search.BaseSeed}", $"{search.TargetSeed}", search.AllSeedsFound));

        // They were stored when the level dealt nine faces by itself.
        var stored = new LevelSeedData(defaultUniqueTiles: 9);
        stored.AddSeed(3, new SeedData { SuccessRate = 90, ClearanceOnLosses = 39 });
        stored.AddSeed(3, new SeedData { Seed = 1, SuccessRate = 90, ClearanceOnLosses = 40 });
        // A stored seed may fall short of the minimum by 10, so 40 passes and 39 does not, though
        // 45 was refused above for a seed just added. The search starts from the level's own three
        // faces and not from the stored nine.
        Assert.Equal("1/3", $"{SmallBoard.Search(level, stored: stored).BaseSeed}");
    }

    [Fact]
    public void Draws_are_uniform()
    {
        // 4294967290 is the first number that would come once too often among ten.
        var numbers = new Queue<uint>([4294967290, 4294967289, 12]);
        // Puts all three numbers into the first block, four bytes each; later blocks are left as
        // they come.
        var random = new RandomGenerator(block =>
        {
            for (var at = 0; numbers.TryDequeue(out var number); at += 4)
            {
                BitConverter.TryWriteBytes(block.AsSpan(at), number);
            }
        });
        // The first call skips 4294967290 and takes the next number, whose remainder 9 gives 19.
        // The second takes 12, whose remainder 2 gives 12.
        Assert.Equal((19, 12), (random.Next(10, 20), random.Next(10, 20)));
        // A range of one value gives that value whatever is drawn, while an empty range throws.
        Assert.Equal(0, random.Next(0, 1));
        Assert.Throws<ArgumentOutOfRangeException>(() => random.Next(3, 3));
    }
}
