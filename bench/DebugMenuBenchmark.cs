/*
 * Measures the testers' menu in an order that matters: allocations are counted before the menu has
 * been opened, then again after it was opened and closed, and the difference is charged to the
 * menu. The log opens last, first for calm frames and then for frames with errors, whose limit
 * comes from the calm ones.
 */
using Engine;
using Ostrel.DebugSystem;
using Testing;

namespace Bench;

/// <summary>What the testers' menu costs: the first time that it opens, while it is closed, and with the log open when the
/// game goes wrong without end.</summary>
public static class DebugMenuBenchmark
{
    private const int Frames = 1000;
    private const int FramesPerSecond = 60;
    private const int ErrorsPerSecond = 1000;

    public static void Measure(Table table)
    {
        using var host = FullTable.Lay(tiles: 1);
        var before = CountAllocations(host);
        table.AddNumber("Find and create all debug pages, the first time", Table.Time(FindPages), most: 30);
        table.AddNumber("Open the debug menu, the first time", Table.Time(DebugMenuSystem.Instance.OpenMenu));
        // Gives the menu sixty frames to open before it is closed again.
        host.Frame(FramesPerSecond);
        DebugMenuSystem.Instance.CloseMenu();

        // Without the menu some allocate, too: the strip changes, for one.
        table.AddNumber(
            "Frames in a thousand that the closed menu lets allocate", CountAllocations(host) - before, most: 2);

        DebugConsoleManager.LogPopup!.PressedButton();
        host.Frame(Frames);
        var calm = Run(errors: 0);
        table.Add("A frame with the log open", calm);
        const double mostAdded = 4;
        // The division drops the remainder, so one is added: 1000 / 60 + 1 = 17 errors a frame.
        // The limit is the median calm frame plus 4.
        table.Add(
            $"The same, {ErrorsPerSecond} errors a second", Run(ErrorsPerSecond / FramesPerSecond + 1),
            limit: calm.Order().ElementAt(Frames / 2) + mostAdded);
        _ = host.Errors;

        double[] Run(int errors) => Enumerable.Range(0, Frames).Select(frame => Table.Time(() =>
        {
            for (var i = 0; i < errors; i++)
            {
                host.Game.Log.Error($"Error {i} in frame {frame}");
            }
            host.Frame();
        })).ToArray();
    }

    private static int CountAllocations(TestGame host)
    {
        // Runs a thousand frames uncounted first, then counts frames that allocate on this thread,
        // however many bytes each takes.
        host.Frame(Frames);
        var allocating = 0;
        for (var i = 0; i < Frames; i++)
        {
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            host.Frame();
            allocating += GC.GetAllocatedBytesForCurrentThread() > bytes ? 1 : 0;
        }
        return allocating;
    }

    private static void FindPages() => _ = DebugMenuSystem.PageTitles.Count();
}
