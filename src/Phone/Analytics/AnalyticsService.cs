using System.Globalization;
using Engine;

namespace Phone;

/// <summary>One value of an event: a text or a number.</summary>
public readonly record struct AnalyticsParameter(string Name, object Value)
{
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Name} = {Value}");
}

/// <summary>The studio's analytics. What they are told stands in the <see cref="Journal"/> and goes nowhere else. Any
/// thread may call them.</summary>
public static class AnalyticsService
{
    private static readonly AppValue<bool> Collection = new();

    /// <summary>Whether events count. Those that come while they don't are dropped.</summary>
    public static bool IsCollectionEnabled => Collection.Value;

    public static void SetCollectionEnabled(bool isEnabled)
    {
        Hear(nameof(SetCollectionEnabled), isEnabled ? "collection on" : "collection off", isEnabled);
        Collection.Value = isEnabled;
    }

    public static void LogEvent(string name, params IReadOnlyList<AnalyticsParameter> parameters) => Hear(
        nameof(LogEvent), IsCollectionEnabled ? $"event {name} ({string.Join(", ", parameters)})" : null, name, parameters);

    public static void SetUserProperty(string name, string value) =>
        Hear(nameof(SetUserProperty), $"{name} = {value}", name, value);

    /// <summary>How the player came to his account.</summary>
    public static void SetSignUpMethod(string method) =>
        Hear(nameof(SetSignUpMethod), "sign-up method " + method, method);

    public static void SetUserId(string id) => Hear(nameof(SetUserId), "user " + id, id);

    /// <summary>After how long away from the app a new session begins.</summary>
    public static void SetSessionTimeout(TimeSpan time) =>
        Hear(nameof(SetSessionTimeout), $"session time-out {time}", time);

    private static void Hear(string call, string? text, params object?[] arguments)
    {
        var phone = Device.Current;
        phone.Calls.Add(nameof(AnalyticsService), call, arguments);
        if (phone.Settings.Analytics.FailingCall == call)
        {
            throw new ServiceException($"The analytics fail at {call}");
        }
        if (text is not null)
        {
            phone.Journal.Add("Analytics", text);
        }
    }
}
