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
        var filler = new string('z', (3 - (inBar.Length + free.Length) % 3) % 3);
        var game = SmallBoard.Play(inBar, 0, inBar + free + filler);
        var counts = game.availableTiles.GroupBy(tile => tile.sharedId).Select(face => (face.Key, face.Count()));
        Assert.Equal(expected.Length > 0, game.MakeEvidentMatch3PlaysThatAreComplete([.. counts]));
        Assert.Equal(expected, game.Played());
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
        Assert.Equal((what, expected), (what, Choices(game => game.CreatePoolOfGoodBlockerTilesAndPlay())));
        Assert.Equal(
            (what, expectedOfHardAI),
            (what, Choices(game => game.PlayBestBlockerTileThatIsImmediateOrOneLayerBelow())));

        string Choices(Action<LevelSolver> play) => string.Concat(Enumerable.Range(0, 40).Select(draw =>
        {
            var game = SmallBoard.Play(inBar, draw, first, second, third);
            play(game);
            return game.Played();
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
        var controller = new TesterController(new ClassifierInputConfig()) { deterministicAI = deterministicAI };
        foreach (var (index, theme) in Game.Current.Assets.Get<MainJourney>().themes.Index())
        {
            var level = Level.CreateLevelFromMap(theme.levels[^(index + 1)], theme.levelsInJourney[^(index + 1)]);
            var search = SmallBoard.Search(level);
            for (var seed = 0; seed < 5; seed++)
            {
                var single = new LevelSolver(controller, search, Draws());
                single.ResetAttempt();
                single.CreateTilesFromBlueprint();
                single.ShuffleTilesAccordingToSeed(seed);
                single.ResolveLevel_Simple(useHardAI);
                var group = new GroupSolver(search.LevelBluePrint, Draws(), deterministicAI);
                group.Measure(seed, games: 1, useHardAI);
                Assert.Equal(single.SolvedLevelPlay, group.Plays.ToArray().Select(tile => (int)tile));

                RandomGenerator Draws() => new(new Random(seed).NextBytes);
            }
        }
    }
}
