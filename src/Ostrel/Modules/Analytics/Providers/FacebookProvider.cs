/*
 * Passes the Manager's events on to FacebookManager, with their parameters turned into a
 * dictionary, and counts them. Initialize keeps the configuration object itself, so its switch is
 * read at each event and can change while the app runs. LongestEventName keeps the interface's
 * default, so flattened events of any length arrive here too.
 */
namespace Ostrel.AnalyticsSystem;

/// <summary>Tells the social network everything, unchecked: it has no limits of its own.</summary>
public sealed class FacebookProvider(FacebookManager facebook) : IProvider
{
    private AnalyticsConfig _config = new();

    public ModuleStatus Status => facebook.Status;

    public int EventsSentCount { get; private set; }

    public void Initialize(string userId, AnalyticsConfig config)
    {
        _config = config;
        facebook.Initialize();
    }

    /// <summary>The social network has none.</summary>
    public void SetUserProperty(string id, string value)
    {
    }

    public void SendEvent(string group, string eventName, Parameter[] parameters)
    {
        if (!_config.UseFacebookProvider)
        {
            return;
        }
        if (parameters.Length > 0)
        {
            facebook.LogAppEvent(eventName, Convert(eventName, parameters));
        }
        else
        {
            facebook.LogAppEvent(eventName);
        }
        // Reached only when the call above has returned, so an event whose sending threw isn't
        // counted.
        EventsSentCount++;
    }

    private static Dictionary<string, object> Convert(string eventName, Parameter[] parameters)
    {
        var converted = new Dictionary<string, object>(parameters.Length);
        foreach (var parameter in parameters)
        {
            var id = parameter.Id;
            if (parameter.Value is null)
            {
                Report($"Can't convert parameter {id} to known type");
            }
            // The first value of an id stays: number 1 followed by number 2 sends 1 and reports
            // the second. An absent value goes out as conversion_failed, so the event keeps the
            // parameter.
            if (!converted.TryAdd(id, parameter.Value ?? "conversion_failed"))
            {
                Report($"event {eventName} already contains a parameter {id}");
            }
        }
        return converted;
    }

    private static void Report(string problem) => FirebaseCrashlytics.Instance
        .LogExceptionAsync(new Exception($"{nameof(FacebookProvider)}: {problem}")).FireAndForget();
}
