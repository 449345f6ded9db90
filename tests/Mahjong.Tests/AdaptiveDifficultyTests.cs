/*
 * Checks how the number of different tiles on a board follows the player's recent results. Levels
 * are recorded with AddLevelState, and CalculateUniqueTilesCount then turns that history into a
 * difficulty that is added to the level's own number of kinds. Tests of the bare rule call these
 * two directly, while others play a small game to see what is dealt, stored over a restart and
 * reported. WinTwice is the shortest way to a difficulty of one, provided that a count is asked
 * for afterwards.
 */
using Mahjong;
using Ostrel;
using Phone;

namespace MahjongTests;

public class AdaptiveDifficultyTests
{
    /// <summary>Each letter is a level won without help, or with a hint, two revives or two restarts; an undo is no
    /// help.</summary>
    [Theory]
    [InlineData("wwwwwwww", new[] { 0, 0, 1, 2, 0, 1, 2, 0 })]
    [InlineData("uuu", new[] { 0, 0, 1 })]
    [InlineData("wwwh", new[] { 0, 0, 1, 2 })]
    [InlineData("wwhw", new[] { 0, 0, 1, 0 })]
    [InlineData("rrrrwwwww", new[] { 0, -1, -2, -2, -2, -2, -1, 0, 1 })]
    [InlineData("ttww", new[] { 0, -1, -2, -2 })]
    public void The_difficulty_follows_how_the_last_levels_went(string levels, int[] expected)
    {
        using var game = new SmallGame();
        var adaptive = game.Data.adaptiveGameplayData;
        List<int> difficulties = [];
        foreach (var (index, level) in levels.Index())
        {
            // The difficulty is read before the level is recorded, so each expected number shows
            // the effect of the levels before it. In wwhw the numbers are 0, 0, 1, 0: two wins
            // raise it, the hint takes it back, and the last win is recorded too late to show.
            // Sixty tiles make twenty triples, so the upper limit on kinds does not interfere
            // here.
            difficulties.Add(adaptive.CalculateUniqueTilesCount(9, 60, isSameBoardAgain: false) - 9);
            var board = new LevelRuntimeData();
            switch (level)
            {
                case 'u': board.UpdateUndoCount(); break;
                case 'h': board.UpdateHintsCount(); break;
                case 'r': board.reviveUseCount = 2; break;
                case 't': board.restartsUsedCount = 2; break;
            }
            adaptive.AddLevelState(index, board);
        }
        Assert.Equal(expected, difficulties);
    }

    [Fact]
    public void A_level_never_gets_more_kinds_than_triples_and_a_replay_keeps_its_own()
    {
        using var game = new SmallGame();
        var adaptive = game.Data.adaptiveGameplayData;
        WinTwice(adaptive);
        // Thirty tiles are ten triples. Two wins would ask for eleven kinds, but an eleventh could
        // not have three tiles.
        Assert.Equal(10, adaptive.CalculateUniqueTilesCount(10, 30, isSameBoardAgain: false));

        // The replay gets the plain nine kinds, without the one that the difficulty would add, and
        // the difficulty itself stays as it was.
        Assert.Equal(9, adaptive.CalculateUniqueTilesCount(9, 60, isSameBoardAgain: true));
        Assert.Equal(1, adaptive.Difficulty);
    }

