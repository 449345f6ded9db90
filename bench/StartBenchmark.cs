using System.Diagnostics;
using Desktop;
using Engine;
using Mahjong;
using Ostrel;

namespace Bench;

/// <summary>How soon after its start the game shows something, against an empty window of MonoGame. Each start is a
/// process of its own.</summary>
internal static class StartBenchmark
{
    private const string Part = "--show";
    private const int Starts = 5;

    public static void Measure(Table table)
    {
        var empty = Start("window");
        table.Add("An empty window's first frame after the start", empty);
        table.Add("The game's first frame", Start("game"), limit: 2 * empty.Order().ElementAt(Starts / 2));
    }

    /// <summary>In a process that was started to be measured: shows one frame and tells the time.</summary>
    public static bool PlayPart(string[] args)
    {
        if (args is not [Part, var what])
        {
            return false;
        }
        if (what == "window")
        {
            using var window = new EmptyWindow();
            window.Run();
        }
        else
        {
            var folder = Directory.CreateTempSubdirectory("hearth-bench-").FullName;
            var options = Options.Parse(["--data", folder]);
            using var game = GameStart.Create(options);
            using var window = new MainWindow(game, options, () =>
            {
                game.Start(SceneList.Create(null), OstrelStart.Hooks);
                new SceneObject("End").Add<EndAfterFirstFrame>();
            });
            window.Run();
        }
        return true;
    }

    private static double[] Start(string what) => Enumerable.Range(0, Starts).Select(_ =>
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Part, what])
        {
            RedirectStandardOutput = true,
        })!;
        var lines = process.StandardOutput.ReadToEnd().Split('\n');
        return double.Parse(lines.Last(line => line.StartsWith(Part, StringComparison.Ordinal))[Part.Length..]);
    }).ToArray();

    private static void TellTime()
    {
        Console.WriteLine($"{Part}{(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds}");
        Console.Out.Flush();
        Environment.Exit(0);
    }

    private sealed class EmptyWindow : Microsoft.Xna.Framework.Game
    {
        private bool hasShown;

        public EmptyWindow() => _ = new Microsoft.Xna.Framework.GraphicsDeviceManager(this);

        protected override void Draw(Microsoft.Xna.Framework.GameTime gameTime)
        {
            if (hasShown)
            {
                TellTime();
            }
            hasShown = true;
        }
    }

    /// <summary>The second update comes after the first picture.</summary>
    private sealed class EndAfterFirstFrame : Component
    {
        private bool hasShown;

        protected override void OnFrame()
        {
            if (hasShown)
            {
                TellTime();
            }
            hasShown = true;
        }
    }
}
