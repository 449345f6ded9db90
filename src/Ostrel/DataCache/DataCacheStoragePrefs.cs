using System.Globalization;
using Engine;

namespace Ostrel;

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
