namespace Ostrel;

/// <summary>Crash reports, for callers that may come before the service is ready: each call waits for that. Any thread
/// may call.</summary>
public interface IFirebaseCrashlytics
{
    bool IsReady { get; }

    Task InitializeAsync(IFirebaseCore firebaseCore);

    /// <summary>Leaves a line that tells what happened before a crash.</summary>
    Task LogAsync(string message);

    /// <summary>Reports an error that did not end the app.</summary>
    Task LogExceptionAsync(Exception exception);

    Task SetUserIdAsync(string identifier);

    /// <summary>Sets a value that later reports carry.</summary>
    Task SetCustomKeyAsync(string key, string value);
}
