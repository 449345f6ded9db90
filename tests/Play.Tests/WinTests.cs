/*
 * Follows what happens after a level is won: the results panel, the streak with its bonus chest,
 * advertisements, the notification question and the way on to the next level or the endless mode.
 * Each test starts at a chosen level and either plays to a win or completes the level directly.
 * Most of what follows is animated, so the tests run the game until a panel is open or a button is
 * interactable before they tap. Saved state, remote values and the calendar are set by the tests
 * themselves.
 */
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

public class WinTests
{
    [Fact]
    public void A_won_level_shows_what_was_reached_and_leads_on_once_the_streak_has_grown()
    {
        using var game = PlayedGame.AtLevel(1);
        // Lets some playing time pass, so that the best time has something to show.
        game.Run(2.5);
        var results = game.Win();
        // Taps too early on purpose: while the streak is still growing the button must not lead
        // on.
        game.Tap(results.continueButton);
        Assert.True(results.isPanelOpen);
        Assert.False(game.Level.LevelInformation.NamesLevel);

        game.RunUntil(() => results.continueButton.Interactable);
        // Levels count from 0 here, so element 1 is the one that the panel calls "Level 2".
        var reached = game.Data.CurrentGameplayData.Levels.ElementAt(1);
        Assert.InRange(reached.userHighScore, 30, 1000);
        // The pattern puts a single digit after "00:0", so the win must take less than ten seconds
        // of level time.
        Assert.Equal(
            ("Level 2", $"00:0{reached.bestTime}", $"{reached.userHighScore}", reached.stars),
            (results.levelIndexText.GetLocalizedValue(), results.timeNumberText.Text, results.scoreNumberText.Text,
                results.stars.Count(star => star.IsActive)));
        Assert.Equal(reached.stars == 3, results.ray1.Object.IsActive);
        // One win out of the five that complete a streak: 1 / 5 = 0.2.
        Assert.Equal(0.2f, results.streakProgressBar.FillAmount);

        game.Tap(results.continueButton);
        game.WaitForLevel();
        Assert.False(results.isPanelOpen);
        Assert.Equal(2, game.Data.GetCurrentLevelData().globalLevelIndex);
    }

    [Fact]
    public void A_level_won_as_soon_as_its_tiles_have_landed_has_its_results()
    {
        using var game = PlayedGame.AtLevel(1);
        game.Data.PlayerScored(10_000);
        // Completes the level without a single tile played, so the results rest on the score given
        // above alone.
        game.Manager.CompleteLevel();
        var results = PlayedGame.Find<ResultsPanel>();
        game.RunUntil(() => results.isPanelOpen && results.continueButton.Interactable);
        Assert.Equal(("10000", 3), (results.scoreNumberText.Text, results.stars.Count(star => star.IsActive)));
    }

