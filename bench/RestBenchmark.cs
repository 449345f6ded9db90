/*
 * Looks at a resting board from two sides. First it times the comparison that finds a frame equal
 * to the one kept before. Then it runs the real window on a late board, where Watch hears the
 * game's Settled event and notes drawn frames and processor time at frame 600 and again at frame
 * 1600. The window closes itself there, and the differences go into the table.
 */
using System.Diagnostics;
using Desktop;
using Engine;
using Mahjong;
using Vector2 = System.Numerics.Vector2;

namespace Bench;

/// <summary>What a board costs while its player thinks: nothing on it moves, so there is nothing to draw.</summary>
internal static class RestBenchmark
{
    private const int Tiles = 300;
    private const int Comparisons = 2000;

    /// <summary>Until then pictures arrive and the board comes to rest.</summary>
    private const int FramesBefore = 600;
    private const int Frames = 1000;

    public static void Measure(Table table)
    {
        using (var host = FullTable.Lay(Tiles))
        {
            host.Rest();
            var shown = new ShownFrame();
            var list = host.Game.Drawing.List;
            // The list stays as it was kept, so the comparison finds no difference at which it
            // could stop early.
            shown.Keep(list, Vector2.One, Vector2.Zero);
            var compare = () => { shown.Equals(list, Vector2.One, Vector2.Zero); };
            // The runtime compiles it for good meanwhile.
            for (var i = 0; i < Comparisons; i++)
            {
                compare();
                // The pauses give the runtime time to compile in the background.
                Thread.Sleep(1);
            }
            table.Add($"Seeing that a frame of {Tiles} tiles is the same",
                Enumerable.Range(0, Comparisons).Select(_ => Table.Time(compare)), limit: 0.05);
        }

        var data = Directory.CreateTempSubdirectory("hearth-bench-").FullName;
        var options = Options.Parse(["--data", data, "--size", "540x960"]);
        var clock = new Stopwatch();
        var (drawn, work) = (0, TimeSpan.Zero);
        // Declared ahead of its creation because Watch refers to it. Watch runs during window.Run,
        // when it has been assigned.
        MainWindow window = null!;
        using (window = new MainWindow(options, () => new GameStart(options, Start)))
        {
            window.Run();
        }
        Directory.Delete(data, recursive: true);
        table.AddNumber("Frames in a thousand that a resting board draws", drawn * 1000.0 / Frames, most: 10);
        // Processor time of the whole process, all threads together, against the time on the
        // clock: 1.5 seconds of work in 10 are 15 per cent.
        table.AddNumber("Per cent of a core that it takes", 100 * work / clock.Elapsed, most: 15);

        void Start(Game game)
        {
            game.Settled += Watch;
            game.Start(SceneList.Create("board-late"), ReturningPlayer.Hooks);
        }

        void Watch()
        {
            // Compares for equality, so it relies on the event being raised in exactly these two
            // frames.
            switch (Game.Current.Time.Frame)
            {
                case FramesBefore:
                    clock.Start();
                    (drawn, work) = (window.DrawnFrames, Environment.CpuUsage.TotalTime);
                    break;
                // Both variables held the starting values until now and hold the differences from
                // here on.
                case FramesBefore + Frames:
                    clock.Stop();
                    (drawn, work) = (window.DrawnFrames - drawn, Environment.CpuUsage.TotalTime - work);
                    Game.Current.Settled -= Watch;
                    window.Exit();
                    break;
            }
        }
    }
}
