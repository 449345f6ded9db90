/*
 * Plays undo, hint, shuffle and revive on small boards written as strings, one letter per tile and
 * an asterisk for a joker. A test taps faces, calls a power-up through the manager or the events,
 * lets the game run and compares the bar, the board and the score. Checks made before a Run see
 * the state while tiles are still on their way, and those made after it see the settled one.
 */
using Engine;
using Mahjong;

namespace MahjongTests;

public class PowerUpTests
{
    [Fact]
    public void An_undo_takes_the_latest_tap_back_to_its_place()
    {
        using var game = SmallGame.OnBoard("ABAB", "C");
        var tile = game.Find('C');
        var place = tile.Object.Position;
        game.Tap("BC");
        game.Run(2);
        Assert.Equal("AAB", game.Board);

        // C was tapped last and goes back first, so B stays in the bar. Taps are refused until the
        // tile has landed. C then covers one of the two A tiles again, which is why only one A is
        // free.
        game.Manager.Undo();
        Assert.False(game.TakesTaps);
        game.Run(2);
        Assert.Equal(("B", "AABC", true), (game.Bar, game.Board, game.TakesTaps));
        Assert.Equal(place, tile.Object.Position);
        Assert.Equal("CAB", game.Free);

        game.Manager.Undo();
        game.Run(2);
        // Two tiles were tapped and both are back by now, so this third call finds nothing to
        // undo.
        game.Manager.Undo();
        Assert.Equal(("", 2), (game.Bar, game.Data.GetPlayerData().GetUndoCount()));
    }

    [Fact]
    public void An_undo_calls_off_a_match_that_is_still_flying()
    {
        using var game = SmallGame.OnBoard("AAABBB***");
        var shown = 0f;
        game.Events.onPlayerScored.Listen((points, _) => shown += points, game.Manager);
        (game.Level.twoStarScore, game.Level.threeStarsScore) = (30, 60);
        game.Tap("AA*");
        // Nothing has run since the tap, so points and stars are booked before the match has
        // vanished. A score of 30 just reaches the two-star mark of 30 and stays below 60.
        Assert.Equal((30, 2), (game.Level.userCurrentScore, game.Level.stars));

        game.Manager.Undo();
        game.Run(2);
        Assert.Equal(
            ("AA", "ABBB***", 0, 0), (game.Bar, game.Board, game.Level.userCurrentScore, game.Level.stars));

        // No combo with the match that was none.
        game.Tap("A");
        game.Run(2);
        Assert.Equal(("", "BBB***", 30, 2), (game.Bar, game.Board, game.Level.userCurrentScore, game.Level.stars));
        // The level booked 30 points twice, but the listener heard of them once: the match that
        // was undone never reached it.
        Assert.Equal(30, shown);
        game.Tap("***");
        game.Run(2);
        Assert.Equal("BBB", game.Board);
    }

    /// <summary>
    /// The board holds four A, three B and three C. Without taps the three C go. With B in the bar,
    /// the two other B follow it. With C, C and A in the bar, one C is enough, and the A stays
    /// behind.
    /// </summary>
    [Theory]
    [InlineData("", "", "AAAABBB")]
    [InlineData("B", "", "AAAACCC")]
    [InlineData("CCA", "A", "AAABBB")]
    public void A_hint_completes_the_triple_that_is_nearest(string taps, string bar, string board)
    {
        using var game = SmallGame.OnBoard("AAAABB", "BCCC");
        game.Tap(taps);
        game.Manager.Hint();
        Assert.False(game.TakesTaps);
        game.Run(2);
        Assert.Equal((bar, board, true), (game.Bar, game.Board, game.TakesTaps));
    }

    [Fact]
    public void A_hint_takes_no_more_than_it_needs_when_a_joker_helps()
    {
        using var game = SmallGame.OnBoard("CCCDDD***");
        game.Tap("*C");
        game.Manager.Hint();
        game.Run(2);
        // Joker and C lie in the bar, so one more tile completes the triple and 9 - 3 = 6 stay. No
        // joker is among them: they are three C and three D, which can again be cleared in threes.
        Assert.Equal(("", "CCDDDC"), (game.Bar, game.Board));
    }

