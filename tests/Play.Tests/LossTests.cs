/*
 * Loses a level on purpose and follows the ways on from there: a revival for a video, a restart, a
 * look at the board, and leaving or being cut off. The tests start at the same late level and note
 * its tiles before the loss or before the cut. Afterwards they compare the tiles, the bar and the
 * number of revivals, which tell a revived board from one dealt anew.
 */
using Engine;
using Mahjong;
using Phone;

namespace PlayTests;

public class LossTests
{
    [Fact]
    public void A_lost_level_goes_on_after_a_video_as_often_as_the_player_likes()
    {
        using var game = PlayedGame.AtLevel(45);
        var panel = PlayedGame.Find<ReviveAndGameOverPanel>();
        var heard = new List<string>();
        Game.Current.Sound.Started += (_, clip) => heard.Add(clip.Path);
        game.Lose();
        Assert.Equal("sounds/lose.wav", heard[^1]);
        game.Tap(panel.reviveButton);
        // The first revival explains itself before the video. That it has done so is noted at
        // once, while no video is on the screen yet.
        Assert.Equal(1, Game.Current.Preferences.GetInt("info-rewarded-revive"));
        Assert.Null(Device.Current.Screen.Top);
        game.Run(0.3);
        game.Tap(PlayedGame.Find<GenericMessagePopup>().confirmButton);
        // A video broken off earns nothing: the panel stays and no revival is counted.
        game.WatchVideo(toTheEnd: false);
        Assert.True(panel.isPanelOpen);
        Assert.Equal(0, game.Level.reviveUseCount);

        // The explanation was given the first time, so the video now follows the tap directly.
        game.Tap(panel.reviveButton);
        game.WatchVideo();
        game.RunUntil(() => game.TakesTaps);
        Assert.False(panel.isPanelOpen);
        Assert.Equal(1, game.Level.reviveUseCount);
        Assert.InRange(game.BarTiles.Length, 0, 6);
        // The clock must run again after the revival. More than a second passes, so that even a
        // count of whole seconds would rise.
        var seconds = TimeManager.Get!.secondsPassed;
        game.Run(1.1);
        Assert.True(TimeManager.Get.secondsPassed > seconds);

        // The board waits in its place again while an older level is played.
        var board = game.Level;
        game.Open(game.Data.CurrentGameplayData.Levels.First().LevelInformation);
        game.Manager.OpenLevel(board.LevelInformation, comingFromPrevious: true);
        game.Run(0.5);
        game.WaitForLevel();
        // The very same object has to come back, with its revival, and not a new deal of the
        // level.
        Assert.Same(board, game.Level);

        // The revived board can be lost once more, so the first loss has left nothing behind that
        // prevents it.
        game.Lose();
    }

    [Fact]
    public void A_lost_level_can_be_looked_at_and_started_again()
    {
        using var game = PlayedGame.AtLevel(45);
        var adaptive = game.Data.adaptiveGameplayData;
        adaptive.config.Enabled = true;
        var level = game.Level.LevelInformation;
        var tiles = game.BoardTiles.Count();
        game.Lose();
        var panel = PlayedGame.Find<ReviveAndGameOverPanel>();
        var peek = TestGame.PointOf(PlayedGame.Find<PointerTrigger>());
        // While the finger is down the panel and its background give way to the board and the
        // vignette shows; lifting it brings them back.
        Game.Current.Input.PointerDown(0, peek);
        game.Frame();
        Assert.Equal((false, false, true), Shown());
        Game.Current.Input.PointerUp(0, peek);
        game.Frame();
        Assert.Equal((true, true, false), Shown());

        game.Tap(panel.restartButton);
        game.WaitForLevel();
        Assert.False(panel.isPanelOpen);
        Assert.Equal(level, game.Level.LevelInformation);
        Assert.Equal(tiles, game.BoardTiles.Count());
        Assert.Empty(game.BarTiles);

        // Each restart counts for the choice of the deal, one after a loss for the difficulty too.
        game.Open(level);
        Assert.Equal(3, game.Level.restartsForSeedSystem);
        Assert.Equal([1], adaptive.LevelStates.Select(state => state.RestartsUsed));

        (bool Container, bool Background, bool Vignette) Shown() =>
            (panel.container.IsActive, panel.background.Enabled, panel.vignetteGradient.IsActive);
    }

