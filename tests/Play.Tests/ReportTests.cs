/*
 * Plays a round and compares the analytics reports it leaves, as lines of text, with what was done
 * and shown. The first two tests check order and values for a loss with a revive and for a win.
 * The last checks that a report which throws is logged and does not hold up those after it, both
 * before and after analytics is ready.
 */
using Mahjong;
using Ostrel;

namespace PlayTests;

public class ReportTests
{
    [Fact]
    public void The_studio_can_follow_a_round_step_by_step()
    {
        using var game = PlayedGame.AtLevel(45);
        // Remembers how many reports came from the launch, so that only those of the round are
        // compared.
        var earlier = game.Reports().Length;
        game.Tap(PlayedGame.Find<BottomHud>().hintButton.button);
        game.RunUntil(() => game.TakesTaps);
        game.Tap(PlayedGame.Find<TopHud>().pauseGameButton);
        game.Run(0.5);
        game.Tap(PlayedGame.Find<PausePanel>().resumeGameButton);
        game.RunUntil(() => game.TakesTaps);
        game.Lose();
        game.Tap(PlayedGame.Find<ReviveAndGameOverPanel>().reviveButton);
        game.Run(0.3);
        game.Tap(PlayedGame.Find<GenericMessagePopup>().confirmButton);
        game.WatchVideo();
        game.RunUntil(() => game.TakesTaps);
        // Reports count levels from one, so level 45 appears as 46.
        const string level = "journey_id: 0, level_index: 46";
        var theme = game.Data.GetJourneyIdLevelIndexAndThemeForAnalytics().Theme;
        var video = $"[{level}, theme: {theme}, origin: revive-popup, powerup: revive, type: normal]";
        // The loss is reported before the revive: level_end stands with success 0 although the
        // round then goes on. Reports without values and those about advertisements are filtered
        // out, the rest must match in order.
        Assert.Equal(
            [
                $"hv_use_power_up, [{level}, powerup: hint]", "hv_screen_show, [screen: pause]",
                "level_end, [level_name: classic_46, success: long 0]", "hv_screen_show, [screen: revive]",
                $"hv_rewarded_start, {video}", "evt_sent_background, [screen: revive]", $"hv_rewarded_end, {video}",
                $"hv_use_power_up, [{level}, powerup: revive]",
            ],
            game.Reports()[earlier..].Where(report =>
                !report.EndsWith("[]") && !report.StartsWith("hv_ads,") && !report.StartsWith("ad_")));
    }

    [Fact]
    public void A_win_is_reported_with_the_values_that_the_player_sees()
    {
        using var game = PlayedGame.AtLevel(1);
        // Lets the level clock run, so that the reported seconds are not trivially zero.
        game.Run(2.5);
        var results = game.Win();
        game.RunUntil(() => results.continueButton.Interactable);
        var stars = results.stars.Count(star => star.IsActive);
        // Reads the last two digits of the time, which is enough for a win within a minute.
        var seconds = int.Parse(results.timeNumberText.Text[^2..]);
        var report = Assert.Single(game.Reports("hv_level_complete"));
        Assert.StartsWith("hv_level_complete, [journey_id: 0, level_index: 2, theme: Classic Tiles, "
            + $"star_count: long {stars}, score: long {results.scoreNumberText.Text}, "
            + $"seconds_to_complete: long {seconds}, ", report);
        Assert.Equal(
            ["level_up, [level: long 2, character: classic]", "level_end, [level_name: classic_2, success: long 1]"],
            game.Reports("level_up", "level_end"));
    }

    [Fact]
    public void A_report_that_fails_is_logged_and_the_next_ones_follow()
    {
        using var game = new PlayedGame();
        Assert.False(Analytics.IsReady);
        // Sent while analytics is not ready, so the valid report must be kept until it can go out,
        // despite the failing one before it.
        SendTwo("early");
        Assert.Equal(["level_up, [level: long 1, character: early]"], game.Reports("level_up"));
        SendTwo("late");
        Assert.Equal("level_up, [level: long 1, character: late]", game.Reports("level_up")[^1]);
        Assert.Equal(["early", "late"], game.Errors.Select(error => error.Text));

        void SendTwo(string time)
        {
            // The exception carries the same word as the valid report, so the list of errors shows
            // which of the two calls failed, and in what order.
            game.Manager.SendAnalyticEvent(() => throw new InvalidOperationException(time));
            game.Manager.SendAnalyticEvent(() => Analytics.GSendLevelUpEvent(1, time));
        }
    }
}
