/*
 * Passes each call for texts straight to a MockCloud of its own, so a saved text can be read back
 * at once and Sync has nothing to send. Handlers added to either event are dropped.
 */
namespace Ostrel;

/// <summary>A data cloud that keeps its texts in memory and knows no versions.</summary>
public sealed class MockDataCloud : IDataCloud
{
    private readonly MockCloud cloud = new();

    public MockDataCloud() => cloud.Initialize();

    public event Action<string[]>? DataUpdated
    {
        add { }
        remove { }
    }

    public event Action<AccountStatus>? AccountStatusChanged
    {
        add { }
        remove { }
    }

    public ICloudProvider Cloud => cloud;

    public bool IsCloudAvailable => true;

    public void SaveString(string id, string data) => cloud.SetData(id, data);

    public string? LoadString(string id) => cloud.GetData(id);

    public void DeleteData(string id) => cloud.RemoveData(id);

    public void Sync() => cloud.Synchronize();

    public IEnumerable<string> GetAllIds() => cloud.GetAllIds();
}
