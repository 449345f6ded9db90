using Engine;
using Phone;

namespace Ostrel;

public static class DeserializedRemoteConfigExtensions
{
    private const string KeyNotFoundOrEmptyMessage = "[{0}] Key `{1}` not found or contents empty.";
    private const string ErrorDeserializingMessage = "[{0}] Error deserializing RC value for {1}: {2}";

    /// <summary>Reads a value that is the JSON of a record. In place of a member that makes no sense stands the one that the
    /// app brings along. None when the key is missing or holds no such record: the caller then keeps what it has. A
    /// warning tells of both, or an error when the value ships with the app.</summary>
    /// <param name="remoteConfig">The remote configuration.</param>
    /// <param name="key">The value's key.</param>
    /// <param name="logTag">Who asks, for the warning.</param>
    public static T? Deserialize<T>(this IRemoteConfig remoteConfig, string key, string logTag) where T : class
    {
        var (text, source) = remoteConfig[key];
        var isShipped = source == RemoteValueSource.Default && text != "";
        if (string.IsNullOrEmpty(text))
        {
            Warn(string.Format(null, KeyNotFoundOrEmptyMessage, logTag, key));
            return null;
        }
        List<JsonFault>? faults = typeof(T).IsDefined(typeof(AllOrNothingAttribute), inherit: false) ? null : [];
        if (!DataCache.TryDeserialize<T>(text, out var record, out var exception, faults) || record is null)
        {
            Warn(string.Format(null, ErrorDeserializingMessage, logTag, key, exception?.Message));
            return null;
        }
        if (faults is { Count: > 0 })
        {
            Warn(string.Format(null, ErrorDeserializingMessage, logTag, key, string.Join("; ", faults)));
            var mended = ReplaceMembers(text, faults, RemoteConfigDefaults.Instance?.Defaults.GetValueOrDefault(key));
            record = DataCache.TryDeserialize<T>(mended, out var complete, out _, faults) ? complete : record;
        }
        if ((isShipped || Game.Current.Log.IsOn) && RecordSlips.Describe(
            text, record, isShipped ? null : RemoteConfigDefaults.Instance?.Read<T>(key), faults ?? []) is { } slips)
        {
            Tell($"[{logTag}] The {(isShipped ? "shipped" : "remote")} value {key} is used, but {slips}");
        }
        return record;

        void Tell(string message)
        {
            if (isShipped)
            {
                Debug.LogError(message);
            }
            else
            {
                Debug.LogWarning(message);
            }
        }

        void Warn(string message)
        {
            Tell(message);
            FirebaseCrashlytics.Instance.LogAsync(message).FireAndForget();
        }
    }

    /// <summary>As <see cref="Deserialize"/>, once the configuration is ready: callers that start with the app use
    /// this.</summary>
    public static async Task<T?> DeserializeAsync<T>(this IRemoteConfig remoteConfig, string key, string logTag)
        where T : class
    {
        await remoteConfig.IsReadyAsync(RemoteConfig.AwaitReadyTime);
        return remoteConfig.Deserialize<T>(key, logTag);
    }

    /// <summary>The text with the members of another one, or without them, where its own do not fit.</summary>
    private static string ReplaceMembers(string text, List<JsonFault> faults, string? other)
    {
        var tree = JsonText.Parse(text);
        if (tree is OrderedDictionary<string, object?> members)
        {
            var substitutes = string.IsNullOrEmpty(other) ? null : JsonText.Parse(other) as OrderedDictionary<string, object?>;
            foreach (var name in faults.Select(fault => fault.Path).Where(members.Remove))
            {
                if (substitutes?.TryGetValue(name, out var substitute) == true)
                {
                    members[name] = substitute;
                }
            }
        }
        return JsonText.PrintCompact(tree);
    }
}
