using Mahjong;

namespace MahjongTests;

public class ProgressTests
{
    private static readonly LevelInformation First = new("theme-1", 0);
    private static readonly LevelInformation Second = new("theme-1", 1);

    [Fact]
    public void The_first_launch_opens_the_first_level_and_is_remembered()
    {
        using var play = new ProgressGame().Start();
        Assert.True(play.Data.firstLaunch);
        Assert.Equal(First, play.Data.CurrentOpenedLevel.LevelInformation);
        Assert.Equal(1, play.Preferences.GetInt("first-launch"));

        play.Start();
        Assert.False(play.Data.firstLaunch);
        Assert.Equal(0, play.Preferences.GetInt("first-launch"));
    }

    [Fact]
    public void A_power_cut_costs_nothing_that_was_saved()
    {
        using var play = new ProgressGame().Start();
        play.Deal();
        play.Data.PlayerScored(90);
        play.Data.CurrentOpenedLevel.undoList.Add(new Move(2, 0, new() { [1] = 0 }, []));
        TimeManager.Get!.secondsPassed = 75;
        play.Data.Save();
        play.Data.PlayerScored(30);

        // The second cut comes before the restored level has opened.
        play.KillAndStart().KillAndStart();

        var board = play.Data.CurrentOpenedLevel;
        Assert.True(board.HasValues());
        Assert.Equal(First, board.LevelInformation);
        Assert.Equal((90, 75), (board.userCurrentScore, board.currentSecondsSpentOnThisPuzzle));
        Assert.Equal(2, board.undoList.Single().uniqueId);
        Assert.Equal([1], board.undoList[0].ReservedJokerIds.Keys);
    }

    [Fact]
    public void An_update_of_the_levels_costs_the_player_only_the_board_on_a_changed_one()
    {
        using var play = new ProgressGame().Start();
        play.Win();
        play.Data.SetOpenedLevel(Second, isRestart: false);
        play.Deal();
        play.Data.PlayerScored(60);
        play.Data.Save();

        play.Main.themes[0].levels[1] = ProgressGame.NewLevel("theme-1-1", 33);
        play.Start();
        var board = play.Data.CurrentOpenedLevel;
        Assert.Equal((Second, 0, false), (board.LevelInformation, board.userCurrentScore, board.HasValues()));
        Assert.True(play.Data.GetLevelData(First).isComplete);

        play.Main.themes.RemoveAt(0);
        play.Start();
        Assert.Equal(new("theme-2", 0), play.Data.CurrentOpenedLevel.LevelInformation);
    }

    [Fact]
    public void Levels_that_an_update_brings_are_open_to_whoever_had_finished()
    {
        using var play = new ProgressGame(themes: 1).Start();
        play.Win();
        play.Data.SetOpenedLevel(Second, isRestart: false);
        play.Win();
        Assert.Equal(Second, play.Data.GetMainData().GetLastUnlockedLevel().LevelInformation);

        play.AddTheme("theme-2", 1);
        play.Start();

        Assert.Equal(new("theme-2", 0), play.Data.GetMainData().GetLastUnlockedLevel().LevelInformation);
        Assert.Equal(2, play.Data.GetLevelData(new("theme-2", 0)).globalLevelIndex);
    }

    [Fact]
    public void The_opened_level_goes_on_where_it_can()
    {
        using var play = new ProgressGame().Start();
        var data = play.Data;
        data.UnlockNextLevel();
        play.Deal();
        var first = data.CurrentOpenedLevel;

        // The board left behind waits in its place.
        Assert.Same(first, data.SetOpenedLevel(First, isRestart: false));
        Assert.NotSame(first, data.SetOpenedLevel(First, isRestart: true));

        // The last unlocked level keeps its board while an earlier one is played.
        var second = data.SetOpenedLevel(Second, isRestart: false);
        play.Deal();
        data.SetOpenedLevel(First, isRestart: false);
        Assert.Same(second, data.SetOpenedLevel(Second, isRestart: false));

        // A loss that was never answered starts the level afresh, once.
        data.IsOnReviveGameOverPanel(true);
        var afresh = data.SetOpenedLevel(Second, isRestart: false);
        Assert.NotSame(second, afresh);
        play.Deal();
        Assert.Same(afresh, data.SetOpenedLevel(Second, isRestart: false));

        // Without a level the last unlocked one is meant.
        Assert.Equal(Second, data.SetOpenedLevel(LevelInformation.None, isRestart: false).LevelInformation);
    }

