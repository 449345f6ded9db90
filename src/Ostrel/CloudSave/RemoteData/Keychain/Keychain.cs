/*
 * Gives access to the texts shared by all devices through one storage, which
 * KeychainStorageFactory creates. The four calls that take a key pass it through IsKey first, so a
 * null or empty key is logged and ends in false or null without reaching the storage. Lookups ask
 * with localStorage false, while saving and deleting use sync true.
 */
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

    /// <summary>
    /// The attribute tells the compiler that the key is not null after true.
    /// </summary>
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
