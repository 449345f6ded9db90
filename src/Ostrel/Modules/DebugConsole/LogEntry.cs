using System.Diagnostics;
using Engine;

namespace Ostrel.DebugSystem;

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
