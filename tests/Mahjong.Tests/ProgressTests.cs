/*
 * Checks what becomes of a player's progress across restarts, power cuts, updates of the levels,
 * changes of month and damaged records. Each test opens a SmallGame, alters its records through
 * DataManager or by playing, and then often restarts it. Restart ends the game in the ordinary
 * way, while KillAndRestart goes on from what is already on the disk. The order of saving and
 * restarting is therefore what many tests are about: a change made after the last save may be
 * lost, one made before it may not.
 */
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace MahjongTests;

public class ProgressTests
{
    /// <summary>
    /// A level is named by its journey and an index from zero. The reports count from one, so this
    /// level appears there with level_index 1.
    /// </summary>
    private static readonly LevelInformation First = new("theme-1", 0);
    private static readonly LevelInformation Second = new("theme-1", 1);

    [Fact]
    public void The_first_launch_opens_the_first_level_and_is_remembered()
    {
        using var game = new SmallGame();
        Assert.True(game.Data.firstLaunch);
        Assert.Equal(First, game.Level.LevelInformation);
        // The stored number describes the launch that is running: 1 during the first and 0 after a
        // restart.
        Assert.Equal(1, game.Game.Preferences.GetInt("first-launch"));

        game.Restart();
        Assert.False(game.Data.firstLaunch);
        Assert.Equal(0, game.Game.Preferences.GetInt("first-launch"));
    }

    [Fact]
    public void A_power_cut_costs_nothing_that_was_saved()
    {
        using var game = new SmallGame();
        game.Lay("HHH");
        game.Data.PlayerScored(90);
        game.Level.undoList.Add(new Move(2, 0, new() { [1] = 0 }, []));
        // The time is set on the TimeManager and not on the board. Save has to carry it over, or
        // the restored board would not show 75 seconds.
        TimeManager.Get!.secondsPassed = 75;
        game.Data.Save();
        // Scored after the save, so these points are lost in the cut and the board returns with 90
        // and not 120.
        game.Data.PlayerScored(30);

        // The second cut comes before the restored level has opened.
        game.KillAndRestart();
        game.KillAndRestart();

        var board = game.Level;
        Assert.True(board.HasValues());
        Assert.Equal(First, board.LevelInformation);
        Assert.Equal((90, 75), (board.userCurrentScore, board.currentSecondsSpentOnThisPuzzle));
        Assert.Equal(2, board.undoList.Single().uniqueId);
        // The key of the reserved joker shows that the contents of a move survive being written
        // and read, and not only the number of moves.
        Assert.Equal([1], board.undoList[0].ReservedJokerIds.Keys);
    }

    [Fact]
    public void A_save_that_is_still_to_be_written_keeps_its_moment()
    {
        using var game = new SmallGame();
        game.Lay("HHH");
        game.Data.Save();
        var data = game.Data.GetMainData();
        // Holds the record as it was at the save. The changes below touch the board, its bar, its
        // undo list and a level's result, which the waiting save must not pick up.
        var saved = JsonForm.Field.Write(data);

        var board = game.Level;
        board.LayerData[0].TilesInLayer[0].SetTileInBottomBar();
        board.bottomTilesData[0].SetId(0);
        board.undoList.Add(new Move(0, 0, [], []));
        data.GetLastUnlockedLevel().UpdateData(lastScore: 300, lastStarsCount: 2, lastCompletedTime: 60);

        // Proves that the changes do show in the written form. Without this check the next one
        // would pass even if nothing had been altered.
        Assert.NotEqual(saved, JsonForm.Field.Write(data));
        Assert.Equal(saved, game.Game.Preferences.GetText("game-data"));
    }

