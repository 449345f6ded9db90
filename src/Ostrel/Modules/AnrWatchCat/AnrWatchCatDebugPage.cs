/*
 * Shows whether the watchdog runs and, only while it does, offers buttons that hang the game at
 * once or after a delay.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Lets the game hang, to see the watchdog's report.</summary>
public sealed class AnrWatchCatDebugPage : DebugMenuPage
{
    private const int Delay = 5;

    public override string PageTitle => "ANR WatchCat";

    /// <summary>
    /// The buttons depend on IsRunning, which AddRows reads once per build.
    /// </summary>
    protected override bool IsRebuiltWhenShown => true;

    protected override void AddRows()
    {
        var watchCat = AnrWatchCatController.Instance;
        AddText("Is the WatchCat currently running?", $"{watchCat.IsRunning}");
        if (watchCat.IsRunning)
        {
            AddButton("Crash instantly", watchCat.TestAnr);
            AddButton($"Crash after {Delay} seconds", () => CrashAfterSeconds(Delay).FireAndForget());
        }
    }

    private static async Task CrashAfterSeconds(int crashAfterSeconds)
    {
        await Game.Delay(crashAfterSeconds);
        // If the watchdog was stopped during the delay, TestAnr returns without hanging.
        AnrWatchCatController.Instance.TestAnr();
    }
}
