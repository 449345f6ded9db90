namespace Ostrel.AnalyticsSystem;

/// <summary>A service that is told what players do, in the form that it accepts.</summary>
public interface IProvider : IModuleStatus
{
    /// <summary>How long an event's name may be.</summary>
    int LongestEventName => int.MaxValue;

    void Initialize(string userId, AnalyticsConfig config);

    void SetUserProperty(string id, string value);

    void SendEvent(string group, string eventName, Parameter[] parameters);

    /// <summary>How many events the service has been handed since the start.</summary>
    int EventsSentCount { get; }
}
