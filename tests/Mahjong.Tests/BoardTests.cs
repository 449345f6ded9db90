/*
 * Plays whole boards by taps and checks the bar, matches, jokers, losing, winning and what is kept
 * when the game is killed. A board is written as one text per layer from the ground up, with
 * capitals for faces, small letters for tiles that hide their face, and * for jokers. Bar, Board
 * and Free give the state back in the same letters. Much of the behaviour depends on time: a tap
 * counts at once while its tile is still flying, so tests check some things directly after a tap
 * and others after a run of about two seconds.
 */
using Engine;
using Mahjong;

namespace MahjongTests;

public class BoardTests
{
    /// <summary>What lies in the bar after each of these taps has landed. Equal faces gather; a triple vanishes
    /// wherever its tiles lie; jokers stand for any face.</summary>
    [Theory]
    [InlineData("ABA", "AAB")]
    [InlineData("ABAA", "B")]
    [InlineData("ABCACBB", "AACC")]
    [InlineData("AA*", "")]
    [InlineData("CAA*", "C")]
    [InlineData("AAC*", "C")]
    [InlineData("A*A", "")]
    [InlineData("B*AA", "B")]
    [InlineData("BA*C*", "BC")]
    [InlineData("*AB*", "B")]
    [InlineData("***", "")]
    [InlineData("AAa", "")]
    [InlineData("Ba", "BA")]
    public void Taps_fill_the_bar(string taps, string expected)
    {
        using var game = SmallGame.OnBoard("AAAAAABBBBBBCCCCCC***a");
        foreach (var tap in taps)
        {
            game.Tap($"{tap}");
            // Waiting after each tap lets a finished triple leave before the next tile comes. In
            // ABCACBB the third B completes a triple and AACC stays, with equal faces side by
            // side.
            game.Run(2);
        }
        Assert.Equal(expected, game.Bar);
        // The saved slots must name the same tiles in the same order as the visible bar. A slot
        // with -1 is empty, and the filled ones come first.
        Assert.Equal(
            game.BarTiles.Select(tile => tile.uniqueId),
            game.Level.bottomTilesData.Select(slot => slot.tileHoldingUniqueId).TakeWhile(id => id != -1));
    }

    /// <summary>The same when a quick player taps on while other triples still lie in the bar on their way
    /// out.</summary>
    [Theory]
    [InlineData("AAAABB*AA", "")]
    [InlineData("AA*BBC*", "C")]
    [InlineData("BAA***", "")]
    public void Triples_on_their_way_out_are_not_in_the_way_of_others(string taps, string expected)
    {
        using var game = SmallGame.OnBoard("AAAAAABBBBBBCCCCCC******");
        // No waiting here. In BAA*** the first joker goes with the two A, and the other two must
        // find the B while that triple is still leaving.
        game.Tap(taps);
        game.Run(2);
        Assert.Equal(expected, game.Bar);
    }

    [Fact]
    public void A_tap_frees_what_lay_under_the_tile_but_a_double_click_does_not_take_it()
    {
        using var game = SmallGame.OnBoard("ABC", "D", "E");
        Assert.Equal("EBC", game.Free);
        game.Tap("E");
        Assert.Equal("DBC", game.Free);
        // D lay under E, so this tap hits the same spot right after the first one. It counts as
        // the second half of a double click, and D stays on the board.
        game.Tap("D");
        Assert.Equal(("DBC", "E"), (game.Free, game.Bar));

        // The next click is meant, and so are quick ones on different tiles.
        game.Tap("D");
        game.Tap("BC");
        Assert.Equal(("A", "EDBC"), (game.Free, game.Bar));
        // A lies where D was just tapped; the pause keeps this tap from counting as a double click
        // too.
        game.Run(0.5);
        game.Tap("A");
        Assert.Equal("EDBCA", game.Bar);
    }

