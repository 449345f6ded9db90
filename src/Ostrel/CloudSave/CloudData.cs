using Engine;

namespace Ostrel.CloudSave;

/// <summary>
/// The core of the cloud save: one dictionary of the player's progress, with a copy on the device and one in the
/// platform's cloud. Once per installation the better copy wins. From then on the device's copy goes to the cloud
/// whenever it is saved and not behind. For the main thread.
/// </summary>
public sealed class CloudData
{
    /// <summary>There once the two copies have been brought together.</summary>
    private const string OneTimeSyncKey = "OneTimeSync";

    private static readonly AppValue<CloudData> Running = new(() => new CloudData());

    private CloudDataDictionary? _cloudDataDictionary;
    private IConflictResolutionStrategy? _conflictResolutionStrategy;
    private IRemoteDataProvider? _remoteDataProvider;
    private ILocalDataProvider? _localDataProvider;
    private VersionableConverter? _converter;
    private IAnalyticsHandler _analyticsHandler = new EmptyAnalyticsRetriever();
    private Action<object[]>? _sendAnalytics;
    private bool wasDataUpdateMissed;
    private AdoptedCopy? _adopted;

    private CloudData()
    {
    }

    /// <summary>The cloud's copy, while the game has yet to take it over. What the game saves meanwhile stays on the
    /// device: if the app is killed, the better progress is still in the cloud and wins again.</summary>
    private sealed record AdoptedCopy(CloudDataDictionary Dictionary, bool IsMigrated);

    public static CloudData Instance => Running.Value;

    /// <summary>The key of the game's payload.</summary>
    public string LatestCloudDataVersionKey { get; private set; } = "";

    public Status Status { get; private set; }

    /// <summary>Whether the cloud's copy won while nobody listened. Asking resets it.</summary>
    public bool WasDataUpdateMissed
    {
        get
        {
            var wasMissed = wasDataUpdateMissed;
            wasDataUpdateMissed = false;
            return wasMissed;
        }
    }

    /// <summary>Whether the two copies have been brought together. The cloud's never wins any more then.</summary>
    public bool IsSynced => Game.Current.Preferences.Has(OneTimeSyncKey);

    /// <summary>What <see cref="Get"/> reads.</summary>
    public CloudDataDictionary? Current => _adopted?.Dictionary ?? _cloudDataDictionary;

    public IConflictResolutionStrategy? ConflictResolutionStrategy => _conflictResolutionStrategy;

    public IRemoteDataProvider? RemoteDataProvider => _remoteDataProvider;

    public VersionableConverter? Converter => _converter;

    private static Log Log => Game.Current.Log;

    private static long Now => Game.Current.Clock.GetUtcNow().UtcDateTime.ToBinary();

    /// <summary>The cloud's copy has won. The game takes over what <see cref="Get"/> returns, saves its records and
    /// then calls <see cref="ConfirmDataUpdate"/>.</summary>
    public event Action? OnLocalDataUpdateRequired;

    /// <summary>The cloud's copy cannot be read. Any thread may raise this.</summary>
    public event Action<Exception, string>? OnExceptionRaisedEvent;

    /// <param name="strategy">Decides which copy wins.</param>
    /// <param name="converter">Knows the versions of the game's payload.</param>
    /// <param name="serializer">Reads what early versions of the game stored.</param>
    /// <param name="retriever">Reports the progress that the one-time sync finds.</param>
    public void Initialize(
        IConflictResolutionStrategy? strategy, VersionableConverter converter, DeprecatedSerializer serializer,
        IAnalyticsHandler? retriever)
    {
        (_converter, Status, _adopted) = (converter, Status.Initializing, null);
        LatestCloudDataVersionKey = converter.LatestVersionKey;
        StoredClasses.Allow(converter.GetAllVersionTypes());
        if (retriever is not null)
        {
            (_analyticsHandler, _sendAnalytics) = (retriever, retriever.AnalyticsSendingMethod);
        }
        if (strategy is null)
        {
            CloudLog.Error("[DataCloud] Null conflict resolution strategy passed");
            Status = Status.Error;
            return;
        }
        _conflictResolutionStrategy = strategy;
        _remoteDataProvider = RemoteDataProviderFactory.Create(serializer);
        _localDataProvider = LocalDataProviderFactory.Create(serializer);
        _remoteDataProvider.OnExceptionRaised += (exception, text) =>
            Log.Guard(OnExceptionRaisedEvent, hear => hear(exception, text));
        _cloudDataDictionary = _localDataProvider.GetData();
        converter.MigrateCloudDataIfRequired(_cloudDataDictionary);
        _remoteDataProvider.Initialize(OnRemoteInitialized);
    }

