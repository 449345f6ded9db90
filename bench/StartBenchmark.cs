using System.Diagnostics;
using Desktop;

namespace Bench;

/// <summary>How soon after its start the game shows something, against an empty window of MonoGame. Each start is a
/// process of its own. The game is measured as <c>./run</c> has built it.</summary>
internal static class StartBenchmark
{
    private const string EmptyWindow = "--empty-window";
    private const int Starts = 5;

    public static void Measure(Table table)
    {
        const string program = "artifacts/game/TileHearth.dll";
        if (!File.Exists(program))
        {
            throw new FileNotFoundException("Build the game first: ./run --help");
        }
        var data = Directory.CreateTempSubdirectory("hearth-bench-").FullName;
        var empty = Start(Environment.ProcessPath!, EmptyWindow);
        table.Add("An empty window's first frame after the start", empty);
        // It takes 1.9 times as long, on some machines 2.2. With a start on the window's own thread it would be 2.3.
        var limit = 2.25 * empty.Order().ElementAt(Starts / 2);
        table.Add("The game's first frame", Start("dotnet", program, "--debug", "--data", data), limit);
        Directory.Delete(data, recursive: true);
    }

    /// <summary>Shows an empty window, when this process was started for that.</summary>
    public static bool PlayPart(string[] args)
    {
        if (args is not [EmptyWindow])
        {
            return false;
        }
        using var window = new Window();
        window.Run();
        return true;
    }

    /// <summary>Starts a program again and again, until it tells of its first frame.</summary>
    private static double[] Start(string program, params string[] arguments) => Enumerable.Range(0, Starts).Select(_ =>
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true };
        start.Environment["DOTNET_EnableWriteXorExecute"] = "0"; // As ./run does.
        var clock = Stopwatch.StartNew();
        using var process = Process.Start(start)!;
        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (line == MainWindow.FirstFrame)
            {
                var time = clock.Elapsed.TotalMilliseconds;
                process.Kill();
                process.WaitForExit();
                return time;
            }
        }
        throw new InvalidOperationException($"{program} shows nothing");
    }).ToArray();

    private sealed class Window : Microsoft.Xna.Framework.Game
    {
        private bool hasShown;

        public Window() => _ = new Microsoft.Xna.Framework.GraphicsDeviceManager(this);

        protected override void Draw(Microsoft.Xna.Framework.GameTime gameTime)
        {
            if (hasShown)
            {
                Console.WriteLine(MainWindow.FirstFrame);
            }
            hasShown = true;
        }
    }
}
