using System.Numerics;

namespace Engine;

/// <summary>Places its children in equal cells, row by row from the top left corner.</summary>
public sealed class GridLayout : LayoutGroup
{
    private Vector2 cellSize = new(100);
    private Vector2 spacing;
    private int? columns;

    public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }
    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>How many cells a row has; as many as there is room for when it is not set.</summary>
    public int? Columns { get => columns; set => Set(ref columns, value); }

    private int ColumnsInUse => Math.Max(1, columns ?? (int)MathF.Floor(
        (Object.Rect!.Width - GetPadding(0) + spacing.X + 0.001f) / (cellSize.X + spacing.X)));

    private protected override SizeWish Measure(List<UiRect> children, int axis)
    {
        if (axis == 0 && columns is null)
        {
            return new SizeWish(GetPadding(0) + cellSize.X, Object.Rect!.Width, 0);
        }
        var size = GetPadding(axis) + GetLength(axis, children.Count);
        return new SizeWish(size, size, 0);
    }

    private protected override void Place(List<UiRect> children, int axis)
    {
        var start = GetStart(axis, GetLength(axis, children.Count));
        for (var i = 0; i < children.Count; i++)
        {
            var cell = axis == 0 ? i % ColumnsInUse : i / ColumnsInUse;
            children[i].PlaceAlong(axis, start + cell * (cellSize[axis] + spacing[axis]), cellSize[axis]);
        }
    }

    /// <summary>Width or height of all cells together.</summary>
    private float GetLength(int axis, int count)
    {
        var cells = axis == 0 ? Math.Min(count, ColumnsInUse) : (count + ColumnsInUse - 1) / ColumnsInUse;
        return Math.Max(0, cells * (cellSize[axis] + spacing[axis]) - spacing[axis]);
    }
}
