using System.Numerics;

namespace Engine;

/// <summary>
/// Shows any number of equal cells as the content of a vertical <see cref="ScrollView"/>, row by row from the top. Only
/// as many exist as are in view: a cell that leaves it comes back at the other end with something else on it.
/// </summary>
public sealed class RecyclingGrid : Component
{
    private SceneObject[] cells = [];

    /// <summary>What each cell shows now; -1 when that is out of date.</summary>
    private int[] shown = [];
    private int cellCount;

    /// <summary>Its content belongs to the grid.</summary>
    public ScrollView View { get; set; } = null!;

    public int Columns { get; set; } = 1;
    public Vector2 CellSize { get; set; } = new(100);
    public Vector2 Spacing { get; set; }

    /// <summary>Room above the first row and below the last one.</summary>
    public (float Top, float Bottom) Padding { get; set; }

    /// <summary>A cell below which there is room of this height for something else. It counts from the next
    /// <see cref="Show"/> on.</summary>
    public (int Index, float Height)? Gap { get; set; }

    /// <summary>Where cells come from, and where they go when the grid needs them no more.</summary>
    public Func<SceneObject> TakeCell { get; set; } = null!;

    public Action<SceneObject> GiveBackCell { get; set; } = null!;

    /// <summary>Puts on a cell what belongs at this index.</summary>
    public Action<SceneObject, int> SetCell { get; set; } = null!;

    private Vector2 Pitch => CellSize + Spacing;

    /// <summary>Shows this many cells, all of them set anew.</summary>
    public void Show(int count)
    {
        cellCount = count;
        var rows = (count + Columns - 1) / Columns;
        View.Content.SizeDelta = View.Content.SizeDelta with
        {
            Y = GetTop(rows * Columns) - Spacing.Y + Padding.Bottom,
        };
        // A row that has just left the view still throws its shadow into it.
        var rowsInView = (int)MathF.Ceiling((View.Object.Rect!.Height + Spacing.Y) / Pitch.Y) + 1;
        TakeCells(Math.Min(count, rowsInView * Columns));
        Array.Fill(shown, -1);
        Refresh();
    }

    /// <summary>Scrolls no further than it takes for this cell to be in view, with the gap below it.</summary>
    public void BringIntoView(int index)
    {
        var window = View.Object.Rect!.Height;
        var top = GetTop(index) - Padding.Top;
        var height = CellSize.Y + (Gap is { } gap && gap.Index == index ? gap.Height : 0);
        var bottom = Padding.Top + top + height + Padding.Bottom;
        var scrolled = MathF.Min(top, MathF.Max(bottom - window, View.Content.OffsetMax.Y));
        View.StopMovement();
        View.Content.AnchoredPosition = View.Content.AnchoredPosition with { Y = scrolled };
        Refresh();
    }

    /// <summary>How far below the content's upper edge a cell begins.</summary>
    public float GetTop(int index) =>
        Padding.Top + index / Columns * Pitch.Y + (IsBelowGap(index) ? Gap!.Value.Height : 0);

    /// <summary>Gives all cells back.</summary>
    public void Clear() => TakeCells(0);

    protected internal override void OnCreated() => View.Changed += _ => Refresh();

    private void TakeCells(int count)
    {
        for (var i = count; i < cells.Length; i++)
        {
            GiveBackCell(cells[i]);
        }
        var before = cells.Length;
        Array.Resize(ref cells, count);
        Array.Resize(ref shown, count);
        for (var i = before; i < count; i++)
        {
            cells[i] = TakeCell();
            cells[i].SetParent(View.Content.Object, keepWorldPlace: false);
            cells[i].SetActive(true);
        }
    }

    private void Refresh()
    {
        if (cells.Length == 0)
        {
            return;
        }
        // Near the end some of the cells are above the view: none may stay where it came from.
        var first = Math.Clamp(FindRow(View.Content.OffsetMax.Y) * Columns, 0, cellCount - cells.Length);
        for (var index = first; index < first + cells.Length; index++)
        {
            var cell = index % cells.Length;
            if (shown[cell] != index)
            {
                shown[cell] = index;
                Place(cells[cell].Rect!, index);
                SetCell(cells[cell], index);
            }
        }
    }

    private bool IsBelowGap(int index) => Gap is { } gap && index / Columns > gap.Index / Columns;

    /// <summary>The row to which a place on the content belongs.</summary>
    private int FindRow(float place)
    {
        var row = (int)((place - Padding.Top) / Pitch.Y);
        return IsBelowGap(row * Columns)
            ? Math.Max(Gap!.Value.Index / Columns, (int)((place - Padding.Top - Gap.Value.Height) / Pitch.Y))
            : row;
    }

    private void Place(UiRect cell, int index)
    {
        var column = index % Columns - (Columns - 1) / 2f;
        var top = GetTop(index);
        cell.Place(new Vector2(0.5f, 1), CellSize, new Vector2(column * Pitch.X, -top - CellSize.Y / 2));
    }
}