    [Fact]
    public void An_update_of_the_levels_costs_the_player_only_the_board_on_a_changed_one()
    {
        using var game = new SmallGame();
        game.RecordWin();
        game.Data.SetOpenedLevel(Second, isRestart: false);
        game.Lay("HHH");
        game.Data.PlayerScored(60);
        game.Data.Save();

        // The second level keeps its id but is now built with 33 tiles, so the tiles and the score
        // saved for its old layout no longer fit. The win on the first level is untouched.
        game.Data.mainJourney.themes[0].levels[1] = new(SmallJourneys.NewLevel("theme-1-1", 33));
        game.Restart();
        var board = game.Level;
        Assert.Equal((Second, 0, false), (board.LevelInformation, board.userCurrentScore, board.HasValues()));
        Assert.True(game.Data.GetLevelData(First).isComplete);

        // Now the whole theme of the opened level is gone, and the game falls back to the first
        // level that is left.
        game.Data.mainJourney.themes.RemoveAt(0);
        game.Restart();
        Assert.Equal(new("theme-2", 0), game.Level.LevelInformation);
    }

    [Fact]
    public void Levels_that_an_update_brings_are_open_to_whoever_had_finished()
    {
        var journeys = new SmallJourneys(themes: 1);
        using var game = new SmallGame(journeys);
        game.RecordWin();
        game.Data.SetOpenedLevel(Second, isRestart: false);
        game.RecordWin();
        // With nothing after it to unlock, the won second level stays the last unlocked one. This
        // is the state from which the update has to go on.
        Assert.Equal(Second, game.Data.GetMainData().GetLastUnlockedLevel().LevelInformation);

        journeys.AddTheme("theme-2", 1);
        game.Restart();

        Assert.Equal(new("theme-2", 0), game.Data.GetMainData().GetLastUnlockedLevel().LevelInformation);
        // The index runs across themes from zero. The first theme holds 0 and 1, so the new level
        // gets 2.
        Assert.Equal(2, game.Data.GetLevelData(new("theme-2", 0)).globalLevelIndex);
    }

    [Fact]
    public void The_opened_level_goes_on_where_it_can()
    {
        using var game = new SmallGame();
        var data = game.Data;
        data.UnlockNextLevel();
        // The boards that are expected to come back in this test have been given tiles first, here
        // and after each later opening that matters.
        game.Lay("HHH");
        var first = data.CurrentOpenedLevel;

        // The board left behind waits in its place.
        Assert.Same(first, data.SetOpenedLevel(First, isRestart: false));
        // A restart discards the waiting board even though the same level is asked for.
        Assert.NotSame(first, data.SetOpenedLevel(First, isRestart: true));

        // The last unlocked level keeps its board while an earlier one is played.
        var second = data.SetOpenedLevel(Second, isRestart: false);
        game.Lay("HHH");
        data.SetOpenedLevel(First, isRestart: false);
        Assert.Same(second, data.SetOpenedLevel(Second, isRestart: false));

        // A loss that was never answered starts the level afresh, once.
        data.IsOnReviveGameOverPanel(true);
        var afresh = data.SetOpenedLevel(Second, isRestart: false);
        Assert.NotSame(second, afresh);
        game.Lay("HHH");
        // The opening above has used up the unanswered loss. If the mark stayed, this call would
        // throw away the new board as well.
        Assert.Same(afresh, data.SetOpenedLevel(Second, isRestart: false));

        // Without a level the last unlocked one is meant.
        Assert.Equal(Second, data.SetOpenedLevel(LevelInformation.None, isRestart: false).LevelInformation);
    }

    [Fact]
    public void The_first_start_of_each_level_is_reported_once()
    {
        using var game = new SmallGame();
        game.Data.SetOpenedLevel(First, isRestart: true);
        game.Data.SetOpenedLevel(Second, isRestart: false);
        game.Data.SetOpenedLevel(First, isRestart: false);

        // The first level has been opened repeatedly and still appears once. The entries carry the
        // index counted from one and the title of the theme in capitals.
        Assert.Equal(
            [
                "hv_level_start, [journey_id: 0, level_index: 1, theme: THEME-1]",
                "hv_level_start, [journey_id: 0, level_index: 2, theme: THEME-1]",
            ],
            game.Reports("hv_level_start"));
    }

