using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

/// <summary>A game whose analytics run, and what each service hears of it.</summary>
internal sealed class ReportingGame : TestGame
{
    /// <param name="beforeStart">Runs before the analytics start, at each launch.</param>
    /// <param name="isStarted">Whether they start at all.</param>
    public ReportingGame(Action? beforeStart = null, bool isStarted = true) : base(
        () =>
        {
            beforeStart?.Invoke();
            if (isStarted)
            {
                StartAnalytics();
            }
        },
        OstrelStart.Hooks) => RunUntil(() => FirebaseAnalytics.Instance.IsReady && (Analytics.IsReady || !isStarted));

    /// <summary>The events that the studio's analytics have heard, the app's own ones apart.</summary>
    public static string[] Firebase => Calls("AnalyticsService", "LogEvent").Where(heard => !IsOwn(heard)).ToArray();

    /// <summary>Those that the app sends by itself.</summary>
    public static string[] Own => Calls("AnalyticsService", "LogEvent").Where(IsOwn).ToArray();

    /// <summary>Those that the social network has heard.</summary>
    public static string[] Facebook => Calls("FacebookSdk", "LogAppEvent").Where(heard => !IsOwn(heard)).ToArray();

    public static string[] Attribution => Device.Current.Calls.All.Where(call => call.Service == "AttributionService")
        .Select(call => Write(call)["AttributionService.".Length..]).ToArray();

    public static string[] Properties => Calls("AnalyticsService", "SetUserProperty");

    public static void StartAnalytics() =>
        Analytics.Initialize(RemoteConfig.Instance, FacebookManager.CreateInstance());

    /// <summary>What the studio's analytics hear of this.</summary>
    public static string[] Sent(Action report)
    {
        var earlier = Firebase.Length;
        report();
        return Firebase[earlier..];
    }

    private static bool IsOwn(string heard) =>
        new[] { "hv_app_", "hv_played_", "rcid_", "evt_sent_background" }.Any(heard.StartsWith);

    private static string[] Calls(string service, string name) => Device.Current.Calls.All
        .Where(call => (call.Service, call.Name) == (service, name))
        .Select(call => Write(call)[$"{service}.{name}(".Length..^1]).ToArray();

    private static string Write(PhoneCall call) => call.ToString().Replace("\"", "");
}
