/*
 * Runs the market against a simulated phone store and checks what it tells its listeners. A test
 * builds a Shop, whose delegate sets how the phone answers, and then usually calls Open, which
 * runs the game until the store module and the market are ready. Buy starts a purchase, answers
 * the dialog and waits until the market is free again. Shop turns the market's events into texts
 * in Heard, so their order and number are compared as one list. A new start clears Heard, so
 * events of an earlier run must be checked before it.
 */
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class EngineMarketTests
{
    private const string TimeOut = "Market failed to initialize in given time.";

    [Fact]
    public void The_market_knows_the_stores_prices_and_what_the_store_does_not_sell()
    {
        // Holds one product the phone does not sell, one without an id and one that is sold,
        // besides a subscription.
        const string catalogue =
            """
            {
              "Assortments": [{
                "Products": [{ "ProductId": "unknown" }, {}, { "ProductId": "com.tessaro.mahjong.megapack" }],
                "Subscriptions": ["com.tessaro.mahjong.vip"]
              }]
            }
            """;
        using var shop = new Shop(catalogue: catalogue).Open();
        var market = Shop.Market;
        // Products come before subscriptions. The entry without an id shows up neither here nor
        // among the unavailable ones, where Single would trip over it.
        Assert.Equal([Shop.Pack, Shop.Vip], market.AvailableProductNames);
        Assert.Equal("unknown", Assert.Single(market.UnavailableProducts).ProductId);
        Assert.Equal(
            TestGame.PriceOf(Shop.Pack), market.FindKtProductInfo(Shop.Pack)!.Formatter!.FormatPriceAsLocalizedString());
        // The lookup by id and the list hand out the same object, not two equal ones.
        Assert.Same(market.FindKtProductInfo(Shop.Pack), market.AvailableProducts[0]);
    }

    [Theory]
    [InlineData(StartFailureReason.AppNotKnown, "", "Reason: AppNotKnown")]
    [InlineData(StartFailureReason.NoProductsAvailable, "Closed", "Reason: NoProductsAvailable, message: Closed")]
    public void A_store_that_stays_closed_is_an_error(StartFailureReason reason, string message, string error)
    {
        // The delegate runs during the start, before the market is created, so the failure is in
        // place when the market first asks the store.
        using var shop = new Shop(phone =>
            (phone.Purchasing.StartFailure, phone.Purchasing.FailureMessage) = (reason, message));
        // Open would not do here: it waits for the status Ready, and this market ends in Error.
        // With an empty message the error text stops after the reason.
        shop.Game.RunUntil(() => shop.Heard.Count > 0);
        Assert.Equal([error], shop.Heard);
        Assert.Equal(ModuleStatus.Error, Shop.Market.Status);
        // A market in the Error state must not begin a purchase, or the flag would stay set with
        // no store to clear it.
        Shop.Market.PurchaseProduct(Shop.Pack);
        Assert.False(Shop.Market.IsPurchaseInProgress);
    }

    [Fact]
    public void A_store_that_refuses_to_start_is_an_error_too()
    {
        using var shop = new Shop(phone => phone.Purchasing.RefusesStart = true);
        // Waits for the manager and not for the market, since the manager has to finish its start
        // even though the store refused.
        shop.Game.RunUntil(() => Shop.Manager.IsInitialized);
        Assert.Equal(["The store does not take these products"], shop.Heard);
        Assert.Single(shop.Game.Errors);
    }

    [Fact]
    public void A_late_store_opens_all_the_same()
    {
        // Twelve seconds is longer than the market waits, so the timeout is heard first and the
        // store answers afterwards.
        using var shop = new Shop(phone => phone.Purchasing.StartSeconds = 12);
        shop.Game.RunUntil(() => shop.Heard.Count > 0);
        Assert.Equal([TimeOut], shop.Heard);
        Assert.Equal(ModuleStatus.Error, Shop.Market.Status);
        // No restart lies between, so Heard goes on: the late answer adds "ready" behind the
        // timeout and turns Error into Ready.
        shop.Open();
        Assert.Equal([TimeOut, "ready"], shop.Heard);
        Assert.Equal(ModuleStatus.Ready, Shop.Market.Status);
    }

    [Fact]
    public void What_is_bought_survives_a_restart_as_long_as_it_is_owned()
    {
        using var shop = new Shop().Open();
        shop.Buy(Shop.Pack);
        shop.Buy(Shop.NoAds);
        shop.Buy(Shop.Vip);
        // A cancelled purchase is heard as a failure and adds nothing to Purchases, which keeps
        // the three before it.
        shop.Buy(Shop.Pack, wantsIt: false);
        Assert.Equal(
            ["ready", "bought " + Shop.Pack, "bought " + Shop.NoAds, "bought " + Shop.Vip, "UserCancelled"],
            shop.Heard);
        Assert.Equal([Shop.Pack, Shop.NoAds, Shop.Vip], Shop.Market.Purchases.Select(bought => bought.ProductId));

        shop.Game.Restart();
        // The extra second gives stray events time to arrive. Heard was cleared by the restart, so
        // "ready" alone means that no old purchase was announced again.
        shop.Open().Game.Run(1);
        Assert.Equal(["ready"], shop.Heard);
        Assert.Equal([Shop.Vip], Shop.Market.Purchases.Select(bought => bought.ProductId));
    }

    [Fact]
    public void A_second_purchase_waits_for_the_first_and_unknown_ones_do_not_begin()
    {
        using var shop = new Shop().Open();
        Shop.Market.PurchaseProduct("");
        Shop.Market.PurchaseProduct("never heard of");
        // Has to be checked before the valid purchase below, which sets the flag.
        Assert.False(Shop.Market.IsPurchaseInProgress);
        Shop.Market.PurchaseProduct(Shop.Pack);
        // The first purchase is still open, as no frame has run and nobody has answered its
        // dialog. The second gets a warning and no failure event, so Heard stays at "ready".
        Shop.Market.PurchaseProduct(Shop.NoAds);
        Assert.Equal(
            [
                "[IAP] Tried to start a purchase with null product id.",
                "[IAP] No product with id `never heard of` found in the store configuration.",
                "[IAP] Another purchase is already in progress.",
            ],
            shop.Game.Messages.Where(message => message.Level == Engine.LogLevel.Warning).Select(line => line.Text));
        Assert.Equal(["ready"], shop.Heard);
    }

    [Fact]
    public void What_was_bought_before_is_a_success_and_then_a_failure_each_time()
    {
        using var shop = new Shop().Open();
        shop.Buy(Shop.NoAds);
        shop.Buy(Shop.NoAds);
        shop.Buy(Shop.NoAds);
        // What one repeated purchase sends: a success and then a failure. Three purchases thus
        // make 1 + 2 + 2 = 5 events after "ready", yet the market and the log each hold a single
        // entry.
        var again = new[] { "bought " + Shop.NoAds, "DuplicateTransaction" };
        Assert.Equal(["ready", "bought " + Shop.NoAds, .. again, .. again], shop.Heard);
        Assert.Single(Shop.Market.Purchases);
        Assert.Single(Shop.Log.LifetimePurchases);
    }

    [Fact]
    public void A_listener_that_fails_stops_neither_the_others_nor_the_next_purchase()
    {
        using var shop = new Shop();
        Shop.Market.OnPurchasedProductSuccess += _ => throw new InvalidOperationException();
        Shop.Market.OnPurchasedProductFailure += _ => throw new InvalidOperationException();
        var later = 0;
        // Subscribed behind the listener that throws. A plain call of the event would stop at the
        // exception and not reach this one.
        Shop.Market.OnPurchasedProductSuccess += _ => later++;
        shop.Open();
        shop.Buy(Shop.Pack);
        shop.Buy(Shop.Pack, wantsIt: false);
        shop.Buy(Shop.Pack);
        // Two successes and one cancellation: the last listener counts 2, and each of the three
        // events logs one error from its throwing listener.
        Assert.Equal((2, 3), (later, shop.Game.Errors.Count));
    }

    [Fact]
    public void Google_Play_brings_back_what_is_owned_and_a_purchase_meanwhile_stays_one()
    {
        using var shop = new Shop().Open();
        shop.Buy(Shop.Pack);
        shop.Buy(Shop.Vip);
        shop.Game.Reinstall();
        shop.Open();
        Shop.Market.PurchaseProduct(Shop.NoAds);
        // The dialog is on the screen only after a frame has run.
        shop.Game.Frame();
        var dialog = (PurchaseDialog)Device.Current.Screen.Top!;
        // The restore is asked for while the dialog is open, so that its answer and the purchase
        // overlap. The new purchase must then be told as bought, not as restored too, and be
        // listed once.
        Shop.Market.RestorePurchasedProducts();
        dialog.Buy();
        shop.Game.Run(0.5);
        Assert.Equal(["ready", "bought " + Shop.NoAds, "restored " + Shop.Vip], shop.Heard);
        Assert.Equal([Shop.Vip, Shop.NoAds], Shop.Market.Purchases.Select(bought => bought.ProductId));

        Device.Current.Settings.Purchasing.RefusesRestore = true;
        Shop.Market.RestorePurchasedProducts();
        shop.Game.Run(0.5);
        // Looks at the last entry only, because the events from before are still in the list.
        Assert.Equal("not restored ", shop.Heard[^1]);
    }

    [Fact]
    public void Apples_store_says_nothing_of_a_restore()
    {
        using var shop = new Shop().Open();
        Device.Current.Settings.Platform = Platform.Ios;
        Assert.True(EngineMarket.IsAppleStoreSelected);
        shop.Buy(Shop.NoAds);
        Shop.Market.RestorePurchasedProducts();
        // This purchase shows that the silent restore does not block the market. It also lets time
        // pass in which a restore event would have been heard.
        shop.Buy(Shop.Pack);
        Assert.Equal(["ready", "bought " + Shop.NoAds, "bought " + Shop.Pack], shop.Heard);
    }
}
