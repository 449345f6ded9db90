/*
 * Checks the choices of SimulatedPlayer on boards spelled out in letters, then whole games against
 * GroupSolver and against a recorded checksum. SmallBoard.Play first moves the given faces to the
 * bar and then clears the list of plays, so that Played returns just what the player did. Random
 * draws come from seeded generators, which makes every game repeatable.
 */
using Engine;
using Mahjong;
using SeedTester;

namespace SeedTesterTests;

public class PlayerTests
{
    /// <summary>The first letters of a board are played before.</summary>
    [Theory]
    [InlineData("abb", "aab", "aab")] // The face with more free tiles goes first.
    [InlineData("a", "aaabb", "")] // Three free ones wait while the bar holds one.
    [InlineData("bcdef", "aaag", "")] // They would fill the bar.
    [InlineData("bcde", "aaag", "aaa")]
    [InlineData("aa", "aabb", "aa")] // The second one stays in the bar.
    [InlineData("bbcdef", "baaa", "b")]
    public void What_can_be_matched_is_played_at_once(string inBar, string free, string expected)
    {
        // Fills the board up to a multiple of three tiles: "bcde" and "aaag" make 8, so one z is
        // added, while "bbcdef" and "baaa" make 10 and get two.
        var filler = new string('z', (3 - (inBar.Length + free.Length) % 3) % 3);
        // The faces for the bar are part of the layer as well, since Play takes them from the
        // board.
        var board = SmallBoard.Play(inBar, inBar + free + filler);
        var player = new SimulatedPlayer(board, new RandomGenerator(), deterministicAI: true);
        Assert.Equal(expected.Length > 0, player.MakeEvidentMatch3PlaysThatAreComplete());
        Assert.Equal(expected, board.Played());
    }

    /// <summary>A tile in a layer of eleven covers half of that in the same place of the twelve below, and half of the
    /// next. One in a layer of twelve hides it altogether.</summary>
    [Theory]
    [InlineData("a last tile for a pair in the bar", "aa", "aa a b c d e", "  X Y      ", "", "X", "X")]
    [InlineData("the same under two", "aa", "aa a b   c  ", "  X Y      ", "  Z V      ", "Z", "VZ")]
    [InlineData("a last tile for two that are free", "", "aa a b c d e", "  X Y      ", "", "X", "X")]
    [InlineData("a last tile for two that lie on others", "", "b c a d e   ", "a a X   Y  ", "", "X", "X")]
    [InlineData("three tiles below", "", "a a a b c   ", "X Y Z W    ", "", "XYZ", "XYZ")]
    [InlineData("nothing better", "", "a b c defghi", "X Y        ", "    Z       ", "XYZ", "Z")]
    [InlineData("nothing below", "", "abc", "", "", "abc", "abc")]
    public void The_player_looks_for(
        string what, string inBar, string first, string second, string third, string expected, string expectedOfHardAI)
    {
        // The description is compared along with the result so that a failure names its case.
        Assert.Equal((what, expected), (what, Choices(player => player.CreatePoolOfGoodBlockerTilesAndPlay())));
        // This choice looks a single layer down. In "the same under two" the wanted a lies two
        // layers below Z, so Z and V are equally good to it, where the pool above settles on Z.
        Assert.Equal(
            (what, expectedOfHardAI),
            (what, Choices(player => player.PlayBestBlockerTileThatIsImmediateOrOneLayerBelow())));

        // Plays the same position with 40 different generators and returns the sorted set of what
        // was chosen. "XYZ" thus means that each of the three came up at least once.
        string Choices(Action<SimulatedPlayer> play) => string.Concat(Enumerable.Range(0, 40).Select(draws =>
        {
            // Playing changes the board, so each draw needs a new one.
            var board = SmallBoard.Play(inBar, first, second, third);
            play(new SimulatedPlayer(board, new RandomGenerator(new Random(draws).NextBytes), deterministicAI: true));
            return board.Played();
        }).Distinct().Order());
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(true, false)]
    public void Groups_play_as_a_single_game_does(bool useHardAI, bool deterministicAI)
    {
        using var app = new TestGame();
        // The first theme gives its last level, the second its last but one, and so on, which
        // varies the boards without playing them all.
        foreach (var (index, theme) in Game.Current.Assets.Get<MainJourney>().themes.Index())
        {
            var level = Level.CreateLevelFromMap(theme.levels[^(index + 1)].Value, theme.levelsInJourney[^(index + 1)]);
            var blueprint = new LevelBlueprint(level, index);
            for (var seed = 0; seed < 5; seed++)
            {
                var board = new SimulatedBoard(blueprint, blueprint.Deal(seed));
                new SimulatedPlayer(board, Draws(), deterministicAI).ResolveLevel_Simple(useHardAI);
                // The group gets a new generator with the same seed. It must draw as often and in
                // the same order as the single player, or the two games part.
                var group = new GroupSolver(blueprint, Draws(), deterministicAI);
                group.Measure(seed, games: 1, useHardAI);
                Assert.Equal(board.SolvedLevelPlay, group.Plays.ToArray().Select(tile => (int)tile));

                RandomGenerator Draws() => new(new Random(seed).NextBytes);
            }
        }
    }

    /// <summary>The seeds that ship were measured with exactly this player.</summary>
    [Fact]
    public void The_player_plays_as_he_always_has()
    {
        var checksum = 0;
        for (var number = 0; number < 240; number++)
        {
            // One generator first builds the pile and then feeds the player. A draw more or less
            // in Pile therefore changes the checksum even if the player is the same.
            var random = new Random(number);
            var blueprint = new LevelBlueprint(SmallBoard.Pile(random), number);
            var board = new SimulatedBoard(blueprint, blueprint.Deal(number));
            // The remainders by 4 give the four combinations of both switches, 60 games each: 0 is
            // deterministic and hard, 3 is neither.
            new SimulatedPlayer(board, new RandomGenerator(random.NextBytes), deterministicAI: number % 2 == 0)
                .ResolveLevel_Simple(useHardAI: number % 4 < 2);
            foreach (var tile in board.SolvedLevelPlay)
            {
                // Multiplying before adding makes the order of the tiles count, and the overflow
                // is meant to wrap.
                checksum = unchecked(checksum * 31 + tile);
            }
        }
        Assert.Equal(312752574, checksum);
    }
}
