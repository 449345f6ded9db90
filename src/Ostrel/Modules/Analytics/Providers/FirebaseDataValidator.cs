/*
 * Checks names, values and counts against Firebase's limits before anything is sent. Each Validate
 * method returns true when the data fits; otherwise it goes through Refuse, which reports to
 * Crashlytics, writes the rule to the log and returns false. The exceptions declared below only
 * label those reports and are not thrown here, so a caller must act on the result. The checks are
 * independent: an event needs its name, its number of parameters and each parameter's name and
 * value checked separately.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;

namespace Ostrel.AnalyticsSystem;

/// <summary>The limits of the studio's analytics, which drop in silence what breaks them. Here it is refused, logged
/// and reported.</summary>
public static partial class FirebaseDataValidator
{
    /// <summary>
    /// The limits are inclusive: 25 parameters pass and 26 are refused.
    /// </summary>
    private const int MostParameters = 25;
    private const int LongestValue = 100;
    /// <summary>
    /// Applies to user properties only; a text of 50 characters passes as a parameter value but not
    /// as a property value.
    /// </summary>
    private const int LongestPropertyValue = 36;

    /// <summary>
    /// Compared case by case, so these must stay in lower case; the Manager lowers event and
    /// property names before a provider sees them. The underscore belongs to the prefix: ga_level
    /// is refused, gallery is not.
    /// </summary>
    private static readonly string[] RefusedPrefixes = ["firebase_", "google_", "ga_"];

    /// <summary>
    /// Whole names are matched, with case: error is refused, error_shown passes.
    /// </summary>
    private static readonly HashSet<string> ReservedEventNames =
    [
        "ad_activeview", "ad_click", "ad_exposure", "ad_query", "ad_reward", "adunit_exposure", "app_background",
        "app_clear_data", "app_exception", "app_remove", "app_store_refund", "app_store_subscription_cancel",
        "app_store_subscription_convert", "app_store_subscription_renew", "app_update", "app_upgrade",
        "dynamic_link_app_open", "dynamic_link_app_update", "dynamic_link_first_open", "error", "first_open",
        "first_visit", "in_app_purchase", "notification_dismiss", "notification_foreground", "notification_open",
        "notification_receive", "os_update", "session_start", "session_start_with_rollout", "user_engagement",
    ];

    /// <summary>
    /// Kept apart from the event names, so user_id is refused for a property but not for an event.
    /// </summary>
    private static readonly HashSet<string> ReservedPropertyNames =
    [
        "first_open_time", "first_visit_time", "last_deep_link_referrer", "user_id", "first_open_after_install",
    ];

    /// <summary>
    /// Runs from the name's form to the prefix to the reserved names and stops at the first
    /// failure, so one bad name gives one report.
    /// </summary>
    public static bool ValidateEventName([NotNullWhen(true)] string? eventName)
    {
        // Must come first: it also turns away null, which the two later checks don't accept.
        if (!Fits(EventNameRegex, eventName))
        {
            return Refuse(
                new InvalidNameException($"Event name `{eventName}` contains invalid characters or it is too long."),
                "Firebase event names must start with a letter and contain only letters, numbers and underscores and "
                + "be up to 40 characters long.");
        }
        if (!IsStringAllowed(eventName))
        {
            return Refuse(new NameNotAllowedException($"Event name `{eventName}` is not allowed."),
                "Firebase does not allow events starting with `firebase_`, `google_` or `ga_`.");
        }
        // Refuse runs only when the left side is false, and its own false then becomes the result.
        // The other one-expression checks work the same way.
        return !IsEventNameReserved(eventName) || Refuse(
            new NameNotAllowedException($"Event name `{eventName}` is reserved."),
            "Firebase does not accept events with reserved event names.");
    }

    public static bool ValidateParametersLength<T>(string? eventName, T[] parameters) =>
        ValidateParametersLength(eventName, parameters.Length);

    /// <summary>
    /// The report carries just the event's name as its text, so the log gets a message of its own
    /// with the actual count.
    /// </summary>
    public static bool ValidateParametersLength(string? eventName, int length) =>
        length <= MostParameters || Refuse(new TooManyParametersException(eventName ?? ""),
            $"Firebase allows up to {MostParameters} parameters.",
            $"Event `{eventName}` has too many parameters ({length}).");

    /// <summary>
    /// Parameter names have no reserved list; only form and prefix count.
    /// </summary>
    public static bool ValidateParameterName(string? eventName, [NotNullWhen(true)] string? parameterName)
    {
        // An absent name, a leading digit as in 2nd_try, a hyphen and a 41st character all end in
        // this one refusal.
        if (!Fits(ParameterNameRegex, parameterName))
        {
            return Refuse(
                new InvalidNameException($"Parameter name `{parameterName}` for event `{eventName}` is not allowed."),
                "Firebase allows up to 40 characters.");
        }
        return IsStringAllowed(parameterName) || Refuse(
            new NameNotAllowedException($"Parameter name `{parameterName}` is not allowed."),
            "Firebase does not allow parameters starting with `firebase_`, `google_` or `ga_`.");
    }

    /// <summary>
    /// For texts only, since numbers have no length to check. The value must not be null; an empty
    /// one passes. Length counts UTF-16 units, so an emoji outside the basic plane takes two of the
    /// hundred.
    /// </summary>
    public static bool ValidateParameterValue(string? eventName, string? parameterName, string parameterValue) =>
        parameterValue.Length <= LongestValue || Refuse(
            new ValueTooLongException(
                $"Value `{parameterValue}` of parameter `{parameterName}` for event `{eventName}` is too long."),
            $"Firebase allows up to {LongestValue} characters for parameter values.");

    /// <summary>
    /// Name and value are checked together, the value last, so a value that is too long is reported
    /// only when the name has passed.
    /// </summary>
    public static bool ValidatePropertyData([NotNullWhen(true)] string? propertyName, string propertyValue)
    {
        if (!Fits(PropertyNameRegex, propertyName))
        {
            return Refuse(
                new InvalidNameException(
                    $"User property name `{propertyName}` contains invalid characters or it is too long."),
                "Firebase user property names must start with a letter and contain only letters, numbers and "
                + "underscores and be up to 24 characters long.");
        }
        if (!IsStringAllowed(propertyName))
        {
            return Refuse(new NameNotAllowedException($"Event name `{propertyName}` is not allowed."),
                "Firebase does not allow user properties starting with `firebase_`, `google_` or `ga_`.");
        }
        if (IsPropertyNameReserved(propertyName))
        {
            return Refuse(new NameNotAllowedException($"Proprety name `{propertyName}` is reserved."),
                "Firebase does not accept properties with reserved names.");
        }
        return propertyValue.Length <= LongestPropertyValue || Refuse(
            new ValueTooLongException(
                $"User property value `{propertyValue}` for property {propertyName} is too long."),
            $"Firebase allows up to {LongestPropertyValue} characters for property values.");
    }

    /// <summary>
    /// Ordinal comparison keeps the result the same whatever the phone's language is.
    /// </summary>
    public static bool IsStringAllowed(string text) =>
        !RefusedPrefixes.Any(prefix => text.StartsWith(prefix, StringComparison.Ordinal));

    public static bool IsEventNameReserved(string eventName) => ReservedEventNames.Contains(eventName);

    public static bool IsPropertyNameReserved(string propertyName) => ReservedPropertyNames.Contains(propertyName);

    // The last character counts: "$" would let a line break pass behind it.
    [GeneratedRegex(@"^[a-zA-Z][a-zA-Z0-9_]{0,39}\z")]
    private static partial Regex EventNameRegex { get; }

    /// <summary>
    /// Shares the event pattern, so a change to that one changes parameter names as well.
    /// </summary>
    private static Regex ParameterNameRegex => EventNameRegex;

    /// <summary>
    /// One letter and up to 23 more characters make the 24 that the refusal's text names; change
    /// both together.
    /// </summary>
    [GeneratedRegex(@"^[a-zA-Z][a-zA-Z0-9_]{0,23}\z")]
    private static partial Regex PropertyNameRegex { get; }

    /// <summary>
    /// IsMatch throws on null, so null is sorted out first. The attribute tells the compiler that a
    /// name that fits isn't null, which the callers rely on.
    /// </summary>
    private static bool Fits(Regex pattern, [NotNullWhen(true)] string? name) =>
        name is not null && pattern.IsMatch(name);

    /// <param name="problem">What crash reports are told.</param>
    /// <param name="rule">What holds instead, for the reader of the log.</param>
    /// <param name="message">What the log says when it isn't the problem's own text.</param>
    private static bool Refuse(Exception problem, string rule, string? message = null)
    {
        // Not awaited, so a refusal doesn't hold up the caller while the report is on its way.
        FirebaseCrashlytics.Instance.LogExceptionAsync(new HandledException(problem, null)).FireAndForget();
        Debug.LogError($"{nameof(FirebaseProvider)}: {message ?? problem.Message} {rule}");
        // Constant, so that callers can return the call itself or put it behind an or.
        return false;
    }
}

/// <summary>A name has other characters than letters, digits and underscores, or too many.</summary>
public sealed class InvalidNameException(string message) : Exception(message);

/// <summary>A name that the service keeps for itself.</summary>
public sealed class NameNotAllowedException(string message) : Exception(message);

/// <summary>
/// Its message is the event's name alone, or empty when there is none.
/// </summary>
public sealed class TooManyParametersException(string message) : Exception(message);

/// <summary>
/// Used for parameter values and for user property values; the message tells which and repeats the
/// value in full.
/// </summary>
public sealed class ValueTooLongException(string message) : Exception(message);

/// <summary>A parameter without a value.</summary>
public sealed class InvalidParameterException(string message) : Exception(message);
