/*
 * Checks that counters kept by an older iOS app are carried over into the custom events once. The
 * mock preferences play the old app's storage and the mock counters receive the result; both have
 * to be in place before Migrate is called on the migrator. A migration key remembers that the work
 * is done until ClearMigrationKey removes it.
 */
using Ostrel;
using Ostrel.CustomEvents;
using Phone;

namespace OstrelTests;

public sealed class IosMigrationTests
{
    private static MockiOSPrefsSystem.Data OldValues(string lastDay) => new()
    {
        Integers = new Dictionary<string, int>
        {
            ["HVApStNOK"] = 12,
            ["HVApStNdpK"] = 5,
            ["HVApStmpk"] = 30,
            ["HVApStNGSK"] = 7,
            ["HVApStNGFK"] = 6,
        },
        Doubles = new Dictionary<string, double> { ["HVApStIDk"] = 1568735559.0 },
        Strings = new Dictionary<string, string> { ["HVApStLDOk"] = lastDay },
    };

    [Theory]
    [InlineData("20190918", "2019-09-18")]
    [InlineData("18 Sep 2019", "2026-06-15 16:00")]
    public void What_the_old_app_counted_is_added_once(string lastDay, string expectedDay)
    {
        using var game = new TestGame();
        var counters = new MockNativeCustomEvents();
        // Already triggered before the migration. The two counts of 35 below agree only if it is
        // not added a second time.
        counters.GetData().TriggeredConditions.Add("evt_OpenAppD1");
        CustomEventsIosMigrator.Initialize(counters);
        var old = new MockiOSPrefsSystem();
        old.InjectData(OldValues(lastDay));
        ABaseIosMigrator.PreferencesSystem = old;
        var migrator = CustomEventsIosMigrator.Instance!;

        migrator.Migrate(deleteKey: false, force: false);
        // Skipped, because the first call has set the key. It must not delete the old values
        // either, or the third call would find nothing to add.
        migrator.Migrate(deleteKey: true, force: false);

        var data = counters.GetData();
        Assert.Equal(
            new Dictionary<CustomEventTrigger, long>
            {
                [CustomEventTrigger.StartSession] = 12,
                [CustomEventTrigger.DailySession] = 5,
                [CustomEventTrigger.SecondsPlayed] = 1800,
                [CustomEventTrigger.StartGame] = 7,
                [CustomEventTrigger.EndGame] = 6,
            },
            data.Events);
        Assert.Equal(35, data.TriggeredConditions.Distinct().Count());
        Assert.Equal(35, data.TriggeredConditions.Count);
        Assert.Equal(new DateTime(2019, 9, 17, 15, 52, 39, DateTimeKind.Utc), data.InstalationDate);
        Assert.Equal(DateTime.Parse(expectedDay), data.DailySessionTimeStamp);

        Assert.Contains("NUM_OPENS_KEY-> HasData True, Value: <color", migrator.GetStateString());
        migrator.ClearMigrationKey();
        migrator.Migrate(deleteKey: true, force: false);
        // 12 and 12 again: migrating adds to the counters instead of replacing them. This time the
        // old key is deleted as well.
        Assert.Equal(24, data.Events[CustomEventTrigger.StartSession]);
        Assert.False(old.HasKey("HVApStNOK"));
    }

    [Theory]
    [InlineData(Platform.Android, "")]
    [InlineData(Platform.Ios, null)]
    public void Where_the_old_app_has_left_nothing_nothing_is_migrated(Platform platform, string? text)
    {
        using var game = new TestGame(() => Device.Current.Settings.Platform = platform);
        CustomEventsIosMigrator.Initialize(new MockNativeCustomEvents());
        var migrator = CustomEventsIosMigrator.Instance!;
        migrator.Migrate(deleteKey: true, force: false);
        // With no old values the migration is not marked as done.
        Assert.False(migrator.HasMigrated);
        // The platforms differ in what a missing text looks like: empty on Android, null on iOS.
        Assert.Equal(text, ABaseIosMigrator.GetStringKey("HVApStLDOk"));
        Assert.Contains("\nNUM_OPENS_KEY-> HasData False, Value: null\n", migrator.GetStateString());
        Assert.EndsWith("No events dispatched\n", migrator.GetStateString());
    }
}
