/*
 * Checks the inventory together with its cloud storage: counts, events, capacities, initial items,
 * lent items, merging with a second device and damaged records. Each start of the game creates the
 * services anew over the same OtherDevice and clock, and writes the events to heard, where tests
 * compare both content and order. Capacities and initial items from the remote configuration apply
 * once FetchConfig has run. Tests move the calendar by hand to let lent items expire.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class InventoryTests : IDisposable
{
    private const string Key = Inventory.DataKey;

    private readonly OtherDevice other = new();
    private readonly FakeOnlineTime clock = new();
    private readonly List<string> heard = [];
    private readonly TestGame game;
    /// <summary>
    /// A capacity of -1 means no limit and is reported as int.MaxValue. A test that replaces this
    /// text must restart the game, as a start hook reads it.
    /// </summary>
    private string config = """{"Capacities":[{"ItemId":"lamp","Capacity":1},{"ItemId":"free","Capacity":-1}]}""";

    /// <summary>
    /// DataCloud has to be set up before the inventory, which takes its instance. The events are
    /// subscribed after Initialize, so heard holds nothing raised during it. Because this runs at
    /// each start, the subscriptions survive a restart.
    /// </summary>
    public InventoryTests() => game = new TestGame(
        () =>
        {
            ServiceLocator<INativeLogger>.SetInstance(new NativeLoggerDummy());
            DataCloud.CreateInstance().Initialize(other);
            Inventory.CreateInstance().Initialize(
                DataCloud.Instance!, new Ostrel.TimeProvider(clock), RemoteConfig.Instance);
            Held.OnInventoryChanged += () => heard.Add("changed");
            Held.OnItemsAdded += items => heard.Add("added" + Describe(items));
            Held.OnItemsRemoved += items => heard.Add("removed" + Describe(items));
            Held.OnTempItemsAdded += items => heard.Add($"lent {items.Count}");
            Held.OnTempItemsRemoved += items => heard.Add($"took back {items.Count}");
        },
        [
            new(StartPhase.CodeLoaded, () =>
                Device.Current.Settings.RemoteConfig.RemoteValues[Inventory.RemoteConfigKey] = config),
            .. OstrelStart.Hooks,
        ]);

    private static Inventory Held => Inventory.Instance!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_change_is_saved_and_told_in_its_own_order()
    {
        // The order of "changed" and the item event differs from method to method, and listeners
        // may depend on it: a single grant names the item first, a list or a removal tells of the
        // change first.
        Check(() => Held.AddItem("a", 10), "added a10", "changed");
        Check(() => Held.AddItemConfig(new ItemConfig { ItemId = "a" }), "added a1", "changed");
        Check(() => Held.AddItems([Some("a", 2), Some("b", 0)]), "changed", "added a2 b0");
        // With Seconds set, "c" is lent rather than counted. It is announced as added, yet it is
        // missing from Items at the end and is one of the two items lent again below.
        Check(() => Held.AddItemConfigs([new ItemConfig { ItemId = "c", Count = 2, Seconds = 9 }]),
            "changed", "added c2");
        // A single removal reports what is left: 10 + 1 + 2 - 3 = 10.
        Check(() => Assert.True(Held.RemoveItem("a", 3)), "changed", "removed a10");
        // A list reports the amounts removed instead. Of the 10 held, 3 go; the 8 exceed the
        // remaining 7 and "d" is not held, so both are skipped without spoiling the rest.
        Check(() => Held.RemoveItems([Some("a", 3), Some("a", 8), Some("d", 1)]), "changed", "removed a3");
        Check(() => Assert.False(Held.RemoveItem("a", 8)));
        Check(() => Assert.True(Held.RemoveItem("a", 7)), "changed", "removed a0");
        Check(() => Held.AddItem("a", 0));
        Check(() => Held.AddTemporaryItem("t", 60, true), "lent 1", "changed");
        Check(() => Held.AddTemporaryItems([.. Held.GetTemporaryItems()]), "changed", "lent 2");
        Check(() => Assert.True(Held.RemoveTemporaryItem(Held.GetTemporaryItems()[0])), "took back 1", "changed");
        // An item used up stays in the list with a count of 0.
        Assert.Equal(["a0"], Held.Items.Select(Describe));

        // Clears the list first and compares all of it, so a surplus event fails as well, and no
        // expected text means silence.
        void Check(Action act, params string[] expected)
        {
            heard.Clear();
            act();
            Assert.Equal(expected, heard);
        }
    }

    [Fact]
    public void What_was_granted_stays_whoever_fails_when_he_hears_of_it()
    {
        // The listeners throw, but both grants must already be stored: the exceptions end up as
        // two errors and the items outlive a killed game.
        Held.OnItemsAdded += _ => throw new InvalidOperationException();
        Held.OnTempItemsAdded += _ => throw new InvalidOperationException();
        Held.AddItem("coin", 5);
        Held.AddTemporaryItem("t", 60, true);
        Assert.Equal(2, game.Errors.Count);
        game.Frame();
        game.KillAndRestart();
        Assert.Equal((5, true), (Held.GetItemsCount("coin"), Held.HasTemporaryItem("t")));
    }

    [Fact]
    public void What_makes_no_sense_is_refused_and_changes_nothing()
    {
        // Assert.Throws accepts the exact type only, so a null argument too must raise a plain
        // ArgumentException, not the derived ArgumentNullException.
        Assert.Throws<ArgumentException>("itemId", () => Held.AddItem("", 1));
        Assert.Throws<ArgumentException>("count", () => Held.AddItem("a", -1));
        Assert.Throws<ArgumentException>("count", () => Held.RemoveItem("a", -1));
        Assert.Throws<ArgumentException>("itemConfig", () => Held.AddItemConfig(null!));
        Assert.Throws<ArgumentException>("item", () => Held.AddItems([null!]));
        Assert.Throws<ArgumentException>("itemId", () => Held.GetItemsCount(""));
        Assert.Throws<ArgumentException>("item", () => Held.GetTemporaryItemRemainingDuration(null!));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_cap_cuts_what_is_added_and_what_was_too_much()
    {
        // No capacity applies before the configuration is fetched, so 3 lamps go in. The next
        // grant cuts them to 1, and the event reports the real difference, 1 - 3 = -2. For "free"
        // the sum stops at int.MaxValue instead of overflowing.
        Held.AddItem("lamp", 3);
        FetchConfig();
        heard.Clear();
        Held.AddItem("lamp", 1);
        Held.AddItem("lamp", 1);
        Held.AddItem("free", int.MaxValue);
        Held.AddItem("free", int.MaxValue);
        Assert.Equal(["added lamp-2", "added lamp0", $"added free{int.MaxValue}", "added free0"],
            heard.Where(line => line != "changed"));
        Assert.Equal((1, int.MaxValue), (Held.GetItemsCapacity("lamp"), Held.GetItemsCapacity("free")));
    }

    [Fact]
    public void Initial_items_come_once_until_the_inventory_is_cleared()
    {
        // The entry without an id and the null are ignored, and the lamp without a count gives 1.
        config = """{"InitialItems":[{"ItemId":"coin","Count":5},{"Count":2},null,{"ItemId":"lamp"}],"Hooks":null}""";
        game.Restart();
        FetchConfig();
        game.KillAndRestart();
        FetchConfig();
        // The second fetch, after a restart, grants nothing more: the coins stay at 5, not 10.
        Assert.Equal((5, 1, 2), (Held.GetItemsCount("coin"), Held.GetItemsCount("lamp"), Held.Items.Count));

        heard.Clear();
        Held.ClearInventory();
        Assert.Equal(["changed", "removed coin5 lamp1", "changed", "took back 0", "changed"], heard);
        Assert.Empty(Held.Items);
        // Clearing also forgets that the initial items were granted, so the next fetch brings them
        // again.
        FetchConfig();
        Assert.Equal(5, Held.GetItemsCount("coin"));
    }

    [Fact]
    public void Temporary_items_are_prolonged_and_go_when_their_time_is_over()
    {
        // With true the second grant prolongs the first to 120 seconds; with false it becomes an
        // entry of its own with 60.
        Held.AddTemporaryItem("t", 60, true);
        Held.AddTemporaryItem("t", 60, true);
        Held.AddTemporaryItem("t", 60, false);
        Assert.Equal([120, 60], Held.GetTemporaryItems().Select(
            item => Held.GetTemporaryItemRemainingDuration(item).TotalSeconds));
        // After exactly 60 seconds the second entry is over and can no longer be removed by hand.
        // The following frames drop it with a single "changed" and no "took back".
        game.Calendar.Now = game.Calendar.Now.AddSeconds(60);
        Assert.False(Held.RemoveTemporaryItem(Held.GetTemporaryItems()[1]));
        heard.Clear();
        game.Frame(3);
        Assert.Equal(["changed"], heard);
        Assert.True(Held.HasTemporaryOrPersistentItem("t"));
        game.Calendar.Now = game.Calendar.Now.AddSeconds(60);
        Assert.False(Held.HasTemporaryOrPersistentItem("t"));
        game.KillAndRestart();
        Assert.Empty(Held.GetTemporaryItems());
    }

    [Fact]
    public void Only_the_online_time_takes_away_what_was_lent()
    {
        // Without online time the device's clock decides whether an item counts as held, but
        // nothing is deleted on its word: once the clock is set back, the item is there again.
        clock.IsAvailable = false;
        Held.AddTemporaryItem("t", 60, true);
        var now = game.Calendar.Now;
        game.Calendar.Now = now.AddHours(5);
        game.Frame();
        Assert.False(Held.HasTemporaryItem("t"));
        game.Calendar.Now = now;
        Assert.True(Held.HasTemporaryItem("t"));

        game.Calendar.Now = now.AddHours(5);
        // An expired item is not prolonged from its old end; it starts afresh with 60 seconds from
        // now and leaves one entry.
        Held.AddTemporaryItem("t", 60, true);
        Assert.Equal(60, Held.GetTemporaryItemRemainingDuration(Assert.Single(Held.GetTemporaryItems())).TotalSeconds);
    }

    [Fact]
    public void The_larger_holding_of_two_devices_wins_and_dates_keep_all_their_bits()
    {
        // The number is beyond 2 to the power of 53, so its final 1 would be lost if it passed
        // through a double.
        const long later = 5_260_000_000_000_000_001;
        Held.AddItem("coin", 80);
        Held.AddTemporaryItem("t", 60, true);
        var lent = $$"""[{"ItemId":"t","ExpirationDate":{{later}}}]""";
        // Merging takes the larger count per item, not the sum: 80 against 50 coins stays 80, and
        // 2 lamps join. Of the two dates for "t" the later one wins.
        Write($$"""{"Items":[{"ItemId":"coin","Count":50},{"ItemId":"lamp","Count":2}],"TempItems":{{lent}}}""");
        const string items = """[{"ItemId":"coin","Count":80},{"ItemId":"lamp","Count":2}]""";
        var merged = $$"""{"InitialItemsAdded":false,"Items":{{items}},"TempItems":{{lent}}}""";
        Assert.Equal(merged, other.Read(Key).Data);

        heard.Clear();
        other.IsAvailable = false;
        // Logging out while the cloud is unreachable changes nothing and stays silent; logging in
        // again tells of one change.
        other.ChangeAccount(AccountStatus.LoggedOut);
        Assert.Empty(heard);
        Assert.Equal(merged, DataCloud.Instance!.LoadString(Key));
        other.ChangeAccount(AccountStatus.LoggedIn);
        Assert.Equal(["changed"], heard);
    }

    /// <summary>
    /// Only text that is not JSON counts as an error. Null lists read as empty, and the two extreme
    /// dates raise no error but leave nothing held after a restart.
    /// </summary>
    [Theory]
    [InlineData("no JSON", 1)]
    [InlineData("""{"Items":null,"TempItems":null}""", 0)]
    [InlineData("""{"TempItems":[{"ItemId":"t","ExpirationDate":9223372036854775807}]}""", 0)]
    [InlineData("""{"TempItems":[{"ItemId":"t","ExpirationDate":4611686018427387903}]}""", 0)]
    public void A_damaged_record_is_kept_aside_and_costs_nothing_else(string stored, int errors)
    {
        Held.AddTemporaryItem("t", 60, true);
        Write(stored);
        game.Frame();
        Assert.Equal((errors, true), (game.Errors.Count, Held.HasTemporaryItem("t")));
        Assert.Equal(errors == 1 ? stored : null, DataCloud.Instance!.LoadString(Key + "-damaged"));
        // The same text now replaces the device's own record, so after the restart "t" is gone,
        // but new grants are still saved.
        DataCloud.Instance.SaveString(Key, stored);
        game.Restart();
        game.Frame();
        Assert.Equal((errors, false), (game.Errors.Count, Held.HasTemporaryItem("t")));
        Held.AddItem("coin", 1);
        game.Restart();
        Assert.Equal(1, Held.GetItemsCount("coin"));
    }

    private static Item Some(string id, int count) => new() { ItemId = id, Count = count };

    private static string Describe(Item item) => item.ItemId + item.Count;

    private static string Describe(IEnumerable<Item> items) =>
        string.Concat(items.Select(item => " " + Describe(item)));

    /// <summary>
    /// The revision goes one above the stored one, or to 1 if there is no record yet, so that the
    /// write counts as newer.
    /// </summary>
    private void Write(string data) => other.Write(Key, data, DataCloudRevision() + 1);

    private int DataCloudRevision() => other.GetAllIds().Contains(Key) ? other.Read(Key).Revision : 0;

    /// <summary>
    /// Waits for the configuration service first and subscribes before the fetch starts, so that
    /// the answer cannot be missed.
    /// </summary>
    private void FetchConfig()
    {
        game.RunUntil(() => RemoteConfig.Instance.IsReady);
        var isDone = false;
        RemoteConfig.Instance.OnConfigFetched += () => isDone = true;
        RemoteConfig.Instance.BringOnlineAsync().FireAndForget();
        game.RunUntil(() => isDone);
    }
}
