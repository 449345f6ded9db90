using System.Text.Json;
using Engine;

namespace Ostrel;

/// <summary>
/// How everything that was stored is read by whoever can begin with nothing. What cannot be read is kept under another
/// key, where it can still be mended, and reported once.
/// </summary>
public static class DamagedData
{
    private static readonly AppValue<bool> Found = new();

    /// <summary>Whether something could not be read since the start: what is known of the player is then less than what
    /// there was.</summary>
    public static bool WasFound => Found.Value;

    /// <summary>What <paramref name="read"/> makes of the stored text; nothing when the key is missing or
    /// damaged.</summary>
    /// <param name="storage">Where it is stored.</param>
    /// <param name="key">Under which key.</param>
    /// <param name="read">Reads the text.</param>
    /// <param name="isCopy">Whether the game has the same elsewhere, so that nothing is lost with it.</param>
    public static T? ReadOrSetAside<T>(
        this IDataCacheStorage storage, string key, Func<string, T?> read, bool isCopy = false)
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
            Found.Value |= !isCopy;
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
