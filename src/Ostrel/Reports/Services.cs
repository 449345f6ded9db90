using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Engine;
using Phone;

namespace Ostrel;

/// <summary>The one way to tell the phone's services something that the game can do without: crash reports, analytics,
/// attribution, advertising. Any thread may call.</summary>
public static class Services
{
    private static readonly AppValue<ConcurrentDictionary<string, bool>> Refused = new(() => []);

    /// <summary>A service that refuses never stops the caller. The log says so once: most calls come again and
    /// again.</summary>
    /// <returns>Whether the service has taken it.</returns>
    public static bool Tell(Action call, [CallerArgumentExpression(nameof(call))] string name = "")
    {
        try
        {
            call();
            return true;
        }
        catch (Exception exception)
        {
            if (Refused.Value.TryAdd(name, true))
            {
                Game.Current.Log.Error($"A service refuses a call: {name}", exception);
            }
            return false;
        }
    }
}

/// <summary>What crash reports tell. It counts at once; a call before the studio's services have started takes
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
