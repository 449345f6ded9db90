using System.Diagnostics;
using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>What a tester wants to see of the log: the levels that he has left switched on, and only what holds a
/// word.</summary>
internal sealed class LogFilter
{
    private readonly InGameDebugLogManagerCustom logs;
    private readonly HashSet<LogLevel> hidden = [];
    private readonly Dictionary<LogLevel, Label> counts = [];
    private readonly TextField search;

    public LogFilter(UiRect screen, InGameDebugLogManagerCustom logs, Action changed)
    {
        const float top = -62;
        const float width = 164;
        const float height = 84;
        const float pitch = 176;
        const float start = 48 + width / 2;
        const float cornerScale = 0.75f;
        const float searchWidth = 456;
        this.logs = logs;
        foreach (var (place, level) in LevelMarks.Levels.Index())
        {
            var plate = screen.AddPart(
                "button-quiet", Anchor.TopLeft, start + place * pitch, top, width, height, cornerScale, $"{level}");
            plate.CatchesHits = true;
            var group = plate.Object.Add<CanvasGroup>();
            plate.Rect.AddLevelMark(Anchor.Left, 44, level);
            counts[level] = plate.Rect.AddLabel(
                "0", Style.Strong with { Size = 32, Wraps = false }, Anchor.Left, 112, 0, 84, 60);
            plate.Object.Add<Button>().Clicked = () =>
            {
                const float faint = 0.4f;
                var isHidden = hidden.Add(level) || !hidden.Remove(level);
                group.Alpha = isHidden ? faint : 1;
                changed();
            };
        }
        search = screen.AddTextField(
            "Filter", Anchor.TopLeft, start + 3 * pitch - width / 2 + searchWidth / 2, top, searchWidth,
            Style.Body with { Size = 32 });
        search.Object.Rect!.SizeDelta = new(searchWidth, height);
        search.Object.Get<Image>()!.CornerScale = cornerScale;
        search.Object.Rect.AddIcon("search", Anchor.Right, -42, 0, 36, Look.Color("bone"));
        search.Changed = _ => changed();
    }

    public void ShowCounts()
    {
        foreach (var (level, count) in counts)
        {
            count.Text = $"{logs.Count(level)}";
        }
    }

    public bool Lets(LogEntry entry) =>
        !hidden.Contains(entry.Level) && entry.Text.Contains(search.Text, StringComparison.OrdinalIgnoreCase);
}

/// <summary>A message as the console keeps it.</summary>
public sealed class LogEntry(LogMessage message, DateTimeOffset time, StackTrace trace)
{
    private string? stackTrace;

    public LogLevel Level => message.Level;
    public DateTimeOffset Time => time;

    /// <summary>The message without the marks that colour it.</summary>
    public string Text { get; } = RichText.Parse(message.Text).Plain;

    /// <summary>From where it came. It is put together when it is first read.</summary>
    public string StackTrace => stackTrace ??= message.Exception is { StackTrace: not null } thrown
        ? thrown.ToString()
        : $"{message.Exception}\n{trace}".Trim();

    /// <summary>By this it is known again, and this is what gets copied.</summary>
    public string FullText => $"{Text}\n{StackTrace}";
}