    [Fact]
    public void Taps_of_one_frame_all_count_whatever_flies_over_the_board()
    {
        using var game = SmallGame.OnBoard("ABCDEF", "GGGHHH");
        var input = Game.Current.Input;
        foreach (var letter in "GHH")
        {
            var point = TestGame.PointOf(game.Find(letter));
            input.PointerDown(0, point);
            input.PointerUp(0, point);
            // The next tile of the same face is another one.
            game.Frame(letter == 'G' ? 0 : 1);
        }
        Assert.Equal("GHH", game.Bar);

        var flying = game.BarTiles[0];
        var below = game.Find('A');
        // Puts a tile that belongs to the bar right in front of A, where it would catch the tap if
        // tiles in flight could be hit.
        flying.Object.Position = below.Object.Position with { Z = -50 };
        game.Tap(below);
        Assert.Contains('A', game.Bar);
    }

    [Fact]
    public void A_full_bar_loses_unless_a_match_is_about_to_free_it()
    {
        using var game = SmallGame.OnBoard("AAABCDEFGHIIIKL");
        bool? won = null;
        game.Events.onGameEnded.Listen((success, _) => won = success, game.Manager);

        // The third A is the seventh tile and fills the bar, but it also completes a triple. The
        // game therefore goes on, and F finds room.
        game.Tap("BCDEAAAF");
        game.Run(2);
        Assert.Equal((null, "BCDEF", true), (won, game.Bar, game.TakesTaps));

        // Now there are seven different faces. Taps are refused at once, while the loss is
        // announced when the last tile has landed.
        game.Tap("GH");
        Assert.False(game.TakesTaps);
        game.Run(2);
        Assert.False(won);
        Assert.False(game.TakesTaps);
        Assert.True(game.Data.CurrentGameplayData.isOnReviveGameOverPanel);
    }

    [Fact]
    public void The_extra_slot_stays_open_until_the_level_is_left()
    {
        using var game = SmallGame.OnBoard("AABBCCDDEEFFGGHH");
        game.Data.GetPlayerData().SetExtraSlotState(true);
        game.Data.Save();
        game.KillAndRestart();
        game.WaitForLevel();
        game.Tap("ABCDEFG");
        game.Run(2);
        // Seven tiles would fill an ordinary bar. That taps are still taken shows that the eighth
        // slot came through the restart.
        Assert.True(game.TakesTaps);

        // Opening the level again counts as leaving it: the last index is back at six, which means
        // seven slots, and the saved state is cleared.
        game.Open(game.Level.LevelInformation);
        Assert.Equal(6, game.Manager.bottomBarManager.LastSlotIndex);
        Assert.False(game.Data.GetPlayerData().GetExtraSlotState());
    }

    [Fact]
    public void The_extra_slot_belongs_to_the_board_for_which_it_was_earned()
    {
        using var game = SmallGame.OnBoard("AABBCCDDEEFFGGHH");
        game.Data.GrantExtraSlot();
        game.KillAndRestart();
        game.WaitForLevel();
        game.Tap("ABCDEFG");
        game.Run(2);

        game.PlayOn(inJourney: true);
        // The other board gets the ordinary seven slots although the extra one is still in force
        // for the board left behind.
        Assert.Equal(6, game.Manager.bottomBarManager.LastSlotIndex);
        game.PlayOn(inJourney: false);
        Assert.Equal(("ABCDEFG", 7), (game.Bar, game.Manager.bottomBarManager.LastSlotIndex));
        Assert.True(game.Data.GetPlayerData().GetExtraSlotState());

        // The eighth tile fills even the longer bar and loses. After that the board starts again
        // empty and without the extra slot.
        game.Tap("H");
        game.Run(2);
        game.KillAndRestart();
        game.WaitForLevel();
        Assert.Equal(("", 6), (game.Bar, game.Manager.bottomBarManager.LastSlotIndex));
    }

