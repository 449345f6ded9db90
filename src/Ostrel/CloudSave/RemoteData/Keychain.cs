using System.Collections.Concurrent;
using Engine;

namespace Ostrel.CloudSave;

/// <summary>The texts that all devices of the player's account share. Any thread may ask.</summary>
public static class Keychain
{
    private static readonly AppValue<IKeychainStorage> Storage = new(KeychainStorageFactory.CreateClient);

    public static bool IsLoggedInICloud => Storage.Value.LoggedInCloud;

    public static bool HasInICloud(string? key) =>
        IsKey(key, "Can't check existence of null key in keychain") && Storage.Value.Has(key, localStorage: false);

    public static string? GetStringFromICloud(string? key) =>
        IsKey(key, "Can't get string with null key from keychain")
            ? Storage.Value.GetString(key, localStorage: false)
            : null;

    public static bool SaveStringToICloud(string? key, string value) =>
        IsKey(key, $"Can't save string {value} with null key to keychain")
        && Storage.Value.SaveString(key, value, sync: true);

    public static bool DeleteFromICloud(string? key) =>
        IsKey(key, "Can't delete null key from keychain") && Storage.Value.Delete(key, sync: true);

    private static bool IsKey([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] string? key, string complaint)
    {
        if (string.IsNullOrEmpty(key))
        {
            CloudLog.Error(complaint);
            return false;
        }
        return true;
    }
}

/// <summary>Texts by key that the platform keeps safe.</summary>
public interface IKeychainStorage
{
    bool LoggedInCloud { get; }

    /// <param name="key">The text's key.</param>
    /// <param name="localStorage">Asks for what stays on the device rather than for what all devices share.</param>
    bool Has(string key, bool localStorage);

    /// <param name="key">The text's key.</param>
    /// <param name="sync">Deletes it on all devices.</param>
    bool Delete(string key, bool sync);

    string? GetString(string key, bool localStorage);

    bool SaveString(string key, string value, bool sync);
}

public static class KeychainStorageFactory
{
    public static IKeychainStorage CreateClient() => new MockKeychainStorage();
}

/// <summary>Keeps the texts until the app ends.</summary>
public sealed class MockKeychainStorage : IKeychainStorage
{
    private readonly ConcurrentDictionary<string, string> _data = [];

    public bool LoggedInCloud => true;

    public bool Has(string key, bool localStorage) => _data.ContainsKey(key);

    public bool Delete(string key, bool sync) => _data.TryRemove(key, out _);

    public string? GetString(string key, bool localStorage) => _data.GetValueOrDefault(key);

    public bool SaveString(string key, string value, bool sync)
    {
        _data[key] = value;
        return true;
    }
}

/// <summary>Where in the keychain the cloud's copy lies: under a new key, or still under the one of early
/// versions.</summary>
internal static class KeychainKeySelector
{
    private const string Key = "keychain_byte_data";
    private const string LegacyKey = "keychain_data";

    public static (string Text, bool IsLegacy) GetDataString() =>
        Keychain.HasInICloud(Key) ? (Keychain.GetStringFromICloud(Key) ?? "", false)
        : Keychain.HasInICloud(LegacyKey) ? (Keychain.GetStringFromICloud(LegacyKey) ?? "", true)
        : ("", false);

    public static void SaveToCloud(string text) => Keychain.SaveStringToICloud(Key, text);

    /// <summary>Forgets the text of early versions, once the new one is there.</summary>
    public static void MigrateData() => Keychain.DeleteFromICloud(LegacyKey);

    public static void DeleteFromCloud()
    {
        Keychain.DeleteFromICloud(Key);
        Keychain.DeleteFromICloud(LegacyKey);
    }
}
