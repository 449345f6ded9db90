/*
 * Works on a cache with two lists, the versions the cloud is known to have and a queue of local
 * versions still to be sent, and answers reads with the higher revision of the two. SaveString
 * only queues; Sync first takes in what is newer in the cloud, then sends the newest queued
 * version of each id and empties the queue. One routine repeats Sync while the cloud is available,
 * another thins the queue. Changes that the provider reports pass the same revision check and are
 * announced through DataUpdated. Initialize must come first, since several methods use Cloud
 * without a null check.
 */
using System.Text.Json;
using Engine;

namespace Ostrel;

/// <summary>Keeps the library's small texts in the platform's cloud. Every change is a new version; it waits on the
/// device until the cloud can be reached. For the main thread.</summary>
public sealed class DataCloud : Module<DataCloud>, IDataCloud
{
    private const string CacheSaveKey = "data-cloud-cache";
    private const int SyncWithCloudFrequencyInSeconds = 120;

    private static readonly Wait Period = Wait.RealSeconds(SyncWithCloudFrequencyInSeconds);

    private CachedData cache = new();

    public event Action<string[]>? DataUpdated;

    public event Action<AccountStatus>? AccountStatusChanged;

    /// <summary>Whether the app's configuration wants the platform's cloud.</summary>
    public static bool NativeCloudEnabled => AppDeclinationManager.AppDeclination switch
    {
        AppDeclinationAndroid android => android.GoogleDriveEnabled,
        AppDeclinationIOS ios => ios.iCloudEnabled,
        _ => false,
    };

    public ICloudProvider? Cloud { get; private set; }

    public bool IsCloudAvailable => Cloud is { IsAvailable: true };

    public void Initialize() => Initialize(new LocalCloud());

    /// <summary>Starts with a cloud of the caller's choice, unless the module has started before.</summary>
    public void Initialize(ICloudProvider cloud)
    {
        // A second start would subscribe the handlers twice and run a second pair of routines.
        if (Cloud is not null)
        {
            return;
        }
        Debug.LogBreadcrumb(this);
        cache = DataCacheLite.LoadDataOrNone<CachedData>(CacheSaveKey) ?? new CachedData();
        Cloud = cloud;
        // The cache is loaded and the handlers are attached before the provider starts, so a
        // change it reports while starting is neither missed nor overwritten by the load.
        cloud.AccountChanged += CloudOnAccountChanged;
        cloud.DataUpdated += CloudOnDataUpdated;
        cloud.Initialize();
        StartRoutine(SyncDataLoop());
        StartRoutine(ClearDataQueueLoop());
    }

    /// <inheritdoc cref="ICloudProvider.TryToSignIn"/>
    public void TryToSignIn(bool availableUi) => Cloud!.TryToSignIn(availableUi);

    public void SaveString(string id, string data)
    {
        var latest = GetLatestData(id);
        // Saving the text that is already the latest makes no new version and so causes no upload.
        if (latest?.Data != data)
        {
            // The number follows the highest one known on either side: with 4 in the cloud and 5
            // in the queue this becomes 6. An id without any version starts at 0.
            cache.SendToCloudQueue.Add(new DataInfo { Id = id, Data = data, Revision = latest?.Revision + 1 ?? 0 });
            SaveCache();
        }
    }

    public string? LoadString(string id) => GetLatestData(id)?.Data;

    public void DeleteData(string id)
    {
        // Both lists have to forget the id. A cloud entry left behind would still be returned by
        // LoadString, and a queued one would be uploaded again by the next Sync.
        cache.CloudContent.RemoveAll(known => known.Id == id);
        cache.SendToCloudQueue.RemoveAll(pending => pending.Id == id);
        SaveCache();
        Cloud!.RemoveData(id);
    }

    public IEnumerable<string> GetAllIds() => Cloud!.GetAllIds();

    public void Sync()
    {
        if (!IsCloudAvailable)
        {
            return;
        }
        Debug.LogBreadcrumb(this);
        Log("Sync");
        // The cloud is read first so that the queue is compared with its current revisions. Saving
        // is left to the end of this method, which writes the cache once for both steps.
        UpdateCloudContent(Cloud!.GetAllIds(), saveCache: false);
        // With revision 4 in the cloud and 4, 5 and 6 in the queue, only 6 is sent. With 6 in the
        // cloud, none is.
        foreach (var versions in cache.SendToCloudQueue.GroupBy(pending => pending.Id))
        {
            var known = FindInCloud(versions.Key);
            // Where both sides have a version of the same number, the cloud's stays.
            var newest = versions.Where(version => known is null || version.Revision > known.Revision)
                .MaxBy(version => version.Revision);
            if (newest is null)
            {
                continue;
            }
            Cloud.SetData(newest.Id, DataCacheLite.SerializeAndEncode(newest));
            if (known is null)
            {
                cache.CloudContent.Add(newest);
            }
            else
            {
                SetValuesInCache(known, newest);
            }
        }
        // This also drops the versions that lost to the cloud's, which were not sent.
        cache.SendToCloudQueue.Clear();
        SaveCache();
    }

    /// <summary>Writes to the device's log.</summary>
    public static void Log(string message) => NativeLogger.Info(message);