    [Fact]
    public void Whoever_has_finished_all_levels_plays_on_endlessly_under_changing_themes()
    {
        using var game = new SmallGame(new SmallJourneys(themes: 2, levelsInTheme: 1));
        Assert.False(game.Data.endlessMode.enabled);
        game.RecordWin();
        game.Data.SetOpenedLevel(new("theme-2", 0), isRestart: false);
        game.RecordWin();
        var endless = game.Data.endlessMode;

        // No level is hard enough to come back.
        endless.Setup(game.Data.GetMainData());
        Assert.False(endless.enabled);

        // With the threshold at zero the two finished levels qualify, and the same Setup call now
        // enables the mode.
        endless.startingLevelGlobalIndex = 0;
        endless.Setup(game.Data.GetMainData());
        Assert.True(endless.enabled);
        endless.isPlayingEndless = true;
        Assert.True(game.Data.SetOpenedLevel(LevelInformation.None, isRestart: false).LevelInformation.NamesLevel);
        Assert.Equal(("endless", 0), game.Data.GetGameModeAndScore());

        var theme = game.Data.CurrentJourneyTheme!.journeyId;
        Assert.Equal(theme, endless.GetThemeToUse());
        // The theme depends on how many endless levels are completed. At the start it equals the
        // current one, and at 50 it must have changed.
        endless.levelsCompleted = 50;
        Assert.NotEqual(theme, endless.GetThemeToUse());
    }

    [Fact]
    public void After_the_last_level_it_comes_back_and_its_wins_count_in_endless_mode()
    {
        using var game = new SmallGame(new SmallJourneys(themes: 1, levelsInTheme: 1));
        ScreenScene.EndTutorial();
        game.Lay("AAA");
        game.WaitForLevel();
        var endless = game.Data.endlessMode;
        WinAndGoOn();
        // Endless mode has no levels to offer yet, so the only level is simply dealt again in the
        // ordinary mode.
        Assert.Equal((First, false), (game.Level.LevelInformation, endless.isPlayingEndless));

        endless.startingLevelGlobalIndex = 0;
        endless.Setup(game.Data.GetMainData());
        WinAndGoOn();
        // This win still belongs to the ordinary level and only leads into endless mode. The count
        // therefore stays at 0 and no endless report is sent until the next win.
        Assert.Equal((true, 0), (endless.isPlayingEndless, endless.levelsCompleted));
        Assert.Empty(game.Reports("hv_level_complete_endless"));
        WinAndGoOn();
        Assert.Equal((1, 1), (endless.levelsCompleted, game.Data.adaptiveGameplayData.LevelStates.Count));

        void WinAndGoOn()
        {
            // Win leaves the results open. The stored mode is compared here, before the button is
            // tapped, because the player may quit at this point.
            var results = game.Win();
            // Whoever closes the game here plays on in the same mode.
            Assert.Equal(endless.isPlayingEndless, JsonForm.Member.Read<EndlessModeData>(
                game.Game.Preferences.GetText(EndlessModeData.Key))!.isPlayingEndless);
            // The button cannot be used at once, so a tap sent right after the win would be lost.
            game.RunUntil(() => results.continueButton.Interactable);
            game.Tap(results.continueButton);
            game.WaitForLevel();
        }
    }

