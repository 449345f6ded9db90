/*
 * Plays the monthly journey through its screens: from the classic level to the map, through
 * levels, results, videos and chests, and back. The constructor brings each test to an open
 * classic level with the journey unlocked; helpers such as EnterJourney, WinChestLevel and
 * TurnMonth lead on from there. The game starts in June, so the journey is "month-6" and the next
 * one "month-7". Progress is read from the saved data, often after a restart or a power cut, so
 * the tests also fix the moment at which something is booked.
 */
using Engine;
using Mahjong;
using Ostrel;

namespace MahjongTests;

/// <summary>The monthly journey over months of six small levels, of which the second, the fourth and the last hold a
/// chest.</summary>
public sealed class MonthTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of this class for each test, so no test sees
    /// another's progress.
    /// </summary>
    private readonly SmallGame game = new();

    /// <summary>
    /// The tutorial has to end and the journey be unlocked before the level opens, as the tests
    /// begin with a tap on the journey button.
    /// </summary>
    public MonthTests()
    {
        ScreenScene.EndTutorial();
        game.Data.GetPlayerData().OnUnlockJourney();
        game.WaitForLevel();
        game.Events.SkipTutorial(game.Manager);
        game.Run(0.3);
    }

    /// <summary>
    /// The panels are looked up at each use and not kept in fields, because a restart builds new
    /// ones.
    /// </summary>
    private static JourneyHud Hud => PlayedGame.Find<JourneyHud>();
    private static JourneyPanel Map => PlayedGame.Find<JourneyPanel>();
    private static JourneyResultsPanel Results => PlayedGame.Find<JourneyResultsPanel>();
    private static NewJourneyPopup NewJourney => PlayedGame.Find<NewJourneyPopup>();

    /// <summary>
    /// Follows the calendar: after the month has turned this gives the data of the new month.
    /// </summary>
    private Data Month => game.Data.GetMonthlyJourneyData();

    /// <summary>
    /// A sum over the three kinds, so that a test need not know which of them a chest has held.
    /// </summary>
    private int PowerUps
    {
        get
        {
            var player = game.Data.GetPlayerData();
            return player.GetUndoCount() + player.GetHintCount() + player.GetShuffleCount();
        }
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_month_is_played_from_the_first_level_to_the_last_chest_and_leads_back()
    {
        var classic = game.Level.LevelInformation;
        EnterJourney();
        var powerUps = PowerUps;
        var bars = new List<string>();
        for (var level = 0; level < 6; level++)
        {
            Assert.Equal((true, level), (game.Data.GetIsInJourney(), game.Level.levelIndexInJourney));
            game.ClearBoard();
            game.RunUntil(() => Results.isPanelOpen);
            // The button does not react at once. This early tap must leave the panel open; the
            // next one waits until the button is interactable.
            game.Tap(Results.continueButton);
            Assert.True(Results.isPanelOpen);
            game.RunUntil(() => Results.continueButton.Interactable);
            bars.Add(DescribeBar());
            game.Tap(Results.continueButton);
            // The levels after these hold a chest and are opened on the map by watching a video.
            // After the other wins play goes straight on, and after the sixth back to the classic
            // level.
            if (level is 0 or 2 or 4)
            {
                game.RunUntil(() => Map.isPanelOpen);
                WatchVideoFor(level + 1);
            }
            game.Run(0.5);
            game.WaitForLevel();
        }
        // Three pieces of the bar, then two rings: "110.5 11" reads 1, 1, 0.5 and 1, 1. The chests
        // are on levels 1, 3 and 5, so the first win fills the first piece and the second win its
        // ring. The last chest has no ring, so its piece takes two wins.
        Assert.Equal(["100 00", "100 10", "110 10", "110 11", "110.5 11", "111 11"], bars);
        Assert.Equal((false, classic), (game.Data.GetIsInJourney(), game.Level.LevelInformation));
        Assert.True(Month.isFullyCompleted);
        Assert.Empty(game.Data.GetJourneyRewardsData().remainingRewards);
        // Three chests of two or three power-ups each.
        Assert.InRange(PowerUps - powerUps, 6, 9);
        Assert.True(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));

        // In a finished month the same button opens a closing message instead of the map.
        game.Tap(Hud.openJourneyButton);
        var end = PlayedGame.Find<EndJourneyPopup>();
        game.RunUntil(() => end.isPanelOpen);
        game.Tap(end.okButton);
        game.RunUntil(() => !end.isPanelOpen);
    }

    [Fact]
    public void The_win_of_the_last_level_finishes_the_month_even_if_the_game_is_closed_then()
    {
        EnterJourney();
        for (var level = 0; level < 5; level++)
        {
            game.RecordWin();
            game.Data.SetOpenedLevel(LevelInformation.None, isRestart: false);
        }
        game.Open(game.Level.LevelInformation);
        game.ClearBoard();
        // The end is reported with the last tile, before the results are shown, so closing the
        // game now cannot lose it.
        Assert.Single(game.Reports("hv_journey_end"));

        game.KillAndRestart();
        game.WaitForLevel();
        Assert.Equal((false, "COMPLETE"), (game.Data.GetIsInJourney(), Hud.remainingJourneyTime.Text));
        // The end was saved along with its report, so the new start does not send it again.
        Assert.Empty(game.Reports("hv_journey_end"));
        game.RunUntil(() => Hud.strip.Interactable);
        game.Tap(Hud.openJourneyButton);
        game.RunUntil(() => Map.isPanelOpen);
        // The win is booked but the last chest has not been opened, so it waits on the map.
        Assert.Equal("CLAIM", Map.LevelButtons[5].playOrClaimText.GetLocalizedValue());

        // As earlier versions have left it.
        Month.isFullyCompleted = false;
        game.Data.Save(forceSaveAll: true, saveToCloud: false);
        // The start finds all levels complete without the mark, sets it and sends the report that
        // was missing.
        game.KillAndRestart();
        Assert.True(Month.isFullyCompleted);
        Assert.Single(game.Reports("hv_journey_end"));
    }

    [Theory]
    [InlineData(5, "0.5600 00", "0.6700 00")]
    [InlineData(9, "100 00", "100 10")]
    [InlineData(10, "100 10", "10.110 10")]
    [InlineData(29, "110.9 11", "111 11")]
    public void In_a_month_of_thirty_levels_a_win_moves_the_bar_by_its_share(int level, string before, string after)
    {
        // Chests at 9, 19 and 29 cut the bar in three. Nine wins fill the first piece, so 5 wins
        // show 5/9 = 0.56 and 6 show 0.67; the tenth fills the ring. The eleventh then begins the
        // second piece with 1/9 = 0.11, written "10.110" for 1, 0.11 and 0. The last piece covers
        // ten wins, so after 29 it stands at 0.9.
        Results.progressBar.SetChests([9, 19, 29]);
        Results.progressBar.Show(level);
        Assert.Equal(before, DescribeBar());
        Results.progressBar.GrowTo(level + 1, seconds: 0.5f);
        // A little longer than the growth takes, so the bar has come to rest.
        game.Run(0.6);
        Assert.Equal(after, DescribeBar());
    }

    [Fact]
    public void Whoever_leaves_the_map_before_a_chest_is_back_in_the_classic_levels()
    {
        var classic = game.Level.LevelInformation;
        EnterJourney();
        game.ClearBoard();
        game.RunUntil(() => Results.isPanelOpen && Results.continueButton.Interactable);
        game.Tap(Results.continueButton);
        game.RunUntil(() => Map.isPanelOpen);
        // A video that is closed early opens nothing.
        game.Tap(Map.LevelButtons[1]);
        game.WatchVideo(toTheEnd: false);
        Assert.True(Map.isPanelOpen);

        // The first level has been won and the second not opened, so there is no journey level to
        // go on with.
        game.Tap(Map.backButton);
        game.Run(0.5);
        game.WaitForLevel();
        Assert.Equal((false, classic), (game.Data.GetIsInJourney(), game.Level.LevelInformation));
    }

    [Fact]
    public void A_power_cut_takes_neither_a_chest_nor_what_is_in_it()
    {
        WinChestLevel();
        var chest = PlayedGame.Find<BonusRewardPanel>();
        // The power cut comes while the chest is on the screen, before the player has confirmed
        // anything.
        game.RunUntil(() => chest.container.IsActive);
        var owned = PowerUps;
        game.KillAndRestart();
        game.Frame();
        // The chests are numbered from zero, so the first one is taken and two are left. Its
        // contents were already counted in owned when the chest appeared, and they are still there
        // after the restart.
        Assert.Equal([1, 2], game.Data.GetJourneyRewardsData().remainingRewards);
        Assert.Equal(owned, PowerUps);
    }

    [Fact]
    public void A_chest_that_was_won_just_before_a_power_cut_waits_on_the_map()
    {
        WinChestLevel();
        // Here the cut comes right after the last tile, before the chest is shown, so nothing has
        // been paid out yet.
        game.KillAndRestart();
        game.WaitForLevel();
        var owned = PowerUps;
        // The start may lead back into the journey or to the classic levels; the map is reached
        // from either.
        if (game.Data.GetIsInJourney())
        {
            game.Events.OpenJourneyUI(null, game.Manager, fromLoad: false);
        }
        else
        {
            game.Tap(Hud.openJourneyButton);
        }
        game.RunUntil(() => Map.isPanelOpen);
        var button = Map.LevelButtons[1];
        Assert.Equal("CLAIM", button.playOrClaimText.GetLocalizedValue());
        game.Tap(button);
        game.RunUntil(() => !button.labelSceneObject.IsActive);
        // Claiming pays out one chest, two or three power-ups, and strikes it off the list.
        Assert.InRange(PowerUps - owned, 2, 3);
        Assert.Equal([1, 2], game.Data.GetJourneyRewardsData().remainingRewards);
    }

    [Theory]
    [InlineData("while playing", true)]
    [InlineData("in pause", true)]
    [InlineData("on the results", true)]
    [InlineData("on the map", true)]
    [InlineData("while the clock stands", true)]
    [InlineData("after a loss", true)]
    [InlineData("before a restart", false)]
    [InlineData("while playing", false)]
    [InlineData("on the results", false)]
    public void A_month_that_turns_is_announced_once_a_year_and_books_nothing_on_the_next(string when, bool playsOn)
    {
        // In each case the month turns from June to July at another moment, and the next action
        // still belongs to June.
        EnterJourney();
        switch (when)
        {
            // A tile is taken first, so the level has been begun when the month ends.
            case "while playing":
                game.Tap(game.FreeTiles.First());
                TurnMonth();
                break;
            // The month ends while the game is paused; the news comes once it is resumed.
            case "in pause":
                game.Tap(PlayedGame.Find<TopHud>().pauseGameButton);
                game.Run(0.3);
                TurnMonth();
                game.Tap(PlayedGame.Find<PausePanel>().resumeGameButton);
                break;
            case "on the results":
                game.ClearBoard();
                game.RunUntil(() => Results.isPanelOpen && Results.continueButton.Interactable);
                TurnMonth();
                game.Tap(Results.continueButton);
                break;
            case "on the map":
                game.Events.OpenJourneyUI(null, game.Manager, fromLoad: false);
                game.RunUntil(() => Map.isPanelOpen);
                TurnMonth();
                game.Tap(Map.LevelButtons[0]);
                break;
            case "after a loss":
                // Reports a lost game by hand, without filling the bar with tiles.
                game.Manager.StopTimer();
                game.Events.OnGameEnded(false, game.Data.GetCurrentLevelData(), game.Manager);
                Restart(PlayedGame.Find<ReviveAndGameOverPanel>(), panel => panel.restartButton);
                break;
            case "before a restart":
                game.Events.OnRestartGamePopup(game.Manager);
                Restart(PlayedGame.Find<RestartPanel>(), panel => panel.restartButton);
                break;
            default:
                // As it does while a revive is offered.
                game.Manager.StopTimer();
                TurnMonth();
                game.ClearBoard();
                break;
        }
        WaitForNewJourney();
        Assert.Equal("MONTH-7", NewJourney.journeyName.Text);
        // Whatever was won or tapped in June is not booked on July: no level is completed and just
        // the first is unlocked.
        Assert.Equal((0, 1), (Month.levelsCompleted, Month.Levels.Count(level => level.isUnlocked)));

        game.Tap(playsOn ? NewJourney.playNowButton : NewJourney.closeButton);
        game.Run(0.5);
        game.WaitForLevel();
        // Playing on opens the first journey and ends its "first time"; closing the popup leads to
        // the classic level and keeps the mark.
        Assert.Equal(
            (playsOn, playsOn ? "month-7" : "theme-1", !playsOn),
            (game.Data.GetIsInJourney(), game.Level.journeyId, Month.firstTime));
        // Neither the pause nor the popup may leave the game's time standing or the banner banned.
        Assert.Equal(1, game.Game.Time.Scale);
        Assert.True(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));
        // July has been announced already, so asking again shows nothing.
        game.Events.ShowNewJourneyPopup(game.Manager);
        game.Run(0.5);
        Assert.False(NewJourney.isPanelOpen);
        // A year later the journey of the same name runs again and counts as new.
        game.Calendar.Now = game.Calendar.Now.AddYears(1);
        WaitForNewJourney();
        // Nobody has opened this one yet.
        game.Restart();
        game.WaitForLevel();
        Assert.True(Hud.exclamationIconImage.IsActive);

        // Turns the month while the panel is open, so its restart button is pressed for a level
        // whose month is over.
        void Restart<T>(T panel, Func<T, Button> button) where T : BasePanel
        {
            game.RunUntil(() => panel.isPanelOpen);
            game.Run(1);
            TurnMonth();
            game.Tap(button(panel));
        }
    }

    /// <summary>The next journey has the name of the one that has ended, and was announced before.</summary>
    [Theory]
    [InlineData("while playing", 12)]
    [InlineData("while playing, before a pause", 12)]
    [InlineData("with the last tile", 1, -1)]
    [InlineData("on the results", 12)]
    public void Whoever_is_left_in_a_month_that_has_ended_is_led_on(string when, params int[] clockMoves)
    {
        // Announces June and closes the popup first, so that the game has this journey noted as
        // seen before the month ends.
        game.Events.ShowNewJourneyPopup(game.Manager);
        WaitForNewJourney();
        game.Tap(NewJourney.closeButton);
        game.RunUntil(() => !NewJourney.isPanelOpen);
        EnterJourney();
        switch (when)
        {
            case "while playing":
            // The turn is the same as above; the cases differ below, where this one restarts the
            // game with the popup still open.
            case "while playing, before a pause":
                game.Tap(game.FreeTiles.First());
                TurnMonths();
                break;
            case "with the last tile":
                // The clock stands while the month goes forward to July and back to June, so that
                // the change is first met with the last tile.
                game.Manager.StopTimer();
                TurnMonths();
                game.ClearBoard();
                break;
            default:
                game.ClearBoard();
                game.RunUntil(() => Results.isPanelOpen && Results.continueButton.Interactable);
                TurnMonths();
                game.Tap(Results.continueButton);
                break;
        }
        WaitForNewJourney();
        // The name is the same as before, so only the emptied progress shows that this is another
        // run of the journey.
        Assert.Equal(("MONTH-6", 0), (NewJourney.journeyName.Text, Month.levelsCompleted));

        if (when.EndsWith("pause"))
        {
            // Leaving the game instead of pressing the button has to lead to the first level as
            // well.
            game.Restart();
        }
        else
        {
            game.Tap(NewJourney.playNowButton);
            game.Run(0.5);
        }
        game.WaitForLevel();
        // An empty bar shows that the tile taken in the ended month has not come along.
        Assert.Equal((new LevelInformation("month-6", 0), ""), (game.Level.LevelInformation, game.Bar));

        void TurnMonths()
        {
            // Each move gets frames of its own. With 1 and -1 added up at once the game would see
            // no change at all.
            foreach (var months in clockMoves)
            {
                game.Calendar.Now = game.Calendar.Now.AddMonths(months);
                game.Frame(3);
            }
        }
    }

    [Fact]
    public void A_level_that_is_open_already_stays_as_it_is()
    {
        EnterJourney();
        game.Tap(game.FreeTiles.First());
        game.Run(2.5);
        // Kept to prove that the tap on the map neither deals the board anew nor sets the clock
        // back.
        var (seconds, board) = (game.Manager.timeManager.secondsPassed, game.Board);
        Assert.InRange(seconds, 2, 10);
        game.Events.OpenJourneyUI(null, game.Manager, fromLoad: false);
        game.RunUntil(() => Map.isPanelOpen);
        game.Tap(Map.LevelButtons[0]);
        game.RunUntil(() => !Map.isPanelOpen);
        game.Run(0.2);
        Assert.Equal(board, game.Board);
        // The clock may go on by up to a second while the map closes, but must not fall below its
        // earlier value.
        Assert.InRange(game.Manager.timeManager.secondsPassed, seconds, seconds + 1);
    }

    [Fact]
    public void A_month_without_art_is_reported_once_and_played_all_the_same()
    {
        // Names a look that has no art. The level still has to open, with one error and not one
        // for each missing picture.
        game.Data.monthlyJourney.GetCurrentJourney().themeAssets.look = "nowhere";
        EnterJourney();
        Assert.Equal("month-6", game.Level.journeyId);
        Assert.Contains("nowhere", Assert.Single(game.Errors).Text);
    }

    /// <summary>Whoever goes on tapping when the new journey is announced presses nothing.</summary>
    private void WaitForNewJourney()
    {
        game.RunUntil(() => NewJourney.isPanelOpen);
        game.Tap(NewJourney.playNowButton);
        game.Run(1);
        Assert.True(NewJourney.isPanelOpen);
    }

    /// <summary>
    /// Needs an open classic level with the journey button on the screen, and ends in the first
    /// level of the month.
    /// </summary>
    private void EnterJourney()
    {
        game.Tap(Hud.openJourneyButton);
        game.RunUntil(() => Map.isPanelOpen);
        game.Tap(Map.LevelButtons[0]);
        game.Run(0.5);
        game.WaitForLevel();
    }

    /// <summary>
    /// Needs the open map. The level is an index from zero, so 1 is the second level, the first
    /// with a chest.
    /// </summary>
    private void WatchVideoFor(int level)
    {
        game.Tap(Map.LevelButtons[level]);
        game.WatchVideo();
    }

    /// <summary>Wins the first level with a chest, up to its last tile.</summary>
    private void WinChestLevel()
    {
        // Writes the first level's win straight into the data, so that only the chest level has to
        // be played. This must happen before the map opens, which then offers the second level for
        // a video.
        game.Data.GetMonthlyJourneyData().Levels.ElementAt(1).UnlockLevel();
        game.Data.GetMonthlyJourneyData().Levels.First().isComplete = true;
        game.Tap(Hud.openJourneyButton);
        game.RunUntil(() => Map.isPanelOpen);
        WatchVideoFor(1);
        game.Run(0.5);
        game.WaitForLevel();
        // Returns right after the last tile, so each test decides how far the results and the
        // chest get.
        game.ClearBoard();
    }

    private void TurnMonth()
    {
        game.Calendar.Now = game.Calendar.Now.AddMonths(1);
        // The game notices the new date in a frame; tests that tap next rely on these having
        // passed.
        game.Frame(3);
    }

    /// <summary>How full the pieces of the bar and the rings are.</summary>
    private static string DescribeBar()
    {
        var bar = Results.progressBar;
        return $"{Write(bar.journeyProgressBars)} {Write(bar.journeyChestProgressCircle)}";

        // Puts the numbers together without a space, rounded to two digits and without trailing
        // zeros: 0.5556, 0 and 0 become "0.5600".
        static string Write(IEnumerable<Image> parts) =>
            string.Concat(parts.Select(part => MathF.Round(part.FillAmount, 2).ToString("0.##")));
    }
}
