namespace Ostrel.CloudSave;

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