    [Fact]
    public void A_monthly_level_is_never_reported_as_an_endless_one()
    {
        using var game = new SmallGame();
        ScreenScene.EndTutorial();
        game.WaitForLevel();
        game.Data.endlessMode.startingLevelGlobalIndex = 0;
        game.Data.endlessMode.Setup(game.Data.GetMainData());
        game.Data.endlessMode.Begin();
        Assert.Equal(PlayMode.Endless, game.Data.Mode);
        Assert.Equal(("endless", 0), game.Data.GetGameModeAndScore());
        // Marks how many reports and crash keys exist already. Those from the endless phase are
        // legitimate and are skipped in the checks below.
        var earlier = (Reports: game.Reports().Length, Calls: CrashKeys().Count());

        game.PlayOn(inJourney: true);
        Assert.Equal(PlayMode.Journey, game.Data.Mode);
        Assert.Equal(("classic", 0), game.Data.GetGameModeAndScore());
        game.ClearBoard();
        game.RunUntil(() => PlayedGame.Find<JourneyResultsPanel>().isPanelOpen);

        // Cuts each new report at its first comma, which leaves the bare name of the event.
        var reports = game.Reports()[earlier.Reports..].Select(report => report.Split(',')[0]).ToArray();
        Assert.Contains("hv_level_begin", reports);
        Assert.Contains("hv_level_complete", reports);
        Assert.DoesNotContain(reports, name => name.Contains("endless"));
        // Comparing with a single value also demands that the key was set at least once after the
        // switch, and never to true.
        Assert.Equal(["False"], CrashKeys().Skip(earlier.Calls).Distinct());
        Assert.Equal(0, game.Data.endlessMode.levelsCompleted);

        static IEnumerable<object?> CrashKeys() => Device.Current.Calls.Named("SetCustomKey")
            .Where(call => call.Arguments[0] is "is_endless")
            .Select(call => call.Arguments[1]);
    }

    [Fact]
    public void A_win_is_saved_before_anybody_hears_of_it()
    {
        using var game = SmallGame.OnBoard("AAA");
        var saved = 0;
        // Reads the record from the preferences while the round is being announced, so a save that
        // came later would leave 0 here. The exception then shows that a failing listener costs
        // one logged error, and the report of the level still goes out.
        EventManager.Instance.GameRoundFinished += (_, _) =>
        {
            saved = JsonForm.Field.Read<Data>(game.Game.Preferences.GetText("game-data"))!.levelsCompleted;
            throw new InvalidOperationException();
        };
        game.Win();
        Assert.Equal(1, saved);
        Assert.Single(game.Errors);
        Assert.Contains("score: long 30", Assert.Single(game.Reports("hv_level_complete")));
    }

    [Fact]
    public void Each_mode_keeps_its_board_while_the_other_is_played()
    {
        using var game = new SmallGame();
        var data = game.Data;
        game.Lay("HHH");
        // Both modes share this one clock. The change of mode has to book the 75 seconds on the
        // classic board before the journey uses the clock.
        TimeManager.Get!.secondsPassed = 75;
        data.ChangeGameMode(inJourney: true);
        data.SetOpenedLevel(LevelInformation.None, isRestart: false);
        game.RecordWin();
        data.ResetOpenedLevel();
        var replayed = data.SetOpenedLevel(new("month-6", 0), isRestart: false);
        game.Lay("HHH");
        // These seconds belong to the journey board. If they were booked after the switch, the
        // classic board would show 500 in place of 75.
        TimeManager.Get.secondsPassed = 500;
        data.ChangeGameMode(inJourney: false);
        data.SetOpenedLevel(First, isRestart: false);
        data.Save();
        Assert.Equal(75, data.CurrentOpenedLevel.currentSecondsSpentOnThisPuzzle);
        data.ChangeGameMode(inJourney: true);

        // An opening first puts away what is open, which is nothing now.
        data.ResetOpenedLevel();

        Assert.Same(replayed, data.SetOpenedLevel(new("month-6", 0), isRestart: false));
    }