    [Fact]
    public void A_hint_that_completes_nothing_gives_the_board_back()
    {
        using var game = SmallGame.OnBoard("AABBB");
        game.Tap("A");
        // There are only two A, so the hint brings the second one and the triple stays open. Taps
        // must be possible again all the same.
        game.Manager.Hint();
        game.Run(2);
        Assert.Equal(("AA", "BBB", true), (game.Bar, game.Board, game.TakesTaps));
    }

    [Fact]
    public void Power_ups_wait_for_a_match_to_vanish_and_end_with_their_level()
    {
        using var game = SmallGame.OnBoard("AAABBBCCC***");
        game.Tap("AA*");
        game.Manager.Shuffle();
        Assert.False(game.TakesTaps);
        game.Run(2);
        // The match of A, A and the joker leaves one A, three B, three C and two jokers. Both
        // jokers come back as A, so that each face again numbers three. Sorting makes the check
        // independent of the shuffled places.
        Assert.Equal("AAABBBCCC", string.Concat(game.Board.Order()));
        Assert.True(game.TakesTaps);

        game.Tap("BBB");
        game.Manager.Hint();
        // The hint is still waiting for the B match when the level is opened anew. If it outlived
        // the old board, it would take tiles from the 30 of the new one.
        game.Open(game.Level.LevelInformation);
        game.Run(2);
        Assert.Equal((30, 4), (game.Board.Length, game.Data.GetPlayerData().GetHintCount()));
    }

    [Fact]
    public void A_player_who_has_none_cannot_use_any()
    {
        using var game = SmallGame.OnBoard("AAABBBCCC***");
        var owned = game.Data.GetPlayerData().powerUpsInventory;
        foreach (var kind in RewardTypes.All)
        {
            owned[kind] = 0;
        }
        game.Tap("BAA*");
        game.Events.OnHint(game.Manager);
        game.Events.OnShuffle(game.Manager);
        game.Events.OnUndo(game.Manager);
        Assert.True(game.TakesTaps);
        game.Run(2);
        // A, A and the joker vanish and B waits in the bar, so 12 - 4 = 8 tiles remain. An undo or
        // a hint that had run would have changed these numbers.
        Assert.Equal(("B", 8), (game.Bar, game.Board.Length));
        Assert.All(RewardTypes.All, kind => Assert.Equal(0, owned[kind]));
        Assert.ThrowsAny<InvalidOperationException>(() => owned.Add((RewardType)RewardTypes.All.Count, 1));
    }

    [Fact]
    public void A_shuffle_keeps_all_faces_and_brings_the_nearest_triple_to_the_top()
    {
        using var game = SmallGame.OnBoard("AAAbbBCCC***", "DDD");
        game.Data.GetPlayerData().OnEarnShuffle(1);
        game.Tap("D");
        game.Run(2);
        // Repeated so that one lucky order cannot pass. The 15 tiles less the tapped D make 14,
        // and because a D lies in the bar, the two others must end up last in the board string
        // each time.
        for (var i = 0; i < 5; i++)
        {
            game.Manager.Shuffle();
            game.Run(2);
            Assert.Equal("***AAABCCCDDbb", string.Concat(game.Board.Order()));
            Assert.Equal("DD", game.Board[^2..]);
        }
    }

    [Fact]
    public void A_revive_plays_two_matches_whose_points_count_without_a_popup()
    {
        using var game = SmallGame.OnBoard("ABCDEFGAABBCCDDEEFFGG");
        List<float> popups = [];
        var silent = 0f;
        game.Events.onPlayerScored.Listen((points, _) => popups.Add(points), game.Manager);
        ScoreManager.Get!.PointsAddedSilently += points => silent += points;
        game.Tap("ABCDEFG");
        game.Run(2);
        Assert.False(game.TakesTaps);

        PlayedGame.Find<ReviveAndGameOverPanel>().HidePanel(() => game.Events.OnRevive(game.Manager));
        game.Run(4);
        // Seven different faces had filled the bar. The revive takes two A and two B from the
        // board to join those in the bar, which leaves five tiles there and 14 - 4 = 10 on the
        // board.
        Assert.Equal(("CDEFG", "CCDDEEFFGG", true), (game.Bar, game.Board, game.TakesTaps));
        Assert.Equal((90, 90), (silent, game.Level.userCurrentScore));

        // Time passes before the next tap, so the C match scores a plain 30. It is also the one
        // popup, since the 90 points of the revive went through the silent event.
        game.Run(4);
        game.Tap("CC");
        game.Run(2);
        Assert.Equal([30], popups);
    }
}
