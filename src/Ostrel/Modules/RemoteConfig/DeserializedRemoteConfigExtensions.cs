namespace Ostrel;

public static class DeserializedRemoteConfigExtensions
{
    private const string KeyNotFoundOrEmptyMessage = "[{0}] Key `{1}` not found or contents empty.";
    private const string ErrorDeserializingMessage = "[{0}] Error deserializing RC value for {1}: {2}";

    /// <summary>Reads a value that is the JSON of a record. None, with a warning, when it is missing or does not fit:
    /// the caller then keeps what it has.</summary>
    /// <param name="remoteConfig">The remote configuration.</param>
    /// <param name="key">The value's key.</param>
    /// <param name="logTag">Who asks, for the warning.</param>
    public static T? Deserialize<T>(this IRemoteConfig remoteConfig, string key, string logTag) where T : class
    {
        var text = remoteConfig.GetString(key);
        if (string.IsNullOrEmpty(text))
        {
            Warn(string.Format(null, KeyNotFoundOrEmptyMessage, logTag, key));
            return null;
        }
        if (!DataCache.TryDeserialize<T>(text, out var record, out var exception) || record is null)
        {
            Warn(string.Format(null, ErrorDeserializingMessage, logTag, key, exception?.Message));
            return null;
        }
        return record;
    }

    /// <summary>As <see cref="Deserialize"/>, once the configuration is ready: callers that start with the app use
    /// this.</summary>
    public static async Task<T?> DeserializeAsync<T>(this IRemoteConfig remoteConfig, string key, string logTag)
        where T : class
    {
        await remoteConfig.IsReadyAsync(RemoteConfig.AwaitReadyTime);
        return remoteConfig.Deserialize<T>(key, logTag);
    }

    private static void Warn(string message)
    {
        Debug.LogWarning(message);
        FirebaseCrashlytics.Instance.LogAsync(message).FireAndForget();
    }
}