    [Fact]
    public void A_new_month_brings_a_new_journey_and_leads_back_to_the_classic_levels()
    {
        using var game = new SmallGame();
        game.Data.ChangeGameMode(inJourney: true);
        game.Data.SetOpenedLevel(LevelInformation.None, isRestart: false);
        game.Lay("HHH");
        // A claimed reward is the mark to follow: it stays claimed through a restart in the same
        // month and becomes available again with the next.
        game.Data.GetJourneyRewardsData().OnClaimReward(0);
        game.Data.Save();
        game.Restart();
        Assert.True(game.Data.GetIsInJourney());
        Assert.Equal(new("month-6", 0), game.Level.LevelInformation);
        Assert.Equal(("2026_06", 1, "MONTH-6"), game.Data.GetJourneyIdLevelIndexAndThemeForAnalytics());
        Assert.False(game.Data.GetJourneyRewardsData().IsRewardAvailable(0));

        game.Calendar.Now = game.Calendar.Now.AddMonths(1);
        game.Restart();

        Assert.False(game.Data.GetIsInJourney());
        Assert.Equal(First, game.Level.LevelInformation);
        Assert.True(game.Data.GetMonthlyJourneyData().firstTime);
        Assert.True(game.Data.GetJourneyRewardsData().IsRewardAvailable(0));
        // The new month replaces the old record instead of joining it, so the June journey has no
        // entry any more.
        Assert.Equal(["month-7"], game.Data.GetMonthlyJourneyData().journeysData.Keys);
        // No Save was called after the month changed. The cut shows that the game had put the
        // cleared rewards on the disk by itself.
        game.KillAndRestart();
        Assert.True(game.Data.GetJourneyRewardsData().IsRewardAvailable(0));

        // Elsewhere it is next year already.
        game.Calendar.Now = TestCalendar.At("2026-12-31 21:00");
        game.Restart();
        // The month follows the player's own calendar, so the last evening of the year still
        // belongs to month 12.
        Assert.Equal("2026_12", game.Data.MonthIdForAnalytics);
    }

    [Fact]
    public void A_month_without_a_journey_of_its_own_keeps_the_progress_in_the_one_it_lends()
    {
        var journeys = new SmallJourneys();
        ((MonthlyJourneyTheme)journeys.Monthly.themes[5]).isPlayable = false;
        using var game = new SmallGame(journeys);
        game.Data.ChangeGameMode(inJourney: true);
        game.Data.SetOpenedLevel(LevelInformation.None, isRestart: false);
        game.RecordWin();

        game.Restart();
        // Handles the change of journey once more by hand. The win was booked under month-7, the
        // journey lent to the sixth month, and must not be taken for one from another month.
        game.Data.OnMonthlyJourneyChange();

        Assert.True(game.Data.GetLevelData(new("month-7", 0)).isComplete);
    }

    [Fact]
    public void A_finished_month_leads_back_to_the_classic_levels_and_keeps_its_stars_for_a_year()
    {
        using var game = new SmallGame();
        game.Data.ChangeGameMode(inJourney: true);
        game.Data.SetOpenedLevel(LevelInformation.None, isRestart: false);
        // Enough points for all three stars, which are the value that is followed through the
        // restarts below.
        game.Data.PlayerScored(100_000);
        game.RecordWin();
        game.Data.UponFullyCompleteCurrentJourneyTheme();

        // As earlier versions have left it.
        game.Game.Preferences.Delete("journey-year");
        game.Restart();
        // The first restart finds no stored year, and the second finds whatever the first has
        // left. Neither may take this for a new year and wipe the stars.
        game.Restart();

        Assert.False(game.Data.GetIsInJourney());
        Assert.Equal(First, game.Level.LevelInformation);
        Assert.Equal(3, game.Data.GetMonthlyJourneyData().Levels.First().stars);

        // The month is the same again, so its number alone cannot tell the two journeys apart. The
        // year has to, and the record starts over.
        game.Calendar.Now = game.Calendar.Now.AddYears(1);
        game.Restart();
        var month = game.Data.GetMonthlyJourneyData();
        Assert.Equal((false, 0, true), (month.isFullyCompleted, month.Levels.First().stars, month.firstTime));
    }

    [Fact]
    public void A_journey_that_was_left_before_a_chest_waits_for_the_player_to_come_back()
    {
        using var game = new SmallGame();
        game.Data.ChangeGameMode(inJourney: true);
        game.Data.SetOpenedLevel(LevelInformation.None, isRestart: false);
        game.RecordWin();
        // No level is open when the game is saved, and the restart then leads to the classic
        // levels. With a journey level still open it would return to the journey.
        game.Data.ResetOpenedLevel();
        game.Data.Save();

        game.Restart();

        Assert.False(game.Data.GetIsInJourney());
    }

