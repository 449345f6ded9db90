using Engine;
using Phone;

namespace Ostrel;

/// <summary>Crash reporting for callers that may come before the back end is ready: each call waits for it.</summary>
public sealed class FirebaseCrashlytics
{
    private static readonly AppValue<FirebaseCrashlytics> Running = new(() => new FirebaseCrashlytics());

    public static FirebaseCrashlytics Instance => Running.Value;

    public async Task LogAsync(string message)
    {
        await FirebaseCore.Instance.WhenReady;
        Crashlytics.Log(message);
    }

    public async Task LogExceptionAsync(Exception exception)
    {
        await FirebaseCore.Instance.WhenReady;
        Crashlytics.LogException(exception);
    }

    public async Task SetCustomKeyAsync(string key, string value)
    {
        await FirebaseCore.Instance.WhenReady;
        Crashlytics.SetCustomKey(key, value);
    }
}
