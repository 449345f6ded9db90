using System.Globalization;
using Engine;

namespace Ostrel;

/// <summary>Where <see cref="DataCache"/> keeps its values. What is missing reads as 0 or as an empty text.</summary>
public interface IDataCacheStorage
{
    void SetString(string key, string value);
    string GetString(string key);
    void SetInt(string key, int value);
    int GetInt(string key);
    void SetLong(string key, long value);
    long GetLong(string key);
    bool HasKey(string key);
    void DeleteKey(string key);

    /// <summary>Makes sure that what was set outlives the app.</summary>
    void Save();
}

/// <summary>The app's preferences. They know no long numbers, so these are texts there.</summary>
public sealed class DataCacheStoragePrefs : IDataCacheStorage
{
    private static Preferences Preferences => Game.Current.Preferences;

    public void SetString(string key, string value) => Preferences.SetText(key, value);

    public string GetString(string key) => Preferences.GetText(key);

    public void SetInt(string key, int value) => Preferences.SetInt(key, value);

    public int GetInt(string key) => Preferences.GetInt(key);

    public void SetLong(string key, long value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public long GetLong(string key) => long.TryParse(
        GetString(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? value : 0;

    public bool HasKey(string key) => Preferences.Has(key);

    public void DeleteKey(string key) => Preferences.Delete(key);

    public void Save() => Preferences.Flush();
}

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

    public void Save() { }

    private T Parse<T>(string key) where T : struct, System.Numerics.INumber<T> =>
        T.TryParse(GetString(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)
            ? value
            : default;
}
