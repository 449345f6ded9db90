using Engine;
using Phone;

namespace Ostrel.AnalyticsSystem;

public static class Config
{
    /// <summary>Whether events are sent once more under names that carry their values, for services that count names
    /// alone.</summary>
    public static bool SendDuplicatedSingleEvents => true;

    public const string DataPrefsName = "analytics_data";

    /// <summary>The counters as old versions of the app kept them.</summary>
    public const string DataFileName = "analytics-data.json";

    public static readonly TimeSpan SessionTimeoutDuration = TimeSpan.FromMinutes(30);

    public static string DefaultUserId => Device.Current.Identity.DeviceId;

    public static string DataSavingPath => Path.Combine(Game.Current.App.DataFolder, DataFileName);
}
