/*
 * Shows one log entry as a single-line row with a level mark, the time and a shortened text.
 * Create builds the row without an entry; Show then fills it and sets what a tap does. Show and
 * Holds both go through Cut, so Holds answers for exactly the text that Show displays.
 */
using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>A message in one line.</summary>
internal sealed class LogRow(Image mark, Label time, Label text, Button button) : Component
{
    private const float SideRoom = 48;

    /// <summary>So many letters fit into the line.</summary>
    private const int MostLetters = 50;

    private static readonly TextStyle Plain =
        Style.Body with { Size = 30, Alignment = TextAlignment.Left, Wraps = false };
    private static readonly TextStyle Strong = Plain with { Font = "strong" };

    public static LogRow Create(UiRect rows)
    {
        const float markPlace = SideRoom + 24;
        var row = rows.Add("Row", Anchor.Top, 0, 0, 0, 0);
        var touch = row.Object.Add<Image>();
        touch.Color = Color.Clear;
        var line = row.AddPart("separator", Anchor.Bottom, 0, 0).Rect.Stretch(SideRoom, -2, SideRoom, 0);
        line.AnchorMax = Anchor.BottomRight;
        // The places of the labels are their centres: the time starts at 112 and is 130 wide,
        // hence 112 + 65, and ends at 242, 12 before the text at 254.
        return row.Object.Add(new LogRow(
            row.AddLevelMark(Anchor.Left, markPlace, LogLevel.Info),
            row.AddLabel("", Plain with { Color = Look.Color("ink2") }, Anchor.Left, 112 + 65, 0, 130, 60),
            row.AddLabel("", Plain, Anchor.Left, 254 + 385, 0, 770, 60),
            row.Object.Add<Button>()));
    }

    public void Show(LogEntry entry, bool isOpen, Action tapped)
    {
        mark.SetLevel(entry.Level);
        time.Text = $"{entry.Time:HH:mm:ss}";
        text.Style = isOpen ? Strong : Plain;
        text.Text = Cut(entry.Text);
        button.Clicked = tapped;
    }

    /// <summary>Whether the line shows all of this message.</summary>
    public static bool Holds(string message) => Cut(message) == message;

    /// <summary>
    /// Ends at the first line break, then at 50 letters: "ab\ncd" gives "ab" without an ellipsis,
    /// 50 letters stay whole, and 51 lose at least the last one to an ellipsis.
    /// </summary>
    private static string Cut(string message)
    {
        var line = message.AsSpan();
        line = line[..Math.Min(line.Length, line.IndexOf('\n') is >= 0 and var end ? end : line.Length)];
        return line.Length > MostLetters ? $"{line[..MostLetters].TrimEnd()}…" : line.ToString();
    }
}
