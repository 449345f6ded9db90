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
