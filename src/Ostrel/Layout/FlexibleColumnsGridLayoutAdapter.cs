using System.Numerics;
using Engine;

namespace Ostrel;

/// <summary>Gives the grid on its object as many columns as it has room for, one spacing for each.</summary>
public sealed class FlexibleColumnsGridLayoutAdapter : Component
{
    public int MinColumnsCount;
    public int MaxColumnsCount = int.MaxValue;

    /// <summary>The grid on the same object when it is not set.</summary>
    public GridLayout? grid;

    protected override void OnFrame()
    {
        grid ??= Object.Get<GridLayout>();
        if (grid is null)
        {
            return;
        }
        var room = grid.Object.Rect!.Width - grid.Padding.Sum.X;
        var count = (int)MathF.Floor(room / (grid.CellSize.X + grid.Spacing.X));
        grid.Columns = Math.Max(1, count < MinColumnsCount ? MinColumnsCount : Math.Min(count, MaxColumnsCount));
    }
}

/// <summary>Gives the grid on its object other cells on a tall, narrow display.</summary>
public sealed class NarrowScreenGridLayoutAdapter : Component
{
    /// <summary>Width by height; a display that is no wider counts as narrow.</summary>
    public const float NarrowAspectEdge = 9f / 17;

    public Config? Normal;
    public Config? Narrow;

    /// <summary>The grid on the same object when it is not set.</summary>
    public GridLayout? grid;

    private float lastAspect;

    public static float Aspect => Game.Display.Aspect;

    public static bool IsScreenNarrow => Aspect <= NarrowAspectEdge;

    public void ApplyConfig(Config? config)
    {
        if (config is not null && (grid ??= Object.Get<GridLayout>()) is { } found)
        {
            found.CellSize = config.CellSize;
            found.Spacing = config.Spacing;
        }
    }

    protected override void OnFrame()
    {
        if (Aspect != lastAspect)
        {
            lastAspect = Aspect;
            ApplyConfig(IsScreenNarrow ? Narrow : Normal);
        }
    }

    public sealed record Config(Vector2 CellSize, Vector2 Spacing);
}
