using System.Collections.Concurrent;
using System.Globalization;
using Engine;

namespace Phone;

/// <summary>
/// What the studio's services hear of the app, call by call, in a text file for developers to read. Another thread
/// writes it, so no frame waits for the disk. Nothing secret belongs here.
/// </summary>
public sealed class Journal
{
    /// <summary>A file as large as this makes room for a new one; the one before it is kept.</summary>
    private const int MostBytes = 1 << 20;

    private const int LinesAtHand = 12;
    private const int MostUnwritten = 1000;

    private sealed record Entry(DateTimeOffset Time, PhoneCall Call, string? Note)
    {
        public string Write(string timeFormat) =>
            $"{Time.ToString(timeFormat, CultureInfo.InvariantCulture)}  {CallText.Of(Call)}"
            + (Note is null ? "" : $"  -- {Note}");
    }

    private readonly ConcurrentQueue<Entry> entries = new();

    /// <summary>What the file has yet to take: another program may use it.</summary>
    private readonly List<Entry> unwritten = [];
    private readonly Lock gate = new();
    private readonly string path;
    private readonly Game game;
    private bool hasFailed;

    /// <summary>What has been heard last, the newest at the end, each with its time of day.</summary>
    public IReadOnlyList<string> LatestLines { get; private set; } = [];

    internal Journal(string folder, Game game)
    {
        path = Path.Combine(folder, "journal.txt");
        this.game = game;
        game.Quitting += Write;
    }

    /// <param name="call">What is heard, and by whom. Its arguments must not change any more.</param>
    /// <param name="note">What became of it, when that is not the usual.</param>
    public void Add(PhoneCall call, string? note = null)
    {
        entries.Enqueue(new Entry(game.Clock.GetLocalNow(), call, note));
        if (game.IsQuitting)
        {
            Write();
        }
        else
        {
            ThreadPool.UnsafeQueueUserWorkItem(static journal => journal.Write(), this, preferLocal: false);
        }
    }

    /// <summary>Brings to the disk what has been heard so far.</summary>
    internal void Write()
    {
        lock (gate)
        {
            List<Entry> heard = [];
            while (entries.TryDequeue(out var entry))
            {
                heard.Add(entry);
            }
            LatestLines =
                [.. LatestLines.Concat(heard.Select(entry => entry.Write("HH:mm:ss"))).TakeLast(LinesAtHand)];
            unwritten.AddRange(heard);
            unwritten.RemoveRange(0, Math.Max(0, unwritten.Count - MostUnwritten));
            if (unwritten.Count == 0)
            {
                return;
            }
            try
            {
                MakeRoom();
                File.AppendAllLines(path, unwritten.Select(entry => entry.Write("yyyy-MM-dd HH:mm:ss.fff")));
                unwritten.Clear();
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                if (!hasFailed)
                {
                    game.Log.Warning($"The phone's journal cannot be written: {exception.Message}");
                }
                hasFailed = true;
            }
        }
    }

    private void MakeRoom()
    {
        var file = new FileInfo(path);
        file.Directory!.Create();
        if (file is { Exists: true, Length: > MostBytes })
        {
            file.MoveTo(path + ".old", overwrite: true);
        }
    }
}
