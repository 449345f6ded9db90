using Engine;

namespace Phone;

/// <summary>One value of an event: a text or a number.</summary>
public readonly record struct AnalyticsParameter(string Name, object Value);

/// <summary>The studio's analytics. What they are told stands in the <see cref="Journal"/> and goes nowhere else. Any
/// thread may call them.</summary>
public static class AnalyticsService
{
    private static readonly AppValue<bool> Collection = new();

    /// <summary>Whether events count. Those that come while they don't are dropped.</summary>
    public static bool IsCollectionEnabled => Collection.Value;

    public static void SetCollectionEnabled(bool isEnabled)
    {
        Hear(nameof(SetCollectionEnabled), isEnabled);
        Collection.Value = isEnabled;
    }

    public static void LogEvent(string name, params IReadOnlyList<AnalyticsParameter> parameters) =>
        Hear(nameof(LogEvent), name, parameters);

    public static void SetUserProperty(string name, string value) => Hear(nameof(SetUserProperty), name, value);

    /// <summary>How the player came to his account.</summary>
    public static void SetSignUpMethod(string method) => Hear(nameof(SetSignUpMethod), method);

    public static void SetUserId(string id) => Hear(nameof(SetUserId), id);

    /// <summary>After how long away from the app a new session begins.</summary>
    public static void SetSessionTimeout(TimeSpan time) => Hear(nameof(SetSessionTimeout), time);

    private static void Hear(string call, params object?[] arguments)
    {
        var isDropped = call == nameof(LogEvent) && !IsCollectionEnabled;
        Device.Current.Hear(
            nameof(AnalyticsService), call, arguments, note: isDropped ? "dropped: collection is off" : null);
    }
}
