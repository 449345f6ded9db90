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
