using System.Collections.Immutable;

namespace Engine;

/// <summary>
/// The app's small store of integers and texts by name, kept in one file. Any thread may use it. What is set reaches the
/// disk when someone asks: <see cref="FlushSoon"/> costs nothing and keeps together what one frame has changed,
/// <see cref="Flush"/> waits for the disk.
/// </summary>
public sealed class Preferences
{
    private readonly Lock gate = new();
    private readonly Lock disk = new();
    private readonly SemaphoreSlim work = new(initialCount: 0);
    private readonly PreferencesFile file;
    private volatile ImmutableSortedDictionary<string, object> entries;

    /// <summary>The newest state that belongs on the disk.</summary>
    private volatile ImmutableSortedDictionary<string, object> wanted;
    private volatile ImmutableSortedDictionary<string, object> written;
    private volatile bool isAsked;
    private volatile bool isClosed;
    private volatile int changesTogether;
    private Thread? writer;

    internal Preferences(string path, Log log)
    {
        file = new PreferencesFile(path, log);
        entries = wanted = written = file.Read();
    }

    /// <summary>Raised when the disk refuses to take anything more, on any thread. What is set stays in memory until the
    /// disk takes it.</summary>
    public event Action<Exception>? Refused
    {
        add => file.Refused += value;
        remove => file.Refused -= value;
    }

    /// <summary>Whether the disk holds all that it was asked to.</summary>
    public bool IsOnDisk => !isAsked && written == wanted;

    public int GetInt(string key, int missing = 0) => entries.GetValueOrDefault(key) is int value ? value : missing;

    public string GetText(string key, string missing = "") => entries.GetValueOrDefault(key) switch
    {
        string text => text,
        Lazy<string> text => text.Value,
        _ => missing,
    };

    public void SetInt(string key, int value) => Set(key, value);

    public void SetText(string key, string value) => Set(key, value);

    /// <summary>Sets a text that is so long that no frame should wait for it: it is put together when someone reads or
    /// writes it, on any thread.</summary>
    public void SetText(string key, Func<string> value) => Set(key, new Lazy<string>(value));

    public bool Has(string key) => entries.ContainsKey(key);

    public void Delete(string key)
    {
        lock (gate)
        {
            entries = entries.Remove(key);
        }
    }

    public void DeleteAll()
    {
        lock (gate)
        {
            entries = entries.Clear();
        }
    }

    /// <summary>Has everything written in the background as it stands at the end of this frame.</summary>
    public void FlushSoon() => isAsked = true;

    /// <summary>Writes all that is set by now before it returns. For what must not get lost once the player has seen
    /// it. Returns false when the disk refuses; the log tells it once.</summary>
    public bool Flush()
    {
        if (changesTogether > 0)
        {
            // The end of the change waits for the disk, for all of them.
            isAsked = true;
            return true;
        }
        TakeState();
        return WriteNewest();
    }

    /// <summary>All that is set meanwhile reaches the disk in one piece or not at all, whoever asks for the disk before
    /// the end. Waits for the disk, as <see cref="Flush"/> does. For the main thread.</summary>
    public bool ChangeTogether(Action change)
    {
        changesTogether++;
        try
        {
            change();
        }
        finally
        {
            changesTogether--;
        }
        return Flush();
    }

    /// <summary>Hands over what <see cref="FlushSoon"/> has asked for. The frame is over: no change is halfway.</summary>
    internal void EndFrame()
    {
        if (!isAsked)
        {
            return;
        }
        TakeState();
        if (writer is null)
        {
            writer = new Thread(WriteInBackground) { Name = "Preferences", IsBackground = true };
            writer.Start();
        }
        work.Release();
    }

    internal void Close()
    {
        Flush();
        isClosed = true;
        work.Release();
        writer?.Join();
    }

    private void Set(string key, object value)
    {
        lock (gate)
        {
            entries = entries.SetItem(key, value);
        }
    }

    private void TakeState()
    {
        lock (gate)
        {
            isAsked = false;
            wanted = entries;
        }
    }

    private void WriteInBackground()
    {
        while (!isClosed)
        {
            work.Wait();
            WriteNewest();
        }
    }

    private bool WriteNewest()
    {
        lock (disk)
        {
            var state = wanted;
            if (state != written && file.Write(state))
            {
                written = state;
            }
            return state == written;
        }
    }
}
