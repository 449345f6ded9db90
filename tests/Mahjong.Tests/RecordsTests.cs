/*
 * Pins down how the game's records are stored and how they behave: journeys and their levels,
 * stars, remote values, streaks, the tutorial and power-ups. Each test starts a game of its own,
 * changes a record through its public methods, and then compares either the stored text or what
 * the record answers. Where a value has to last, the test restarts or kills the game in between
 * and fetches the record again, since the object from before the restart would prove nothing.
 */
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace MahjongTests;

public class RecordsTests
{
    /// <summary>
    /// The texts are compared character by character, so a field that is renamed, moved or added
    /// fails here, even where the new form could still be read.
    /// </summary>
    [Fact]
    public void Records_are_stored_in_their_exact_forms()
    {
        // The clock is fixed because two of the texts hold it. 18:00 UTC is 13:00 at the offset
        // -05:00, which is why the streak below is dated midnight of March 5 with that offset.
        using var game = new SmallGame(now: new DateTimeOffset(2024, 3, 5, 18, 0, 0, TimeSpan.Zero));
        game.Data.GetStreakData().IncreaseStreak();
        game.Data.GetTutorialData().OnCompleteStep(3);
        var data = new Data(1);
        data.AddJourney("a", [new LevelProgressData("a", 0) { isUnlocked = true }]);

        Assert.Equal(
            """
            {"powerUpsInventory":{"undos":4,"hints":4,"shuffles":4,"extraSlotUnlocked":false},"isTutorialSkipped":false,"isJourneyUnlocked":false}
            """,
            game.Game.Preferences.GetText("player-data"));
        Assert.Equal(
            """{"_currentStreak":1,"_lastStreakDate":"2024-03-05T00:00:00-05:00"}""",
            game.Game.Preferences.GetText("streak-data"));
        Assert.Equal("""{"isComplete":false,"stepsCompleted":[3]}""", game.Game.Preferences.GetText("tutorial-data"));
        Assert.Equal(
            """{"remainingAds":[0,1,2],"remainingRewards":[0,1,2]}""",
            game.Game.Preferences.GetText("journey-rewards-data"));
        Assert.Equal(
            """
            {"isPlayingEndless":false,"mainJourneyIdToUseThemeFrom":"","levelsCompleted":0,"lastLevelGlobalIndex":6,"startingLevelGlobalIndex":100}
            """,
            game.Game.Preferences.GetText("endless-mode"));
        // The value of lastDateSaved is the fixed clock as a Windows file time, that is, in steps
        // of 100 nanoseconds, so it changes along with the time given to the game above.
        Assert.Equal(
            """
            {"<Difficulty>k__BackingField":0,"_levelStates":[],"lastDateSaved":133541352000000000,"config":{"Enabled":true,"LevelToStart":24,"NoOfPreviousLevelsPlayedIncrease":2,"NoOfTilesToIncrease":1,"MaxNoOfTilesToIncrease":2,"NoOfPreviousLevelsPlayedDecrease":2,"NoOfTilesToDecrease":1,"MaxNoOfTilesToDecrease":2,"RevivesUsed":2,"RestartsUsed":2,"PowerUpsUsed":2,"NoOfIdleDaysForReset":5},"resetDifficultyDueToIdle":false}
            """,
            game.Game.Preferences.GetText("adaptive-gameplay"));
        // The form of a board that belongs to no level: no layers, an empty journey id, and -1
        // both for the level and for the tile in its single slot. It occurs twice in the text
        // below.
        const string emptyBoard =
            """
            {"layerIds":[],"layerDatas":[],"bottomTilesData":[{"tileHoldingUniqueId":-1}],"journeyId":"","levelIndexInJourney":-1,"userCurrentScore":0,"currentSecondsSpentOnThisPuzzle":0,"stars":0,"oneStarScore":0,"twoStarScore":0,"threeStarsScore":0,"undoList":[],"lastHashCode":0,"restartsForSeedSystem":0,"shuffleUseCount":0,"hintUseCount":0,"undoUseCount":0,"reviveUseCount":0,"extraSpaceUseCount":0,"restartsUsedCount":0,"uniqueTiles":0,"difficulty":0,"isExtraSlotOpen":false}
            """;
        // With two dollar signs only double braces are filled in, so the braces of the JSON can
        // stand as they are. The levels are one flat list; themeIds and noOfLevelsPerTheme tell
        // which of them belong together.
        Assert.Equal(
            $$"""
            {"lastOpenedLevelProgress":{{emptyBoard}},"lastUnlockedLevelProgress":{{emptyBoard}},"themeIds":["a"],"noOfLevelsPerTheme":[1],"levelProgressDatas":[{"globalLevelIndex":0,"journeyId":"a","levelIndexInJourney":0,"isUnlocked":true,"isComplete":false,"userHighScore":0,"stars":0,"bestTime":2629746,"firstStart":false,"firstComplete":false}],"isOnReviveGameOverPanel":false,"firstTime":false,"levelsCompleted":0,"isFullyCompleted":false}
            """,
            JsonForm.Field.Write(data));
    }

