using Engine;
using Phone;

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

/// <summary>Reports reach the studio while ads may use the player's data.</summary>
public sealed class FirebaseCrashlytics : IFirebaseCrashlytics
{
    public const int AwaitReadyMillisecondsDelay = 50;

    private static readonly AppValue<IFirebaseCrashlytics> Running = new(() => new FirebaseCrashlytics());

    private IFirebaseCore? _firebaseCore;

    private FirebaseCrashlytics()
    {
    }

    public static IFirebaseCrashlytics Instance => Running.Value;

    public bool IsReady => _firebaseCore is { IsReady: true };

    public static void UpdateConsent() =>
        Crashlytics.SetCollectionEnabled(ConsentManager.Instance.Ads.IsConsentGiven);

    /// <summary>Start hook: the switch stands before the first line is written.</summary>
    public static void FollowConsent()
    {
        ConsentManager.Instance.OnAdsConsentChanged += UpdateConsent;
        UpdateConsent();
    }

    public Task InitializeAsync(IFirebaseCore firebaseCore)
    {
        _firebaseCore = firebaseCore;
        Crashlytics.SetUserId(Device.Current.Identity.DeviceId);
        return Task.CompletedTask;
    }

    public Task LogAsync(string message) => WhenReady(() => Crashlytics.Log(message));

    public Task LogExceptionAsync(Exception exception) => WhenReady(() => Crashlytics.LogException(exception));

    public Task SetUserIdAsync(string identifier) => WhenReady(() => Crashlytics.SetUserId(identifier));

    public Task SetCustomKeyAsync(string key, string value) => WhenReady(() => Crashlytics.SetCustomKey(key, value));

    private async Task WhenReady(Action call)
    {
        await Polling.Until(() => IsReady, AwaitReadyMillisecondsDelay);
        call();
    }
}
