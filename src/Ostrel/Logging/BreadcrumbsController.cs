using Engine;
using Phone;

namespace Ostrel;

/// <summary>Switches breadcrumbs as the remote configuration says, and remembers it: the next launch has them from its
/// first scene on.</summary>
public static class BreadcrumbsController
{
    private const string RemoteKey = "BreadcrumbsConfig";
    private const string EnabledKey = "crumbs_enabled";
    private const string OnTopOfLogsKey = "crumbs_on_top_of_logs";

    /// <summary>Start hook.</summary>
    public static void Initialize()
    {
        var stored = Game.Current.Preferences;
        Switch(stored.GetInt(EnabledKey) != 0, stored.GetInt(OnTopOfLogsKey) != 0);
        ApplyRemoteConfig();
        RemoteConfig.Instance.OnConfigFetched += ApplyRemoteConfig;
    }

    private static void ApplyRemoteConfig() => ApplyRemoteConfigAsync().FireAndForget();

    private static async Task ApplyRemoteConfigAsync()
    {
        if (await RemoteConfig.Instance.DeserializeAsync<BreadcrumbsData>(RemoteKey, "Breadcrumbs") is { } data)
        {
            var stored = Game.Current.Preferences;
            stored.SetInt(EnabledKey, data.Enabled ? 1 : 0);
            stored.SetInt(OnTopOfLogsKey, data.AddOnTopOfDebugLog ? 1 : 0);
            Switch(data.Enabled, data.AddOnTopOfDebugLog);
        }
    }

    private static void Switch(bool isEnabled, bool isOnTopOfLogs)
    {
        Debug.BreadcrumbsEnabled = isEnabled;
        Debug.BreadcrumbsOnTopOfLogs = isOnTopOfLogs;
        Crashlytics.SetCustomKey(EnabledKey, isEnabled.ToString());
        Crashlytics.SetCustomKey(OnTopOfLogsKey, isOnTopOfLogs.ToString());
    }

    private sealed class BreadcrumbsData
    {
        public bool Enabled = false;
        public bool AddOnTopOfDebugLog = false;
    }
}
