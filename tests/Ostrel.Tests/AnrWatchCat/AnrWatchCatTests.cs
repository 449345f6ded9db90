/*
 * Checks the native watchdog's controller and the HangWatch that decides when standing frames are
 * a hang. The first test steers the controller through remote values and reads the native calls in
 * order; the second feeds HangWatch a string, one character for each look.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class AnrWatchCatTests
{
    private static IEnumerable<string> Calls => Device.Current.Calls.All
        .Where(call => call.Service.EndsWith("ANRWatchCat", StringComparison.Ordinal)).Select(call => call.Name);

    [Fact]
    public void The_watchdog_runs_while_the_studio_wants_it()
    {
        // The hook writes into RemoteConfigDefaults.Instance, which therefore has to exist when it
        // runs.
        using var game = new TestGame(hooks:
        [
            .. OstrelStart.Hooks,
            new(StartPhase.CodeLoaded, () => RemoteConfigDefaults.Instance!.Defaults["AnrWatchCatConfig"] = """
                {
                  "ShouldInitialize": true, "TimeoutCheckDuration": 5000, "CheckInterval": 1000, "MaxCallstackDepth": 20,
                  "RestartCount": 3, "WatchdogMode": 1, "ControlFlags": 0
                }
                """),
        ]);
        var watchdog = AnrWatchCatController.Instance;
        watchdog.Initialize(RemoteConfig.Instance);
        game.Run(0.5);
        Assert.Equal(["initAnr", "InvokeProxyCB", "enable"], Calls);
        var start = Device.Current.Calls.Named("initAnr")[0].Arguments;
        // Argument 7 is a path and is left out here; the next line checks only how it begins.
        Assert.Equal([5000, 1000, 0, 20, 3, 3, 0, "1"], start.Where((_, place) => place != 7));
        Assert.StartsWith(Path.Combine(game.DataFolder, "nr_"), (string)start[7]!);
        Assert.Equal(1, Device.Current.Calls.Named("enable")[0].Arguments[0]);

        // A changed interval does not restart a running watchdog: the count stays at three calls.
        // Of the two refusals that follow, only the first causes an `exit`.
        Fetch("""{"ShouldInitialize":true,"CheckInterval":5}""");
        Assert.Equal(3, Calls.Count());
        Fetch("""{"ShouldInitialize":false}""");
        Fetch("""{"ShouldInitialize":false}""");
        Assert.Equal("exit", Assert.Single(Calls.Skip(3)));
        Assert.False(watchdog.IsRunning);

        void Fetch(string json)
        {
            Device.Current.Settings.RemoteConfig.RemoteValues["AnrWatchCatConfig"] = json;
            RemoteConfig.Instance.BringOnlineAsync();
            game.Run(0.5);
        }
    }

    /// <summary>
    /// A hang is the third look in a row that finds the same frame again. In the last case the 1
    /// appears at place 1 and is told at 4, the 2 appears at 6 and is told at 9; the 3 would be due
    /// at 15, but two reports are the limit.
    /// </summary>
    [Theory]
    [InlineData("0123456", "")]
    [InlineData("0111111", "4")]
    [InlineData("0ppppppp1", "")]
    [InlineData("0111112222223333", "4 9")]
    public void Frames_that_stop_are_a_hang_unless_the_app_is_paused(string looks, string hangs)
    {
        var watch = new HangWatch(looksUntilHang: 3, reports: 2);
        // The watch remembers earlier looks, so this lazy query must be run through once only, as
        // the join below does.
        var told = looks.Select((look, place) => (place, watch.Look(look, isPaused: look == 'p')))
            .Where(look => look.Item2).Select(look => look.place);
        Assert.Equal(hangs, string.Join(' ', told));
    }
}
