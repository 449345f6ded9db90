/*
 * Implements the cache's storage on one dictionary of strings, with numbers written as
 * culture-independent text and parsed again on reading.
 */
using System.Globalization;

namespace Ostrel;

/// <summary>Keeps values in memory, all as texts, until the app ends.</summary>
public sealed class DataCacheStorageDict : IDataCacheStorage
{
    private readonly Dictionary<string, string> values = [];

    public void SetString(string key, string value) => values[key] = value;

    public string GetString(string key) => values.GetValueOrDefault(key, "");

    public void SetInt(string key, int value) => SetLong(key, value);

    public int GetInt(string key) => Parse<int>(key);

    public void SetLong(string key, long value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public long GetLong(string key) => Parse<long>(key);

    public bool HasKey(string key) => values.ContainsKey(key);

    public void DeleteKey(string key) => values.Remove(key);

    /// <summary>
    /// Nothing to flush: the dictionary is the only store.
    /// </summary>
    public void Save() { }

    /// <summary>
    /// Missing keys, other texts and numbers too large for T give 0: after SetLong(key,
    /// 3000000000), GetInt returns 0 but GetLong the full value.
    /// </summary>
    private T Parse<T>(string key) where T : struct, System.Numerics.INumber<T> =>
        T.TryParse(GetString(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)
            ? value
            : default;
}
