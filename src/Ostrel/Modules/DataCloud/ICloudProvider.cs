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

/// <summary>What has become of the player's account in the platform's cloud.</summary>
public enum AccountStatus
{
    Unknown = 0,
    LoggedIn = 1,
    LoggedOut = 2,
    LoggedInAnotherAccount = 3,
    LoggedOutFromCurrentAccount = 4,
}

/// <summary>Keeps its texts in memory.</summary>
public sealed class MockCloud : ICloudProvider
{
    private Dictionary<string, string> texts = [];

    public event Action<string[]>? DataUpdated
    {
        add { }
        remove { }
    }

    public event Action<AccountStatus>? AccountChanged
    {
        add { }
        remove { }
    }

    public bool IsAvailable => true;

    public void Initialize() => texts = [];

    public void TryToSignIn(bool availableUi)
    {
    }

    public ModuleStatus GetModuleStatus() => ModuleStatus.Ready;

    public AccountStatus GetAccountStatus() => AccountStatus.LoggedIn;

    public void Synchronize()
    {
    }

    public void SetData(string key, string data) => texts[key] = data;

    public string? GetData(string key) => texts.GetValueOrDefault(key);

    public void RemoveData(string key) => texts.Remove(key);

    public IEnumerable<string> GetAllIds() => texts.Keys;
}
