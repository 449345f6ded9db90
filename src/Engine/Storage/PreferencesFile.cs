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

    /// <summary>The disk refuses what it took before. Comes on the thread that writes.</summary>
    public event Action<Exception>? Refused;

    private string LastGoodPath => path + ".last";

    /// <summary>The last good copy stands in for a file that is missing or damaged, never for one that the system keeps
    /// closed: it is older.</summary>
    public ImmutableSortedDictionary<string, object> Read()
    {
        foreach (var candidate in new[] { path, LastGoodPath })
        {
            if (!SafeFile.Exists(candidate))
            {
                continue;
            }
            try
            {
                return Read(candidate);
            }
            catch (Exception exception)
                when (exception is JsonException or InvalidOperationException or FormatException or IOException
                    or UnauthorizedAccessException)
            {
                log.Error($"The preferences cannot be read and now lie at {SafeFile.SetAside(candidate)}: "
                    + exception.Message);
            }
        }
        return Nothing;
    }

    /// <summary>Returns false when the disk refuses; the log tells it once.</summary>
    public bool Write(ImmutableSortedDictionary<string, object> entries)
    {
        KeepLastGood();
        try
        {
            Print(entries);
            SafeFile.Write(path, json.WrittenSpan);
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
            if (File.Exists(path))
            {
                File.Copy(path, LastGoodPath, overwrite: true);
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
