using System.Buffers;
using System.Collections.Immutable;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>The file of the <see cref="Preferences"/>, and the last good copy beside it.</summary>
internal sealed class PreferencesFile(string path, Log log)
{
    /// <summary>Most entries are JSON themselves, whose quotes would otherwise take six letters each.</summary>
    private static readonly JsonWriterOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static readonly ImmutableSortedDictionary<string, object> Nothing =
        ImmutableSortedDictionary.Create<string, object>(StringComparer.Ordinal);

    private readonly ArrayBufferWriter<byte> json = new();
    private bool hasFailed;
    private bool hasFailedToCopy;

    /// <summary>What lies there was read or written here. Else it is damaged, or it was out of reach when the game started
    /// and may be all that the player has.</summary>
    private bool isOwn;

    /// <summary>The disk refuses what it took before. Comes on the thread that writes.</summary>
    public event Action<Exception>? Refused;

    private string LastGoodPath => path + ".last";

    /// <summary>The last good copy stands in for a file that is missing or damaged, never for one that the system keeps
    /// closed: it is older.</summary>
    /// <exception cref="ClosedFileException">The system keeps one closed, or the disk cannot read the copy either: it may
    /// be failing as a whole. Both stay as they are.</exception>
    public ImmutableSortedDictionary<string, object> Read()
    {
        var entries = Nothing;
        List<(string Path, string Reason)> damaged = [];
        foreach (var candidate in new[] { path, LastGoodPath })
        {
            try
            {
                entries = Read(candidate);
                isOwn = candidate == path;
                break;
            }
            catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
            {
                // There is none. File.Exists would say so, too, of one that the disk or the rights keep out of reach.
            }
            catch (IOException exception) when (candidate != path && SafeFile.IsFailureOfDisk(exception))
            {
                throw new ClosedFileException(candidate, exception);
            }
            catch (Exception exception)
                when (exception is JsonException or InvalidOperationException or FormatException or IOException
                    or UnauthorizedAccessException)
            {
                damaged.Add((candidate, exception.Message));
            }
        }
        foreach (var (file, reason) in damaged)
        {
            log.Error($"The preferences cannot be read and now lie at {SafeFile.SetAside(file)}: {reason}");
        }
        return entries;
    }

    /// <summary>Returns false when the disk refuses; the log tells it once.</summary>
    public bool Write(ImmutableSortedDictionary<string, object> entries)
    {
        if (isOwn)
        {
            KeepLastGood();
        }
        else if (SafeFile.Exists(path) && SafeFile.SetAside(path) is var aside && aside != path)
        {
            log.Error($"The preferences that were not read at the start now lie at {aside}");
        }
        try
        {
            Print(entries);
            SafeFile.Write(path, json.WrittenSpan);
            isOwn = true;
            hasFailed = false;
            return true;
        }
        catch (Exception exception)
        {
            if (!hasFailed)
            {
                log.Error($"The preferences cannot be written: {exception.Message}");
                log.Guard(Refused, hear => hear(exception));
            }
            hasFailed = true;
            return false;
        }
    }

    private void KeepLastGood()
    {
        try
        {
            if (SafeFile.Exists(path))
            {
                var copy = new FileInfo(LastGoodPath);
                if (copy is { Exists: true, IsReadOnly: true })
                {
                    // A backup had brought the preferences back as a file to read only, and so the copy became one.
                    copy.IsReadOnly = false;
                }
                File.Copy(SafeFile.NewestOf(path), LastGoodPath, overwrite: true);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            if (!hasFailedToCopy)
            {
                log.Warning($"The preferences are saved without a spare copy: {exception.Message}");
            }
            hasFailedToCopy = true;
        }
    }

    private void Print(ImmutableSortedDictionary<string, object> entries)
    {
        json.ResetWrittenCount();
        using var writer = new Utf8JsonWriter(json, Options);
        writer.WriteStartObject();
        foreach (var (name, value) in entries)
        {
            if (value is int number)
            {
                writer.WriteNumber(name, number);
            }
            else
            {
                writer.WriteString(name, value is Lazy<string> text ? text.Value : (string)value);
            }
        }
        writer.WriteEndObject();
    }

    private static ImmutableSortedDictionary<string, object> Read(string file)
    {
        using var document = JsonDocument.Parse(SafeFile.ReadText(file));
        var read = Nothing.ToBuilder();
        foreach (var entry in document.RootElement.EnumerateObject())
        {
            read[entry.Name] = entry.Value.ValueKind == JsonValueKind.Number
                ? entry.Value.GetInt32()
                : entry.Value.GetString() ?? "";
        }
        return read.ToImmutable();
    }
}