    [Theory]
    [InlineData("classic")]
    [InlineData("monthly")]
    public void A_mistake_in_the_games_own_data_costs_the_player_nothing(string journey)
    {
        const string pack = "com.tessaro.mahjong.beginnerpack";
        var journeys = new SmallJourneys();
        using var game = new SmallGame(journeys);
        game.RecordWin();
        game.Data.GivePack(pack);
        game.Data.GetJourneyRewardsData().OnWatchAD(0);
        var hints = game.Data.GetPlayerData().GetHintCount();

        var broken = journey == "classic" ? journeys.Main : journeys.Monthly;
        // The themes are copied first, because Clear empties the very list that the game uses and
        // they have to be put back later.
        var themes = broken.themes.ToArray();
        broken.themes.Clear();
        game.Restart();
        Assert.NotEmpty(game.Errors);
        // A start without levels leaves no progress to book on, so a pack is refused with an
        // exception and not given to records that will not be kept.
        Assert.Throws<InvalidOperationException>(() => game.Data.GivePack(pack));
        var copy = game.Game.Preferences.GetText("data_byte_cloud");
        game.Data.SaveToCloud();
        // Saving to the cloud must leave the earlier copy alone, or the state of the failed start
        // would replace good progress.
        Assert.Equal(copy, game.Game.Preferences.GetText("data_byte_cloud"));
        // The player leaves the game while it is in this state. The checks after the themes return
        // show that nothing was overwritten by then.
        game.Game.SetFocus(false);

        broken.themes.AddRange(themes);
        game.Restart();
        Assert.True(game.Data.GetLevelData(First).isComplete);
        Assert.Equal(hints, game.Data.GetPlayerData().GetHintCount());
        Assert.Equal([1, 2], game.Data.GetJourneyRewardsData().remainingAds);
    }

    /// <summary>
    /// The first row breaks off in the middle. The others can be parsed but contradict themselves:
    /// a theme of two levels without level data, level data without themes, a theme without its
    /// number of levels, and a bare null.
    /// </summary>
    [Theory]
    [InlineData("""{"levelProgressDatas":[{"journeyId":"theme-1","isCompl""")]
    [InlineData("""{"themeIds":["theme-1"],"noOfLevelsPerTheme":[2],"levelProgressDatas":[]}""")]
    [InlineData("""{"themeIds":[],"noOfLevelsPerTheme":[],"levelProgressDatas":[{}]}""")]
    [InlineData("""{"themeIds":["theme-1"],"levelProgressDatas":[]}""")]
    [InlineData("null")]
    public void A_damaged_record_is_kept_and_costs_no_other(string damaged)
    {
        using var game = new SmallGame();
        // Kept in another record than the one damaged below, so it must survive.
        game.Data.GetPlayerData().OnSkipTutorial();
        game.Game.Preferences.SetText("game-data", damaged);
        // The next start reads only what is on the disk, so the damaged text has to be written out
        // before the cut.
        game.Game.Preferences.Flush();

        game.KillAndRestart();

        Assert.StartsWith("The record \"game-data\" is damaged", Assert.Single(game.Errors).Text);
        Assert.Equal(First, game.Level.LevelInformation);
        Assert.True(game.Data.GetPlayerData().IsTutorialSkipped());
        game.KillAndRestart();
        // A second start, which finds a sound record, must not replace the copy that was set
        // aside.
        Assert.Equal(damaged, game.Game.Preferences.GetText("game-data-damaged"));
    }

    [Fact]
    public void The_developers_switch_keeps_everything_off_the_disk()
    {
        using var game = new SmallGame();
        game.Manager.isDebug = true;
        game.RecordWin();
        game.KillAndRestart();
        // The win was recorded with the switch on, so it existed in memory only and the next start
        // knows nothing of it.
        Assert.False(game.Data.GetLevelData(First).isComplete);
    }
}
