using System.Text.Json;
using Engine;
using Phone;

namespace Ostrel;

public static class DeserializedRemoteConfigExtensions
{
    /// <summary>Reads a value that is the JSON of a record. None, with a warning, when it is missing or does not fit:
    /// the caller then keeps what it has.</summary>
    /// <param name="remoteConfig">The remote configuration.</param>
    /// <param name="key">The value's key.</param>
    /// <param name="logTag">Who asks, for the warning.</param>
    public static T? Deserialize<T>(this IRemoteConfig remoteConfig, string key, string logTag) where T : class
    {
        var text = remoteConfig.GetString(key);
        if (text.Length == 0)
        {
            Warn($"[{logTag}] Key `{key}` not found or contents empty.");
            return null;
        }
        try
        {
            return JsonForm.Record.Read<T>(text);
        }
        catch (JsonException exception)
        {
            Warn($"[{logTag}] Error deserializing RC value for {key}: {exception.Message}");
            return null;
        }
    }

    private static void Warn(string message)
    {
        Debug.LogWarning(message);
        Crashlytics.Log(message);
    }
}
