using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Phone;

/// <summary>
/// What the phone owns: purchases, cloud saves, scheduled messages. It lies in a folder of its own, so it is still
/// there when the app's records are deleted, as on a phone whose owner installs an app again.
/// </summary>
public sealed class PhoneStorage(string folder, Log log)
{
    private static readonly JsonSerializerOptions Options = new()
    {
        RespectNullableAnnotations = true,
        Converters =
        {
            new JsonStringEnumConverter(namingPolicy: null, allowIntegerValues: false), new EntriesConverter(),
        },
    };

    private readonly Lock gate = new();
    private bool hasFailed;

    /// <summary>The record of this name, or a new one when there is none that can be read.</summary>
    public T Read<T>(string name) where T : class, new()
    {
        var path = PathOf(name);
        lock (gate)
        {
            if (!SafeFile.Exists(path))
            {
                return new T();
            }
            try
            {
                return JsonSerializer.Deserialize<T>(SafeFile.ReadText(path).Span, Options) ?? throw new JsonException();
            }
            catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
            {
                log.Error($"The phone's {name} are damaged and were set aside as {SafeFile.SetAside(path)}");
                return new T();
            }
        }
    }

    /// <summary>As <see cref="Read"/>; a new record is kept.</summary>
    public T ReadOrCreate<T>(string name) where T : class, new()
    {
        lock (gate)
        {
            var record = Read<T>(name);
            if (!SafeFile.Exists(PathOf(name)))
            {
                Write(name, record);
            }
            return record;
        }
    }

    /// <summary>Has the record on the disk when it returns. Returns false when the disk refuses; the log tells it
    /// once.</summary>
    public bool Write<T>(string name, T record) where T : class
    {
        lock (gate)
        {
            try
            {
                SafeFile.Write(PathOf(name), JsonSerializer.SerializeToUtf8Bytes(record, Options));
                hasFailed = false;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                if (!hasFailed)
                {
                    log.Error($"The phone's {name} cannot be written: {exception.Message}");
                }
                hasFailed = true;
            }
            return !hasFailed;
        }
    }

    private string PathOf(string name) => Path.Combine(folder, name + ".json");
}
