using Engine;
using Phone;

namespace Ostrel;

/// <summary>Events count once the player has accepted the terms; in the United States from the start.</summary>
public sealed class FirebaseAnalytics : IFirebaseAnalytics
{
    public const int AwaitReadyMillisecondsDelay = 50;

    private static readonly AppValue<IFirebaseAnalytics> Running = new(() => new FirebaseAnalytics());
    private static readonly TimeSpan SessionTimeout = TimeSpan.FromMinutes(30);

    private IFirebaseCore? _firebaseCore;

    /// <summary>Since the start, for developers.</summary>
    private int _eventsSentCount;

    private FirebaseAnalytics()
    {
    }

    public static IFirebaseAnalytics Instance => Running.Value;

    public bool IsReady => _firebaseCore is { IsReady: true };

    public Task Initialize(IFirebaseCore firebaseCore)
    {
        _firebaseCore = firebaseCore;
        var consent = ConsentManager.Instance;
        if (!consent.AreTermsAccepted)
        {
            consent.OnTermsAccepted += static () => AnalyticsService.SetCollectionEnabled(true);
        }
        AnalyticsService.SetCollectionEnabled(consent.AreTermsAccepted || ConsentUtilities.IsAmericanUser);
        AnalyticsService.SetSignUpMethod("Google");
        AnalyticsService.SetUserId(Device.Current.Identity.DeviceId);
        AnalyticsService.SetSessionTimeout(SessionTimeout);
        return Task.CompletedTask;
    }

    public void LogEvent(string eventName, IReadOnlyList<AnalyticsParameter> parameters)
    {
        Debug.Log($"[Firebase Analytics] Sending event {eventName} with {parameters.Count} parameters.");
        AnalyticsService.LogEvent(eventName, parameters);
        _eventsSentCount++;
    }

    public Task LogEventAsync(string eventName, IReadOnlyList<AnalyticsParameter> parameters) =>
        WhenReady(() => LogEvent(eventName, parameters));

    public Task SetAnalyticsCollectionEnabledAsync(bool enabled) =>
        WhenReady(() => AnalyticsService.SetCollectionEnabled(enabled));

    public Task SetUserPropertyAsync(string name, string property) =>
        WhenReady(() => AnalyticsService.SetUserProperty(name, property));

    public Task SetUserIdAsync(string userId) => WhenReady(() => AnalyticsService.SetUserId(userId));

    public Task SetSessionTimeoutDurationAsync(TimeSpan timeSpan) =>
        WhenReady(() => AnalyticsService.SetSessionTimeout(timeSpan));

    private async Task WhenReady(Action call)
    {
        await Polling.Until(() => IsReady, AwaitReadyMillisecondsDelay);
        call();
    }
}
