using Engine;

namespace Ostrel;

/// <summary>Knows which versions have run on this installation.</summary>
public interface IInfoProvider
{
    LaunchTypes LaunchType { get; }

    /// <summary>The versions that ran here, oldest first.</summary>
    IReadOnlyList<Version> VersionHistory { get; }

    /// <summary>When each of them first ran, in UTC.</summary>
    IReadOnlyList<DateTime> FirstRunHistory { get; }
}

/// <summary>Decides once how this launch relates to the earlier ones, and keeps the list of versions that ran here.
/// What cannot be read back counts as never written.</summary>
public sealed class InfoProvider : IInfoProvider
{
    private const string InstalledVersionKey = "inst_info_installed_version";
    private const string VersionHistoryKey = "inst_info_version_history";
    private const string FirstRunHistoryKey = "inst_info_first_run_history";

    private readonly List<Version> versionHistory = [];
    private readonly List<DateTime> firstRunHistory = [];

    /// <param name="emulatedFirstVersion">Stands for the versions that ran here before any were noted.</param>
    public InfoProvider(Version emulatedFirstVersion)
    {
        Load();
        var installed = Version.TryParse(DataCache.LoadStringOrNone(InstalledVersionKey), out var known) ? known : null;
        if (installed is null && FirstInstallationTimeMigrator.MigrateInstallationTime(out var installedAt))
        {
            installed = emulatedFirstVersion;
            versionHistory = [emulatedFirstVersion];
            firstRunHistory = [installedAt.ToUniversalTime()];
            DataCache.SaveString(InstalledVersionKey, emulatedFirstVersion.ToString(), storeId: true);
        }
        LaunchType = installed is null ? LaunchTypes.FirstLaunch
            : installed == CurrentVersion ? LaunchTypes.Normal
            : installed < CurrentVersion ? LaunchTypes.Updated
            : LaunchTypes.Downgraded;
        if (LaunchType != LaunchTypes.Normal)
        {
            AddCurrentVersion();
        }
    }

    public static Version CurrentVersion =>
        Version.TryParse(Game.Current.App.Version, out var version) ? version : new Version(0, 0);

    public LaunchTypes LaunchType { get; }

    public IReadOnlyList<Version> VersionHistory => versionHistory;

    public IReadOnlyList<DateTime> FirstRunHistory => firstRunHistory;

    private void Load()
    {
        var versions = DataCache.LoadDataOrNone<List<string>>(VersionHistoryKey) ?? [];
        var dates = DataCache.LoadDataOrNone<List<uint>>(FirstRunHistoryKey) ?? [];
        if (versions.Count == dates.Count && versions.TrueForAll(version => Version.TryParse(version, out _)))
        {
            versionHistory.AddRange(versions.Select(Version.Parse));
            firstRunHistory.AddRange(dates.Select(seconds => TimeHelper.ToDateTime(seconds)));
        }
    }

    private void AddCurrentVersion()
    {
        versionHistory.Add(CurrentVersion);
        firstRunHistory.Add(Game.Current.Clock.GetUtcNow().UtcDateTime);
        DataCache.SaveString(InstalledVersionKey, CurrentVersion.ToString(), storeId: true);
        DataCache.SaveData(VersionHistoryKey, versionHistory.ConvertAll(version => version.ToString()), storeId: true);
        DataCache.SaveData(FirstRunHistoryKey, firstRunHistory.ConvertAll(ToStoredDate), storeId: true);
    }

    /// <summary>Whole seconds since 1970; an earlier date cannot be true.</summary>
    private static long ToStoredDate(DateTime date) => Math.Max(0, TimeHelper.ToUnixTime(date));
}

/// <summary>Finds installations that are older than the history of versions by what the custom events have
/// stored.</summary>
public static class FirstInstallationTimeMigrator
{
    public static bool MigrateInstallationTime(out DateTime date)
    {
        var stored = CustomEventLib.HasCustomEventsData ? CustomEventLib.LoadData() : null;
        date = stored?.InstalationDate ?? default;
        return stored is not null;
    }
}
