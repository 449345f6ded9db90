/*
 * Checks what the app reports by itself: launches, time played, leaving and returning, and the
 * variant of the remote values. The counts outlive a launch in DataCache, so tests seed them
 * through Counted before the analytics start, or restart the game and look again. The call log
 * begins afresh with a restart, which is why Heard then holds the events of the current launch
 * alone.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class TrackerTests
{
    private static string[] Heard => ReportingGame.Own;

    /// <summary>
    /// The latest value wins, and null means that no minute has been told in this launch.
    /// </summary>
    private static string? PlayedMinutes => Device.Current.Calls.Named("SetUserProperty")
        .LastOrDefault(call => call.Arguments[0] is "hv_played_minutes")?.Arguments[1] as string;

    /// <summary>Sets what earlier launches have counted.</summary>
    private static Action Counted(int launches, long seconds) => () => DataCache.SaveString(
        "analytics_data", $$"""{"FirstLaunch":false,"LaunchNumber":{{launches}},"PlayedSeconds":{{seconds}}}""");

    [Fact]
    public void Launches_are_counted_and_some_of_them_are_told_by_name()
    {
        using var game = new ReportingGame(() => Device.Current.Settings.Network.Kind = NetworkKind.Carrier);
        game.Run(0.2);
        string[] first = ["hv_app_launch, [internet: mobile, number: long 1]", "hv_app_launch_internet_mobile, []"];
        // Both sides are in ordinal order, so the test does not depend on the order in which the
        // events were sent.
        Assert.Equal([.. first, "hv_app_session_1, []", "rcid_0, []"], Heard.Order(StringComparer.Ordinal));

        // Launches 2 to 5 and 10 have an event of their own name; 6 to 9 must not.
        for (var launch = 2; launch <= 10; launch++)
        {
            game.Restart();
            game.RunUntil(() => Heard.Length > 0);
            Assert.Equal(launch is <= 5 or 10, Heard.Contains($"hv_app_session_{launch}, []"));
        }
    }

    /// <summary>
    /// Play resumes five seconds short of a full minute. With 4 minutes before, 295 seconds are
    /// stored: 4.5 more are too few, and another 0.6 pass 300, so minute 5 is told. Minute 6 has no
    /// named event, and minute 60 is told as one hour.
    /// </summary>
    [Theory]
    [InlineData(4, "hv_played_5_minutes, []")]
    [InlineData(5)]
    [InlineData(59, "hv_played_1_hours, []")]
    public void Minutes_and_hours_of_play_are_told_at_certain_numbers(int minutesBefore, params string[] expected)
    {
        using var game = new ReportingGame(Counted(launches: 6, minutesBefore * 60 + 55));
        game.Run(4.5);
        Assert.Null(PlayedMinutes);
        game.Run(0.6);
        Assert.Equal($"{minutesBefore + 1}", PlayedMinutes);
        Assert.Equal(expected, Heard.Where(text => text.StartsWith("hv_played")));
    }

    [Fact]
    public void A_long_frame_counts_one_second_and_time_in_the_background_none()
    {
        using var game = new ReportingGame(Counted(launches: 6, seconds: 55));
        game.Frame();
        game.Game.SetFocus(false);
        game.Run(10);
        game.Game.SetFocus(true);
        // From 55 seconds, four frames of three seconds count as one each and reach 59; the fifth
        // completes the minute. Counted in full, two frames would have been enough, as would the
        // ten seconds without focus.
        for (var frame = 0; frame < 4; frame++)
        {
            game.Game.Step(3);
        }
        Assert.Null(PlayedMinutes);
        game.Game.Step(3);
        Assert.Equal("1", PlayedMinutes);
    }

    /// <summary>
    /// The store says 19 launches. A readable old file with 29 replaces that and makes this launch
    /// 30; a damaged or empty one leaves 19, so this is launch 20. An empty file does not count as
    /// damaged.
    /// </summary>
    [Theory]
    [InlineData("""{"FirstLaunch":false,"LaunchNumber":29,"PlayedSeconds":600}""", 30, false)]
    [InlineData("""{"LaunchNumber":""", 20, true)]
    [InlineData("[]", 20, true)]
    [InlineData("", 20, false)]
    public void The_old_file_is_taken_over_once_and_a_damaged_one_hides_nothing(
        string content, int launch, bool isDamaged)
    {
        // The delegate runs again after the restart below. Without this flag it would put the old
        // file back, and the second launch could not show that the file is taken over just once.
        var isWritten = false;
        using var game = new ReportingGame(() =>
        {
            if (!isWritten)
            {
                isWritten = true;
                Counted(launches: 19, seconds: 0)();
                Game.Current.Preferences.Flush();
                File.WriteAllText(Path.Combine(Game.Current.App.DataFolder, "analytics-data.json"), content);
            }
        });
        game.Frame();
        Assert.Contains($"hv_app_launch, [internet: wifi, number: long {launch}]", Heard);
        Assert.Equal(isDamaged ? 1 : 0, game.Errors.Count);
        var aside = Path.Combine(game.DataFolder, "analytics-data.json.damaged");
        // A damaged file must survive under its new name with its content unchanged; otherwise no
        // such file may exist.
        Assert.Equal(isDamaged ? content : null, File.Exists(aside) ? File.ReadAllText(aside) : null);

        game.KillAndRestart();
        game.RunUntil(() => Heard.Length > 0);
        // The space before the 1 matters: the second launch is number 31 or 21, and both end in
        // `1]` as well.
        Assert.Contains(Heard, text => text.StartsWith("hv_app_launch, ") && !text.EndsWith(" 1]"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_leaves_the_app_is_said_to_leave_a_screen_or_an_advertisement()
    {
        using var game = new ReportingGame();
        game.Frame();
        Assert.Equal("game", Leave());
        Analytics.ShowScreen(AppScreen.EndOfJourney);
        Assert.Equal("end_of_journey", Leave());
        // The advertisement hides the screen's name until it closes. It counts as one at the start
        // of a game until a finish is reported, and as one at the end from then on.
        EventManager.Instance.EmitImpressionInterstitial();
        Assert.Equal("start_game_interstitial", Leave());
        Analytics.Game(GameEvent.Finish, 5);
        Assert.Equal("end_game_interstitial", Leave());
        EventManager.Instance.EmitCloseInterstitial();
        Assert.Equal("end_of_journey", Leave());

        string Leave()
        {
            game.Game.SetPaused(true);
            game.Game.SetPaused(false);
            Assert.Equal("hv_app_minimize, []", Heard[^3]);
            Assert.Equal("hv_app_resume, []", Heard[^1]);
            // Leaving and returning add exactly three events, and the middle one names the place:
            // `evt_sent_background, [screen: game]` is cut down to `game`.
            return Heard[^2]["evt_sent_background, [screen: ".Length..^1];
        }
    }

    [Fact]
    public void A_new_variant_of_the_remote_values_is_told_once()
    {
        using var game = new ReportingGame(
            () => Device.Current.Settings.RemoteConfig.RemoteValues["variation_id"] = "b7");
        game.Run(0.2);
        Assert.Contains("rcid_0, []", Heard);
        // `rcid_0` is told before consent, and `rcid_b7` follows once the values are fetched.
        ConsentManager.Instance.AcceptTermsAndTargetedAds();
        game.RunUntil(() => RemoteConfig.Instance.Status == Status.Fetched);
        game.Run(0.2);
        Assert.Equal(["rcid_0, []", "rcid_b7, []"], Heard.Where(text => text.StartsWith("rcid")));
        Assert.Contains("rcid, rcid_b7", ReportingGame.Properties);
        Assert.Equal(2, ReportingGame.Attribution.Count(call => call.StartsWith("SendEvent(rcid_")));

        // The user property is set again at the next launch, but the event is not repeated for a
        // variant already told.
        game.Restart();
        game.Run(1);
        Assert.Contains("rcid, rcid_b7", ReportingGame.Properties);
        Assert.DoesNotContain(Heard, text => text.StartsWith("rcid"));
    }
}
