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

/// <summary>One value of an event: a text, a whole number or a fraction.</summary>
public sealed record Parameter
{
    public Parameter(string id, string? value) => (Id, StringValue) = (id, value);

    public Parameter(string id, long value) => (Id, LongValue) = (id, value);

    public Parameter(string id, double value) => (Id, DoubleValue) = (id, value);

    public string Id { get; }

    public string? StringValue { get; }

    public long? LongValue { get; }

    public double? DoubleValue { get; }

    /// <summary>Whichever of the three there is; none for a text that is absent.</summary>
    public object? Value => DoubleValue ?? LongValue ?? (object?)StringValue;
}
