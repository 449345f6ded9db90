/*
 * Checks the top, bottom and journey HUDs. Some tests hand them a made-up level through Open and
 * raise the game's events themselves, so no board has to be played. Those on power-ups and the
 * extra slot call PlayLateLevel first, because they need a real board with the buttons open. What
 * the HUDs show is then read from their labels, icons and buttons.
 */
using System.Numerics;
using Engine;
using Mahjong;
using Ostrel;

namespace PlayTests;

public sealed class HudTests : IDisposable
{
    /// <summary>
    /// Round numbers make the stars easy to follow: 50 points fill none, 200 fill two and 300 fill
    /// all three.
    /// </summary>
    private static readonly StarScores Thresholds = new(100, 200, 300);

    /// <summary>
    /// xUnit creates the class anew for each test case, so no case sees the game of another;
    /// Dispose ends it.
    /// </summary>
    private readonly PlayedGame game = new();

    private readonly record struct StarScores(int One, int Two, int Three);

    private MahjongEventsManager Events => game.Events;
    private TopHud Top => PlayedGame.Find<TopHud>();
    private BottomHud Bottom => PlayedGame.Find<BottomHud>();
    private JourneyHud Journey => PlayedGame.Find<JourneyHud>();

    /// <summary>
    /// Names the buttons that can be pressed, in this fixed order and parted by blanks. The
    /// expected texts in the tests have to keep the same order; no open button gives an empty text.
    /// </summary>
    private string OpenButtons => string.Join(' ', new[]
    {
        Bottom.undoButton.button.CanInteract ? "undo" : "",
        Bottom.hintButton.button.CanInteract ? "hint" : "",
        Bottom.shuffleButton.button.CanInteract ? "shuffle" : "",
        Bottom.storeButton.button.CanInteract ? "store" : "",
        Bottom.extraSlotButton.button.CanInteract ? "slot" : "",
    }.Where(name => name.Length > 0));

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_first_levels_open_one_button_after_the_other()
    {
        game.Frame();
        Assert.Equal(0, Top.canvasGroup.Alpha);
        game.WaitForLevel();
        // The order of the rows matters. Going back from 5 to 0 shows that buttons once opened at
        // the bottom stay open, while the pause button at the top closes again.
        foreach (var (index, buttons, showsTop) in new[]
        {
            (0, "", false),
            (1, "", false),
            (3, "undo hint", false),
            (4, "undo hint", false),
            // From here on banners may show.
            (5, "undo hint shuffle store", true),
            (0, "undo hint shuffle store", false),
            (9, "undo hint shuffle store", true),
            (10, "undo hint shuffle store slot", true),
        })
        {
            Open(index);
            // The index stands on both sides so that a failure tells which row it belongs to.
            Assert.Equal((index, buttons, showsTop), (index, OpenButtons, Top.pauseGameButton.CanInteract));
            Assert.Equal(OpenButtons.Contains("shuffle"), AdVisibilityBanManager.CanBeShown(HVAdType.Banner));
        }
        // The bottom buttons are open already, so what skipping the tutorial changes here is the
        // pause button, which index 0 kept closed.
        Open(0);
        Bottom.OnSkipTutorial();
        Top.OnSkipTutorial();
        Assert.Equal(("undo hint shuffle store slot", true), (OpenButtons, Top.pauseGameButton.CanInteract));
    }

    [Fact]
    public void The_journey_is_announced_no_sooner_than_its_button_shows()
    {
        game.WaitForLevel();
        // Enough levels are completed from here on, so only the index of the level can still hold
        // the balloon back: 4 is too early, 5 is not.
        game.Data.GetMainData().levelsCompleted = game.Manager.GetLevelsToUnlockJourney();
        Open(4);
        Assert.False(Journey.balloonArea.IsActive);
        Open(5);
        Assert.True(Journey.balloonArea.IsActive);
    }

    [Fact]
    public void The_score_goes_on_from_where_the_board_was_left_and_fills_each_star_that_it_passes()
    {
        game.WaitForLevel();
        Open(20);
        Assert.Equal(("0000", ""), (Top.scoreTMP.Text, FullStars));
        Score(50);
        Assert.Equal(("0050", ""), (Top.scoreTMP.Text, FullStars));
        Score(150);
        // 50 and 150 make 200, exactly the second threshold, so reaching a threshold is enough to
        // fill its star.
        Assert.Equal(("0200", "1 2"), (Top.scoreTMP.Text, FullStars));

        Open(20, score: 210, stars: 2);
        Assert.Equal(("0210", "1 2"), (Top.scoreTMP.Text, FullStars));
        // 210 and 1024 make 1234. Scores are padded to four digits, and from a thousand on they
        // have a comma.
        Top.AddPoints(1024);
        game.Run(0.5);
        Assert.Equal(("1,234", "1 2 3"), (Top.scoreTMP.Text, FullStars));
        // Each star must end at its normal size once its animation is over.
        Assert.All(Top.thresholdStars, star => Assert.Equal(Vector3.One, star.Object.LocalScale));

        // The level closes while its last star is still on its way.
        Open(20);
        // Only the two frames inside Score run, so closing the level catches the star in motion.
        // It must not fill afterwards.
        Score(300, seconds: 0);
        Events.OnCloseLevel(Events);
        game.Run(0.5);
        Assert.Equal(("0000", ""), (Top.scoreTMP.Text, FullStars));
    }

