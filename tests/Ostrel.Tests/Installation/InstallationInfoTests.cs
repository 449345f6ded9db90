/*
 * Checks how InstallationInfo classifies a launch by comparing the running version with what
 * earlier launches stored. Launch starts a game over one data folder per test, so each game finds
 * the data of those before it, and a game is disposed before the next one starts. A test can plant
 * or damage stored data just before the start code reads it. The last test exercises the JSON
 * version converter alone, without a game.
 */
using System.Text.Json;
using Engine;
using Ostrel;

namespace OstrelTests;

public sealed class InstallationInfoTests : IDisposable
{
    private readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>
    /// The before hook stands ahead of OstrelStart.Hooks in the list, so that whatever it stores is
    /// in place when the start code looks for it.
    /// </summary>
    private TestGame Launch(string version, Action? before = null) => new(
        hooks: [new StartHook(StartPhase.CodeLoaded, before ?? (() => { })), .. OstrelStart.Hooks],
        dataFolder: folder.Path, change: setup => setup with { App = setup.App with { Version = version } });

    [Fact]
    public void Each_launch_knows_what_came_before_it()
    {
        // ToArray forces the five launches to run here, one after another. The static results are
        // read while their game is still alive.
        var launches = new[] { "1.4.2", "1.4.2", "1.5.0", "1.4.1", "1.4" }.Select(version =>
        {
            using var game = Launch(version);
            return (InstallationInfo.LaunchType, InstallationInfo.PreviousVersion.ToString());
        }).ToArray();
        // PreviousVersion is the last version that differed, not that of the launch before: the
        // second 1.4.2 still reports 0.0. The step from 1.4.1 to 1.4 is a downgrade because
        // Version ranks a missing third part below any given one.
        Assert.Equal(
            [
                (LaunchTypes.FirstLaunch, "0.0"), (LaunchTypes.Normal, "0.0"), (LaunchTypes.Updated, "1.4.2"),
                (LaunchTypes.Downgraded, "1.5.0"), (LaunchTypes.Downgraded, "1.4.1"),
            ], launches);
        // Repeated launches add nothing to the history, so six launches leave four versions, each
        // with one date.
        using var last = Launch("1.4");
        Assert.Equal("""["1.4.2","1.5.0","1.4.1","1.4"]""", DataCache.LoadString("inst_info_version_history"));
        var now = last.Calendar.Now.ToUnixTimeSeconds();
        Assert.Equal($"[{now},{now},{now},{now}]", DataCache.LoadString("inst_info_first_run_history"));
        Assert.Equal("1.4", DataCache.LoadString("inst_info_installed_version"));
        Assert.StartsWith("Launch Type: Normal\n\n#1. v1.4.2 at 6/15/2026 12:00:00", InstallationInfo.InfoString);
    }

    [Fact]
    public void An_installation_older_than_the_history_counts_as_an_update()
    {
        var installed = new DateTime(2020, 2, 3, 0, 0, 0, DateTimeKind.Local);
        // Only the installation date of another record exists here, no version history. That date
        // becomes the first entry, under the version 0.0.1.
        using var game = Launch("1.0.0", () =>
            DataCache.SaveData("custom_event_lib_data", new CustomEventLib.Data { InstalationDate = installed }));
        Assert.Equal((LaunchTypes.Updated, "0.0.1"),
            (InstallationInfo.LaunchType, InstallationInfo.PreviousVersion.ToString()));
        Assert.Equal(installed.ToUniversalTime(), InstallationInfo.FirstRunHistory[0]);
        Assert.StartsWith("Launch Type: Updated\n\n#1. v0.0.1 at ", InstallationInfo.InfoString);
    }

    [Fact]
    public void A_date_before_1970_is_stored_as_1970()
    {
        // The default date lies in the year 1 and would give negative Unix seconds; 0 is stored
        // instead.
        using var game = Launch("1.0.0", () =>
            DataCache.SaveData("custom_event_lib_data", new CustomEventLib.Data { InstalationDate = default }));
        Assert.StartsWith("[0,", DataCache.LoadString("inst_info_first_run_history"));
    }

    /// <summary>
    /// The launch type rests on the installed version alone. If that is unreadable, the launch
    /// counts as the first and adds 1.0.0 to a history that already holds it, hence 2. A damaged
    /// history empties the list but leaves the launch normal.
    /// </summary>
    [Theory]
    [InlineData("inst_info_installed_version", LaunchTypes.FirstLaunch, 2)]
    [InlineData("inst_info_version_history", LaunchTypes.Normal, 0)]
    [InlineData("inst_info_first_run_history", LaunchTypes.Normal, 0)]
    public void What_cannot_be_read_counts_as_absent(string damagedKey, LaunchTypes launch, int versions)
    {
        Launch("1.0.0").Dispose();
        using var game = Launch("1.0.0", () => Game.Current.Preferences.SetText(damagedKey, "?"));
        Assert.Equal((launch, versions), (InstallationInfo.LaunchType, InstallationInfo.VersionHistory.Count));
        Assert.Contains(damagedKey, Assert.Single(game.Errors).Text);
    }

    [Fact]
    public void Versions_are_written_for_other_systems_with_three_parts()
    {
        // Writing drops the fourth part and reading fills "4" up to 4.0. Four parts read as null,
        // whereas bad text or a bare number throws.
        var options = new JsonSerializerOptions { Converters = { new CustomVersionConverter() } };
        Version? Read(string json) => JsonSerializer.Deserialize<Version?>(json, options);
        Assert.Equal("\"1.2.3\"", JsonSerializer.Serialize(new Version(1, 2, 3, 4), options));
        Assert.Equal((new Version(4, 0), new Version(1, 2, 3)), (Read("\"4\""), Read("\"1.2.3\"")));
        Assert.Null(Read("null"));
        Assert.Null(Read("\"1.2.3.4\""));
        Assert.Equal("Error parsing version string: 1.x", Assert.Throws<JsonException>(() => Read("\"1.x\"")).Message);
        Assert.Throws<JsonException>(() => Read("12"));
    }
}
