namespace Phone;

/// <summary>The phone's crash reporter. What it is told stands in the <see cref="CallLog"/> and goes nowhere else.
/// Any thread may call it.</summary>
public static class Crashlytics
{
    public static void Log(string text) => Device.Current.Calls.Add(nameof(Crashlytics), nameof(Log), text);

    /// <summary>Reports an error that did not end the app.</summary>
    public static void LogException(Exception exception) =>
        Device.Current.Calls.Add(nameof(Crashlytics), nameof(LogException), exception);

    /// <summary>Sets a value that later reports carry.</summary>
    public static void SetCustomKey(string key, string value) =>
        Device.Current.Calls.Add(nameof(Crashlytics), nameof(SetCustomKey), key, value);
}
