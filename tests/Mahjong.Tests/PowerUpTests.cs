using Engine;
using Mahjong;

namespace MahjongTests;

public class PowerUpTests
{
    [Fact]
    public void An_undo_takes_the_latest_tap_back_to_its_place()
    {
        using var game = new BoardGame("ABAB", "C");
        var tile = game.Find('C');
        var place = tile.Object.Position;
        game.Tap("BC");
        game.Settle();
        Assert.Equal("AAB", game.Board);

        game.Manager.Undo();
        Assert.False(game.TakesTaps);
        game.Settle();
        Assert.Equal(("B", "AABC", true), (game.Bar, game.Board, game.TakesTaps));
        Assert.Equal(place, tile.Object.Position);
        Assert.Equal("CAB", game.Free);

        game.Manager.Undo();
        game.Settle();
        game.Manager.Undo();
        Assert.Equal(("", 2), (game.Bar, game.Play.Data.GetPlayerData().GetUndoCount()));
    }

    [Fact]
    public void An_undo_calls_off_a_match_that_is_still_flying()
    {
        using var game = new BoardGame("AAABBB***");
        var shown = 0f;
        game.Play.Events.onPlayerScored.Listen((points, _) => shown += points, game.Manager);
        game.Tap("AA*");
        Assert.Equal(30, game.Opened.userCurrentScore);

        game.Manager.Undo();
        game.Settle();
        Assert.Equal(("AA", "ABBB***", 0), (game.Bar, game.Board, game.Opened.userCurrentScore));

        game.Tap("A");
        game.Settle();
        Assert.Equal(("", "BBB***", shown), (game.Bar, game.Board, game.Opened.userCurrentScore));
        game.Tap("***");
        game.Settle();
        Assert.Equal("BBB", game.Board);
    }

    [Theory]
    [InlineData("", "", "AAAABBB")]
    [InlineData("B", "", "AAAACCC")]
    [InlineData("CCA", "A", "AAABBB")]
    public void A_hint_completes_the_triple_that_is_nearest(string taps, string bar, string board)
    {
        using var game = new BoardGame("AAAABB", "BCCC");
        game.Tap(taps);
        game.Manager.Hint();
        Assert.False(game.TakesTaps);
        game.Settle();
        Assert.Equal((bar, board, true), (game.Bar, game.Board, game.TakesTaps));
    }

    [Fact]
    public void A_hint_takes_no_more_than_it_needs_when_a_joker_helps()
    {
        using var game = new BoardGame("CCCDDD***");
        game.Tap("*C");
        game.Manager.Hint();
        game.Settle();
        Assert.Equal(("", "CCDDDC"), (game.Bar, game.Board));
    }

    [Fact]
    public void A_hint_that_completes_nothing_gives_the_board_back()
    {
        using var game = new BoardGame("AABBB");
        game.Tap("A");
        game.Manager.Hint();
        game.Settle();
        Assert.Equal(("AA", "BBB", true), (game.Bar, game.Board, game.TakesTaps));
    }

    [Fact]
    public void Power_ups_wait_for_a_match_to_vanish_and_end_with_their_level()
    {
        using var game = new BoardGame("AAABBBCCC***");
        game.Tap("AA*");
        game.Manager.Shuffle();
        Assert.False(game.TakesTaps);
        game.Settle();
        Assert.Equal("AAABBBCCC", string.Concat(game.Board.Order()));
        Assert.True(game.TakesTaps);

        game.Tap("BBB");
        game.Manager.Hint();
        game.Restart();
        game.Settle();
        Assert.Equal((30, 4), (game.Board.Length, game.Play.Data.GetPlayerData().GetHintCount()));
    }

    [Fact]
    public void A_shuffle_keeps_all_faces_and_brings_the_nearest_triple_to_the_top()
    {
        using var game = new BoardGame("AAAbbBCCC***", "DDD");
        game.Tap("D");
        game.Settle();
        for (var i = 0; i < 5; i++)
        {
            game.Manager.Shuffle();
            game.Settle();
            Assert.Equal("***AAABCCCDDbb", string.Concat(game.Board.Order()));
            Assert.Equal("DD", game.Board[^2..]);
        }
    }

    [Fact]
    public void A_revive_plays_two_matches_whose_points_count_without_a_popup()
    {
        using var game = new BoardGame("ABCDEFGAABBCCDDEEFFGG");
        List<float> popups = [];
        var silent = 0f;
        game.Play.Events.onPlayerScored.Listen((points, _) => popups.Add(points), game.Manager);
        ScoreManager.Get!.PointsAddedSilently += points => silent += points;
        game.Tap("ABCDEFG");
        game.Settle();
        Assert.False(game.TakesTaps);

        Game.Current.Scenes.Find<ReviveAndGameOverPanel>()!.HidePanel(() => game.Play.Events.OnRevive(game.Manager));
        game.Play.Host.Run(4);
        Assert.Equal(("CDEFG", "CCDDEEFFGG", true), (game.Bar, game.Board, game.TakesTaps));
        Assert.Equal((90, 90), (silent, game.Opened.userCurrentScore));

        game.Play.Host.Run(4);
        game.Tap("CC");
        game.Settle();
        Assert.Equal([30], popups);
    }
}
