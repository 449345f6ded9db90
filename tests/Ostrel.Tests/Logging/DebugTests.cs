/*
 * Checks when the library's Debug class writes to the game's log, what its lines look like, and
 * what it passes on to crash reporting. Log lines are read from the TestGame, while crash
 * reporting is observed through the calls recorded by the test device. The two are separate
 * outputs: breadcrumbs and handled exceptions still reach crash reporting when the log is off.
 * Breadcrumbs have a switch of their own, which remote configuration can set.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class DebugTests
{
    /// <summary>
    /// Takes the place of the real check for a debug device. IsEnabled stays as constructed; Report
    /// only raises the event, so tests can tell the value read at start from a later change.
    /// </summary>
    private sealed class Gate(bool isEnabled) : IDebugMenuController
    {
        public bool IsEnabled => isEnabled;
        public event Action<bool>? OnStatusChanged;

        public void Report(bool status) => OnStatusChanged?.Invoke(status);
    }

    /// <summary>
    /// Returns the first argument of each recorded call of that name, in the order of the calls.
    /// </summary>
    private static IEnumerable<object?> Reported(string call) =>
        Device.Current.Calls.Named(call).Select(made => made.Arguments[0]);

    [Theory]
    [InlineData(false, false, false)]
    [InlineData(false, true, true)]
    [InlineData(true, false, true)]
    public void The_log_is_on_in_a_debug_build_or_on_a_debug_device_until_the_device_changes(
        bool isDebugBuild, bool isDebugDevice, bool isOn)
    {
        var gate = new Gate(isDebugDevice);
        // The gate's hook comes before the library's own hooks, which read it to decide whether
        // the log starts on.
        using var game = new TestGame(
            hooks: [new StartHook(StartPhase.CodeLoaded, () => TestDevice.Instance = gate), .. OstrelStart.Hooks],
            change: setup => setup with { App = setup.App with { IsDebug = isDebugBuild } });
        Assert.Equal(isOn, game.Game.Log.IsOn);
        // A reported change outweighs the state at the start: false switches the log off even in a
        // debug build.
        gate.Report(true);
        Assert.True(game.Game.Log.IsOn);
        gate.Report(false);
        Assert.False(game.Game.Log.IsOn);
    }

    [Fact]
    public void Breadcrumbs_and_handled_exceptions_reach_crash_reporting_with_the_log_off()
    {
        using var game = new TestGame();
        // Creating the exception already writes an error line, so this happens before the log is
        // switched off and the lines are counted.
        var handled = new HandledException(new IOException("disk"), "Saving");
        Assert.Contains(game.Errors, error => error.Text == handled.Message);
        game.Game.Log.IsOn = false;
        var linesBefore = game.Messages.Count;

        // This switch alone sends nothing. BreadcrumbsEnabled has to be on too, so the next two
        // calls leave no trace.
        Ostrel.Debug.BreadcrumbsOnTopOfLogs = true;
        Ostrel.Debug.Log("no crumbs yet");
        Ostrel.Debug.LogBreadcrumb("nor here");
        Ostrel.Debug.BreadcrumbsEnabled = true;
        Ostrel.Debug.Log("one");
        // Warnings do not become breadcrumbs, unlike plain lines and errors.
        Ostrel.Debug.LogWarning("never");
        Ostrel.Debug.LogError("two");
        // Given an object, the breadcrumb is its short type name and the calling method. The
        // variant that reads the stack gives the type with its namespace.
        Ostrel.Debug.LogBreadcrumb(this);
        Ostrel.Debug.LogBreadcrumbFromStack();
        Ostrel.Debug.LogHandledException(handled);

        var here = nameof(Breadcrumbs_and_handled_exceptions_reach_crash_reporting_with_the_log_off);
        Assert.Equal(["one", "two", $"DebugTests {here}", $"OstrelTests.DebugTests {here}"], Reported("Log"));
        Assert.Same(handled, Assert.Single(Reported("LogException")));
        Assert.Equal(linesBefore, game.Messages.Count);
    }

    [Fact]
    public void Lines_say_who_writes_them_in_colour()
    {
        using var game = new TestGame();
        // A line without a colour gets grey. Color(1, 0, 1) becomes FF00FF with full alpha FF, an
        // empty tag still leaves its brackets, and LogFormat adds neither tag nor colour.
        Ostrel.Debug.Log("ready", null, "Ads");
        Ostrel.Debug.Log("set", new Color(1, 0, 1), "");
        Ostrel.Debug.LogFormat("{0} of {1}", 1, "2");
        Assert.Equal(
            ["[<b>Ads</b>]: <color=#808080FF>ready</color>", "[<b></b>]: <color=#FF00FFFF>set</color>", "1 of 2"],
            game.Messages.Select(message => message.Text));
    }

    [Fact]
    public void A_handled_exception_quotes_what_it_is_given()
    {
        using var game = new TestGame();
        // Parts that are null or empty are left out together with their captions. The context
        // object follows the prefix on the same line, while message and inner exception get a line
        // each.
        Assert.Equal("Handled Exception: ", HandledException.GetMessageString(null, null, null));
        Assert.Equal("Handled Exception: OstrelTests.DebugTests", HandledException.GetMessageString(null, this, ""));
        Assert.Equal("Handled Exception: \nMessage: Saving\nInnerException: System.IO.IOException: disk",
            HandledException.GetMessageString(new IOException("disk"), null, "Saving"));
    }

    [Fact]
    public void The_next_launch_leaves_breadcrumbs_from_its_start_when_the_studio_has_asked_for_them()
    {
        var isOnAtStart = false;
        // Placed after the library's hooks, it records on each start whether breadcrumbs are on
        // before the first scene.
        var look = new StartHook(StartPhase.BeforeFirstScene, () => isOnAtStart = Ostrel.Debug.BreadcrumbsEnabled);
        using var game = new TestGame(hooks: [.. OstrelStart.Hooks, look]);
        Assert.False(isOnAtStart);
        // The value is set after the first start and arrives during play. Being on at the next
        // start, before the first scene, shows that it was kept from this run.
        Device.Current.Settings.RemoteConfig.RemoteValues["BreadcrumbsConfig"] = """{"Enabled":true}""";
        RemoteConfig.Instance.BringOnlineAsync();
        game.RunUntil(() => Ostrel.Debug.BreadcrumbsEnabled);

        game.Restart();

        Assert.True(isOnAtStart);
    }
}