    [Fact]
    public void After_an_old_level_the_way_leads_on_to_the_latest_and_the_banner_comes_back()
    {
        using var game = PlayedGame.AtLevel(20);
        // Goes back to the first level while level 20 is the latest, so the two possible ways on,
        // the next level and the latest one, differ.
        game.Open(game.Data.CurrentGameplayData.Levels.First().LevelInformation);
        var results = game.Win();
        // The banner is banned while the results are up and must be allowed again once the next
        // level is open.
        Assert.False(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));
        game.RunUntil(() => results.continueButton.Interactable);
        game.Tap(results.continueButton);
        game.WaitForLevel();
        Assert.True(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));
        Assert.Equal(20, game.Data.GetCurrentLevelData().globalLevelIndex);
    }

    [Fact]
    public void A_month_that_turns_meanwhile_leaves_the_results_their_scenery()
    {
        using var game = PlayedGame.AtLevel(1);
        game.Manager.settingsConfiguration.journeyModeAvailable = true;
        var scenery = (GradientImage)PlayedGame.Find<ResultsPanel>().background;
        var before = scenery.Keys;
        // The scenery could follow the calendar, so the month turns while the panel exists; its
        // gradient must keep the same keys.
        game.Calendar.Now = game.Calendar.Now.AddMonths(1);
        game.Frame(2);
        Assert.Equal(before, scenery.Keys);
    }

    [Theory]
    [InlineData("claimed")]
    [InlineData("cancelled")]
    [InlineData("declined")]
    public void The_last_win_of_a_streak_offers_a_chest(string answer)
    {
        using var game = PlayedGame.AtLevel(1);
        var streak = game.Data.GetStreakData();
        // Four wins are counted beforehand, so the one played below is the fifth and completes the
        // streak.
        for (var i = 0; i < 4; i++)
        {
            streak.IncreaseStreak();
        }
        var before = CountPowerUps();
        var results = game.Win();
        var chest = PlayedGame.Find<BonusRewardPanel>();
        // The bar still shows the four earlier wins, 4 / 5 = 0.8, and is full only when the chest
        // opens.
        Assert.Equal(0.8f, results.streakProgressBar.FillAmount);
        game.RunUntil(() => chest.isPanelOpen);
        Assert.Equal(1, results.streakProgressBar.FillAmount);
        game.Run(1);

        if (answer == "declined")
        {
            game.Tap(chest.closeButton);
            game.RunUntil(() => !chest.isPanelOpen);
            Assert.True(results.isPanelOpen);
            // The streak is gone with its chest.
            game.RunUntil(() => results.streakProgressBar.FillAmount == 0);
            // Only a declined chest returns to the results, where the player goes on by hand;
            // after the video the next level opens without this tap.
            game.Tap(results.continueButton);
        }
        else
        {
            game.Tap(chest.claimButton);
            game.Run(0.3);
            game.Tap(PlayedGame.Find<GenericMessagePopup>().confirmButton);
            game.WatchVideo(toTheEnd: answer == "claimed");
        }
        game.WaitForLevel();
        Assert.Equal((false, false), (results.isPanelOpen, chest.isPanelOpen));
        Assert.Equal(2, game.Data.GetCurrentLevelData().globalLevelIndex);
        // A video broken off leaves the full streak of 5 standing, while claiming or declining the
        // chest uses it up.
        Assert.Equal(answer == "cancelled" ? 5 : 0, streak.GetCurrentStreakCount());
        var gained = CountPowerUps() - before;
        // A claimed chest brings two or three power-ups over the three kinds together; otherwise
        // the range is 0 to 0, so nothing may be gained.
        Assert.InRange(gained, answer == "claimed" ? 2 : 0, answer == "claimed" ? 3 : 0);

        int CountPowerUps()
        {
            var player = game.Data.GetPlayerData();
            return player.GetUndoCount() + player.GetHintCount() + player.GetShuffleCount();
        }
    }

    [Fact]
    public void Streaks_that_are_set_out_of_reach_are_never_complete_or_never_begin()
    {
        const string key = "Mahjong_Ads_Streak_Properties";
        using var game = PlayedGame.AtLevel(1);
        // A streak of 3000 levels is enabled from the start but cannot be completed here; the bar
        // must then show no dividers at all.
        game.FetchRemoteValue(key, """{ "LevelsToCompleteStreak": 3000, "CompleteLevelToEnableStreak": 0 }""");
        var results = game.Win();
        Assert.True(results.streakSceneObject.IsActive);
        Assert.DoesNotContain(results.dividerPool.pooledObjects, divider => divider.IsActive);

        // The doubled dollar sign makes single braces plain JSON, and only the doubled ones insert
        // the number.
        game.FetchRemoteValue(key, $$"""{ "CompleteLevelToEnableStreak": {{int.MaxValue}} }""");
        Assert.False(game.Manager.IsStreakEnable());
    }

    [Fact]
    public void A_question_waits_for_a_win_without_a_chest()
    {
        // The dismissed permission and the stored count prepare a state in which a win can bring
        // up the question.
        using var game = PlayedGame.AtLevel(1, () =>
        {
            PermissionService.Instance.Set(PermissionService.PostNotifications, PermissionAnswer.Dismissed);
            DataCache.SaveInt("notifications_endround_events", 6);
        });
        var level = game.Data.GetCurrentLevelData().LevelInformation;
        for (var i = 0; i < 4; i++)
        {
            game.Data.GetStreakData().IncreaseStreak();
        }
        game.Win();
        var chest = PlayedGame.Find<BonusRewardPanel>();
        game.RunUntil(() => chest.isPanelOpen);
        // The chest is open, so no question of the phone may lie over it.
        Assert.Null(Device.Current.Screen.Top);
        game.Run(1);
        game.Tap(chest.closeButton);
        game.RunUntil(() => !chest.isPanelOpen);

        game.Tap(PlayedGame.Find<ResultsPanel>().continueButton);
        game.WaitForLevel();
        // Plays the same level again. Closing the chest has ended the streak, so this win is the
        // first of a new one and brings no chest to hold the question back.
        game.Open(level);
        game.Win();
        game.RunUntil(() => Device.Current.Screen.Top is PhoneQuestion);
        game.Run(1);
        Assert.False(chest.isPanelOpen);
    }

    [Fact]
    public void An_earned_chest_opens_by_itself_and_the_contents_arrive_one_after_the_other()
    {
        using var game = PlayedGame.AtLevel(45);
        var events = game.Events;
        var player = game.Data.GetPlayerData();
        var chest = PlayedGame.Find<BonusRewardPanel>();
        var undos = player.GetUndoCount();
        var heard = new List<(string, double)>();
        double opened = 0;
        // Notes the gain since the start, so "undo 2" means that both undos arrive in one step.
        events.onUndoChanged.Listen(count => Hear($"undo {count - undos}"), game.Manager);
        events.onHintChanged.Listen(_ => Hear("hint"), game.Manager);
        events.onShuffleChanged.Listen(_ => Hear("shuffle"), game.Manager);
        // Two undos, no hint and one shuffle; the hint listener must therefore stay silent.
        var offer = new RewardOfferInfo(
            OfferType.Journey, 2, 0, 1, onClosePanelClaimed: () => Hear("closed"), instant: true)
        { chestIndex = 2 };

        events.OpenBonusChestOffer(offer, game.Manager);
        game.RunUntil(() => chest.isPanelOpen);
        // Hear measures from this moment. Anything heard before the panel is open would be timed
        // from 0 and fail the check of the times.
        opened = Game.Current.Time.RealNow;
        // The player owns the undos as soon as the chest opens; the change is announced only 1.5
        // seconds later, when they arrive on the screen.
        Assert.Equal(undos + 2, player.GetUndoCount());
        Assert.False(chest.claimButton.Object.IsActiveInScene);
        game.RunUntil(() => !chest.isPanelOpen);

        Assert.Equal(["undo 2", "shuffle", "closed"], heard.Select(entry => entry.Item1));
        // The times may differ by less than 0.05 seconds, which leaves room for the length of a
        // frame.
        Assert.Equal([1.5, 1.75, 2.2], heard.Select(entry => entry.Item2), (a, b) => Math.Abs(a - b) < 0.05);

        void Hear(string what) => heard.Add((what, Game.Current.Time.RealNow - opened));
    }

    [Fact]
    public void Advertisements_come_before_and_after_the_results()
    {
        using var game = PlayedGame.AtLevel(1);
        game.LetInterstitialsCome();
        game.Manager.MahjongAdsStreakProperties.CompleteLevelToStartShowingInterstitials = 1;
        var results = PlayedGame.Find<ResultsPanel>();
        // Clears the board without waiting for the results, because an advertisement comes first.
        // Breaking it off must still lead to the results.
        game.ClearBoard();
        game.WatchVideo(toTheEnd: false);
        Assert.True(results.isPanelOpen);

        game.RunUntil(() => results.continueButton.Interactable);
        game.Tap(results.continueButton);
        // The results stay open beneath the second advertisement and close only on the way to the
        // next level.
        Assert.True(results.isPanelOpen);
        game.WatchVideo(toTheEnd: false);
        game.WaitForLevel();
        Assert.False(results.isPanelOpen);
    }

    [Fact]
    public void After_the_last_level_the_endless_mode_begins()
    {
        using var game = PlayedGame.AtLevel(1);
        // Marks every level as complete, so that the win below finds no level left to lead on to.
        foreach (var level in game.Data.CurrentGameplayData.Levels)
        {
            level.UnlockLevel();
            level.isComplete = true;
        }
        var results = game.Win();
        game.RunUntil(() => results.continueButton.Interactable);
        Assert.Equal("Completed", results.levelIndexText.GetLocalizedValue());

        game.Tap(results.continueButton);
        game.WaitForLevel();
        Assert.True(game.Data.endlessMode.isPlayingEndless);
        // Endless play draws on levels with an index from 100 to 299.
        Assert.InRange(game.Data.GetCurrentLevelData().globalLevelIndex, 100, 299);
    }
}
