using System.Collections.Concurrent;
using System.Text.Json;
using Engine;

namespace Ostrel;

/// <summary>
/// How stored records are read by modules that can begin with nothing. What cannot be read is kept under another
/// key, where it can still be mended, and reported once.
/// </summary>
public static class DamagedData
{
    private static readonly AppValue<ConcurrentBag<string>> Found = new(() => []);

    /// <summary>What could not be read since the start.</summary>
    public static IEnumerable<string> Keys => Found.Value;

    /// <summary>What <paramref name="read"/> makes of the stored text; nothing when the key is missing or
    /// damaged.</summary>
    /// <param name="storage">Where it is stored.</param>
    /// <param name="key">Under which key.</param>
    /// <param name="read">Reads the text.</param>
    public static T? ReadOrSetAside<T>(
        this IDataCacheStorage storage, string key, Func<string, T?> read)
    {
        if (!storage.HasKey(key))
        {
            return default;
        }
        var text = storage.GetString(key);
        try
        {
            return read(text);
        }
        catch (Exception exception) when (exception is JsonException or FormatException or InvalidCastException)
        {
            Found.Value.Add(key);
            var aside = FindPlaceBeside(storage, key, text);
            storage.SetString(aside, text);
            storage.DeleteKey(key);
            Debug.LogError($"The record \"{key}\" is damaged and was kept as \"{aside}\": {exception.Message}");
            return default;
        }
    }

    private static string FindPlaceBeside(IDataCacheStorage storage, string key, string text)
    {
        var aside = $"{key}-damaged";
        for (var i = 2; storage.HasKey(aside) && storage.GetString(aside) != text; i++)
        {
            aside = $"{key}-damaged-{i}";
        }
        return aside;
    }
}
