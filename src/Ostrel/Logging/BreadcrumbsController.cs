/*
 * Applies the stored breadcrumb switches at start, then follows the remote configuration, whose
 * values are both stored and applied at once. Both routes end in Switch, which sets the flags on
 * Debug and copies them to crash reporting as custom keys.
 */
using Engine;

namespace Ostrel;

/// <summary>Switches breadcrumbs as the remote configuration says, and remembers it: the next launch has them from its
/// first scene on.</summary>
public static class BreadcrumbsController
{
    private const string BreadcrumbsRc = "BreadcrumbsConfig";
    private const string BreadcrumbsEnabled = "crumbs_enabled";
    private const string BreadcrumbsOnTopOfLogs = "crumbs_on_top_of_logs";

    /// <summary>Start hook.</summary>
    public static void BeforeSceneLoad()
    {
        var stored = Game.Current.Preferences;
        Switch(stored.GetInt(BreadcrumbsEnabled) != 0, stored.GetInt(BreadcrumbsOnTopOfLogs) != 0);
        // Comes after the stored values are applied, so that they cannot overwrite what the remote
        // configuration delivers.
        RemoteConfig.Instance.Follow<BreadcrumbsData>(BreadcrumbsRc, "Breadcrumbs", Apply);
    }

    private static void Apply(BreadcrumbsData data)
    {
        var stored = Game.Current.Preferences;
        // Flags are stored as 1 or 0, matching the != 0 test at start.
        stored.SetInt(BreadcrumbsEnabled, data.Enabled ? 1 : 0);
        stored.SetInt(BreadcrumbsOnTopOfLogs, data.AddOnTopOfDebugLog ? 1 : 0);
        Switch(data.Enabled, data.AddOnTopOfDebugLog);
    }

    private static void Switch(bool isEnabled, bool isOnTopOfLogs)
    {
        Debug.BreadcrumbsEnabled = isEnabled;
        // Has an effect only while breadcrumbs are enabled too, since Debug checks both flags
        // before a log message becomes a breadcrumb.
        Debug.BreadcrumbsOnTopOfLogs = isOnTopOfLogs;
        Crashlytics.SetCustomKey(BreadcrumbsEnabled, isEnabled.ToString());
        Crashlytics.SetCustomKey(BreadcrumbsOnTopOfLogs, isOnTopOfLogs.ToString());
    }

    private sealed class BreadcrumbsData
    {
        public bool Enabled = false;
        public bool AddOnTopOfDebugLog = false;
    }
}
