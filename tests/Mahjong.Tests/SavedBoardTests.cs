/*
 * Covers what is left of a board after the game is killed, whether it was at rest, in the middle
 * of a move, outdated or damaged. The tests write boards as strings, one for each layer, where a
 * small letter is a hidden face and * is a joker. They tap tiles by letter, call KillAndRestart
 * and WaitForLevel, and then compare Bar and Board with the expected letters. Objects taken before
 * a restart belong to the old run, so the tests fetch them again from the game.
 */
using System.Globalization;
using System.Numerics;
using Mahjong;

namespace MahjongTests;

public class SavedBoardTests
{
    /// <summary>A saved board is thrown away when the hash of its level's layout is another one.</summary>
    [Fact]
    public void The_hash_of_a_layout_is_the_same_everywhere()
    {
        using var game = new TestGame();
        // German writes decimals with a comma, so a hash text that followed the culture would
        // differ from the one expected below.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        var level = new Level
        {
            layers = [new Layer { position = new Vector3(0, 0.3f, 0), layerSize = new(2, 1), layout = [1, 1] }],
            boundaries = new LevelBoundaries { leftMostTilePos = new(-6.87324f, -0.5f) },
            tileSettings = new TileSettings(2, [5, 7]),
        };
        // The text holds the layer's position, size and cells, then the four boundaries, of which
        // the last three show their defaults, and at the end the 2 kinds followed by their ids 5
        // and 7.
        Assert.Equal("(0.0, 0.3, 0.0)(2,1)11(-6.87324,-0.5)(-100,0)(0,-100)(0,100)257", level.GetHashString());
        // The string hash of .NET changes from one process to the next, so it could not give a
        // fixed number. If this number changes, saved boards no longer match their levels.
        Assert.Equal(1451056698, level.GetHashCode());
    }

    [Fact]
    public void A_board_comes_back_as_it_was()
    {
        using var game = SmallGame.OnBoard("AAABbBCC*", "D");
        // Tile 0 becomes a question tile, which is why the first A is a small letter after the
        // restart.
        game.Manager.levelManager.SetQuestionMarkTile(0, game.Level.LayerData);
        game.Run(2);
        var place = game.Find('D').Object.Position;
        game.Tap("DC");
        game.Run(2);
        // No time passes between this tap and the kill, so the tile is still on its way, yet it
        // must be in the bar afterwards.
        game.Tap("b");
        var seconds = TimeManager.Get!.secondsPassed;

        game.KillAndRestart();
        game.WaitForLevel();

        Assert.Equal(("DCB", "aAABBC*"), (game.Bar, game.Board));
        // The lower limit of 3 keeps a clock that never ran from passing with zero on both sides.
        Assert.InRange(TimeManager.Get!.secondsPassed, Math.Max(3, seconds), seconds + 1);
        for (var i = 0; i < 3; i++)
        {
            game.Manager.Undo();
            game.Run(2);
        }
        Assert.Equal(("", "aAABBBCC*D"), (game.Bar, game.Board));
        Assert.Equal(place, game.Find('D').Object.Position);
    }

    [Fact]
    public void A_match_that_was_flying_when_the_game_was_killed_is_over()
    {
        using var game = SmallGame.OnBoard("AAABBBC***");
        // The joker completes the two A, and the kill comes while they fly. The match must count
        // with its 30 points, and the two jokers left over turn into A, so that the last A can
        // still be cleared.
        game.Tap("ACA*");

        game.KillAndRestart();
        game.WaitForLevel();

        Assert.Equal(("C", "ABBBAA", 30), (game.Bar, game.Board, game.Level.userCurrentScore));
        game.Tap("AAA");
        game.Run(2);
        // The matched tiles cannot be taken back, so the undo reaches past them to the C.
        game.Manager.Undo();
        game.Run(2);
        Assert.Equal(("", "BBBC"), (game.Bar, game.Board));
    }

