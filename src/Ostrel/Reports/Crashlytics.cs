using Phone;

namespace Ostrel;

/// <summary>What crash reports tell. It counts at once; whoever comes before the studio's services have started takes
/// <see cref="FirebaseCrashlytics"/>, which waits for them.</summary>
public static class Crashlytics
{
    /// <summary>Whether reports may reach the studio.</summary>
    public static void SetCollectionEnabled(bool isEnabled) =>
        Services.Tell(() => CrashReporter.SetCollectionEnabled(isEnabled));

    public static void SetUserId(string id) => Services.Tell(() => CrashReporter.SetUserId(id));

    /// <summary>Leaves a line that tells what happened before a crash.</summary>
    public static void Log(string text) => Services.Tell(() => CrashReporter.Log(text));

    /// <summary>Reports an error that did not end the app.</summary>
    public static void LogException(Exception exception) => Services.Tell(() => CrashReporter.LogException(exception));

    /// <summary>Sets a value that later reports carry.</summary>
    public static void SetCustomKey(string key, string value) =>
        Services.Tell(() => CrashReporter.SetCustomKey(key, value));
}
