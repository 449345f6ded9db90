/*
 * Follows the pause and restart panels through a full game, along with what depends on them: the
 * time scale, the level clock, the saved board and the advertisements. Panels are opened through
 * events and left by tapping their buttons, as a player would. Timing is part of the checks, since
 * some taps are meant to come too early.
 */
using Engine;
using Mahjong;
using Phone;

namespace PlayTests;

public class PauseTests
{
    private static MahjongEventsManager Events => MahjongEventsManager.Get!;
    /// <summary>
    /// Looked up at each use, so it finds the panel of the game now running.
    /// </summary>
    private static PausePanel Pause => PlayedGame.Find<PausePanel>();
    private static RestartPanel Restart => PlayedGame.Find<RestartPanel>();

    [Fact]
    public void Pause_and_the_question_before_a_restart_lead_to_each_other_while_time_stands_still()
    {
        using var game = PlayedGame.AtLevel(20);
        Events.OnPauseGame(Events);
        // This tap comes while the panel is still opening and must be ignored; the same tap works
        // 0.2 seconds later.
        game.Tap(Pause.replayLevelButton);
        game.Run(0.2);
        Assert.True(Pause.isPanelOpen);

        game.Tap(Pause.replayLevelButton);
        RunPaused(0.3);
        Assert.Equal((false, true), (Pause.isPanelOpen, Restart.isPanelOpen));
        // The rectangular advertisement belongs to the restart question and goes away with it.
        Assert.NotNull(Device.Current.Screen.MediumRectangle);
        game.Tap(Restart.cancelButton);
        RunPaused(0.5);
        Assert.Equal((true, false), (Pause.isPanelOpen, Restart.isPanelOpen));
        Assert.Null(Device.Current.Screen.MediumRectangle);

        game.Tap(Pause.resumeGameButton);
        game.Run(0.2);
        Assert.False(Pause.isPanelOpen);
        Assert.Equal(1, game.Game.Time.Scale);

        // Checks after every frame, as one frame of running time or of missing shade would not
        // show at the end. The two shades must add up to 0.9 throughout, for instance 0.5 and 0.4
        // midway.
        void RunPaused(double seconds)
        {
            for (var left = seconds; left > 0; left -= 1 / 60.0)
            {
                game.Frame();
                Assert.Equal(0, game.Game.Time.Scale);
                // The board never flashes up in between.
                Assert.Equal(0.9f, GetShade(Pause) + GetShade(Restart), 0.001f);
            }
        }

        // A switched-off background draws nothing but may keep its colour, so it counts as 0.
        static float GetShade(PanelWithBackground panel) =>
            panel.background.Object.IsActiveInScene ? panel.background.Color.A : 0;
    }

    [Fact]
    public void The_time_of_a_level_stands_still_while_another_window_is_in_front()
    {
        using var game = PlayedGame.AtLevel(20);
        // Without focus the range is 0 to 0, so the clock may not move at all; with focus, 2.5
        // seconds must add 2 to 4.
        foreach (var (hasFocus, gained) in new[] { (false, 0), (true, 2) })
        {
            game.Game.SetFocus(hasFocus);
            // Lets the change of focus take effect before the clock is read.
            game.Frame();
            var seconds = TimeManager.Get!.secondsPassed;
            game.Run(2.5);
            Assert.InRange(TimeManager.Get.secondsPassed - seconds, gained, gained * 2);
        }
    }

    [Fact]
    public void A_pause_saves_the_board()
    {
        using var game = PlayedGame.AtLevel(20);
        game.Tap(game.FreeTiles.First());
        Events.OnPauseGame(Events);
        // The game is killed as soon as the panel is open, so the tile in the bar survives only if
        // it was saved by then.
        game.RunUntil(() => Pause.isPanelOpen);
        game.KillAndRestart();
        game.WaitForLevel();
        Assert.Single(game.BarTiles);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_restart_deals_the_same_level_anew_after_the_advertisement_if_there_is_one(bool hasAdvertisement)
    {
        using var game = PlayedGame.AtLevel(20);
        if (hasAdvertisement)
        {
            game.LetInterstitialsCome();
        }
        var level = game.Level.LevelInformation;
        // Counted before the tap, so the new deal has to bring back the full board.
        var tiles = game.BoardTiles.Count();
        game.Tap(game.FreeTiles.First());
        game.Run(0.5);
        Events.OnRestartGamePopup(Events);
        game.Run(0.3);
        game.Tap(Restart.restartButton);
        if (hasAdvertisement)
        {
            game.Run(1);
            // The old board stays untouched behind the advertisement; the level is dealt anew only
            // after that is closed.
            Assert.Single(game.BarTiles);
            Assert.IsType<FullScreenAd>(Device.Current.Screen.Top).Close();
        }
        game.RunUntil(() => game.BarTiles.Length == 0 && game.BoardTiles.Count() == tiles);
        Assert.Equal(level, game.Level.LevelInformation);
        Assert.False(Restart.isPanelOpen);
        Assert.Equal(1, game.Game.Time.Scale);
    }

    [Fact]
    public void After_a_change_of_month_the_way_back_leads_over_the_new_journey()
    {
        using var game = PlayedGame.AtLevel(20);
        var announced = 0;
        Events.showNewJourneyPopup.Listen(_ => announced++, Events);
        Events.OnPauseGame(Events);
        game.Run(0.2);
        // Stands for a month that changes while the game is paused. Resuming then leads to the
        // popup for the new journey first.
        Pause.OnMonthChange();
        game.Tap(Pause.resumeGameButton);
        var popup = PlayedGame.Find<NewJourneyPopup>();
        game.RunUntil(() => popup.isPanelOpen);
        Assert.Equal(1, announced);
        // Gives the popup time to settle, so that the tap on its button is accepted.
        game.Run(1);
        game.Tap(popup.closeButton);
        game.RunUntil(() => !popup.isPanelOpen);

        // The announcement is made once per change: the next pause ends directly, and the count
        // stays at 1.
        Events.OnPauseGame(Events);
        game.Run(0.2);
        game.Tap(Pause.resumeGameButton);
        game.Run(0.2);
        Assert.Equal(1, announced);
        Assert.False(Pause.isPanelOpen);
    }
}
