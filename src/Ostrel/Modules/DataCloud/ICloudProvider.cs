namespace Ostrel;

/// <summary>A place for texts under keys, shared by the player's devices. It knows nothing of what they hold.</summary>
public interface ICloudProvider
{
    /// <summary>Other devices have changed the texts under these keys.</summary>
    event Action<string[]>? DataUpdated;

    event Action<AccountStatus>? AccountChanged;

    void Initialize();

    /// <param name="availableUi">Whether the player may be asked.</param>
    void TryToSignIn(bool availableUi);

    ModuleStatus GetModuleStatus();

    AccountStatus GetAccountStatus();

    bool IsAvailable { get; }

    void Synchronize();

    void SetData(string key, string data);

    /// <summary>Empty or null when there is none.</summary>
    string? GetData(string key);

    void RemoveData(string key);

    IEnumerable<string> GetAllIds();
}
