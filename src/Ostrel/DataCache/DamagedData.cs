using System.Text.Json;
using Engine;

namespace Ostrel;

/// <summary>
/// How stored records are read by modules that can begin with nothing. What cannot be read is kept under another
/// key, where it can still be mended, and reported once.
/// </summary>
public static class DamagedData
{
    /// <summary>Whether a damaged text was set aside, now or in an earlier start, and nothing has taken its place
    /// since.</summary>
    public static bool IsSetAside(this IDataCacheStorage storage, string key) =>
        !storage.HasKey(key) && storage.HasKey(NameAside(key));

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
            var aside = FindPlaceBeside(storage, key, text);
            storage.SetString(aside, text);
            storage.DeleteKey(key);
            Debug.LogError($"The record \"{key}\" is damaged and was kept as \"{aside}\": {exception.Message}");
            return default;
        }
    }

    private static string FindPlaceBeside(IDataCacheStorage storage, string key, string text)
    {
        var aside = NameAside(key);
        for (var i = 2; storage.HasKey(aside) && storage.GetString(aside) != text; i++)
        {
            aside = $"{NameAside(key)}-{i}";
        }
        return aside;
    }

    private static string NameAside(string key) => $"{key}-damaged";
}