    private IEnumerator<Wait?> SyncDataLoop()
    {
        while (true)
        {
            // If the cloud goes away during the pause, the loop waits here and syncs as soon as it
            // is back.
            yield return Wait.Until(() => IsCloudAvailable);
            Sync();
            yield return Period;
        }
    }

    private IEnumerator<Wait?> ClearDataQueueLoop()
    {
        while (true)
        {
            yield return Period;
            ClearDataQueue();
        }
    }

    /// <summary>Of each text only the newest version will ever be sent.</summary>
    private void ClearDataQueue()
    {
        Debug.LogBreadcrumb(this);
        // Revisions 3, 4 and 5 of one id shrink to 5; other ids are judged by their own highest.
        // This keeps the queue short while the cloud is out of reach and Sync cannot empty it.
        var newest = cache.SendToCloudQueue.GroupBy(pending => pending.Id)
            .ToDictionary(versions => versions.Key, versions => versions.Max(version => version.Revision));
        if (cache.SendToCloudQueue.RemoveAll(pending => pending.Revision < newest[pending.Id]) > 0)
        {
            SaveCache();
        }
    }

    private DataInfo? GetLatestData(string id)
    {
        var latest = FindInCloud(id);
        foreach (var pending in cache.SendToCloudQueue)
        {
            // A queued version must be strictly newer to win, the same tie rule as in Sync.
            if (pending.Id == id && (latest is null || pending.Revision > latest.Revision))
            {
                latest = pending;
            }
        }
        return latest;
    }

    /// <summary>The version that the cloud is known to have.</summary>
    private DataInfo? FindInCloud(string id) => cache.CloudContent.Find(known => known.Id == id);

    private void UpdateCloudContent(IEnumerable<string> ids, bool saveCache)
    {
        Debug.LogBreadcrumb(this);
        // The filter changes the cache as it runs. ToArray makes it run once for each id; a lazy
        // query would repeat the updates whenever it was read.
        var updated = ids.Where(UpdateFromCloud).ToArray();
        if (updated.Length > 0)
        {
            if (saveCache)
            {
                SaveCache();
            }
            Game.Log.Guard(DataUpdated, updated);
        }
    }

    /// <summary>Whether the cloud had something newer.</summary>
    private bool UpdateFromCloud(string id)
    {
        if (ReadFromCloud(id) is not { } remote)
        {
            return false;
        }
        Log($"Remote id {remote.Id}, revision {remote.Revision}, data {remote.Data}");
        var known = FindInCloud(id);
        if (known is null)
        {
            cache.CloudContent.Add(remote);
            Log("Set New Item");
            return true;
        }
        // An equal revision counts as known, so a version that this device sent itself is not
        // announced as an update when it is read back.
        if (known.Revision >= remote.Revision)
        {
            Log("Didn't Update Current Item: Revision is lower or the same on the remote: "
                + $"local - {known.Revision}, remote - {remote.Revision}");
            return false;
        }
        SetValuesInCache(known, remote);
        Log("Update Current Item");
        return true;
    }

    private DataInfo? ReadFromCloud(string id)
    {
        var text = Cloud!.GetData(id);
        Log($"UpdateCloudContent {id} - {text ?? "NULL"}");
        try
        {
            var remote = DataCacheLite.DecodeAndDeserialize<DataInfo>(text ?? "");
            if (remote is null)
            {
                Debug.LogErrorFormat("REMOTE {0} is NULL", id);
            }
            // A null result has no id and fails this test too. The exception is caught just below,
            // so one unreadable entry yields null and the other ids are still processed.
            return remote?.Id == id ? remote : throw new FormatException("This is no version of it");
        }
        catch (Exception exception) when (exception is FormatException or JsonException)
        {
            Log($"Can't parse data of the id {id} - Error: {exception}");
            return null;
        }
    }

    private static void SetValuesInCache(DataInfo to, DataInfo from) =>
        (to.Data, to.Revision) = (from.Data, from.Revision);

    private void CloudOnDataUpdated(string[] ids) => UpdateCloudContent(ids, saveCache: true);

    private void CloudOnAccountChanged(AccountStatus status)
    {
        Debug.LogBreadcrumb(this);
        if (status is AccountStatus.LoggedOut or AccountStatus.LoggedInAnotherAccount
            or AccountStatus.LoggedOutFromCurrentAccount)
        {
            // Known and queued texts belong to the account that was left. Emptying both before the
            // Sync below keeps them from being uploaded to the next account. A plain LoggedIn
            // keeps the queue, so texts written before signing in are still sent.
            cache = new CachedData();
            SaveCache();
        }
        if (status is AccountStatus.LoggedIn or AccountStatus.LoggedInAnotherAccount)
        {
            Sync();
        }
        // Listeners are told last, when the cache already fits the new account.
        Game.Log.Guard(AccountStatusChanged, status);
    }

    private void SaveCache() => DataCacheLite.SaveData(CacheSaveKey, cache);

    private sealed class CachedData
    {
        /// <summary>What the cloud is known to have.</summary>
        public List<DataInfo> CloudContent = [];

        /// <summary>What has yet to be sent, in order of writing.</summary>
        public List<DataInfo> SendToCloudQueue = [];
    }
}
