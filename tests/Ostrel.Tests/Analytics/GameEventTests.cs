/*
 * Checks the calls with which the game reports its progress, down to the exact text and order of
 * what is sent. Sent returns the events of one action, while Firebase and Properties show what has
 * gathered. Some tests start with isStarted: false to see what happens before StartAnalytics:
 * matches reach the publisher through the mediator at once, while the answer about consent, the
 * campaign and the cloud sync wait.
 */
using Ostrel;
using Ostrel.AnalyticsSystem;
using Phone;
using static OstrelTests.ReportingGame;

namespace OstrelTests;

/// <summary>What the game tells through the facade.</summary>
public class GameEventTests
{
    [Fact]
    public void The_two_completions_order_their_values_differently()
    {
        using var game = new ReportingGame();
        // The expected text pins this amount to 0.28, so a change in how the sum is converted or
        // cut shows up here.
        Ads.Instance.Stats.CumulativeLtv = 290_000;
        const string help = "star_count: long 3, score: long 900, seconds_to_complete: long 61, "
            + "shuffle_use_count: long 1, hint_use_count: long 2, undo_use_count: long 3, revive_use_count: long 4, "
            + "extra_space_use_count: long 5";
        const string revenue = "cumulative_ad_revenue: double 0.28, cumulative_iap_revenue: double 0, "
            + "iap_currency: unknown";
        const string deal = "unique_tiles: 12, difficulty: 2";
        // The classic event names the theme and puts the revenue before the tile values; the
        // endless one has real_level_index in place of the theme and puts the revenue last. The
        // game mode "classic" goes in but does not appear in the text.
        Assert.Equal(
            [$"hv_level_complete, [journey_id: 0, level_index: 7, theme: Sea, {help}, {revenue}, {deal}]"],
            Sent(() => Analytics.SendLevelCompleteEvent("0", 7, "Sea", 3, 900, 61, 1, 2, 3, 4, 5, "classic", 12, 2)));
        Assert.Equal(
            [
                "hv_level_complete_endless, [journey_id: 0, level_index: 7, real_level_index: 3, "
                + $"{help}, {deal}, {revenue}]",
            ],
            Sent(() => Analytics.SendLevelCompleteEndlessEvent("0", 7, 3, 3, 900, 61, 1, 2, 3, 4, 5, "Sea", 12, 2)));
    }

    [Fact]
    public void The_publisher_hears_of_matches_even_before_the_analytics_start()
    {
        using var game = new ReportingGame(isStarted: false);
        // Starts and ends share one list of objects, so the comparison also covers the order
        // between the two kinds.
        List<object> heard = [];
        Analytics.Mediator.Subscribe<BrindleSpecialMatchStart>(start => heard.Add(start));
        Analytics.Mediator.Subscribe<BrindleSpecialMatchEnd>(end => heard.Add(end));
        // A restart is called with the real level only, so the running number has to come from
        // here: 40 completed levels make the current one 41.
        Analytics.CompletedEndlessLevels = () => 40;
        Analytics.SendLevelStartEvent("0", 7, "Sea", "classic");
        Analytics.SendLevelStartEndlessEvent("0", 41, 3, "Sea");
        Analytics.SendLevelReStartEvent("0", 3, "Sea", "restart-popup", "endless");
        // The mode is compared with its case. "endless" turns level 3 into 41 with 3 as the real
        // level, while "Endless" is treated like any other mode and gives 3 and 3.
        Analytics.SendLevelReStartEvent("0", 3, "Sea", "restart-popup", "Endless");
        Analytics.SendLevelCompleteEvent("0", 7, "Sea", 3, 900, 61, 1, 2, 3, 4, 5, "classic", 12, 2);
        Analytics.SendLevelCompleteEndlessEvent("0", 41, 3, 3, 900, 61, 1, 2, 3, 4, 5, "Sea", 12, 2);
        Assert.Equal(
            [
                new BrindleSpecialMatchStart("normal", "Sea", "classic", "0", 7, 7),
                new BrindleSpecialMatchStart("normal", "Sea", "endless", "0", 41, 3),
                new BrindleSpecialMatchStart("restart", "Sea", "endless", "0", 41, 3),
                new BrindleSpecialMatchStart("restart", "Sea", "Endless", "0", 3, 3),
                new BrindleSpecialMatchEnd(61, "Sea", "classic", "0", 7, 7, 1, 2, 3, 4, 5, 900, 3),
                new BrindleSpecialMatchEnd(61, "Sea", "endless", "0", 41, 41, 1, 2, 3, 4, 5, 900, 3),
            ],
            heard);
        StartAnalytics();
        // The level events sent before the start are not kept for the analytics; only the
        // publisher has heard them.
        Assert.Empty(Firebase);
    }

