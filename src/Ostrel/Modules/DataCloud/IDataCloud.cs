namespace Ostrel;

/// <summary>Small texts, by id, that follow the player to other devices.</summary>
public interface IDataCloud
{
    /// <summary>None until the module has started.</summary>
    ICloudProvider? Cloud { get; }

    bool IsCloudAvailable { get; }

    /// <summary>The cloud has brought newer versions of the texts with these ids.</summary>
    event Action<string[]>? DataUpdated;

    event Action<AccountStatus>? AccountStatusChanged;

    /// <summary>Keeps a new version, which the next <see cref="Sync"/> sends.</summary>
    void SaveString(string id, string data);

    /// <summary>The newest text known here, sent or not; null when there is none.</summary>
    string? LoadString(string id);

    void DeleteData(string id);

    /// <summary>Takes over what is newer in the cloud and sends what is newer here.</summary>
    void Sync();

    IEnumerable<string> GetAllIds();
}