    [Fact]
    public void A_raised_difficulty_is_dropped_after_days_without_the_game()
    {
        using var game = new SmallGame();
        WinTwice(game.Data.adaptiveGameplayData);
        // Two recorded wins are just history; asking for a count makes a difficulty of one from
        // them, which the absence can then take away.
        game.Data.adaptiveGameplayData.CalculateUniqueTilesCount(9, 60, isSameBoardAgain: false);
        StayAway(game, days: 4);
        // Four days away are still forgiven, and the difficulty has survived closing the game.
        Assert.Equal(1, game.Data.adaptiveGameplayData.Difficulty);

        StayAway(game, days: 5);
        Assert.Equal(0, game.Data.adaptiveGameplayData.Difficulty);
        Assert.True(game.Data.adaptiveGameplayData.resetDifficultyDueToIdle);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_the_board_with_which_the_game_then_starts_is_dealt_anew(bool isBoardLeft)
    {
        using var game = new SmallGame();
        ScreenScene.EndTutorial();
        game.WaitForLevel();
        if (isBoardLeft)
        {
            // One tap makes this a board in play, which the game would otherwise bring back with a
            // tile in its bar. In the other case the level is won, and the game starts with a
            // board that has not been touched.
            game.Tap(game.FreeTiles.First());
        }
        else
        {
            game.Win();
        }
        WinTwice(game.Data.adaptiveGameplayData);
        game.Data.adaptiveGameplayData.CalculateUniqueTilesCount(9, 60, isSameBoardAgain: false);
        StayAway(game, days: 5);
        game.WaitForLevel();
        Assert.Empty(game.BarTiles);

        // The new deal must happen once. Going to the other board and back has to bring back this
        // tile; a deal that was still pending would empty the bar again.
        game.Tap(game.FreeTiles.First());
        game.PlayOn(inJourney: true);
        game.PlayOn(inJourney: false);
        Assert.Single(game.BarTiles);
    }

    [Fact]
    public void Remote_rules_move_the_first_level_only_up_and_a_senseless_one_is_passed_over()
    {
        const string key = "Mahjong_Adaptive";
        var rules = """{"Enabled":true,"LevelToStart":30}""";
        // The lambda captures the variable and not its present text, so each later assignment to
        // rules is what the next Restart gets to see.
        using var game = new SmallGame(prepare: () => PlayedGame.SetRemoteValue(key, rules));
        Assert.True(game.Data.adaptiveGameplayData.AdaptiveEnabled);
        Assert.Equal(30, game.Data.adaptiveGameplayData.LevelToStart);

        rules = """{"Enabled":true,"LevelToStart":20}""";
        game.Restart();
        // Twenty is lower than the thirty already in force, so it is ignored.
        Assert.Equal(30, game.Data.adaptiveGameplayData.LevelToStart);

        rules = """{"Enabled":false,"MaxNoOfTilesToDecrease":-9}""";
        game.Restart();
        Assert.False(game.Data.adaptiveGameplayData.AdaptiveEnabled);
        // The negative number is dropped while the Enabled value of the same rules is still taken.
        Assert.InRange(game.Data.adaptiveGameplayData.config.MaxNoOfTilesToDecrease, 0, 9);

        // Rules that arrive while the game runs count at once, without a restart.
        game.FetchRemoteValue(key, """{"Enabled":true}""");
        Assert.True(game.Data.adaptiveGameplayData.AdaptiveEnabled);
    }

    /// <summary>The small levels have three kinds of their own.</summary>
    [Theory]
    [InlineData(true, true, 7, 0)]
    [InlineData(true, false, 3, 0)]
    [InlineData(false, true, 4, 1)]
    public void It_acts_while_chosen_deals_are_switched_off_and_the_studio_hears_what_was_dealt(
        bool isSwitchedOn, bool isChosen, int kinds, int difficulty)
    {
        var journeys = new SmallJourneys();
        if (isChosen)
        {
            journeys.Main.themes[0].levelSeeds[0].baseSeed = new SeedInformation(uniqueTiles: 7, seedId: 11);
        }
        using var game = new SmallGame(journeys);
        game.WaitForLevel();
        // The first level is already dealt by now, so the switch and the two wins show on the
        // board that is opened next.
        game.Data.seedSystem.config.Enabled = isSwitchedOn;
        WinTwice(game.Data.adaptiveGameplayData);
        game.Open(game.Level.LevelInformation);
        // A chosen deal brings its seven kinds, and without one the level keeps its three, both at
        // difficulty zero. Switched off, the choice is ignored and the two wins give 3 + 1 = 4.
        Assert.Equal(kinds, game.BoardTiles.DistinctBy(tile => tile.sharedId).Count());
        var expected = $"unique_tiles: {kinds}, difficulty: {difficulty}]";
        Assert.EndsWith(expected, game.Reports("hv_level_begin")[^1]);

        // The board remembers it while the difficulty goes on.
        game.Restart();
        game.WaitForLevel();
        // Moves the difficulty on after the deal. The report at the end must still name the
        // numbers with which this board was dealt.
        game.Data.adaptiveGameplayData.CalculateUniqueTilesCount(9, 60, isSameBoardAgain: false);
        game.Manager.CompleteLevel();
        Assert.EndsWith(expected, game.Reports("hv_level_complete")[^1]);
    }

    [Fact]
    public void A_board_of_an_earlier_version_is_reported_with_the_present_difficulty()
    {
        using var game = new SmallGame();
        WinTwice(game.Data.adaptiveGameplayData);
        game.Data.adaptiveGameplayData.CalculateUniqueTilesCount(9, 60, isSameBoardAgain: false);
        game.Lay("AAA");
        game.WaitForLevel();
        game.Manager.CompleteLevel();
        // The board has one face, so the four is not counted from its tiles: it is the three kinds
        // of a small level plus the present difficulty of one.
        Assert.EndsWith("unique_tiles: 4, difficulty: 1]", game.Reports("hv_level_complete")[^1]);
    }

    private static void StayAway(SmallGame game, int days)
    {
        game.Close();
        // The clock moves while the game is closed, so the days lie between two sessions and are
        // noticed at the restart.
        game.Calendar.Now = game.Calendar.Now.AddDays(days);
        game.Restart();
    }

    private static void WinTwice(AdaptiveGameplayData adaptive)
    {
        // Fresh runtime data has no hints, revives or restarts, so both levels count as won
        // without help.
        adaptive.AddLevelState(1, new LevelRuntimeData());
        adaptive.AddLevelState(2, new LevelRuntimeData());
    }
}
