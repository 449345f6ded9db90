using Engine;

namespace Phone;

/// <summary>Fetches the values that the studio's server holds for the app. Those that the app has put in force hold until
/// later ones take their place, over restarts too.</summary>
public sealed class RemoteConfigService
{
    private const string FileName = "remote-config";
    private const double SlowSeconds = 10;
    private static readonly TimeSpan Throttling = TimeSpan.FromHours(1);

    private static readonly AppValue<RemoteConfigService> Running = new(() => new RemoteConfigService());

    private IReadOnlyDictionary<string, string> defaults = new Dictionary<string, string>();
    private Values active = Device.Current.Storage.Read<Values>(FileName);
    private Values? fetched;

    public static RemoteConfigService Instance => Running.Value;

    /// <summary>How the last fetch went; none before the first has ended.</summary>
    public RemoteConfigFetch? LastFetch { get; private set; }

    /// <summary>Those that have a default, or that the server names.</summary>
    public IEnumerable<string> Keys => active.ByKey.Keys.Union(defaults.Keys);

    private static DateTimeOffset Now => Game.Current.Clock.GetUtcNow();

    public RemoteValue GetValue(string key) =>
        active.ByKey.TryGetValue(key, out var remote) && (remote != "" || defaults.ContainsKey(key))
            ? new RemoteValue(remote, RemoteValueSource.Remote)
        : defaults.TryGetValue(key, out var text) ? new RemoteValue(text, RemoteValueSource.Default)
        : new RemoteValue("", RemoteValueSource.Static);

    /// <summary>Sets what holds for keys without a remote value, at once.</summary>
    public Task SetDefaultsAsync(IReadOnlyDictionary<string, object> values)
    {
        Note(nameof(SetDefaultsAsync), values.Count);
        defaults = values.ToDictionary(value => value.Key, value => value.Value.ToString() ?? "");
        return Device.Current.Thread.Answer(() => true);
    }

    /// <summary>Asks the server, unless the values in force are younger than this.</summary>
    public Task FetchAsync(TimeSpan cacheExpiration)
    {
        Note(nameof(FetchAsync), cacheExpiration);
        var phone = Device.Current;
        var settings = phone.Settings.RemoteConfig;
        return settings.Fetch == RemoteConfigOutcome.Silent ? PhoneThread.NeverAnswer<bool>() : phone.Thread.Answer(
            () =>
            {
                var age = Now - active.FetchTime;
                if (!(age >= TimeSpan.Zero && age < cacheExpiration))
                {
                    fetched = AskServer();
                }
                LastFetch = new RemoteConfigFetch((fetched ?? active).FetchTime);
                return true;
            },
            settings.Fetch == RemoteConfigOutcome.Slow ? SlowSeconds : 0);
    }

    /// <summary>Puts what was fetched in force; false when there is nothing new.</summary>
    public Task<bool> ActivateAsync()
    {
        Note(nameof(ActivateAsync));
        var phone = Device.Current;
        return phone.Thread.Answer(() =>
        {
            if (phone.Settings.RemoteConfig.Fetch == RemoteConfigOutcome.ActivationError)
            {
                throw new ServiceException("The values cannot be put in force");
            }
            if (fetched is null)
            {
                return false;
            }
            phone.Storage.Write(FileName, fetched);
            (active, fetched) = (fetched, null);
            return true;
        });
    }

    /// <summary>Puts the server's values in force at once, as an earlier launch would have done.</summary>
    public void TakeServerValues() => active = ReadServer();

    private Values AskServer()
    {
        var phone = Device.Current.Settings;
        return !phone.Network.IsOnline ? throw Fail("The phone has no network", FetchFailureReason.Error)
            : phone.RemoteConfig.Fetch switch
            {
                RemoteConfigOutcome.FetchError => throw Fail("No values came", FetchFailureReason.Error),
                RemoteConfigOutcome.Throttled => throw Fail("Too many fetches", FetchFailureReason.Throttled),
                _ => ReadServer(),
            };
    }

    private ServiceException Fail(string problem, FetchFailureReason reason)
    {
        LastFetch = new RemoteConfigFetch(
            active.FetchTime, reason, reason == FetchFailureReason.Throttled ? Now + Throttling : null);
        return new ServiceException(problem);
    }

    private static Values ReadServer() =>
        new() { ByKey = new(Device.Current.Settings.RemoteConfig.RemoteValues), FetchTime = Now };

    private static void Note(string call, params object?[] arguments) =>
        Device.Current.Calls.Add(nameof(RemoteConfigService), call, arguments);

    private sealed class Values
    {
        public Dictionary<string, string> ByKey { get; init; } = [];

        public DateTimeOffset? FetchTime { get; init; }
    }
}
