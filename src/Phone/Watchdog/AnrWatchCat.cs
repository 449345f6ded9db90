using Engine;

namespace Phone;

/// <summary>The watchdog plugin. It writes a report when the app's main thread hangs.</summary>
[JavaName("com.hollin.anrwatchcat.ANRWatchCat")]
internal static class AnrWatchCat
{
    private sealed record Plan(int Timeout, int Interval, int Calls, int Reports, string Path);

    private static readonly AppValue<Plan?> Set = new();
    private static readonly AppValue<Timer?> Running = new();

    /// <param name="timeout">Milliseconds without a frame that are a hang.</param>
    /// <param name="interval">Milliseconds between two looks.</param>
    /// <param name="delay">Not used.</param>
    /// <param name="depth">How many of the app's last calls a report names.</param>
    /// <param name="restarts">How many hangs are reported.</param>
    /// <param name="restartsInBackground">Not used: an app in the background has no frames to miss.</param>
    /// <param name="flags">Not used.</param>
    /// <param name="path">Where the report goes.</param>
    /// <param name="version">Not used.</param>
    public static void initAnr(
        int timeout, int interval, int delay, int depth, int restarts, int restartsInBackground, int flags, string path,
        string version) =>
        Set.Value = new Plan(timeout, Math.Max(1, interval), depth, restarts, path);

    public static void InvokeProxyCB(JavaProxy callback) => callback.Answer("cb");

    /// <param name="mode">0 for off.</param>
    public static void enable(int mode)
    {
        exit();
        if (mode != 0 && Set.Value is { } plan && Device.Current.Settings.Watchdog.IsRunning)
        {
            var (game, calls) = (Game.Current, Device.Current.Calls);
            var watch = new HangWatch(Math.Max(1, plan.Timeout / plan.Interval), plan.Reports);
            Running.Value = new Timer(
                _ =>
                {
                    if (watch.Look(game.Time.Frame, game.IsPaused))
                    {
                        Report(game, calls, plan);
                    }
                },
                null, plan.Interval, plan.Interval);
            game.Quitting += exit;
        }
    }

    public static void exit()
    {
        Running.Value?.Dispose();
        Running.Value = null;
    }

    /// <summary>For tests of the watchdog: the app hangs by itself then.</summary>
    public static void createANR() { }

    private static void Report(Game game, CallLog calls, Plan plan)
    {
        try
        {
            File.AppendAllLines(plan.Path,
            [
                $"{game.Clock.GetLocalNow():u}: no frame for {plan.Timeout} ms after frame {game.Time.Frame}.",
                "The app's last calls to the phone:",
                // Their arguments may hold keys.
                .. calls.All.TakeLast(plan.Calls).Select(call => $"  {call.Service}.{call.Name}"),
            ]);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            game.Log.Error($"The report of a hang cannot be written: {exception.Message}");
        }
    }
}

/// <summary>Notices that the app's frames have stopped. It counts its own looks instead of reading a clock: while the
/// computer sleeps, nothing hangs.</summary>
/// <param name="looksUntilHang">How many looks in a row may find the same frame.</param>
/// <param name="reports">How many hangs are told.</param>
public sealed class HangWatch(int looksUntilHang, int reports)
{
    private int lastFrame = -1;
    private int looks;

    /// <summary>True once for each hang.</summary>
    /// <param name="frame">The number of the app's frame.</param>
    /// <param name="isPaused">Whether the app need not draw any.</param>
    public bool Look(int frame, bool isPaused)
    {
        if (frame != lastFrame || isPaused)
        {
            (lastFrame, looks) = (frame, 0);
            return false;
        }
        return ++looks == looksUntilHang && reports-- > 0;
    }
}
