/*
 * Passes events, user data and settings to the analytics service, each call wrapped in
 * Services.Tell. Initialize must come first: it stores the core from which IsReady is read and
 * sets up collection, user and session. The methods ending in "Async" go through WhenReady, which
 * polls IsReady before it makes the call, while LogEvent sends at once. Other code reaches the
 * single running object through Instance.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>The studio's analytics. The calls that end in "Async" wait until the service is ready. Names and values are
/// sent as they come: callers check them. What the service refuses is lost, and no caller hears of it.</summary>
public interface IFirebaseAnalytics
{
    Task Initialize(IFirebaseCore firebaseCore);

    void LogEvent(string eventName, IReadOnlyList<AnalyticsParameter> parameters);

    Task LogEventAsync(string eventName, IReadOnlyList<AnalyticsParameter> parameters);

    Task SetAnalyticsCollectionEnabledAsync(bool enabled);

    /// <returns>Whether the service has taken it.</returns>
    Task<bool> SetUserPropertyAsync(string name, string property);

    Task SetUserIdAsync(string userId);

    Task SetSessionTimeoutDurationAsync(TimeSpan timeSpan);

    bool IsReady { get; }

    /// <summary>Since the start, for developers.</summary>
    int EventsSentCount { get; }
}

/// <summary>Events count once the player has accepted the terms; in the United States from the start.</summary>
public sealed class FirebaseAnalytics : IFirebaseAnalytics
{
    public const int AwaitReadyMillisecondsDelay = 50;

    private static readonly AppValue<IFirebaseAnalytics> Running = new(() => new FirebaseAnalytics());
    private static readonly TimeSpan SessionTimeout = TimeSpan.FromMinutes(30);

    private IFirebaseCore? _firebaseCore;

    private FirebaseAnalytics()
    {
    }

    public static IFirebaseAnalytics Instance => Running.Value;

    public int EventsSentCount { get; private set; }

    /// <summary>
    /// False until Initialize has stored a core, so calls made earlier wait instead of failing.
    /// </summary>
    public bool IsReady => _firebaseCore is { IsReady: true };

    public Task Initialize(IFirebaseCore firebaseCore)
    {
        _firebaseCore = firebaseCore;
        var consent = ConsentManager.Instance;
        // Who has accepted already needs no handler; for the others, acceptance during play turns
        // collection on.
        if (!consent.AreTermsAccepted)
        {
            consent.OnTermsAccepted += static () => Collect(true);
        }
        // Set outright either way, so a player elsewhere who has not accepted starts with
        // collection off. This and the calls below do not wait for IsReady.
        Collect(consent.AreTermsAccepted || ConsentUtilities.IsAmericanUser);
        Services.Tell(() => AnalyticsService.SetSignUpMethod("Google"));
        Services.Tell(() => AnalyticsService.SetUserId(Device.Current.Identity.DeviceId));
        Services.Tell(() => AnalyticsService.SetSessionTimeout(SessionTimeout));
        return Task.CompletedTask;
    }

    public void LogEvent(string eventName, IReadOnlyList<AnalyticsParameter> parameters)
    {
        Debug.Log($"[Firebase Analytics] Sending event {eventName} with {parameters.Count} parameters.");
        // Only events that the service has taken are counted.
        if (Services.Tell(() => AnalyticsService.LogEvent(eventName, parameters)))
        {
            EventsSentCount++;
        }
    }

    public Task LogEventAsync(string eventName, IReadOnlyList<AnalyticsParameter> parameters) =>
        WhenReady(() => LogEvent(eventName, parameters));

    public Task SetAnalyticsCollectionEnabledAsync(bool enabled) => WhenReady(() => Collect(enabled));

    /// <summary>
    /// The result is written inside the delayed call, which has run by the time the await ends, so
    /// the return value is the service's answer and not the initial false.
    /// </summary>
    public async Task<bool> SetUserPropertyAsync(string name, string property)
    {
        var isTaken = false;
        await WhenReady(() => isTaken = Services.Tell(() => AnalyticsService.SetUserProperty(name, property)));
        return isTaken;
    }

    public Task SetUserIdAsync(string userId) =>
        WhenReady(() => Services.Tell(() => AnalyticsService.SetUserId(userId)));

    public Task SetSessionTimeoutDurationAsync(TimeSpan timeSpan) =>
        WhenReady(() => Services.Tell(() => AnalyticsService.SetSessionTimeout(timeSpan)));

    private static void Collect(bool isEnabled) =>
        Services.Tell(() => AnalyticsService.SetCollectionEnabled(isEnabled));

    /// <summary>
    /// The call runs after the wait, so it sees the state of that later moment: a list of
    /// parameters changed in the meantime would be sent as changed.
    /// </summary>
    private async Task WhenReady(Action call)
    {
        await Polling.Until(() => IsReady, AwaitReadyMillisecondsDelay);
        call();
    }
}
