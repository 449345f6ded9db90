using Phone;

namespace Ostrel;

/// <summary>
/// Values that the studio changes without an update of the app. Most are the JSON of a record: a module that needs one
/// reads it with <see cref="RemoteConfigFollowing"/>. Each key has a default in the asset
/// <see cref="RemoteConfigDefaults"/>.
/// </summary>
public interface IRemoteConfig
{
    /// <summary>Sets the values that hold until others are fetched.</summary>
    Task InitializeAsync();

    /// <summary>Fetches the values and puts them in force.</summary>
    Task BringOnlineAsync();

    /// <summary>The keys that have a value.</summary>
    IEnumerable<string> Keys { get; }

    RemoteValue this[string key] { get; }

    /// <summary>Raised on the main thread after every attempt to fetch the values.</summary>
    event Action? OnConfigFetched;

    /// <summary>How old the values may be before they are fetched again.</summary>
    TimeSpan ConfigCache { get; }

    Status Status { get; }

    /// <summary>Whether every key has a value. Nothing needs to have been fetched for that.</summary>
    bool IsReady { get; }

    /// <summary>The value of this key; an empty one when there is none.</summary>
    RemoteValue GetValue(string key);

    bool GetBoolean(string key);

    string GetString(string key);

    long GetLong(string key);

    double GetDouble(string key);

    IEnumerable<byte> GetByteArray(string key);

    /// <summary>As <see cref="GetValue"/>, once the configuration is ready.</summary>
    Task<RemoteValue> GetValueAsync(string key);

    Task<bool> GetBooleanAsync(string key);

    Task<string> GetStringAsync(string key);

    Task<long> GetLongAsync(string key);

    Task<double> GetDoubleAsync(string key);

    Task<IEnumerable<byte>> GetByteArrayAsync(string key);

    /// <summary>Waits until the configuration is ready, and looks every so many milliseconds.</summary>
    Task IsReadyAsync(int delay);
}

/// <summary>How far the remote configuration has come; from <see cref="DefaultsSet"/> on it can be read.</summary>
public enum Status
{
    Idle,
    SettingDefaults,
    DefaultsSet,
    Fetching,
    FetchingError,
    Activating,
    ActivationError,
    Fetched,
}
