/*
 * Gives the whole program one place to ask about this installation's versions, and shows the
 * answers on a debug page. Questions go to the Provider, by default an InfoProvider that compares
 * the stored version with the running one. Creating it also writes to storage, so Initialize only
 * has to read the property.
 */
using Engine;
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>How this launch relates to earlier ones of the same installation.</summary>
public static class InstallationInfo
{
    /// <summary>
    /// Higher than the 0.0 that PreviousVersion gives for no earlier version, so the two can be
    /// told apart.
    /// </summary>
    private static readonly Version EmulatedFirstVersion = new(0, 0, 1);

    private static readonly AppValue<IInfoProvider> ProviderInUse = new(() => new InfoProvider(EmulatedFirstVersion));
    /// <summary>
    /// A Provider set after this text or the history was made does not change them.
    /// </summary>
    private static readonly AppValue<string> Info = new(() => $"Launch Type: {LaunchType}\n\n{HistoryString}");
    private static readonly AppValue<string> History = new(DescribeHistory);

    public static Version CurrentVersion => InfoProvider.CurrentVersion;

    /// <summary>Answers the questions below.</summary>
    public static IInfoProvider Provider
    {
        get => ProviderInUse.Value;
        set => ProviderInUse.Value = value;
    }

    public static LaunchTypes LaunchType => Provider.LaunchType;

    /// <inheritdoc cref="IInfoProvider.VersionHistory"/>
    public static IReadOnlyList<Version> VersionHistory => Provider.VersionHistory;

    /// <inheritdoc cref="IInfoProvider.FirstRunHistory"/>
    public static IReadOnlyList<DateTime> FirstRunHistory => Provider.FirstRunHistory;

    /// <summary>The version before this one, or 0.0.</summary>
    public static Version PreviousVersion => VersionHistory.Count > 1 ? VersionHistory[^2] : new Version(0, 0);

    /// <summary>Made once, as is <see cref="HistoryString"/>.</summary>
    public static string InfoString => Info.Value;

    public static string HistoryString => History.Value;

    /// <summary>Start hook: notes this launch.</summary>
    public static void Initialize() => _ = Provider;

    /// <summary>
    /// Pairs versions with dates by position, so both lists must keep the same order.
    /// </summary>
    private static string DescribeHistory() =>
        string.Concat(VersionHistory.Zip(FirstRunHistory).Select((run, i) =>
        {
            // ConvertTimeFromUtc throws for a date marked as local, so providers must deliver UTC.
            var date = TimeZoneInfo.ConvertTimeFromUtc(run.Second, Game.Current.Clock.LocalTimeZone);
            return $"#{i + 1}. v{run.First} at {date}\n";
        }));
}

/// <summary>
/// InfoProvider chooses by the stored version: none is FirstLaunch, an equal one Normal, an older
/// one Updated, a newer one Downgraded. Stored 1.2.0 and running 1.3.0 is Updated.
/// </summary>
public enum LaunchTypes
{
    Normal = 0,
    FirstLaunch = 1,
    Updated = 1025,
    Downgraded = 2049,
}

public sealed class InstallationInfoDebugPage : DebugMenuPage
{
    public override string PageTitle => "Installation Info";

    protected override void AddRows()
    {
        AddText("Launch Type", InstallationInfo.LaunchType.ToString());
        // History follows the order of running, so after 1.2, 1.3 and back to 1.2 this shows 1.3.
        AddText("Previous Version", InstallationInfo.PreviousVersion.ToString());
        AddLongText("Installation History", InstallationInfo.HistoryString);
    }
}
