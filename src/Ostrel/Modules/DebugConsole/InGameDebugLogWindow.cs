/*
 * Shows a filtered snapshot of the log in a grid that reuses its rows. ShowNewest takes the
 * snapshot, closes an opened message and scrolls to the end; it runs on opening, clearing, a
 * changed filter, and from OnFrame when the log has grown. A tap on a row goes through SetRow to
 * the private Open, which makes a gap in the grid and lays the single message item over it.
 */
using System.Numerics;
using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>The log on a whole screen. A tap on a message shows where it came from. New messages wait while a tester
/// reads older ones.</summary>
internal sealed class InGameDebugLogWindow : Component, IBackButtonListener
{
    private const float RowHeight = 84;
    private const float SecondsBetween = 0.2f;

    private readonly InGameDebugLogManagerCustom logs;
    private readonly Action closed;
    private readonly DebugSheet sheet;
    private readonly RecyclingGrid grid;
    private readonly InGameDebugLogItemCustom item;
    private readonly LogFilter filter;
    /// <summary>
    /// The grid's row indexes point into this array, so whoever replaces it must have the grid show
    /// its rows again, as ShowNewest does through Open.
    /// </summary>
    private LogEntry[] shown = [];
    private LogEntry? opened;
    private int shownVersion;
    private float seconds;

    private InGameDebugLogWindow(InGameDebugLogManagerCustom logs, Action closed)
    {
        const float listTop = 120;
        const float bottomRoom = 120;
        (this.logs, this.closed) = (logs, closed);
        sheet = new DebugSheet(ScreenLayer.DebugConsole, "Log", "delete", Clear, Close);
        filter = new LogFilter(sheet.Body, logs, changed: ShowNewest);
        var place = UiRect.Create("Messages", sheet.Body.Object).Stretch(top: listTop);
        place.Object.Add<Viewport>();
        var rows = place.Add("Rows", Anchor.Top, 0, 0, 0, 0);
        (rows.AnchorMin, rows.AnchorMax, rows.Pivot) = (Anchor.TopLeft, Anchor.TopRight, Anchor.Top);
        item = InGameDebugLogItemCustom.Create(rows, logs);
        grid = place.Object.Add(new RecyclingGrid
        {
            View = place.Object.Add<ScrollView>(
                scroll => (scroll.Content, scroll.VerticalBar) = (rows, place.AddScrollbar(-24))),
            CellSize = new Vector2(1080, RowHeight),
            Padding = (0, bottomRoom),
            TakeCell = () => LogRow.Create(rows).Object,
            GiveBackCell = row => row.Destroy(),
            SetCell = SetRow,
        });
    }

    public static InGameDebugLogWindow Create(InGameDebugLogManagerCustom logs, Action closed) => Game.Scenes.Build(() =>
    {
        var window = new InGameDebugLogWindow(logs, closed);
        // The window sits on the sheet's own object, so switching Object on or off shows or hides
        // the whole sheet.
        return window.sheet.Object.Add(window);
    });

    public void Open()
    {
        Object.SetActive(true);
        BackButtonController.Instance.Register(this);
        ShowNewest();
    }

    public void OnBackButtonPressed() => Close();

    protected override void OnFrame()
    {
        // Time also adds up while nothing changes, so after a quiet spell a message appears on the
        // next frame, while a flood refreshes the window at most once in 0.2 seconds.
        seconds += Game.Time.UnscaledDelta;
        if (seconds < SecondsBetween || shownVersion == logs.Version)
        {
            return;
        }
        seconds = 0;
        filter.ShowCounts();
        const float nearlyThere = 0.001f;
        // While a message is open or the list is scrolled up from its end, only the counts change.
        // shownVersion stays behind, so the list catches up once the tester is back at the end.
        if (opened is null && grid.View.NormalizedPosition.Y <= nearlyThere)
        {
            ShowNewest();
        }
    }

    private void Close()
    {
        Object.SetActive(false);
        BackButtonController.Instance.Unregister(this);
        closed();
    }

    private void Clear()
    {
        logs.ClearLogs();
        ShowNewest();
    }

    private void ShowNewest()
    {
        // Read before the entries: a message that comes in between leaves the version behind and
        // brings another refresh, instead of being missed.
        shownVersion = logs.Version;
        filter.ShowCounts();
        shown = Array.FindAll(logs.GetEntries(), filter.Lets);
        Open(null);
        if (shown.Length > 0)
        {
            grid.BringIntoView(shown.Length - 1);
        }
    }

    /// <summary>Shows all of a message below its row, or of none.</summary>
    private void Open(LogEntry? entry)
    {
        opened = entry;
        var index = entry is null ? -1 : Array.IndexOf(shown, entry);
        // The gap must be set before the grid shows its rows and before GetTop is asked. Show
        // returns the height without the row itself, which is just what the gap needs.
        grid.Gap = entry is null ? null : (index, item.Show(entry, RowHeight));
        item.Object.SetActive(entry is not null);
        grid.Show(shown.Length);
        if (entry is not null)
        {
            // The item starts at the top of the row, not below it; its upper 84 units stay free
            // for the row.
            item.Object.Rect!.AnchoredPosition = new Vector2(0, -grid.GetTop(index));
            grid.BringIntoView(index);
        }
    }

    private void SetRow(SceneObject cell, int index)
    {
        var entry = shown[index];
        cell.Get<LogRow>()!.Show(entry, isOpen: entry == opened, () => Open(entry == opened ? null : entry));
    }
}