    [Fact]
    public void A_journey_record_finds_its_way_through_the_levels()
    {
        using var game = new TestGame();
        var written = new Data(1);
        written.AddJourney("a", [new LevelProgressData("a", 0), new LevelProgressData("a", 1)]);
        written.AddJourney("b", [new LevelProgressData("b", 0)]);
        // Only the flat list and the counts per theme are written, so reading has to rebuild
        // journeysData: the first two levels go to "a" and the third to "b".
        var data = JsonForm.Field.Read<Data>(JsonForm.Field.Write(written))!;

        Assert.Equal(["a", "b"], data.journeysData.Keys);
        Assert.Equal([0, 1], data.journeysData["a"].Keys);
        Assert.Equal(data.Levels, data.levelProgressDatas);

        // None of the levels was created as unlocked, yet the first one must count as unlocked, or
        // a new player could not start.
        Assert.Equal(new("a", 0), data.GetLastUnlockedLevel().LevelInformation);
        Assert.True(data.Levels.First().isUnlocked);
        data.UnlockNextLevel(new("a", 0));
        Assert.Equal(new("a", 1), data.GetLastUnlockedLevel().LevelInformation);
        // The end of one journey leads to the start of the next, and the very last level leads to
        // itself. A level of an unknown journey leads to ("a", 1), which is the last unlocked one
        // at this point.
        Assert.Equal(new("b", 0), data.GetNextLevel(new("a", 1)).LevelInformation);
        Assert.Equal(new("b", 0), data.GetNextLevel(new("b", 0)).LevelInformation);
        Assert.Equal(new("a", 1), data.GetNextLevel(new("gone", 0)).LevelInformation);
    }

    [Fact]
    public void Stars_follow_the_score_and_never_go_back()
    {
        const string thresholds =
            """{"thresholds":[{"totalTiles":36,"twoStarsPercentage":50,"threeStarsPercentage":80}]}""";
        using var game = new SmallGame(
            prepare: () => PlayedGame.SetRemoteValue("Mahjong_ScoreThresholds", thresholds));
        var board = game.Level;
        // 825 and 1320 are 50 and 80 percent of 1650. The level has 30 tiles and still goes by the
        // row for 36.
        Assert.Equal((300, 825, 1320), (board.oneStarScore, board.twoStarScore, board.threeStarsScore));

        List<int> stars = [];
        // The points add up to 270, 300, 825, 1320 and 320. Each threshold is reached exactly,
        // which must be enough, and the loss at the end must leave the three stars alone.
        foreach (var points in (int[])[270, 30, 525, 495, -1000])
        {
            board.UpdateScore(points);
            stars.Add(board.stars);
        }
        Assert.Equal([0, 1, 2, 3, 3], stars);

        // The list is emptied before the new board is made. With no row to go by, the first 30
        // points already earn three stars.
        ScoreThresholds.Get.thresholds = [];
        var unknownSize = game.Data.NewBoard(new LevelInformation("theme-1", 1));
        unknownSize.UpdateScore(30);
        Assert.Equal(3, unknownSize.stars);
    }

