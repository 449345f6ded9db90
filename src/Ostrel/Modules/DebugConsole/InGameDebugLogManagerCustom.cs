using System.Diagnostics;
using Engine;

namespace Ostrel.DebugSystem;

/// <summary>Keeps the newest messages of the log, and knows which errors a tester does not want to hear of again. Any
/// thread may use it.</summary>
public sealed class InGameDebugLogManagerCustom(GameClock clock)
{
    public const int MostEntries = 1000;

    private readonly Lock gate = new();
    private readonly Queue<LogEntry> entries = new();
    private readonly HashSet<string> suppressedLogs = [];
    private readonly int[] counts = new int[Enum.GetValues<LogLevel>().Length];
    private bool wantsPopup;

    /// <summary>Grows with each change of what is kept.</summary>
    public int Version { get; private set; }

    public void ReceivedLog(LogMessage message)
    {
        // The log's own methods stand above the method that has written.
        const int methodsOfLog = 3;
        var entry = new LogEntry(message, clock.GetLocalNow(), new StackTrace(methodsOfLog));
        lock (gate)
        {
            entries.Enqueue(entry);
            if (entries.Count > MostEntries)
            {
                entries.Dequeue();
            }
            counts[(int)message.Level]++;
            Version++;
            wantsPopup |= message.Level == LogLevel.Error
                && (suppressedLogs.Count == 0 || !suppressedLogs.Contains(entry.FullText));
        }
    }

    /// <summary>How many messages of this level have come since the last <see cref="ClearLogs"/>.</summary>
    public int Count(LogLevel level)
    {
        lock (gate)
        {
            return counts[(int)level];
        }
    }

    /// <summary>What is kept now, the oldest first.</summary>
    public LogEntry[] GetEntries()
    {
        lock (gate)
        {
            return entries.ToArray();
        }
    }

    public void ClearLogs()
    {
        lock (gate)
        {
            entries.Clear();
            Array.Clear(counts);
            Version++;
        }
    }

    public bool CheckIfSuppressed(string logText)
    {
        lock (gate)
        {
            return suppressedLogs.Contains(logText);
        }
    }

    public void AddToSuppressedLogs(string logText)
    {
        lock (gate)
        {
            suppressedLogs.Add(logText);
        }
    }

    public void RemoveFromSuppressedLogs(string logText)
    {
        lock (gate)
        {
            suppressedLogs.Remove(logText);
        }
    }

    /// <summary>Whether an error that is not suppressed has come since the last call. However many there were, they ask
    /// for the popup once.</summary>
    internal bool TakeWishForPopup()
    {
        lock (gate)
        {
            var isWanted = wantsPopup;
            wantsPopup = false;
            return isWanted;
        }
    }
}