    /// <summary>Whether there is progress to be had with <see cref="Get"/>.</summary>
    public bool HasProgress => Current?.DoesKeyExistAndHasValidData(LatestCloudDataVersionKey, out _) == true;

    /// <summary>When the progress was saved, in UTC, also while the game has yet to take it over. Long ago when nobody
    /// knows.</summary>
    public DateTime LastModified
    {
        get
        {
            const long ticksOfDate = 0x3FFF_FFFF_FFFF_FFFF;
            var ticks = (Current?.LastModified ?? 0) & ticksOfDate;
            return new DateTime(ticks > DateTime.MaxValue.Ticks ? 0 : ticks, DateTimeKind.Utc);
        }
    }

    /// <summary>The value itself, not a copy; the type's default when there is none of that type.</summary>
    public T? Get<T>(string? key)
    {
        if (string.IsNullOrEmpty(key))
        {
            CloudLog.Error("[DataCloud] Can't get data from null key");
            return default;
        }
        object? value = null;
        if (Current?.TryGetValue(key, out value) is not true)
        {
            return default;
        }
        if (value is T found)
        {
            return found;
        }
        CloudLog.Error($"[DataCloud] Can't convert to type {typeof(T)} value {value}");
        return default;
    }

    /// <summary>Keeps a value in memory until <see cref="Save"/>.</summary>
    public void Set(string? key, object? value)
    {
        if (string.IsNullOrEmpty(key))
        {
            CloudLog.Info("[DataCloud] Can't save data from null key");
        }
        else if (_cloudDataDictionary is not null)
        {
            _cloudDataDictionary[key] = value;
        }
    }

    /// <summary>Writes the device's copy, and the cloud's unless that one has got further.</summary>
    public void Save()
    {
        CloudLog.Info("[DataCloud] Save data called");
        if (_cloudDataDictionary is null)
        {
            return;
        }
        _cloudDataDictionary.LastModified = Now;
        if (_remoteDataProvider!.IsInitialized && Helpers.IsNetworkAvailable)
        {
            _remoteDataProvider.GetData(CheckBeforeSaving);
        }
        _localDataProvider!.SaveData(_cloudDataDictionary);
    }

    /// <summary>Writes both copies, whichever has got further, without telling the game: for developers who have
    /// changed the dictionary.</summary>
    public void ForceSaveWithoutNotifying()
    {
        if (_cloudDataDictionary is not null)
        {
            _cloudDataDictionary.LastModified = Now;
            _localDataProvider!.SaveData(_cloudDataDictionary);
            _remoteDataProvider!.SaveData(_cloudDataDictionary);
        }
    }

    /// <summary>The game's records hold the cloud's copy that won, and are saved. Only now is the one-time sync
    /// done.</summary>
    public void ConfirmDataUpdate()
    {
        if (_adopted is not var (dictionary, isMigrated))
        {
            return;
        }
        (_cloudDataDictionary, _adopted) = (dictionary, null);
        dictionary.LastModified = Now;
        FinishOneTimeSync();
        _localDataProvider!.SaveData(dictionary);
        if (isMigrated)
        {
            _remoteDataProvider!.SaveData(dictionary);
        }
    }