    [Theory]
    [InlineData("undo")]
    [InlineData("hint")]
    [InlineData("shuffle")]
    public void A_power_up_is_used_up_and_then_offered_for_a_video(string powerUp)
    {
        PlayLateLevel();
        var owned = game.Data.GetPlayerData().powerUpsInventory;
        (owned.undos, owned.hints, owned.shuffles) = (1, 1, 1);
        // The inventory was changed behind the back of the HUD, so the events have to tell it the
        // new counts.
        Events.OnUndoChanged(1, Events);
        Events.OnHintChanged(1, Events);
        Events.OnShuffleChanged(1, Events);
        // Puts a tile on the bar, without which undo would have nothing to take back.
        game.Tap(game.FreeTiles.First());
        game.Run(1);
        var (button, offer) = powerUp switch
        {
            "undo" => (Bottom.undoButton, Events.onExtraUndoPopup),
            "hint" => (Bottom.hintButton, Events.onExtraHintPopup),
            _ => (Bottom.shuffleButton, Events.onExtraShufflePopup),
        };
        var offers = 0;
        offer.Listen(() => offers++, Events);

        // The first tap spends the only one owned and makes no offer; the advertisement icon then
        // takes the place of the count.
        game.Tap(button.button);
        game.Run(3);
        Assert.Equal(0, offers);
        Assert.Equal(1, Uses);
        Assert.True(button.adIcon.IsActiveInScene);
        Assert.False(button.countBadge.IsActiveInScene);

        // With none left the tap only makes the offer. The number of uses stays at one.
        game.Tap(button.button);
        Assert.Equal(1, offers);
        Assert.Equal(1, Uses);
    }

    [Fact]
    public void A_count_that_rises_and_falls_at_once_ends_right()
    {
        PlayLateLevel();
        Events.OnHintChanged(7, Events);
        game.Frame(2);
        // Two frames after the rise its animation is still running. The later count must win and
        // the button return to its normal size.
        Events.OnHintChanged(6, Events);
        game.Run(0.5);
        Assert.Equal("6", Bottom.hintButton.powerUpCountText.Text);
        Assert.Equal(Vector3.One, Bottom.hintButton.Object.LocalScale);
    }

    [Fact]
    public void Counts_follow_the_progress_that_comes_from_the_cloud()
    {
        PlayLateLevel();
        var player = game.Data.GetPlayerData();
        player.OnEarnHint(50);
        Events.OnDataUpdateRequired();
        // The second check compares the label with the player's own count; this one makes sure
        // that the hints have really arrived.
        Assert.NotEqual(0, player.GetHintCount());
        Assert.Equal(player.GetHintCount().ToString(), Bottom.hintButton.powerUpCountText.Text);
    }

    [Fact]
    public void The_extra_slot_is_offered_on_the_bar_but_not_through_the_pause_panel()
    {
        PlayLateLevel();
        var offers = 0;
        Events.onExtraSlotPopup.Listen(() => offers++, Events);
        // A fixed point on the display, not the button, is tapped below, so the tap meets whatever
        // lies in front there.
        var place = TestGame.PointOf(Bottom.extraSlotButton);

        game.Tap(Top.pauseGameButton);
        game.Run(0.5);
        var pause = PlayedGame.Find<PausePanel>();
        Assert.True(pause.isPanelOpen);
        game.Tap(place);
        Assert.Equal(0, offers);

        game.Tap(pause.resumeGameButton);
        game.Run(0.5);
        game.Tap(place);
        Assert.Equal(1, offers);
        // The use is counted as soon as the offer is made.
        Assert.Equal(1, game.Level.extraSpaceUseCount);

        // Once the player has the slot, a tap at the same place offers nothing more.
        Events.OnExtraSlotStateChanged(true, Events);
        game.Tap(place);
        Assert.Equal(1, offers);
    }

    /// <summary>
    /// Lists the numbers of the stars that are active, such as "1 2"; the array counts from zero,
    /// the text from one.
    /// </summary>
    private string FullStars => string.Join(' ', Enumerable.Range(1, 3).Where(
        star => Top.thresholdStars[star - 1].Object.IsActive));

    /// <summary>
    /// The sum lets one test serve all three power-ups, and would also show a use booked twice.
    /// </summary>
    private int Uses => game.Level.undoUseCount + game.Level.hintUseCount + game.Level.shuffleUseCount;

    /// <summary>Shows a level of the first theme in the HUDs alone.</summary>
    private void Open(int index, int score = 0, int stars = 0)
    {
        var level = new LevelRuntimeData
        {
            journeyId = game.Data.mainJourney.GetFirstThemeID(),
            levelIndexInJourney = index,
            userCurrentScore = score,
            stars = stars,
            oneStarScore = Thresholds.One,
            twoStarScore = Thresholds.Two,
            threeStarsScore = Thresholds.Three,
        };
        Top.OnOpenLevel(level);
        Bottom.OnLevelOpen(level);
        Journey.OnOpenLevel(level);
    }

    /// <summary>
    /// The two frames run even when no seconds are asked for, so the HUD has taken up the event
    /// before the caller goes on.
    /// </summary>
    private void Score(int points, double seconds = 0.5)
    {
        Events.onPlayerScored.Invoke(points, Vector2.Zero, Events);
        game.Frame(2);
        game.Run(seconds);
    }

    /// <summary>Plays a level as someone who needs no tutorial.</summary>
    private void PlayLateLevel()
    {
        game.WaitForLevel();
        // The skipped tutorial opens the buttons, which the low index of the level opened next
        // would otherwise keep closed.
        Events.SkipTutorial(Events);
        game.Open(new LevelInformation(game.Data.mainJourney.themes[1].journeyId, 0));
    }
}