    [Fact]
    public void A_player_who_goes_on_tapping_when_the_level_is_lost_presses_nothing()
    {
        using var game = PlayedGame.AtLevel(45);
        var panel = PlayedGame.Find<ReviveAndGameOverPanel>();
        for (var lost = 1; lost <= 2; lost++)
        {
            // No time passes after the loss, so the taps begin before the panel is ready, as those
            // of a hurried player would.
            game.Lose(thenRuns: 0);
            // Eight taps 0.2 seconds apart last 1.6 seconds and hit both buttons in turn. None may
            // count, but after a further pause of 0.3 seconds a tap must.
            for (var tap = 0; tap < 8; tap++)
            {
                game.Tap(tap % 2 == 0 ? panel.restartButton : panel.reviveButton);
                game.Run(0.2);
            }
            Assert.True(panel.isPanelOpen);
            game.Run(0.3);
            game.Tap(panel.restartButton);
            game.WaitForLevel();
        }
    }

    [Fact]
    public void Whoever_is_cut_off_after_the_video_finds_the_level_revived()
    {
        using var game = PlayedGame.AtLevel(45);
        game.Lose();
        game.Tap(PlayedGame.Find<ReviveAndGameOverPanel>().reviveButton);
        game.Run(0.3);
        game.Tap(PlayedGame.Find<GenericMessagePopup>().confirmButton);
        // Only an instant passes after the video, so the game is cut off before the board has lost
        // any tiles; the count below is still the full one.
        game.WatchVideo(thenRuns: 0.05);
        var tiles = game.BoardTiles.Count() + game.BarTiles.Length;

        game.KillAndRestart();
        game.WaitForLevel();

        // The revival takes six tiles out of the game, and it must have been carried out after the
        // restart although it was cut off before.
        Assert.Equal(tiles - 6, game.BoardTiles.Count() + game.BarTiles.Length);
        Assert.InRange(game.BarTiles.Length, 0, 6);
        Assert.Equal(1, game.Level.reviveUseCount);
    }

    [Fact]
    public void Whoever_restarts_before_the_network_tells_of_the_end_of_the_video_plays_a_whole_board()
    {
        using var game = PlayedGame.AtLevel(45);
        game.WaitForAds();
        // The network never reports the end of this video, so the game still waits for its reward
        // when the player restarts.
        Device.Current.Settings.Ads.Rewarded.Outcome = AdOutcome.NeverEnds;
        var tiles = game.BoardTiles.Count();
        game.Lose();
        var panel = PlayedGame.Find<ReviveAndGameOverPanel>();
        game.Tap(panel.reviveButton);
        game.Run(0.3);
        game.Tap(PlayedGame.Find<GenericMessagePopup>().confirmButton);
        game.WatchVideo(thenRuns: 0.2);
        game.Tap(panel.restartButton);
        var offer = PlayedGame.Find<BoosterPanel>();
        // The restart offers boosters first, and the board comes only after the offer is skipped.
        game.RunUntil(() => offer.isPanelOpen);
        game.Run(1.5);
        game.Tap(offer.skipButton);
        game.WaitForLevel();
        // Time runs at its normal pace, the unreported video has revived nothing, and no tile is
        // missing from the new board.
        Assert.Equal((1, 0, tiles), (Game.Current.Time.Scale, game.Level.reviveUseCount, game.BoardTiles.Count()));
    }

    [Fact]
    public void Whoever_leaves_the_game_at_a_lost_level_finds_it_dealt_anew()
    {
        using var game = PlayedGame.AtLevel(45);
        var level = game.Level.LevelInformation;
        var tiles = game.BoardTiles.Count();
        game.Lose();

        // The game is left here without a revival under way, so the lost board must not return:
        // the same level has all its tiles and an empty bar.
        game.Restart();
        game.WaitForLevel();

        Assert.Equal(level, game.Level.LevelInformation);
        Assert.Equal(tiles, game.BoardTiles.Count());
        Assert.Empty(game.BarTiles);
        Assert.False(PlayedGame.Find<ReviveAndGameOverPanel>().isPanelOpen);
    }
}