    /// <summary>Has the two copies brought together once more: the device's is gone.</summary>
    public void SyncAgain() => Game.Current.Preferences.Delete(OneTimeSyncKey);

    public void Clear(bool local, bool remote)
    {
        CloudLog.Info("[DataCloud] Clear data called");
        _cloudDataDictionary?.Clear();
        _adopted = null;
        if (local)
        {
            _localDataProvider?.ClearData();
        }
        if (remote)
        {
            _remoteDataProvider?.ClearData();
        }
    }

    private void OnRemoteInitialized(bool isInitialized)
    {
        if (isInitialized)
        {
            CloudLog.Info("[DataCloud] Remote data provider initialized successfully");
            _remoteDataProvider!.GetData(OnRemoteDataReceived);
        }
        else
        {
            CloudLog.Info("[DataCloud] Remote data provider failed to initialize");
            Status = Status.Warning;
        }
    }

    private void OnRemoteDataReceived(CloudDataDictionary remote)
    {
        CloudLog.Info($"[DataCloud] Got remote data. Contains {remote.Count} data keys.");
        if (!Helpers.IsNetworkAvailable)
        {
            return;
        }
        Status = remote.IsUnreadable ? Status.Warning : Status.Ready;
        if (remote.IsUnreadable || _adopted is not null)
        {
            return;
        }
        if (FindBetter(remote, out var isMigrated) is { } better)
        {
            if (!IsSynced)
            {
                Adopt(better, isMigrated);
            }
            else if (isMigrated)
            {
                better.LastModified = Now;
                _remoteDataProvider!.SaveData(better);
            }
        }
        else if (!IsSynced)
        {
            FinishOneTimeSync();
        }
    }

    private void CheckBeforeSaving(CloudDataDictionary remote)
    {
        if (remote.IsUnreadable || _adopted is not null)
        {
            return;
        }
        if (FindBetter(remote, out var isMigrated) is not { } better)
        {
            _remoteDataProvider!.SaveData(_cloudDataDictionary!);
            if (!IsSynced)
            {
                FinishOneTimeSync();
            }
        }
        else if (!IsSynced)
        {
            Adopt(better, isMigrated);
        }
    }

    /// <summary>What the player keeps if the cloud's copy wins; nothing if the device's does.</summary>
    private CloudDataDictionary? FindBetter(CloudDataDictionary remote, out bool isMigrated)
    {
        isMigrated = _converter!.MigrateCloudDataIfRequired(remote);
        var resolved = _conflictResolutionStrategy!.Resolve(_cloudDataDictionary!, remote, out var isRemoteUsed);
        return isRemoteUsed ? resolved : null;
    }

    private void Adopt(CloudDataDictionary dictionary, bool isMigrated)
    {
        _adopted = new AdoptedCopy(dictionary, isMigrated);
        wasDataUpdateMissed = OnLocalDataUpdateRequired is null;
        Log.Guard(OnLocalDataUpdateRequired);
    }

    private void FinishOneTimeSync()
    {
        Log.Guard(
            () => _sendAnalytics?.Invoke(_analyticsHandler.GetAnalyticsData(_cloudDataDictionary!)),
            "The first sync cannot be reported");
        Game.Current.Preferences.SetInt(OneTimeSyncKey, 1);
        Game.Current.Preferences.FlushSoon();
    }
}

/// <summary>How far the cloud save has got.</summary>
public enum Status
{
    Initializing,

    /// <summary>The cloud copy stays out of reach until the app starts anew.</summary>
    Warning,

    Error,
    Ready,
}

/// <summary>What the cloud save asks of the platform.</summary>
public static class Helpers
{
    public static bool IsNetworkAvailable => Native.IsNetworkAvailable;

    public static bool IsRunOnIos => Native.IsIos;

    public static bool IsRunOnAndroid => Native.IsAndroid;
}
