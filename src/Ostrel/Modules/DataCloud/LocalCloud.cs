using Engine;

namespace Ostrel;

/// <summary>Stands for the platform's cloud on a device that has none: each text lies under its own key in the app's
/// preferences.</summary>
public sealed class LocalCloud : ICloudProvider
{
    private const string CacheSaveKey = "local-cloud";

    private CachedData cache = new();

    /// <summary>No other device reaches these texts.</summary>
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

    public void Initialize()
    {
        cache = DataCacheLite.LoadDataOrNone<CachedData>(CacheSaveKey) ?? new CachedData();
        // What is damaged lies aside from now on, and another text may come under its key.
        cache.Ids.RemoveAll(id => new DataCacheStoragePrefs().ReadOrSetAside(id, Decode) is null);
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
        DataCacheLite.SaveString(key, data);
        if (!cache.Ids.Contains(key))
        {
            cache.Ids.Add(key);
            SaveCache();
        }
    }

    public string GetData(string key) => DataCacheLite.LoadString(key);

    public void RemoveData(string key)
    {
        DataCacheLite.RemoveData(key);
        cache.Ids.Remove(key);
        SaveCache();
    }

    public IEnumerable<string> GetAllIds() => cache.Ids;

    private static DataInfo? Decode(string text) =>
        DataCacheLite.DecodeAndDeserialize<DataInfo>(DataCache.DecodeBase64(text));

    private void SaveCache() => DataCacheLite.SaveData(CacheSaveKey, cache);

    private sealed class CachedData
    {
        public List<string> Ids = [];
    }
}

/// <summary>One version of a text in the cloud.</summary>
public sealed class DataInfo : IJsonHooks
{
    /// <summary>No game saves so often: what claims to be newer is damaged, and nothing could ever follow it.</summary>
    private const int LastRevision = 1_000_000_000;

    public string Id = "";
    public string Data = "";

    /// <summary>0 for the first version, then one more each time.</summary>
    public int Revision;

    void IJsonHooks.OnAfterDeserialize()
    {
        if (Revision is < 0 or > LastRevision)
        {
            Revision = 0;
        }
    }
}
