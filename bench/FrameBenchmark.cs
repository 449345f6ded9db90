using System.Numerics;
using Engine;

namespace Bench;

/// <summary>The engine's own work in a frame, without drawing it.</summary>
public static class FrameBenchmark
{
    private const int Tiles = 300;
    private const int Tweens = 100;
    private const int WarmUp = 300;
    private const int Frames = 2000;

    public static void Measure(Table table)
    {
        using var host = FullTable.Lay(Tiles);
        var frame = () => host.Frame();
        Run(WarmUp);
        var allocating = 0;
        for (var i = 0; i < Frames; i++)
        {
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            frame();
            allocating += GC.GetAllocatedBytesForCurrentThread() > bytes ? 1 : 0;
        }
        table.Add($"A frame at rest, {Tiles} tiles and both HUDs", Run(Frames), limit: 1);
        // Now and then the library stores the play time and asks for the hour, the strip changes, and what it has earned
        // leaves for the publisher.
        table.AddNumber("Such frames in a thousand that allocate", allocating * 1000.0 / Frames, most: 13);

        for (var i = 0; i < Tweens; i++)
        {
            new SceneObject($"Mover {i}").MoveTo(new Vector3(i, 9, 0), Frames / 30f);
        }
        Run(WarmUp);
        table.Add($"The same while {Tweens} tweens run", Run(Frames), limit: 2);

        double[] Run(int frames)
        {
            var times = new double[frames];
            for (var i = 0; i < frames; i++)
            {
                times[i] = Table.Time(frame);
            }
            return times;
        }
    }
}