    [Fact]
    public void The_last_tap_wins_and_is_saved_before_it_lands()
    {
        using var game = SmallGame.OnBoard("AAAB");
        var ended = "";
        game.Events.onGameEnded.Listen(
            (success, level) => ended = $"{success} {level.userHighScore} {game.Bar}", game.Manager);

        game.Tap("BAAA");
        Assert.Equal("", ended);
        // The win is already saved while the last tile flies, so a player who closes the game now
        // does not lose it. The event waits for the landing.
        Assert.True(game.Data.GetLevelData(new("theme-1", 0)).isComplete);
        game.Run(2);
        // Winning needs an empty board, not an empty bar: B has no partners and stays. The one
        // triple gives the 30 points.
        Assert.Equal("True 30 B", ended);

        game.KillAndRestart();
        game.WaitForLevel();
        Assert.Equal(new("theme-1", 1), game.Level.LevelInformation);
    }

    [Fact]
    public void Jokers_leave_every_face_in_threes()
    {
        using var game = SmallGame.OnBoard("A");
        var special = SpecialTilesConfiguration.Get;
        // Makes jokers and hidden faces appear from the first level on, so that every deal below
        // contains both.
        special.jokerFrequency.levelFrequency = special.questionMarkFrequency.levelFrequency =
            [new() { startingLevel = 0, levelFrequency = 1 }];
        for (var deal = 0; deal < 20; deal++)
        {
            game.Open(game.Level.LevelInformation);
            var faces = game.BoardTiles.CountBy(tile => tile.sharedId).ToDictionary();
            Assert.Equal(6, faces[Constants.JOKER_SHARED_ID]);
            Assert.Equal(30, faces.Values.Sum());
            // Special tiles may replace ordinary ones only in such numbers that each face can
            // still be cleared completely, jokers included.
            Assert.All(faces.Values, count => Assert.Equal(0, count % 3));
            Assert.InRange(game.Board.Count(char.IsLower), 1, 5);
        }
    }

    /// <summary>One or two jokers of a set of three are spent: the rest takes the matched face, or it could never be
    /// cleared.</summary>
    [Theory]
    [InlineData("AA*", "ABBBAA")]
    [InlineData("A**", "AABBBA")]
    [InlineData("***", "AAABBB")]
    public void Jokers_that_are_left_over_take_the_matched_face(string taps, string left)
    {
        using var game = SmallGame.OnBoard("AAABBB***");
        game.Tap(taps);
        game.Run(2);
        // After AA* one A and two jokers remain, and both jokers become A so that three are there
        // again. After *** no face is short, so nothing changes.
        Assert.Equal(left, game.Board);
    }

    /// <summary>A free one could be wanted at any moment.</summary>
    [Fact]
    public void Of_the_jokers_that_are_left_a_blocked_one_takes_the_face_first()
    {
        using var game = SmallGame.OnBoard("*AAABBB", "C      *****");
        game.Tap("A**");
        game.Run(2);
        // The first joker lies under C, and the five others are free. Two are spent on the A,
        // which leaves four; one has to change so that three remain, and it is the covered one,
        // now written as the leading A.
        Assert.Equal("AAABBBC***", game.Board);
    }

    [Fact]
    public void A_restart_leaves_nothing_of_a_match_that_was_flying()
    {
        using var game = SmallGame.OnBoard("AAABBB");
        // Reopening deals from this definition, thirty tiles of ten faces, instead of the six
        // tiles laid by hand.
        game.Data.mainJourney.themes[0].levelsInJourney[0] =
            new DatabaseLevelMap("theme-1-0", "", 30, new TileSettings(10, [.. Enumerable.Range(0, 10)]));
        List<float> points = [];
        game.Events.onPlayerScored.Listen((scored, _) => points.Add(scored), game.Manager);
        game.Tap("AAA");
        // Opened while the three A are still in the air. Their removal, their points and their
        // slots must all be forgotten.
        game.Open(game.Level.LevelInformation);
        Assert.False(game.Manager.IsRemovalPending);
        Assert.Equal((30, "", 0), (game.Board.Length, game.Bar, game.Level.userCurrentScore));
        game.Run(5);
        game.Tap(string.Concat(Enumerable.Repeat(game.Board[0], 3)));
        game.Run(2);
        // Exactly one score is heard, that of the new triple. The match that was cut off has not
        // added its points during the five seconds.
        Assert.Equal([30], points);

        // Seven different faces fill an empty bar and lose, so no slot is still taken or missing
        // from before the restart.
        game.Tap(string.Concat(game.Board.Distinct().Take(7)));
        Assert.True(game.Data.CurrentGameplayData.isOnReviveGameOverPanel);
    }

