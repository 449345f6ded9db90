/*
 * Passes user ids, user properties and events on to Firebase, after checks by
 * FirebaseDataValidator. Initialize stores the configuration and sets Status; later calls look
 * only at the configuration's UseFirebaseProvider switch, not at Status. An event has to pass
 * checks of its name and its parameter count before its parameters are judged one by one.
 */
using Phone;

namespace Ostrel.AnalyticsSystem;

/// <summary>Tells the studio's analytics whatever keeps to their limits.</summary>
public sealed class FirebaseProvider : IProvider
{
    private AnalyticsConfig _config = new();

    public ModuleStatus Status { get; private set; }

    public int LongestEventName => 40;

    public int EventsSentCount { get; private set; }

    public void Initialize(string userId, AnalyticsConfig config)
    {
        _config = config;
        // The single & runs all three calls even when an earlier one returns false; && would skip
        // the rest.
        var isTaken = Services.Tell(() => AnalyticsService.SetSignUpMethod("Google"))
            & Services.Tell(() => AnalyticsService.SetUserId(userId))
            & Services.Tell(() => AnalyticsService.SetSessionTimeout(Config.SessionTimeoutDuration));
        Status = isTaken ? ModuleStatus.Ready : ModuleStatus.Error;
    }

    public void SetUserProperty(string id, string value)
    {
        if (_config.UseFirebaseProvider && FirebaseDataValidator.ValidatePropertyData(id, value))
        {
            FirebaseAnalytics.Instance.SetUserPropertyAsync(id, value).FireAndForget();
        }
    }

    /// <summary>Too many parameters cost the whole event, one that is wrong only itself.</summary>
    public void SendEvent(string group, string eventName, Parameter[] parameters)
    {
        // The count check sees the array as it was passed in, so parameters that IsAccepted would
        // drop still count.
        if (_config.UseFirebaseProvider && FirebaseDataValidator.ValidateEventName(eventName)
            && FirebaseDataValidator.ValidateParametersLength(eventName, parameters))
        {
            FirebaseAnalytics.Instance.LogEvent(
                eventName, parameters.Where(parameter => IsAccepted(eventName, parameter))
                    .Select(parameter => new AnalyticsParameter(parameter.Id, parameter.Value!)).ToArray());
            // Counts events handed to LogEvent, including those that lost some or all of their
            // parameters.
            EventsSentCount++;
        }
    }

    /// <summary>
    /// False drops one parameter only. A null value is also reported as an exception.
    /// </summary>
    private static bool IsAccepted(string eventName, Parameter parameter)
    {
        if (!FirebaseDataValidator.ValidateParameterName(eventName, parameter.Id))
        {
            return false;
        }
        if (parameter.Value is null)
        {
            var message =
                $"Couldn't convert parameter `{parameter.Id}` of event `{eventName}` to a Firebase parameter.";
            FirebaseCrashlytics.Instance.LogExceptionAsync(new InvalidParameterException(message)).FireAndForget();
            Debug.LogError($"{nameof(FirebaseProvider)}: {message}");
            return false;
        }
        // Only strings have their value checked; a number, for instance, passes once its name is
        // valid.
        return parameter.Value is not string text
            || FirebaseDataValidator.ValidateParameterValue(eventName, parameter.Id, text);
    }
}
