/*
 * These tests pin the dealing of tiles number by number, because seeds chosen for levels only keep
 * their meaning while the same seed gives the same deal. They go from the shuffle and the complete
 * deal down to the generator behind a seed. The last test follows how a level picks between its
 * target seed, its base seed and a random deal.
 */
using Mahjong;
using Ostrel;
using Phone;

namespace MahjongTests;

public class DealingTests
{
    /// <summary>The seeds stored with the levels are worth nothing if a single number of this changes.</summary>
    [Theory]
    [InlineData(12345, new[] { 7, 1, 2, 8, 5, 4, 3, 6, 9, 0 })]
    [InlineData(-12345, new[] { 7, 1, 2, 8, 5, 4, 3, 6, 9, 0 })]
    [InlineData(0, new[] { 0, 4, 5, 8, 2, 1, 3, 6, 9, 7 })]
    [InlineData(0, new[] { 0, 1 })]
    public void A_seed_always_deals_alike(int seed, int[] dealt)
    {
        // The list starts as 0, 1, 2 and so on, so the result shows where each place went. 12345
        // and -12345 give the same order: the sign of a seed does not count here.
        var list = Enumerable.Range(0, dealt.Length).ToList();
        list.ShuffleWithSeed(seed);
        Assert.Equal(dealt, list);
    }

    /// <summary>Each letter is a face, * is a joker. A deal that changes here makes every chosen seed
    /// worthless.</summary>
    [Theory]
    [InlineData(new[] { 9, 6 }, 3, 12345, 0, "ACBBABABBBCCAAA")]
    [InlineData(new[] { 12, 9, 6, 3 }, 5, -7, 0, "CEEAEABDBCADBECECBBCAECDADABDD")]
    [InlineData(new[] { 12, 9, 6, 3 }, 20, 0, 0, "CAGHABEDFFBGIEAICDCGIJDJEBFJHH")]
    [InlineData(new[] { 9, 6 }, 3, 12345, 2, "B**BABB**A**ABB")]
    [InlineData(new[] { 30, 1, 1, 1 }, 4, 99, 2, "*C*ABCABBC*ADCCADBACAA*BABDA*CC*C")]
    [InlineData(new[] { 6, 6, 6, 6, 6 }, 4, 99, 2, "C*DAB***DBBBDA*ACCAABCAAC*BACA")]
    [InlineData(new[] { 3, 3, 3, 3, 3, 3, 3, 3, 3, 3 }, 4, 1, 2, "AADDAAADDABBBABADCDBCABC******")]
    public void Layout_faces_and_seed_make_the_deal(int[] layers, int faces, int seed, int jokerTriples, string dealt)
    {
        // The layers give the number of tiles, and each joker triple takes three of them: 9 + 6
        // tiles with 2 triples give 15 letters, 6 of them jokers.
        var deal = Dealer.Deal(layers, Enumerable.Range('A', faces).ToList(), seed, jokerTriples);
        Assert.Equal(
            dealt, string.Concat(deal.Select(face => face == Constants.JOKER_SHARED_ID ? '*' : (char)face)));
    }

    [Fact]
    public void The_generator_keeps_its_sequence()
    {
        var generator = new SeededGenerator(0);
        // Checked apart from the deals, so that a failure there can be told from a change in the
        // generator.
        Assert.Equal([1559595546, 1755192844, 1649316166], Enumerable.Range(0, 3).Select(_ => generator.Sample()));
    }

    [Fact]
    public void A_level_is_dealt_from_its_chosen_seeds_while_they_are_switched_on_and_it_is_not_won()
    {
        // A seed is given as its number of faces and its id. With two tries, attempt 1 still gets
        // the target seed and attempt 2 falls back to the base seed.
        var seeds = new LevelSeedDistribution { tries = 2, baseSeed = new(4, -7), targetSeed = new(5, -8) };
        using var game = new SmallGame();
        game.Data.mainJourney.themes[0].levelSeeds[0] = seeds;
        Fetch("""{"Enabled":false}""");
        Assert.Equal("random/3", Choose(attempt: 0));

        Fetch("""{"Enabled":true}""");
        Assert.Equal("-8/5", Choose(attempt: 1));
        Assert.Equal("-7/4", Choose(attempt: 2));
        // A target seed without a valid number of faces is passed over for the base seed, and
        // without a usable base seed the deal is random.
        seeds.targetSeed.uniqueTiles = -1;
        Assert.Equal("-7/4", Choose(attempt: 0));
        seeds.baseSeed = new SeedInformation();
        Assert.Equal("random/3", Choose(attempt: 0));
        seeds.baseSeed = new SeedInformation(4, -7);

        // The switch is remembered until another value comes.
        game.Data.Save();
        game.Restart();
        Assert.Equal("-7/4", Choose(attempt: 0));
        // A level already won is dealt at random unless the system is told to include such levels.
        game.Data.GetCurrentLevelData().isComplete = true;
        Assert.Equal("random/3", Choose(attempt: 0));
        game.Data.seedSystem.EnabledOnAlreadyCompletedLevels = true;
        Assert.Equal("-7/4", Choose(attempt: 0));
        Fetch("""{"Enabled":false}""");
        Assert.Equal("random/3", Choose(attempt: 0));

        string Choose(int attempt)
        {
            game.Level.restartsForSeedSystem = attempt;
            var level = game.Data.mainJourney.GetLevel("theme-1", 0)!;
            var chosen = game.Data.ChooseDeal(level);
            // The seeds chosen in this test are negative, so an id of zero or more means a random
            // deal. Its id differs from call to call, hence only the number of faces is returned.
            return chosen.seedId < 0 ? $"{chosen}" : $"random/{chosen.uniqueTiles}";
        }

        void Fetch(string json) => game.FetchRemoteValue("Mahjong_Seed_System", json);
    }
}