    [Fact]
    public void Answers_and_campaigns_wait_for_the_start_and_arrive_once()
    {
        using var game = new ReportingGame(isStarted: false);
        Analytics.SendConsentAnalytic(true);
        Analytics.SendAppsFlyerCampaignEvent(new Dictionary<string, string> { ["campaign"] = "spring" });
        Analytics.SendFirstTimeCloudSync(("classic_levels_index", 7), ("endless_levels_index", 0), ("hints", 3));
        // Three seconds pass to show that the events wait for the start itself and not just for
        // some time.
        game.Run(3);
        Assert.Empty(Firebase);
        StartAnalytics();
        // The second start must neither send the waiting events again nor add another
        // PlaytimeTracker.
        StartAnalytics();
        string[] early = ["hv_targeted_ads, [type: consent]", "hv_attribution, [campaign: spring]"];
        Assert.Equal(early, Firebase);
        // The cloud sync comes later than the other two, within 1.1 seconds after the start. Its
        // level indexes are sent as text, while the hints are sent as a long.
        game.Run(1.1);
        const string levels = "classic_levels_index: 7, endless_levels_index: 0";
        Assert.Equal([.. early, $"hv_cloud_sync_first_open, [{levels}, hints: long 3]"], Firebase);
        Assert.Single(game.Game.Scenes.FindAll<PlaytimeTracker>());

        Analytics.Dispose();
        // The tracker is looked for only after a frame has passed since Dispose.
        game.Frame();
        Assert.Empty(game.Game.Scenes.FindAll<PlaytimeTracker>());
        Assert.Empty(Sent(() => Analytics.SendJourneyEndEvent("0")));
    }

    [Fact]
    public void Many_events_are_sent_again_under_a_name_that_carries_their_values()
    {
        using var game = new ReportingGame();
        Check(() => Analytics.ShowScreen(AppScreen.PlayMoreLevelsToUnlockJourney),
            "hv_screen_show, [screen: x_until_journey]", "hv_screen_x_until_journey_show, []");
        // The second name usually comes without values, since the name already carries them. A win
        // is the exception: it repeats the score and the caller's own parameters.
        Check(() => Analytics.Game(GameEvent.Start, 0), "hv_game, [event: start, score: long 0]", "hv_game_start, []");
        Check(() => Analytics.Game(GameEvent.Win, 5, new Parameter("p", 1)),
            "hv_game, [event: win, score: long 5]", "hv_game_win, [score: long 5, p: long 1]");
        Check(() => Analytics.GameMode(GameMode.Default, GameEvent.Win, 10),
            "hv_game_mode, [mode: default, event: win, score: long 10]", "hv_game_default_win, []");
        Check(() => Analytics.Round(GameEvent.Lose, 1), "hv_round, [event: lose, score: long 1]", "hv_round_lose, []");
        Check(() => Analytics.RoundMode(GameMode.Default, GameEvent.Lose, 1),
            "hv_round_mode, [mode: default, event: lose, score: long 1]", "hv_round_default_lose, []");
        Check(() => Analytics.DailyChallenge(GameMode.Default, GameEvent.Start, "May 1"),
            "hv_daily_challenge, [mode: default, event: start, id: May 1]", "hv_daily_challenge_default_start, []");
        Check(() => Analytics.InAppPurchase(GameItem.RemoveAds, InAppPurchaseEvent.Click),
            "hv_iap, [item: remove_ads, event: click]", "hv_iap_remove_ads_click, []");
        Check(() => Analytics.ItemUsed(GameItem.RemoveAds),
            "hv_item_use, [item: remove_ads]", "hv_item_use_remove_ads, []");
        Check(() => Analytics.TutorialOpen(TutorialSource.FirstOpen),
            "hv_tutorial, [action: open, source: firstopen]", "hv_tutorial_open_firstopen, []");
        Check(Analytics.TutorialFinish, "hv_tutorial, [action: finish]", "hv_tutorial_finish, []");
        // From here on there is no general event before the named one. The value is also set as a
        // user property, which the last assertion checks.
        Check(() => Analytics.UseTheme(ThemeItem.CardBack, 3), "hv_theme_card_back_3, []");
        // Switching the extra roll on sends no event at all, only the property; an empty list is
        // therefore expected.
        Check(() => Analytics.ExtraRoll(true));
        Check(() => Analytics.ExtraRoll(false), "hv_extra_roll_disable, []");
        Check(Analytics.NotificationPermissionDenied, "hv_notification_permission_not_granted, []");
        // The properties of the whole test are compared at once and in order, so a new call above
        // that sets one with this prefix needs its line here.
        Assert.Equal(
            [
                "hv_theme_card_back, 3", "hv_extra_roll_enabled, True", "hv_extra_roll_enabled, False",
                "hv_notif_permission, False",
            ],
            Properties.Where(property => property.StartsWith("hv_")));

        // Called without expected lines, it demands that the action sends nothing.
        static void Check(Action report, params string[] expected) => Assert.Equal(expected, Sent(report));
    }

    [Fact]
    public void Whoever_follows_the_screens_cannot_disturb_the_game()
    {
        using var game = new ReportingGame(isStarted: false);
        // The exception must be caught and logged once, and the current screen must still change,
        // even though the analytics have not started.
        Analytics.OnShowScreen += _ => throw new IOException("follower");
        Analytics.ShowScreen(AppScreen.Pause);
        Assert.Equal(AppScreen.Pause, Analytics.CurrentAppScreen);
        Assert.Equal("follower", Assert.Single(game.Errors).Exception!.Message);
    }
}
