using Engine;

namespace Pellar;

/// <summary>
/// The way of events to the publisher. They wait in a queue that outlives the app and leave in small signed packages,
/// as long as the app is in the foreground. Callers get no error: the log does. Any thread may queue events.
/// </summary>
public sealed class Brindle
{
    /// <summary>Stands for a user who is not known yet. Events wait for him.</summary>
    public const string PendingUserIdTag = EventPackage.PendingUserId;

    private const int EventsPerPackage = 20;
    private const string FirstRunKey = "QVBrindleFR";
    private static readonly TimeSpan TransmissionInterval = TimeSpan.FromSeconds(5);

    /// <summary>They begin a session, and never wait.</summary>
    private static readonly string[] VipEvents = ["init", "client_init"];

    private static readonly AppValue<Brindle> Running = new(() => new Brindle());

    private readonly GameClock clock = Game.Current.Clock;
    private readonly EventQueue events;
    private readonly EventTransmitter transmitter;
    private readonly ITimer timer;
    private ServerContentPersistence? serverContents;
    private EnvironmentProperties keys = new("", "");
    private string userId = PendingUserIdTag;
    private bool isStarted;
    private bool hasLoaded;

    private Brindle()
    {
        events = new EventQueue(Path.Combine(Game.Current.App.DataFolder, "Brindle.data"), Logger);
        transmitter = new EventTransmitter(events, Logger);
        timer = clock.CreateTimer(
            _ => Task.Run(TransmitNext), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }

    public static Brindle Instance => Running.Value;

    public BrindleLogger Logger { get; } = BrindleLogger.Instance;

    public string UserId
    {
        get => userId;
        set
        {
            userId = value;
            UpdateTimer();
            serverContents?.OnUserIdChanged(value);
        }
    }

    /// <summary>Later events belong to this session.</summary>
    public string SessionId { get; set; } = "";

    /// <summary>Supplies what each later event says of the player besides his id and his session.</summary>
    public Func<IReadOnlyDictionary<string, object?>>? CustomGlobalParameters { get; set; }

    private static BrindleDatadogReporter Metrics => BrindleDatadogReporter.Instance;

    private bool IsPendingUserId => userId == PendingUserIdTag;

    /// <summary>Later calls only change the keys.</summary>
    public void Setup(EnvironmentProperties environmentProperties)
    {
        keys = environmentProperties;
        if (serverContents is not null)
        {
            return;
        }
        Metrics.SendCounterMetric("tech_init", 10);
        serverContents = new ServerContentPersistence(Game.Current.App.DataFolder, Logger);
        EventDispatcher.GlobalInstance.AddSubscriber(
            "analytics_event", (_, payload) => QueueFromHub(payload is [var first, ..] ? first : null), this);
        Logger.Info("Registered for Ad Analytics Events");
        Logger.Info($"Setup was performed. Server URI is ({keys.Address})");
    }

    /// <summary>The app is in the foreground: packages leave.</summary>
    public void Start()
    {
        if (serverContents is null)
        {
            Logger.Error("Brindle not initialized, cannot start");
            return;
        }
        if (isStarted)
        {
            Logger.Info("Brindle was already started, exiting");
            return;
        }
        Logger.Info("Brindle starting");
        if (!hasLoaded)
        {
            var preferences = Game.Current.Preferences;
            events.Load(keys, isFirstRun: preferences.GetInt(FirstRunKey) == 0);
            hasLoaded = true;
            preferences.SetInt(FirstRunKey, 1);
            preferences.FlushSoon();
        }
        isStarted = true;
        UpdateTimer();
        Logger.Info("Brindle started");
    }

    /// <summary>The app goes to the background, where it may end: the events are saved. When some have come since, call
    /// it again.</summary>
    public void Stop()
    {
        Logger.Info(isStarted ? "Brindle stopping" : "Brindle was already stopped");
        isStarted = false;
        UpdateTimer();
        if (hasLoaded)
        {
            events.Save();
        }
    }

    /// <summary>Whether to report something of which only so many of a hundred are reported.</summary>
    public bool ShouldQueue(int percentage) => percentage == 100 || Random.Shared.Next(100) < percentage;

    /// <param name="eventName">What has happened.</param>
    /// <param name="json">A JSON object.</param>
    public void Queue(string eventName, string json)
    {
        Logger.Info($"Posting event {eventName} {json} to the queue");
        if (CreateEvent(eventName, json) is not { } created)
        {
            Logger.Error($"Failed to create event {eventName} {json}! Queue failed");
        }
        else if (VipEvents.Contains(eventName) && !IsPendingUserId)
        {
            transmitter.Send(events.TakePast(created), userId);
        }
        else
        {
            events.Add(created);
            Logger.Info("Event queued");
        }
    }

    /// <summary>Sends an event at once.</summary>
    /// <param name="eventName">What has happened.</param>
    /// <param name="json">A JSON object.</param>
    /// <param name="callback">Hears on the main thread what has become of it. When nobody could take it, it waits in
    /// the queue.</param>
    public void TransmitWithResponse(string eventName, string json, Action<TransmitResponse>? callback)
    {
        Logger.Info($"Preparing to transmit event {eventName} {json}", verbose: true);
        if (CreateEvent(eventName, json) is not { } created)
        {
            Logger.Error($"Failed to create event {eventName} {json}! TransmitWithResponse failed");
            callback?.Invoke(new(TransmitResponseError.FailedToCreateEventBeforeTransmitting));
        }
        else if (IsPendingUserId)
        {
            Logger.Info($"User id is pending, going to queue instead of transmit {eventName} {json}.");
            events.Add(created);
            callback?.Invoke(new(TransmitResponseError.FailedToTransmitPendingUserId));
        }
        else
        {
            transmitter.Send(events.TakePast(created), userId, callback);
        }
    }

    private void UpdateTimer()
    {
        var interval = isStarted && !IsPendingUserId ? TransmissionInterval : Timeout.InfiniteTimeSpan;
        timer.Change(interval, interval);
    }

    private BrindleEvent? CreateEvent(string eventName, string json)
    {
        Metrics.CountMissing(SessionId, "session_id");
        Metrics.CountMissing(keys.HmacKey, "hmac_key");
        Metrics.CountMissing(keys.ApiKey, "api_key");
        if (keys.ApiKey == "")
        {
            Logger.Error($"Failed to create event {eventName}. Api key was not set");
            return null;
        }
        if (Json.ReadObject(json, EventPackage.LevelsAroundEvent) is not { } values)
        {
            Logger.Error($"Failed to create event {eventName}. The event does not contain a JSON object");
            return null;
        }
        var globals = new OrderedDictionary<string, object?>();
        Game.Current.Log.Guard(CustomGlobalParameters, supply => globals = Copy(supply()));
        (globals["user_id"], globals["session_id"]) = (userId, SessionId);
        return new BrindleEvent(
            Json.Serialize(globals), eventName, Json.Serialize(values), clock.GetUtcNow().Ticks, keys);
    }

    /// <summary>Throws when the values cannot travel with an event.</summary>
    private static OrderedDictionary<string, object?> Copy(IReadOnlyDictionary<string, object?> values) =>
        (OrderedDictionary<string, object?>)Json.Deserialize(
            Json.Serialize(new OrderedDictionary<string, object?>(values)), EventPackage.LevelsAroundEvent)!;

    private void QueueFromHub(object? payload)
    {
        if (payload is not IReadOnlyDictionary<string, object?> values)
        {
            Logger.Error("The analytics payload is null!");
        }
        else if (values.GetValueOrDefault("event_name") is not string { Length: > 0 } name)
        {
            Logger.Error("The event type is null or empty!");
        }
        else if (values.GetValueOrDefault("payload") is not { } contents)
        {
            Logger.Error("The event contents are null or empty!");
        }
        else
        {
            Queue(name, Json.Serialize(contents));
        }
    }

    private void TransmitNext()
    {
        Logger.Info("Timer expired, transmitting", verbose: true);
        if (events.Take(EventsPerPackage) is { } package)
        {
            transmitter.Send(package, userId);
        }
        else
        {
            Logger.Info("There are no events to transmit", verbose: true);
        }
    }
}
