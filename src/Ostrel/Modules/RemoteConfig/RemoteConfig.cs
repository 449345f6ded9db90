/*
 * Tracks how far the remote configuration has come and passes reads on to RemoteConfigService.
 * InitializeAsync sets the defaults and opens the values for reading; BringOnlineAsync then
 * fetches and activates newer ones and tells the listeners. Call them in that order, because
 * BringOnlineAsync also moves the status past the ready mark and would let readers through without
 * defaults. The async getters wait for that mark, while the plain ones read at once.
 */
using Engine;
using Phone;

namespace Ostrel;

public sealed class RemoteConfig : IRemoteConfig
{
    /// <summary>
    /// In milliseconds, as IsReadyAsync takes it.
    /// </summary>
    public const int AwaitReadyTime = 100;

    public static readonly TimeSpan ProductionConfigCache = TimeSpan.FromHours(8);
    /// <summary>
    /// At zero no fetched value is young enough to be kept, so a test device asks anew each time.
    /// </summary>
    public static readonly TimeSpan DebugConfigCache = TimeSpan.Zero;

    /// <summary>The title, the store and advertising wait for the values.</summary>
    public static readonly TimeSpan FetchTimeout = TimeSpan.FromSeconds(30);

    private static readonly AppValue<IRemoteConfig> Running = new(() => new RemoteConfig());

    /// <summary>
    /// Volatile because an await may go on in another thread than the one that polls IsReady.
    /// </summary>
    private volatile Status status;

    private RemoteConfig()
    {
    }

    public static IRemoteConfig Instance => Running.Value;

    public event Action? OnConfigFetched;

    public IEnumerable<string> Keys => Service.Keys;

    public TimeSpan ConfigCache => TestDevice.Instance.IsEnabled ? DebugConfigCache : ProductionConfigCache;

    public Status Status => status;

    /// <summary>
    /// Rests on the order of the enum: Idle and SettingDefaults are not ready, while DefaultsSet
    /// and all after it are, the two error states included. A new member must be placed with that
    /// in mind.
    /// </summary>
    public bool IsReady => status > Status.SettingDefaults;

    private static RemoteConfigService Service => RemoteConfigService.Instance;

    public RemoteValue this[string key] => GetValue(key);

    /// <summary>Start hook for a scene that is shown alone: the values are there as they would be behind the
    /// title.</summary>
    public static void StartAtOnce()
    {
        Service.SetDefaultsAsync(RemoteConfigDefaults.Instance!.AsDictionaryStringObject);
        Service.TakeServerValues();
        ((RemoteConfig)Instance).status = Status.DefaultsSet;
    }

    public async Task InitializeAsync()
    {
        status = Status.SettingDefaults;
        try
        {
            // Thrown inside the try, so missing defaults are logged in the same way as a failed
            // call.
            var defaults = RemoteConfigDefaults.Instance
                ?? throw new InvalidOperationException("The app brings no defaults along");
            await Service.SetDefaultsAsync(defaults.AsDictionaryStringObject);
        }
        catch (Exception exception)
        {
            Debug.LogException(new HandledException(exception, this, "The remote configuration has no defaults"));
        }
        // Set after a failure too; otherwise everyone waiting in IsReadyAsync would go on polling.
        status = Status.DefaultsSet;
    }

    public async Task BringOnlineAsync()
    {
        Debug.LogBreadcrumb(this);
        // Activation runs only when the fetch went well. Try has already set the error status, so
        // after a failure nothing more is to be done here.
        var isDone = await Try(Status.Fetching, () => Service.FetchAsync(ConfigCache), Status.FetchingError)
            && await Try(Status.Activating, Service.ActivateAsync, Status.ActivationError);
        if (isDone)
        {
            status = Status.Fetched;
        }
        // Reached after a failure too. The listeners are taken now, so one that subscribes before
        // the main thread gets to run them misses this round.
        if (OnConfigFetched is { } listeners)
        {
            ThreadManager.Instance.RunOnMainThread(() =>
                Game.Current.Log.Guard(listeners, "A listener failed when the remote values had been fetched"));
        }
    }

    /// <summary>
    /// Doesn't look at IsReady; callers that may come too early use the async getters.
    /// </summary>
    public RemoteValue GetValue(string key) => Service.GetValue(key);

    public bool GetBoolean(string key) => GetValue(key).Boolean;

    public string GetString(string key) => GetValue(key).Text;

    public long GetLong(string key) => GetValue(key).Long;

    public double GetDouble(string key) => GetValue(key).Double;

    public IEnumerable<byte> GetByteArray(string key) => GetValue(key).Bytes;

    public async Task<RemoteValue> GetValueAsync(string key)
    {
        await IsReadyAsync(AwaitReadyTime);
        return GetValue(key);
    }

    public async Task<bool> GetBooleanAsync(string key) => (await GetValueAsync(key)).Boolean;

    public async Task<string> GetStringAsync(string key) => (await GetValueAsync(key)).Text;

    public async Task<long> GetLongAsync(string key) => (await GetValueAsync(key)).Long;

    public async Task<double> GetDoubleAsync(string key) => (await GetValueAsync(key)).Double;

    public async Task<IEnumerable<byte>> GetByteArrayAsync(string key) => (await GetValueAsync(key)).Bytes;

    /// <summary>
    /// Checks before it waits, so a ready configuration costs no delay; 100 becomes pauses of 0.1
    /// seconds. There is no time limit: it ends only when the status passes SettingDefaults.
    /// </summary>
    public async Task IsReadyAsync(int delay)
    {
        while (!IsReady)
        {
            await Game.Current.Delay(delay / 1000.0);
        }
    }

    /// <summary>Takes one step of the way online. A failure leaves the values in force that there were.</summary>
    private async Task<bool> Try(Status during, Func<Task> step, Status afterFailure)
    {
        status = during;
        try
        {
            // The limit holds for each step, so fetching and activating together may take about 60
            // seconds.
            await step().Within(FetchTimeout.TotalSeconds);
            return true;
        }
        catch (Exception exception)
        {
            Debug.LogException(new HandledException(exception, this, $"{during} failed"));
            status = afterFailure;
            return false;
        }
    }
}
