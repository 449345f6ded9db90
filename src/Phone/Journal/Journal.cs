using System.Collections.Concurrent;
using Engine;

namespace Phone;

/// <summary>
/// What the studio's services hear of the app, in a text file for developers to read. Another thread writes it, so no
/// frame waits for the disk. Nothing secret belongs here.
/// </summary>
public sealed class Journal
{
    /// <summary>A file as large as this makes room for a new one at the next start.</summary>
    private const int MostBytes = 1 << 20;

    private readonly ConcurrentQueue<string> lines = new();
    private readonly Lock gate = new();
    private readonly string path;
    private readonly Game game;
    private bool isOpen;
    private bool hasFailed;

    internal Journal(string folder, Game game)
    {
        path = Path.Combine(folder, "journal.txt");
        this.game = game;
        game.Quitting += Write;
    }

    /// <param name="service">Who hears it.</param>
    /// <param name="text">What is heard.</param>
    public void Add(string service, string text)
    {
        lines.Enqueue(FormattableString.Invariant(
            $"{game.Clock.GetLocalNow():yyyy-MM-dd HH:mm:ss.fff}  {service}: {text.Trim().ReplaceLineEndings("\n    ")}"));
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
            List<string> heard = [];
            while (lines.TryDequeue(out var line))
            {
                heard.Add(line);
            }
            if (heard.Count == 0 || hasFailed)
            {
                return;
            }
            try
            {
                MakeRoom();
                File.AppendAllLines(path, heard);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                hasFailed = true;
                game.Log.Warning($"The phone's journal cannot be written: {exception.Message}");
            }
        }
    }

    private void MakeRoom()
    {
        if (!isOpen)
        {
            isOpen = true;
            var file = new FileInfo(path);
            file.Directory!.Create();
            if (file is { Exists: true, Length: > MostBytes })
            {
                file.MoveTo(path + ".old", overwrite: true);
            }
        }
    }
}
