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
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            frame();
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        table.Add($"A frame at rest, {Tiles} tiles and both HUDs", Run(Frames), limit: 1);
        table.AddNumber("Bytes that such a frame allocates", bytes / Frames, most: 0);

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