    [Fact]
    public void The_first_start_of_each_level_is_reported_once()
    {
        using var play = new ProgressGame().Start();
        play.Data.SetOpenedLevel(First, isRestart: true);
        play.Data.SetOpenedLevel(Second, isRestart: false);
        play.Data.SetOpenedLevel(First, isRestart: false);

        Assert.Equal(
            [
                "Analytics.hv_level_start((journey_id, 0), (level_index, 1), (theme, THEME-1))",
                "Analytics.hv_level_start((journey_id, 0), (level_index, 2), (theme, THEME-1))",
            ],
            Phone.Device.Current.Calls.Named("hv_level_start").Select(call => call.ToString()));
    }

    [Fact]
    public void Whoever_has_finished_all_levels_plays_on_endlessly_under_changing_themes()
    {
        using var play = new ProgressGame(themes: 2, levelsInTheme: 1);
        play.Start();
        Assert.False(play.Data.endlessMode.enabled);
        play.Win();
        play.Data.SetOpenedLevel(new("theme-2", 0), isRestart: false);
        play.Win();
        var endless = play.Data.endlessMode;

        // No level is hard enough to come back.
        endless.Setup(play.Data.GetMainData(), play.Main);
        Assert.False(endless.enabled);

        endless.startingLevelGlobalIndex = 0;
        endless.Setup(play.Data.GetMainData(), play.Main);
        Assert.True(endless.enabled);
        endless.isPlayingEndless = play.Data.wasPlayingEndless = true;
        Assert.True(play.Data.SetOpenedLevel(LevelInformation.None, isRestart: false).LevelInformation.NamesLevel);
        Assert.Equal(("endless", 0), play.Data.GetGameModeAndScore());

        var theme = play.Data.CurrentJourneyTheme!.journeyId;
        Assert.Equal(theme, endless.GetThemeToUse());
        endless.levelsCompleted = 50;
        Assert.NotEqual(theme, endless.GetThemeToUse());
    }

    [Fact]
    public void Each_mode_keeps_its_board_while_the_other_is_played()
    {
        using var play = new ProgressGame().Start();
        var data = play.Data;
        play.Deal();
        TimeManager.Get!.secondsPassed = 75;
        data.ChangeGameMode(inJourney: true);
        data.SetOpenedLevel(LevelInformation.None, isRestart: false);
        play.Win();
        data.ResetOpenedLevel();
        var replayed = data.SetOpenedLevel(new("month-6", 0), isRestart: false);
        play.Deal();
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
        using var play = new ProgressGame().Start();
        play.Data.ChangeGameMode(inJourney: true);
        play.Data.SetOpenedLevel(LevelInformation.None, isRestart: false);
        play.Deal();
        play.Data.GetJourneyRewardsData().OnClaimReward(0);
        play.Data.Save();
        play.Start();
        Assert.True(play.Data.GetIsInJourney());
        Assert.Equal(new("month-6", 0), play.Data.CurrentOpenedLevel.LevelInformation);
        Assert.Equal(("2026_06", 1, "MONTH-6"), play.Data.GetJourneyIdLevelIndexAndThemeForAnalytics());
        Assert.False(play.Data.GetJourneyRewardsData().IsRewardAvailable(0));

        play.Now = play.Now.AddMonths(1);
        play.Start();

        Assert.False(play.Data.GetIsInJourney());
        Assert.Equal(First, play.Data.CurrentOpenedLevel.LevelInformation);
        Assert.True(play.Data.GetMonthlyJourneyData().firstTime);
        Assert.True(play.Data.GetJourneyRewardsData().IsRewardAvailable(0));
        Assert.Equal(["month-7"], play.Data.GetMonthlyJourneyData().journeysData.Keys);
    }