    [Fact]
    public void Power_ups_are_spent_only_together_with_what_they_did()
    {
        using var game = SmallGame.OnBoard("AAABBBCCC");
        game.Tap("C");
        game.Run(2);
        // The order matters: the undo needs the C in the bar, and the hint comes last because it
        // clears three of the nine tiles. Each use is followed at once by a kill, so its cost and
        // its effect must already be stored.
        Action<GameManager>[] uses = [rules => rules.Undo(), rules => rules.Shuffle(), rules => rules.Hint()];
        foreach (var use in uses)
        {
            use(game.Manager);
            game.KillAndRestart();
            game.WaitForLevel();
        }
        var player = game.Data.GetPlayerData();
        Assert.Equal((3, 3, 3), (player.GetUndoCount(), player.GetShuffleCount(), player.GetHintCount()));
        Assert.Equal((1, 1, 1), (game.Level.undoUseCount, game.Level.shuffleUseCount, game.Level.hintUseCount));
        Assert.Equal((6, ""), (game.Board.Length, game.Bar));
    }

    [Fact]
    public void Whoever_comes_back_after_days_gets_a_new_deal_without_a_trace_of_the_old_one()
    {
        using var game = SmallGame.OnBoard("AAABBB");
        game.Run(2);
        game.Tap("AAAB");
        var adaptive = game.Data.adaptiveGameplayData;
        adaptive.AddLevelState(1, new LevelRuntimeData());
        adaptive.AddLevelState(2, new LevelRuntimeData());
        // Two finished levels raise the 9 kinds to 10, so there is an adjusted difficulty that the
        // idle days can reset.
        Assert.Equal(10, adaptive.CalculateUniqueTilesCount(9, 30, isSameBoardAgain: false));
        game.Data.Save();
        // Six days are more than the five after which the difficulty is reset. The save comes
        // before the change of date, so that it bears the old one.
        game.Calendar.Now = game.Calendar.Now.AddDays(6);

        game.KillAndRestart();
        game.WaitForLevel();

        Assert.Equal((30, "", 0, 0), (
            game.Board.Length, game.Bar, game.Level.userCurrentScore, TimeManager.Get!.secondsPassed));
        game.Tap(game.Board[..1]);
        Assert.Single(game.Level.undoList);
    }

    [Theory]
    [InlineData(777, 0)]
    [InlineData(1, 99999)]
    public void A_damaged_board_is_reported_and_dealt_anew(int face, int layerId)
    {
        using var game = SmallGame.OnBoard("AAABBB", "CD");
        game.Tap("CA");
        game.Run(2);
        game.Level.LayerData[0].layerId = layerId;
        game.Level.LayerData[0].TilesInLayer[5].sharedId = face;
        // The extra slot is granted on the damaged board and must still be open on the new deal.
        game.Data.GrantExtraSlot();

        game.KillAndRestart();
        game.WaitForLevel();

        Assert.Contains("could not be built and is dealt anew", Assert.Single(game.Errors).Text);
        Assert.Equal((30, "", new("theme-1", 0)), (game.Board.Length, game.Bar, game.Level.LevelInformation));
        game.Tap(game.Board[..2]);
        Assert.Equal(2, game.Level.undoList.Count);

        // It stays the level's board while another level is played.
        var board = game.Level;
        Assert.True(board.isExtraSlotOpen);
        foreach (var level in new[] { 1, 0 })
        {
            game.Manager.OpenLevel(new("theme-1", level), comingFromPrevious: true);
            game.Run(0.5);
            game.WaitForLevel();
        }
        Assert.Same(board, game.Level);
    }

    [Theory]
    [InlineData(31, 1)]
    [InlineData(30, 777)]
    public void A_level_that_cannot_be_dealt_makes_way_for_another(int tiles, int tileId)
    {
        using var game = SmallGame.OnBoard("AAABBB");
        var theme = game.Data.mainJourney.themes[0];
        game.Data.UnlockNextLevel();
        // The board and its entry in the theme are replaced together, so that they agree on name
        // and size and only the intended mistake remains.
        theme.levels[1] = new(SmallJourneys.NewLevel("theme-1-1", tiles));
        theme.levelsInJourney[1] = new DatabaseLevelMap("theme-1-1", "", tiles, new TileSettings(3, [1, 2, tileId]));

        game.Manager.OpenLevel(new LevelInformation("theme-1", 1), comingFromPrevious: true);
        game.WaitForLevel();

        Assert.Contains("cannot be played and another one opens", game.Errors[^1].Text);
        Assert.Equal((30, true, new("theme-2", 0)), (game.Board.Length, game.TakesTaps, game.Level.LevelInformation));
    }
}
