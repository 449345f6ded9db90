namespace Ostrel.CloudSave;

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
