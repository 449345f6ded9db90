/*
 * Checks what surrounds a purchase: the start of the online services, the campaign events, the log
 * of purchases and the market used in the editor. Most tests go through Shop, where the manager
 * owns the market and the log. The log has two sides, LifetimePurchases for what was ever bought
 * and WaitingPurchases for what has yet to be given, and GiveOnce takes a purchase off the second.
 * Restarts between the steps show which of this was really stored.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class MarketManagerTests
{
    [Theory]
    [InlineData(OnlineServicesOutcome.Success)]
    [InlineData(OnlineServicesOutcome.Failure)]
    [InlineData(OnlineServicesOutcome.Throws)]
    [InlineData(OnlineServicesOutcome.Silent)]
    public void The_market_starts_whatever_becomes_of_the_online_services(OnlineServicesOutcome outcome)
    {
        using var shop = new Shop(phone => phone.OnlineServices.Start = outcome);
        shop.Open();
        Assert.True(Shop.Manager.IsInitialized);
        Assert.Equal(["staging"], Assert.Single(Device.Current.Calls.Named("StartAsync")).Arguments);
        // Silence counts as a failure too: it logs one error like the others, and the market opens
        // all the same.
        Assert.Equal(outcome == OnlineServicesOutcome.Success ? 0 : 1, shop.Game.Errors.Count);
    }

    [Fact]
    public void Campaigns_hear_of_what_is_bought_but_for_subscriptions_and_the_library_of_everything()
    {
        using var shop = new Shop().Open();
        var heard = new List<string>();
        EventManager.Instance.OnProductPurchased += purchase => heard.Add(purchase.ProductId);
        shop.Buy(Shop.Pack);
        shop.Buy(Shop.Vip);
        Assert.Equal([Shop.Pack, Shop.Vip], heard);
        // Both purchases reach the listeners of OnProductPurchased, but Single proves that the
        // subscription sent no campaign event.
        var sent = Assert.Single(Device.Current.Calls.Named("SendEvent"));
        Assert.Equal("af_purchase", sent.Arguments[0]);
        Assert.Equal(Shop.Pack, ((IReadOnlyDictionary<string, string>)sent.Arguments[1]!)["af_content_id"]);
    }

    [Fact]
    public void The_log_keeps_every_purchase_once_in_the_form_that_every_version_reads()
    {
        using var shop = new Shop().Open();
        var purchase = new Purchase { ProductId = "a", TransactionId = "1", LocalPrice = 4.99m };
        Shop.Log.CapturePurchase(purchase);
        Shop.Log.CapturePurchase(purchase);
        // One purchase that is already logged and two separately built ones with the same id: only
        // "2" is new, and it goes in once.
        Shop.Log.CaptureRestores([purchase, new() { TransactionId = "2" }, new() { TransactionId = "2" }]);
        // The clock moves on before the restart, so a log that dated its entries on loading would
        // show the next day instead of noon on the 15th.
        shop.Game.Calendar.Now = shop.Game.Calendar.Now.AddDays(1);
        shop.Game.Restart();
        var noon = new DateTime(2026, 6, 15, 12, 0, 0);
        Assert.Equal([("1", noon), ("2", noon)],
            Shop.Log.LifetimePurchases.Select(entry => (entry.Item1.TransactionId, entry.Item2)));
        // The restored purchase "2" is in the log but does not wait to be given.
        Assert.Equal(purchase, Assert.Single(Shop.Log.WaitingPurchases));
        var stored = DataCache.LoadString(MarketMementoHolder.LifetimePurchasesKey);
        // Compares the raw text, since logs already on players' devices have this form. Renaming
        // Item1 or Item2, reordering the fields or changing the date format would break it.
        Assert.StartsWith("""[{"Item1":{"EventId":""", stored);
        Assert.Contains(""","TransactionId":"1"},"Item2":"2026-06-15T12:00:00.0000000"},{"Item1":""", stored);
        Assert.True(DataCache.GetIdsList()!.Contains(MarketMementoHolder.LifetimePurchasesKey));
    }

    [Fact]
    public void What_could_not_be_given_waits_until_it_can()
    {
        using var shop = new Shop().Open();
        Shop.Market.OnPurchasedProductSuccess +=
            purchase => Shop.Log.GiveOnce(purchase, () => throw new InvalidOperationException());
        shop.Buy(Shop.Pack);
        Assert.Single(shop.Game.Errors);
        // The failed purchase must still be waiting after a kill, so it has to be stored before
        // anyone tries to give it.
        shop.Game.KillAndRestart();
        var given = 0;
        var waiting = Assert.Single(Shop.Log.WaitingPurchases);
        Shop.Log.GiveOnce(waiting, () => given++);
        // The second call must do nothing, although it is handed the same purchase.
        Shop.Log.GiveOnce(waiting, () => given++);
        Assert.Equal((1, 0), (given, Shop.Log.WaitingPurchases.Count));
    }

    [Fact]
    public void A_damaged_log_is_kept_aside_and_a_new_one_begun()
    {
        using var shop = new Shop();
        DataCache.SaveString(MarketMementoHolder.LifetimePurchasesKey, "[{");
        // The log is read at the start, so the broken text takes effect only now. It moves to a
        // key of its own, where the new log does not overwrite it.
        shop.Game.Restart();
        Assert.Single(shop.Game.Errors);
        Assert.True(DataCache.HasData(MarketMementoHolder.LifetimePurchasesKey + "-damaged"));
        shop.Open().Buy(Shop.Pack);
        Assert.Single(Shop.Log.LifetimePurchases);
    }

    [Fact]
    public void In_the_editor_everything_is_sold_at_once_and_then_granted()
    {
        using var game = new TestGame();
        var market = new EditorMarket();
        var heard = new List<string>();
        market.OnMarketReady += () => heard.Add("ready");
        market.OnPurchasedProductSuccess += purchase => heard.Add($"{purchase.ProductId} {purchase.TransactionId}");
        market.ConsumableRegister = new Register(heard);
        market.Initialize(new SceneObject("shop").Add<ThreadManagerComponent>(), [new("pack", ProductType.Consumable)]);
        // The transaction id expected below is the number of frames run here.
        game.Frame(7);
        // No frame runs between this call and the check, so the sale and the grant are done when
        // the call returns.
        market.PurchaseProduct("pack");
        Assert.Equal(["ready", "pack 7", "granted pack"], heard);
        Assert.Equal((ModuleStatus.Ready, "pack"), (market.Status, Assert.Single(market.AvailableProductNames)));
    }

    /// <summary>
    /// Writes into the same list as the market's events, which makes the order visible: first the
    /// success, then the grant.
    /// </summary>
    private sealed class Register(List<string> heard) : IMarketConsumableRegister
    {
        public bool ApplyConsumable(string productId)
        {
            heard.Add("granted " + productId);
            return true;
        }
    }
}
