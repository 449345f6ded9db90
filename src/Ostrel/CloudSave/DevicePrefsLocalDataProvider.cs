using Engine;

namespace Ostrel.CloudSave;

/// <summary>The copy on the device.</summary>
public interface ILocalDataProvider
{
    /// <summary>The copy; an empty one when there is none that can be read.</summary>
    CloudDataDictionary GetData();

    void SaveData(CloudDataDictionary dictionary);

    void ClearData();
}

/// <summary>Keeps the device's copy in the app's preferences.</summary>
public sealed class DevicePrefsLocalDataProvider(DeprecatedSerializer legacyReader) : ILocalDataProvider
{
    private const string Key = "data_byte_cloud";
    private const string LegacyKey = "data_cloud";

    private readonly DataCacheStoragePrefs storage = new();

    public CloudDataDictionary GetData()
    {
        if (!storage.HasKey(Key) && storage.HasKey(LegacyKey))
        {
            UpgradeLegacyRecord();
        }
        return storage.ReadOrSetAside(Key, StoredText.Read) ?? new CloudDataDictionary();
    }

    public void SaveData(CloudDataDictionary dictionary)
    {
        try
        {
            storage.SetString(Key, StoredText.Write(dictionary));
            Game.Current.Preferences.FlushSoon();
        }
        catch (Exception exception)
        {
            CloudLog.Error("[DataCloud] The device's copy keeps what it had", exception);
        }
    }

    public void ClearData()
    {
        storage.DeleteKey(Key);
        storage.DeleteKey(LegacyKey);
    }

    /// <summary>What cannot be read stays for the next start.</summary>
    private void UpgradeLegacyRecord()
    {
        try
        {
            var upgraded = StoredText.Upgrade(storage.GetString(LegacyKey), legacyReader);
            // Only what can be read again takes the old record's place.
            StoredText.Read(upgraded);
            storage.SetString(Key, upgraded);
            storage.DeleteKey(LegacyKey);
            Game.Current.Preferences.FlushSoon();
        }
        catch (Exception exception)
        {
            CloudLog.Error("[DataCloud] The record of an early version cannot be read", exception);
        }
    }
}

public static class LocalDataProviderFactory
{
    public static ILocalDataProvider Create(DeprecatedSerializer serializer) =>
        new DevicePrefsLocalDataProvider(serializer);
}