    /// <summary>A level counts as opened a moment after its layers have come to rest, but takes taps at once.</summary>
    [Fact]
    public void What_a_quick_player_does_before_the_level_counts_as_opened_stands()
    {
        using var game = SmallGame.OnBoard("AAABBBCDEFGHIJ");
        game.Tap("AAA");
        game.Run(2);
        Assert.Equal((30, "0030"), (game.Level.userCurrentScore, PlayedGame.Find<TopHud>().scoreTMP.Text));

        game.Tap("CDEFGH");
        Reopen();
        game.Manager.Shuffle();
        game.Run(0.3);
        // The shuffle blocks taps while it runs. The level counting as opened in the meantime must
        // not allow them again.
        Assert.False(game.TakesTaps);

        Reopen();
        var losses = 0;
        game.Events.onGameEnded.Listen((_, _) => losses++, game.Manager);
        game.Tap("I");
        game.Run(0.3);
        Assert.False(game.TakesTaps);
        game.Run(2);
        // Counted, not just noticed: the late opening must neither undo the loss nor announce it a
        // second time.
        Assert.Equal(1, losses);

        void Reopen()
        {
            game.Data.Save();
            game.KillAndRestart();
            game.WaitForLevel();
        }
    }

    [Fact]
    public void Developers_can_do_without_the_flight_of_the_layers()
    {
        using var game = SmallGame.OnBoard("AAABBB", "C");
        var places = Places();
        game.Manager.Shuffle();
        // Stops in the middle of the shuffle's flight, which the next check confirms: the tiles
        // are not in their places.
        game.Run(0.45);
        Assert.NotEqual(places, Places());

        game.Manager.levelManager.InstantPositionLayers();

        Assert.Equal(places, Places());
        // Of the seven tiles, the one under C is blocked, which leaves six free ones as before the
        // shuffle.
        Assert.Equal(6, game.Free.Length);

        float[] Places() =>
            [.. game.BoardTiles.Select(tile => MathF.Round(tile.Object.Position.X, 4))];
    }

    [Fact]
    public void The_last_of_several_openings_counts()
    {
        using var game = SmallGame.OnBoard("AAABBB");
        var opened = 0;
        game.Events.LevelOpened += () => opened++;
        // In the middle of the flight out and of the flight in.
        foreach (var frames in new[] { 10, 40, 20 })
        {
            game.Manager.OpenLevel(new LevelInformation("theme-1", 1), comingFromPrevious: true, isRestart: true);
            for (var frame = 0; frame < frames; frame++)
            {
                game.Frame();
                // Checked in every frame, because an opening that was overtaken could allow taps
                // for just a moment.
                Assert.False(game.TakesTaps);
            }
        }
        game.Manager.OpenLevel(new LevelInformation("theme-1", 1));
        game.Run(2);
        // Four openings were begun, but the three that were overtaken must not announce
        // themselves.
        Assert.Equal(1, opened);
        var shown = Game.Current.Scenes.FindAll<TileView>();
        // One deal has thirty tiles, so more would be leftovers of an earlier opening. The range
        // below shows that none stayed where the layers fly out.
        Assert.Equal(30, shown.Count);
        Assert.All(shown, tile => Assert.InRange(tile.Object.Position.X, -10, 10));
    }
}
