using System.Text.Json;

namespace Engine;

/// <summary>
/// The app's small store of integers and texts by name, kept in one file. Any thread may use it. Changes reach the
/// disk with <see cref="Flush"/> and when the app quits.
/// </summary>
public sealed class Preferences
{
    private readonly Lock gate = new();
    private readonly string path;
    private readonly Log log;
    private readonly SortedDictionary<string, object> entries;
    private bool isChanged;
    private bool hasFailed;

    internal Preferences(string path, Log log)
    {
        this.path = path;
        this.log = log;
        entries = Load();
    }

    private string LastGoodPath => path + ".last";

    public int GetInt(string key, int missing = 0) => Get(key) is int value ? value : missing;

    public string GetText(string key, string missing = "") => Get(key) as string ?? missing;

    public void SetInt(string key, int value) => Set(key, value);

    public void SetText(string key, string value) => Set(key, value);

    public bool Has(string key)
    {
        lock (gate)
        {
            return entries.ContainsKey(key);
        }
    }

    public void Delete(string key)
    {
        lock (gate)
        {
            isChanged |= entries.Remove(key);
        }
    }

    /// <summary>Writes what has changed. Returns false when the disk refuses; the log tells it once.</summary>
    public bool Flush()
    {
        lock (gate)
        {
            if (!isChanged)
            {
                return true;
            }
            try
            {
                if (File.Exists(path))
                {
                    File.Copy(path, LastGoodPath, overwrite: true);
                }
                SafeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(entries));
                isChanged = hasFailed = false;
                return true;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                if (!hasFailed)
                {
                    log.Error($"The preferences cannot be written: {exception.Message}");
                }
                hasFailed = true;
                return false;
            }
        }
    }

    private object? Get(string key)
    {
        lock (gate)
        {
            return entries.GetValueOrDefault(key);
        }
    }

    private void Set(string key, object value)
    {
        lock (gate)
        {
            if (!entries.TryGetValue(key, out var old) || !old.Equals(value))
            {
                entries[key] = value;
                isChanged = true;
            }
        }
    }

    private SortedDictionary<string, object> Load()
    {
        foreach (var candidate in new[] { path, LastGoodPath })
        {
            if (!File.Exists(candidate))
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
        return new SortedDictionary<string, object>(StringComparer.Ordinal);
    }

    private static SortedDictionary<string, object> Read(string file)
    {
        using var document = JsonDocument.Parse(File.ReadAllBytes(file));
        var read = new SortedDictionary<string, object>(StringComparer.Ordinal);
        foreach (var entry in document.RootElement.EnumerateObject())
        {
            read[entry.Name] = entry.Value.ValueKind == JsonValueKind.Number
                ? entry.Value.GetInt32()
                : entry.Value.GetString() ?? "";
        }
        return read;
    }
}