    [Fact]
    public void A_month_without_a_journey_of_its_own_keeps_the_progress_in_the_one_it_lends()
    {
        using var play = new ProgressGame();
        ((MonthlyJourneyTheme)play.Monthly.themes[5]).isPlayable = false;
        play.Start();
        play.Data.ChangeGameMode(inJourney: true);
        play.Data.SetOpenedLevel(LevelInformation.None, isRestart: false);
        play.Win();

        play.Start();
        play.Data.OnMonthlyJourneyChange();

        Assert.True(play.Data.GetLevelData(new("month-7", 0)).isComplete);
    }

    [Fact]
    public void A_finished_month_leads_back_to_the_classic_levels_and_keeps_its_stars()
    {
        using var play = new ProgressGame().Start();
        play.Data.ChangeGameMode(inJourney: true);
        play.Data.SetOpenedLevel(LevelInformation.None, isRestart: false);
        play.Data.PlayerScored(100_000);
        play.Win();
        play.Data.UponFullyCompleteCurrentJourneyTheme();

        play.Start().Start();

        Assert.False(play.Data.GetIsInJourney());
        Assert.Equal(First, play.Data.CurrentOpenedLevel.LevelInformation);
        Assert.Equal(3, play.Data.GetMonthlyJourneyData().Levels.First().stars);
    }

    [Fact]
    public void A_journey_that_was_left_before_a_chest_waits_for_the_player_to_come_back()
    {
        using var play = new ProgressGame().Start();
        play.Data.ChangeGameMode(inJourney: true);
        play.Data.SetOpenedLevel(LevelInformation.None, isRestart: false);
        play.Win();
        play.Data.ResetOpenedLevel();
        play.Data.Save();

        play.Start();

        Assert.False(play.Data.GetIsInJourney());
    }

    [Theory]
    [InlineData("""{"levelProgressDatas":[{"journeyId":"theme-1","isCompl""")]
    [InlineData("""{"themeIds":["theme-1"],"noOfLevelsPerTheme":[2],"levelProgressDatas":[]}""")]
    public void A_damaged_record_is_kept_and_does_not_reach_the_cloud(string damaged)
    {
        using var play = new ProgressGame().Start();
        play.Data.GetPlayerData().OnSkipTutorial();
        play.Preferences.SetText("game-data", damaged);
        play.Preferences.Flush();

        play.KillAndStart();

        Assert.StartsWith("The record \"game-data\" is damaged", Assert.Single(play.Host.Errors).Text);
        Assert.DoesNotContain(play.Host.Messages, message => message.Text == "Saving to cloud.");
        Assert.Equal(First, play.Data.CurrentOpenedLevel.LevelInformation);
        Assert.True(play.Data.GetPlayerData().IsTutorialSkipped());
        play.KillAndStart();
        Assert.Equal(damaged, play.Preferences.GetText("game-data-damaged"));
    }

    [Theory]
    [InlineData(false, "theme-1", 1)]
    [InlineData(true, "month-6", 0)]
    public void Progress_from_the_cloud_replaces_the_local_one_and_opens_its_last_level(
        bool inJourney, string journeyId, int level)
    {
        using var other = new ProgressGame().Start();
        var cloud = new MahjongCloudDataController();
        other.Data.InitializeCloudData(cloud);
        other.Data.PlayerScored(120);
        other.Data.GetPlayerData().OnEarnHint(5);
        other.Win();
        other.Host.Dispose();

        using var play = new ProgressGame().Start();
        play.Data.ChangeGameMode(inJourney);
        play.Data.InitializeCloudData(cloud);
        play.Events.OnDataUpdateRequired();

        var first = play.Data.GetMainData().FindLevel(First)!;
        Assert.Equal((true, 120, true), (first.isComplete, first.userHighScore, first.firstStart));
        Assert.Equal(1, play.Data.GetMainData().levelsCompleted);
        Assert.Equal(9, play.Data.GetPlayerData().GetHintCount());
        play.Host.Run(2);
        Assert.Equal(new(journeyId, level), play.Data.CurrentOpenedLevel.LevelInformation);
    }

    [Fact]
    public void The_developers_switch_keeps_everything_off_the_disk()
    {
        using var play = new ProgressGame().Start();
        GameManager.Get!.isDebug = true;
        play.Win();
        play.KillAndStart();
        Assert.False(play.Data.GetLevelData(First).isComplete);
    }
}
