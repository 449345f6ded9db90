/*
 * Stands in for a cloud in memory, so that a test can play the player's second device. Write and
 * ChangeAccount act from the far side and raise their events at once, on the caller's stack,
 * whereas SetData is what the module under test calls, and it alone raises Received.
 */
using Ostrel;

namespace OstrelTests;

/// <summary>A cloud into which the player's other device writes.</summary>
internal sealed class OtherDevice : ICloudProvider
{
    private readonly Dictionary<string, string> texts = [];

    public event Action<string[]>? DataUpdated;

    public event Action<AccountStatus>? AccountChanged;

    public bool IsAvailable { get; set; } = true;

    /// <summary>How often this device has written.</summary>
    public int Received { get; private set; }

    public void Write(string id, string data, int revision)
    {
        // Encoded as the module encodes what it passes to SetData, so Read can decode texts from
        // either side.
        texts[id] = DataCacheLite.SerializeAndEncode(new DataInfo { Id = id, Data = data, Revision = revision });
        DataUpdated?.Invoke([id]);
    }

    /// <summary>
    /// An id that nobody has written throws, so a test reads just what must be there.
    /// </summary>
    public (string Data, int Revision) Read(string id) =>
        DataCacheLite.DecodeAndDeserialize<DataInfo>(texts[id]) is { } info ? (info.Data, info.Revision) : default;

    public void ChangeAccount(AccountStatus status) => AccountChanged?.Invoke(status);

    public void Initialize()
    {
    }

    public void TryToSignIn(bool availableUi)
    {
    }

    public ModuleStatus GetModuleStatus() => ModuleStatus.Ready;

    public AccountStatus GetAccountStatus() => AccountStatus.LoggedIn;

    public void Synchronize()
    {
    }

    public void SetData(string key, string data)
    {
        Received++;
        texts[key] = data;
    }

    public string? GetData(string key) => texts.GetValueOrDefault(key);

    public void RemoveData(string key) => texts.Remove(key);

    public IEnumerable<string> GetAllIds() => texts.Keys;
}