    [Theory]
    [InlineData("Mahjong_ScoreThresholds", """{"thresholds":[null]}""")]
    [InlineData("Mahjong_Combo_Timer", """{"TimeBetweenCombos":0}""")]
    [InlineData("Mahjong_Journey_Unlock", """{"LevelsUntilUnlock":-1}""")]
    [InlineData("Mahjong_Booster", """{"MaxUndosToGive":2147483647}""")]
    public void Senseless_remote_values_are_refused(string key, string value)
    {
        using var game = new SmallGame(
            prepare: () => PlayedGame.SetRemoteValue(key, value));
        game.Frame();
        // Both values are checked for each key, so a refused value must leave the game with its
        // usual settings, whichever record it was meant for.
        Assert.Equal((300, 20), (game.Level.oneStarScore, game.Manager.GetLevelsToUnlockJourney()));
        Assert.Single(game.Messages, message => message.Text.Contains($"{key}: "));
        Assert.InRange(game.Errors.Count, 0, 1);
    }

    [Fact]
    public void A_streak_counts_the_wins_of_one_day()
    {
        using var game = new SmallGame();
        var streak = game.Data.GetStreakData();
        streak.IncreaseStreak();
        Assert.Equal(2, streak.IncreaseStreak());
        game.Restart();
        Assert.Equal(2, game.Data.GetStreakData().GetCurrentStreakCount());

        // On the next day the count starts again at 1 instead of growing to 3, and a day without a
        // win then reads as 0.
        game.Calendar.Now = game.Calendar.Now.AddDays(1);
        Assert.Equal(1, game.Data.GetStreakData().IncreaseStreak());
        game.Calendar.Now = game.Calendar.Now.AddDays(1);
        game.Restart();
        Assert.Equal(0, game.Data.GetStreakData().GetCurrentStreakCount());
    }

    [Fact]
    public void The_tutorial_keeps_banners_away_until_its_last_steps()
    {
        using var game = new SmallGame();
        var tutorial = game.Data.GetTutorialData();
        Assert.False(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));
        tutorial.RemoveBans();
        Assert.True(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));

        tutorial.OnCompleteStep(16);
        tutorial.OnCompleteStep(21);
        // The same step is reported twice but must be stored once. Nothing is saved explicitly
        // before the kill, so completing a step has to store itself.
        tutorial.OnCompleteStep(21);
        game.KillAndRestart();

        Assert.Equal([16, 21], game.Data.GetTutorialData().stepsCompleted);
        Assert.True(game.Data.GetTutorialData().IsTutorialCompleted());
        Assert.True(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));
    }

    [Fact]
    public void Bought_power_ups_survive_a_power_cut_and_are_told_to_those_concerned()
    {
        using var game = new SmallGame();
        List<string> heard = [];
        game.Events.onUndoChanged.Listen(count => heard.Add($"{count} undos"), game.Data);
        game.Events.onHintChanged.Listen(count => heard.Add($"{count} hints"), game.Data);
        game.Events.OnInventoryChanged += () => heard.Add("inventory");

        // Two hints on top of the four at the start make six. The undo listener must stay silent,
        // and the new count has to be told before the general event.
        game.Data.GetPlayerData().OnPowerUpsBought([new() { rewardType = RewardType.Hint, amount = 2 }]);

        Assert.Equal(["6 hints", "inventory"], heard);
        game.KillAndRestart();
        Assert.Equal(6, game.Data.GetPlayerData().GetHintCount());
    }

    [Fact]
    public void The_joker_tutorial_is_shown_a_pair_and_a_joker()
    {
        using var game = new SmallGame();
        var board = game.Level;
        var top = new LayerData(1, new SerializedVector3());
        board.LayerData.Add(1, top);
        // Index gives the ids 0 to 4, so the jokers are tiles 1 and 3 and the pair of fives is
        // tiles 2 and 4. The single four cannot serve as a pair.
        foreach (var (id, face) in new[] { 4, 666, 5, 666, 5 }.Index())
        {
            top.TilesInLayer.Add(id, new TileData(
                face, id, 1, new SerializedVector3(), true, false, face == 666 ? TileType.Joker : TileType.Normal));
        }
        Assert.Equal([2, 4, 1], board.GetTilesForJokerTutorial());

        // One of the fives now lies in the bar, and it has to come first, before its partner on
        // the board and the joker.
        board.bottomTilesData[0].SetId(4);
        Assert.Equal([4, 2, 1], board.GetTilesForJokerTutorial());

        // No tile has the face 99, so there is no pair: the answer is null, and one error lists
        // the faces of the top layer.
        Assert.Null(board.GetTilesForJokerTutorial(99));
        Assert.Contains("Tile Shared ID: 99 / Top Layer layout: 4 666 5 666 5 ", Assert.Single(game.Errors).Text);
    }
}
