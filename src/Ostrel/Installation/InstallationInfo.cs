using Engine;

namespace Ostrel;

/// <summary>How this launch relates to earlier ones of the same installation.</summary>
public static class InstallationInfo
{
    private static readonly Version EmulatedFirstVersion = new(0, 0, 1);

    private static readonly AppValue<InfoProvider> Provider = new(() => new InfoProvider(EmulatedFirstVersion));
    private static readonly AppValue<string> History = new(DescribeHistory);

    public static Version CurrentVersion => InfoProvider.CurrentVersion;

    public static LaunchTypes LaunchType => Provider.Value.LaunchType;

    /// <summary>The versions that ran here, oldest first.</summary>
    public static IReadOnlyList<Version> VersionHistory => Provider.Value.VersionHistory;

    /// <summary>When each of them first ran, in UTC.</summary>
    public static IReadOnlyList<DateTime> FirstRunHistory => Provider.Value.FirstRunHistory;

    /// <summary>The version before this one, or 0.0.</summary>
    public static Version PreviousVersion => VersionHistory.Count > 1 ? VersionHistory[^2] : new Version(0, 0);

    public static string InfoString => $"Launch Type: {LaunchType}\n\n{HistoryString}";

    public static string HistoryString => History.Value;

    /// <summary>Start hook: notes this launch.</summary>
    public static void Initialize() => _ = Provider.Value;

    private static string DescribeHistory() =>
        string.Concat(VersionHistory.Zip(FirstRunHistory).Select((run, i) =>
        {
            var date = TimeZoneInfo.ConvertTimeFromUtc(run.Second, Game.Current.Calendar.LocalTimeZone);
            return $"#{i + 1}. v{run.First} at {date}\n";
        }));
}
