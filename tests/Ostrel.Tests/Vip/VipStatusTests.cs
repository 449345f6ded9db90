/*
 * Checks what a subscriber gets: no ads, multiplied coins and a bonus once a day. Tests use either
 * a Shop, which goes through the simulated purchases, or StartWithEditorMarket, which hands
 * VipStatus a market in which "a" and "b" are owned. VipStatus has to be initialized again after a
 * restart, with the market, the inventory and the shared clock. The day tests move the calendar
 * and leave the rest running.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class VipStatusTests
{
    /// <summary>Somewhere in the east, where days begin earlier.</summary>
    private sealed class FarCalendar(DateTimeOffset start) : System.TimeProvider
    {
        public DateTimeOffset Now { get; set; } = start;

        public override TimeZoneInfo LocalTimeZone { get; } =
            TimeZoneInfo.CreateCustomTimeZone("far", TimeSpan.FromHours(13), null, null);

        public override DateTimeOffset GetUtcNow() => Now;
    }

    private readonly FakeOnlineTime clock = new();

    /// <summary>
    /// Fetched at each use, so that after a restart the tests do not hold on to an earlier
    /// instance.
    /// </summary>
    private static VipStatus Vip => VipStatus.Instance;

    [Fact]
    public void A_subscription_survives_a_restart_and_gives_its_bonus_every_day()
    {
        var hasEnded = false;
        // The lambda captures the variable, not its value, so setting hasEnded later takes effect
        // at the next start.
        using var shop = new Shop(phone => phone.Purchasing.EndsSubscriptions = hasEnded).Open();
        StartVip();
        var granted = new List<string>();
        Vip.OnVipGranted += granted.Add;
        Assert.Equal((false, VipDailyBonusStatus.Unavailable), (Vip.IsNoAds, Vip.GetVipDailyBonusStatus()));
        shop.Buy(Shop.Pack);
        shop.Buy(Shop.Vip);
        Assert.Equal([Shop.Vip], granted);
        var subscription = Vip.GetConfig()!.Subscriptions.Single();
        var bonus = subscription.DailyBonus.Items.Single().Count;
        Assert.Equal((true, subscription.CoinsMultiplier), (Vip.IsNoAds, Vip.CoinsMultiplier));
        // Read after both purchases, so that the coins compared below can come from the bonus
        // alone.
        var coins = Shop.Inventory.GetCoins();
        Vip.CollectDailyBonus();
        // The second call on the same day must add nothing.
        Vip.CollectDailyBonus();
        Assert.Equal(coins + bonus, Shop.Inventory.GetCoins());

        shop.Game.KillAndRestart();
        shop.Open();
        StartVip();
        Assert.Equal((true, VipDailyBonusStatus.CollectedToday), (Vip.IsNoAds, Vip.GetVipDailyBonusStatus()));
        shop.Game.Calendar.Now = shop.Game.Calendar.Now.AddDays(1);
        Vip.CollectDailyBonus();
        Assert.Equal(coins + 2 * bonus, Shop.Inventory.GetCoins());

        hasEnded = true;
        shop.Game.Restart();
        shop.Open();
        StartVip();
        // An ended subscription is still listed among the subscriptions, but no longer among the
        // active ones.
        Assert.Equal([Shop.Vip], Vip.GetSubscriptions());
        Assert.Empty(Vip.GetActiveSubscriptions());
    }

    [Fact]
    public void The_day_of_the_bonus_is_the_players_own()
    {
        // 10:50 UTC is 23:50 for this player, so the local day ends at 11:00 UTC, in the middle of
        // the UTC day.
        var calendar = new FarCalendar(new DateTimeOffset(2026, 1, 31, 10, 50, 0, TimeSpan.Zero));
        using var game = new TestGame(hooks: OstrelStart.Hooks, change: setup => setup with { Calendar = calendar });
        StartWithEditorMarket(game, """{"SubscriptionId":"a","DailyBonus":null}""");
        Assert.Equal(VipDailyBonusStatus.Available, Vip.GetVipDailyBonusStatus());
        Vip.CollectDailyBonus();
        // The time is stored in UTC; the player's day is worked out when it is read.
        Assert.Equal(
            """{"DailyBonusCollectedDateTime":"01/31/2026 10:50:00"}""", DataCache.LoadString("VipStatusPrefs"));
        calendar.Now = calendar.Now.AddMinutes(9);
        // 23:59 local time, 60 seconds before midnight.
        Assert.Equal((VipDailyBonusStatus.CollectedToday, 60),
            (Vip.GetVipDailyBonusStatus(), Vip.GetDailyBonusTimeout()));
        calendar.Now = calendar.Now.AddDays(-1);
        // With the calendar a day back the bonus was collected "tomorrow", so the wait lasts to
        // the end of that day: 24 hours and 60 seconds.
        Assert.Equal(24 * 60 * 60 + 60, Vip.GetDailyBonusTimeout());
        calendar.Now = calendar.Now.AddDays(1).AddMinutes(1);
        Assert.Equal((VipDailyBonusStatus.Available, 0), (Vip.GetVipDailyBonusStatus(), Vip.GetDailyBonusTimeout()));
        clock.IsAvailable = false;
        // Without online time no bonus is offered, even on a new day.
        Assert.Equal(VipDailyBonusStatus.Unavailable, Vip.GetVipDailyBonusStatus());
    }

    [Fact]
    public void Several_subscriptions_add_up()
    {
        const string bonus = """
            "DailyBonus":{"Items":[{"ItemId":"item_coin","Count":3},null,{"Count":1}]}
            """;
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        var inventory = StartWithEditorMarket(game, $$"""
            {"SubscriptionId":"a","CoinsMultiplier":1.5,{{bonus}}},
            {"SubscriptionId":"b","CoinsMultiplier":2,{{bonus}}},
            {"DoubleExp":true}
            """);
        // The factors are multiplied, 1.5 by 2, and not summed. The third entry is not owned, so
        // its DoubleExp does not count.
        Assert.Equal((3, false), (Vip.CoinsMultiplier, Vip.IsDoubleExp));
        Vip.CollectDailyBonus();
        // Three coins from each of the two owned subscriptions; the null entry and the one without
        // an item are passed over.
        Assert.Equal(6, inventory.GetCoins());
    }

    [Theory]
    [InlineData(3, 4)]
    [InlineData(5, 8)]
    [InlineData(10, 15)]
    public void Coins_are_multiplied_and_halves_go_to_the_even_neighbour(int count, int expected)
    {
        var vip = new VipStatusFake { CoinsMultiplier = 1.5f };
        var coins = new ItemConfig { ItemId = "item_coin", Count = count };
        // The first call returns a changed copy: if it changed coins itself, the bonus count here
        // and the last check would be wrong.
        Assert.Equal((expected, expected - count), (coins.ModifyWithVipBonus(vip).Count, vip.GetVipBonusCount(coins)));
        // Items other than coins are not multiplied.
        Assert.Equal(count, new Item { ItemId = "undo", Count = count }.ModifyWithVipBonus(vip).Count);
        Assert.Equal(count, coins.ModifyWithVipBonus(null).Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_market_that_fails_keeps_nobody_waiting_and_may_come_later(bool hasFailedBefore)
    {
        using var shop = new Shop(phone => phone.Purchasing.StartSeconds = 12);
        var ready = 0;
        // Subscribed before Initialize, because with a market that has already failed the event is
        // raised within that call.
        Vip.OnVipStatusReady += () => ready++;
        // The first condition ends the wait at once in the run where VipStatus is to start before
        // the market has failed.
        shop.Game.RunUntil(() => !hasFailedBefore || Shop.Market.Status == ModuleStatus.Error);
        Vip.Initialize(RemoteConfig.Instance, Shop.Market, Shop.Inventory, clock);
        Assert.Equal(hasFailedBefore ? 1 : 0, ready);
        shop.Game.RunUntil(() => Shop.Market.Status == ModuleStatus.Error);
        Assert.Equal((ModuleStatus.Ready, 1), (Vip.Status, ready));
        shop.Open();
        // The market starts after all, and the event is raised a second time so that listeners can
        // look again.
        Assert.Equal(2, ready);
    }

    private void StartVip()
    {
        Vip.Initialize(RemoteConfig.Instance, Shop.Market, Shop.Inventory, clock);
        // Holds directly after the call only if the market has already been opened.
        Assert.Equal(ModuleStatus.Ready, Vip.Status);
    }

    /// <summary>Starts with a player who owns "a" and "b".</summary>
    private MockInventory StartWithEditorMarket(TestGame game, string subscriptions)
    {
        Device.Current.Settings.RemoteConfig.RemoteValues["VipConfig"] = $$"""{"Subscriptions":[{{subscriptions}}]}""";
        var market = new EditorMarket();
        // The market is given VipStatus first and VipStatus the market afterwards, once the
        // purchases are made.
        market.Initialize(Vip, []);
        market.PurchaseProduct("a");
        market.PurchaseProduct("b");
        var inventory = new MockInventory();
        Vip.Initialize(RemoteConfig.Instance, market, inventory, clock);
        // The subscriptions appear some frames later; without this wait the callers would see
        // none.
        game.RunUntil(() => Vip.GetSubscriptions().Contains("a"));
        return inventory;
    }
}
