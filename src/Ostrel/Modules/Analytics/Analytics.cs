using System.Globalization;
using Engine;
using Ostrel.AnalyticsSystem;

namespace Ostrel;

/// <summary>
/// Reports what players do: each method tells every analytics service of one thing. What comes before the library has
/// started these is lost, but for answers about consent and the campaign that brought the player; the game therefore
/// waits for <see cref="IsReady"/>. For the main thread.
/// </summary>
public static partial class Analytics
{
    private static readonly AppValue<State> Running = new(() => new State());

    /// <summary>Raised when a screen is shown, whether or not anybody is told of it.</summary>
    public static event Action<AppScreen>? OnShowScreen
    {
        add => Running.Value.OnShowScreen += value;
        remove => Running.Value.OnShowScreen -= value;
    }

    /// <summary>Raised when a game starts or ends, whether or not anybody is told of it.</summary>
    public static event Action<GameEvent>? OnGame
    {
        add => Running.Value.OnGame += value;
        remove => Running.Value.OnGame -= value;
    }

    public static event Action? OnDispose
    {
        add => Running.Value.OnDispose += value;
        remove => Running.Value.OnDispose -= value;
    }

    /// <summary>The status of all services together; none before the start.</summary>
    public static IModuleStatus? ModuleSatatusProvider => manager;

    public static bool ManagerExists => manager is not null;

    /// <summary>Whether every service has started or failed to.</summary>
    public static bool IsReady => manager is { Inited: true };

    /// <summary>The services that have failed.</summary>
    public static IReadOnlyList<IProvider> NotInitializedProviders => manager?.NotInitializedProviders ?? [];

    /// <summary>All services, for developers.</summary>
    public static IReadOnlyList<IProvider> Providers => manager?.GetProviders() ?? [];

    public static AppScreen CurrentAppScreen
    {
        get => Running.Value.CurrentAppScreen;
        set => Running.Value.CurrentAppScreen = value;
    }

    public static GameMode CurrentGameMode
    {
        get => Running.Value.CurrentGameMode;
        set => Running.Value.CurrentGameMode = value;
    }

    /// <summary>The bus of the publisher's messages.</summary>
    public static IMediator<IBrindleEvent> Mediator => Running.Value.Mediator;

    private static Manager? manager => Running.Value.Manager;

    private static Log Log => Engine.Game.Current.Log;

    /// <summary>Starts the services, once.</summary>
    public static void Initialize(
        IRemoteConfig remoteConfig, FacebookManager? facebookManager, AnalyticsConfig? config = null)
    {
        var state = Running.Value;
        if (state.Manager is not null)
        {
            return;
        }
        config ??= new AnalyticsConfig();
        List<IProvider> providers = [];
        if (config.InitializeFirebaseProvider)
        {
            providers.Add(new FirebaseProvider());
        }
        if (config.InitializeFacebookProvider && facebookManager is not null)
        {
            providers.Add(new FacebookProvider(facebookManager));
        }
        var started = new Manager(Config.DefaultUserId, config, new Configuration(remoteConfig), providers);
        state.Manager = started;
        AddTracker<PlaytimeTracker>("Analytics Auto Tracker").InjectDependencies(started);
        AddTracker<AppFocusTracker>("Analytics App Focus Tracker").InjectDependencies(started);
        AddTracker<RemoteConfigVariation>("Analytics Remote Config Variation").Initialize(remoteConfig, started);
        FirebaseCrashlytics.Instance.LogAsync("Anltcs init").FireAndForget();
        SendCachedEvents(state, started);
    }

    /// <summary>Stops all reports until the next <see cref="Initialize"/>.</summary>
    public static void Dispose()
    {
        var state = Running.Value;
        state.Manager = null;
        state.Trackers.ForEach(tracker => tracker.Destroy());
        state.Trackers.Clear();
        Log.Guard(state.OnDispose);
    }

    /// <summary>Sends an event that may come before the start: it waits for that.</summary>
    public static void SendOrCacheEvent(string groupName, string eventName, params Parameter[] parameters)
    {
        if (manager is { } started)
        {
            started.SendEvent(groupName, eventName, parameters);
        }
        else
        {
            Running.Value.CachedEvents.Add(new CacheableEventData(groupName, eventName, parameters));
        }
    }

    private static T AddTracker<T>(string name) where T : Component, new()
    {
        var carrier = new SceneObject(name);
        carrier.KeepAcrossScenes();
        Running.Value.Trackers.Add(carrier);
        return carrier.Add<T>();
    }

    private static void SendCachedEvents(State state, Manager started)
    {
        if (state.CachedEvents.Count == 0)
        {
            return;
        }
        FirebaseCrashlytics.Instance.LogAsync("Anltcs sending cached events").FireAndForget();
        foreach (var cached in state.CachedEvents)
        {
            started.SendEvent(cached.Group, cached.EventId, cached.Parameters);
        }
        state.CachedEvents.Clear();
    }

    /// <summary>A number that the services are to see as a text.</summary>
    private static Parameter Digits(string id, int value) => new(id, value.ToString(CultureInfo.InvariantCulture));

    private static Parameter Name(string id, Enum value) => new(id, value.GetAnalyticsName());

    private readonly record struct CacheableEventData(string Group, string EventId, Parameter[] Parameters);

    private sealed class State
    {
        public Manager? Manager;
        public AppScreen CurrentAppScreen;
        public GameMode CurrentGameMode;
        public Action<AppScreen>? OnShowScreen;
        public Action<GameEvent>? OnGame;
        public Action? OnDispose;
        public Func<int>? CompletedEndlessLevels;
        public Func<long>? CumulativeAdRevenue;

        public List<CacheableEventData> CachedEvents { get; } = [];

        public List<SceneObject> Trackers { get; } = [];

        public IMediator<IBrindleEvent> Mediator => field ??= MediatorLocator.Resolve<IBrindleEvent>()!;
    }
}
