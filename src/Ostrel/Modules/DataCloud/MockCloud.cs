/*
 * Holds texts in a dictionary until Initialize replaces it with an empty one, and answers as a
 * cloud that is ready, signed in and available. Signing in and synchronizing do nothing.
 */
namespace Ostrel;

/// <summary>Keeps its texts in memory.</summary>
public sealed class MockCloud : ICloudProvider
{
    private Dictionary<string, string> texts = [];

    /// <summary>
    /// Handlers are dropped, since nothing here raises the event.
    /// </summary>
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

    /// <summary>
    /// A live view of the keys: adding a new key while walking it makes the walk throw.
    /// </summary>
    public IEnumerable<string> GetAllIds() => texts.Keys;
}
