/*
 * Holds the texts in memory, in a concurrent dictionary that several threads may use without a
 * lock. The localStorage and sync flags change nothing here.
 */
using System.Collections.Concurrent;

namespace Ostrel.CloudSave;

/// <summary>Keeps the texts until the app ends.</summary>
public sealed class MockKeychainStorage : IKeychainStorage
{
    private readonly ConcurrentDictionary<string, string> _data = [];

    public bool LoggedInCloud => true;

    public bool Has(string key, bool localStorage) => _data.ContainsKey(key);

    public bool Delete(string key, bool sync) => _data.TryRemove(key, out _);

    public string? GetString(string key, bool localStorage) => _data.GetValueOrDefault(key);

    /// <summary>
    /// Replaces a text already under the key.
    /// </summary>
    public bool SaveString(string key, string value, bool sync)
    {
        _data[key] = value;
        return true;
    }
}
