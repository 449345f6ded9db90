/*
 * Lets a developer send events, a user id and user properties to analytics by hand. Each button
 * starts a method that asks for its texts in turn, checks them if the toggle is on, and passes
 * them to the service. Events go out at once through LogEvent, while the id and the property wait
 * until the service is ready.
 */
using Ostrel.AnalyticsSystem;
using Ostrel.DebugSystem;
using Phone;

namespace Ostrel;

/// <summary>Sends the studio's analytics whatever a developer types, checked as the game checks its own events or
/// not.</summary>
public sealed class FirebaseAnalyticsDebugPage : DebugMenuPage
{
    private const string PopupTitle = "Firebase Analytics";

    /// <summary>
    /// Off at first. The toggle takes its initial position from here and writes back to it.
    /// </summary>
    private bool _validateData;

    public override string PageTitle => "Firebase Analytics";

    /// <summary>
    /// Looked up at each use, so the rows follow whatever instance is current.
    /// </summary>
    private static IFirebaseAnalytics Service => FirebaseAnalytics.Instance;

    protected override void AddRows()
    {
        // Given as a function, since the count grows while the page is open.
        AddText("Events Sent", () => $"{Service.EventsSentCount}");
        AddButton("Log custom event", () => LogCustomEvent().FireAndForget());
        AddButton("Set custom user id", () => SetUserId().FireAndForget());
        AddButton("Set custom user property", () => SetUserProperty().FireAndForget());
        AddButton("Log event with 30 params", LogEventWith30Params);
        AddToggle("Validate data", _validateData, isOn => _validateData = isOn);
    }

    private async Task LogCustomEvent()
    {
        var name = await AskOr("test_event", "Enter the event name to send", "Next");
        var parameter = await AskOr("test_param", "Enter a name for the parameter", "Next");
        var value = await AskOr("test_value", $"Enter a value for parameter {parameter}", "Send");
        // The checks stop at the first that fails, and then nothing is sent. With the toggle off
        // none of them runs.
        if (!_validateData || (FirebaseDataValidator.ValidateEventName(name)
            && FirebaseDataValidator.ValidateParameterName(name, parameter)
            && FirebaseDataValidator.ValidateParameterValue(name, parameter, value)))
        {
            Service.LogEvent(name, [new AnalyticsParameter(parameter, value)]);
        }
    }

    /// <summary>
    /// The id is passed on unchecked, whatever the toggle says.
    /// </summary>
    private static async Task SetUserId() =>
        await Service.SetUserIdAsync(await Ask(PopupTitle, "Enter the user id to set", "user_id", "Set"));

    private async Task SetUserProperty()
    {
        // Ask is used directly here, so an empty answer is not replaced by the hint as it is in
        // LogCustomEvent.
        var name = await Ask(PopupTitle, "Enter custom property name", "custom_property", "Next");
        var value = await Ask(PopupTitle, "Enter custom property value", "custom_value", "Set");
        if (!_validateData || FirebaseDataValidator.ValidatePropertyData(name, value))
        {
            await Service.SetUserPropertyAsync(name, value);
        }
    }

    /// <summary>More than the service takes.</summary>
    private void LogEventWith30Params()
    {
        const string name = "test_30_params_event";
        // Gives param_0 to param_29, with values numbered alike.
        var parameters = Enumerable.Range(0, 30)
            .Select(i => new AnalyticsParameter($"param_{i}", $"value_{i}")).ToArray();
        // With the toggle on, only this one check decides; the names and values are not put
        // through the checks that LogCustomEvent uses.
        if (!_validateData || FirebaseDataValidator.ValidateParametersLength(name, parameters))
        {
            Service.LogEvent(name, parameters);
        }
    }

    /// <summary>An empty answer stands for the hint.</summary>
    private static async Task<string> AskOr(string hint, string message, string button) =>
        await Ask(PopupTitle, message, hint, button) is { Length: > 0 } answer ? answer : hint;
}
