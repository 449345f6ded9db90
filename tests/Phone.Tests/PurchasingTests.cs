/*
 * Plays an app that sells through the phone's simulated store and checks each answer the store
 * gives. Start registers products, Buy asks for one and deals with the dialog if there is one, and
 * Restore asks for what is owned; the nested App writes each callback into Heard in the order it
 * comes. The store answers in later frames, never within the call, and the helpers check this
 * before they run the game. Tests that restart the game also create a new App, since Start expects
 * an empty Heard.
 */
using Engine;
using Phone;

namespace PhoneTests;

public sealed class PurchasingTests : IDisposable
{
    /// <summary>
    /// Start gives the products their kinds: NoAds is bought once and kept, Vip is a subscription,
    /// and this one, like any unknown id, is used up and can be bought again.
    /// </summary>
    private const string Pack = "com.tessaro.mahjong.megapack";
    private const string NoAds = "remove_ads";
    private const string Vip = "com.tessaro.mahjong.vip";

    private static readonly StartHook[] Hooks = [new(StartPhase.BeforeFirstScene, PhoneView.Start)];

    private readonly TestGame game = new(hooks: Hooks);
    private App app = new();

    private static PurchasingSettings Settings => Device.Current.Settings.Purchasing;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_store_knows_each_registered_product_once_and_has_prices_for_those_it_sells()
    {
        // Being offline does not keep the store from opening, nor prices from being known; only
        // buying and restoring need the network.
        Device.Current.Settings.Network.IsOnline = false;
        // NoAds is registered twice and listed once, at its first place, which makes three
        // products. An id the store does not sell stays in the list, but unavailable and without a
        // price.
        Start("unknown", NoAds, Pack, NoAds);
        Assert.Equal(
            [("unknown", false, ""), (NoAds, true, TestGame.PriceOf(NoAds)), (Pack, true, TestGame.PriceOf(Pack))],
            app.Store!.Products.Select(product => (product.Id, product.IsAvailable, product.PriceText)));
        Assert.Equal(["open"], app.Heard);
        // An empty id is refused within the call itself and not through a callback.
        Assert.Throws<ServiceException>(() => PurchasingService.Instance.Start(app, [new("", default)]));
    }

    /// <summary>
    /// An empty message leads to the callback with the reason alone, any other to the one that also
    /// takes the text.
    /// </summary>
    [Theory]
    [InlineData(StartFailureReason.AppNotKnown, "", "AppNotKnown")]
    [InlineData(StartFailureReason.NoProductsAvailable, "Sold out", "NoProductsAvailable: Sold out")]
    public void A_store_that_stays_closed_says_why(StartFailureReason reason, string message, string expected)
    {
        (Settings.StartFailure, Settings.FailureMessage, Settings.StartSeconds) = (reason, message, 12);
        PurchasingService.Instance.Start(app, []);
        // The store needs 12 seconds: nothing may be heard after 11.9, and the answer has to be
        // there after 12.1.
        game.Run(11.9);
        Assert.Empty(app.Heard);
        game.Run(0.2);
        Assert.Equal([expected], app.Heard);
    }

    [Fact]
    public void Every_purchase_is_answered_once_however_the_player_leaves_the_dialog()
    {
        Start(Pack, NoAds, "unknown");
        Buy(Pack, "ma_phone_buy");
        Buy(Pack, "hv_button_cancel");
        Buy(Pack, null);
        Buy(NoAds, "ma_phone_buy");
        // NoAds is already owned, so this is refused as a duplicate without a button to tap.
        Buy(NoAds);
        Buy("unknown");
        Device.Current.Settings.Network.IsOnline = false;
        Buy(Pack);
        Device.Current.Settings.Network.IsOnline = true;
        // Called directly because Buy insists on an answer, and this purchase has to stay open
        // while the next one is asked for.
        app.Store!.Purchase(app.Store.Find(Pack)!);
        Buy(Pack);
        // Closes what the refused second request has put on top, so that the dialog of the first
        // can be reached again.
        Device.Current.Screen.Top!.Close();
        // The network goes while the dialog is open, so even the tap on the buy button ends in
        // PurchasingUnavailable, the last answer in the list.
        Device.Current.Settings.Network.IsOnline = false;
        Choose("ma_phone_buy");
        Assert.Equal(
            [
                "open", Pack, "UserCancelled", "UserCancelled", NoAds, "DuplicateTransaction", "ProductUnavailable",
                "PurchasingUnavailable", "ExistingPurchasePending", "PurchasingUnavailable",
            ],
            app.Heard);
        // The pack was confirmed and used up and so has no receipt, while NoAds keeps its own for
        // good.
        Assert.Equal((false, true), (app.Store.Find(Pack)!.HasReceipt, app.Store.Find(NoAds)!.HasReceipt));
    }

    [Fact]
    public void All_ways_to_fail_can_be_played()
    {
        Start(Pack);
        var reasons = Enum.GetValues<PurchaseFailureReason>();
        foreach (var reason in reasons)
        {
            Settings.PurchaseFailure = reason;
            // Reasons with an even number get no message and the others get "no", so both forms of
            // OnPurchaseFailed are used.
            Settings.FailureMessage = (int)reason % 2 == 0 ? "" : "no";
            Buy(Pack);
            // Whoever has cancelled knows why nothing was bought.
            var notice = Device.Current.Screen.Top as PurchaseNotice;
            Assert.Equal(reason == PurchaseFailureReason.UserCancelled ? null : reason, notice?.Failure);
            // Closed so that it does not lie over the dialog of the next round.
            notice?.Close();
        }
        // The first entry is "open" from the start of the store and is left out.
        Assert.Equal(reasons.Select(reason => (int)reason % 2 == 0 ? $"{reason}" : $"{reason}: no"), app.Heard[1..]);
    }

    [Fact]
    public void Whoever_has_paid_is_told_so_for_a_moment_and_the_app_does_not_wait_for_it()
    {
        Start(Pack);
        // Buy has already checked that the app got its answer, while the notice checked next is
        // still on the screen.
        Buy(Pack, "ma_phone_buy");
        Assert.Null(Assert.IsType<PurchaseNotice>(Device.Current.Screen.Top).Failure);
        game.Run(2);
        Assert.Null(Device.Current.Screen.Top);
    }

    [Fact]
    public void What_the_phone_cannot_write_down_is_not_bought()
    {
        Start(Pack);
        // A directory with this name keeps the phone from writing a file there. The purchase then
        // fails as "Unknown" and logs one error; once the directory is gone, the same purchase
        // succeeds.
        var inTheWay = Directory.CreateDirectory(Path.Combine(game.DataFolder, "phone", "purchases.json.new"));
        Buy(Pack, "ma_phone_buy");
        Assert.Single(game.Errors);
        inTheWay.Delete();
        Buy(Pack, "ma_phone_buy");
        Assert.Equal(["open", "Unknown", Pack], app.Heard);
    }

    [Fact]
    public void A_damaged_purchase_costs_no_other()
    {
        Directory.CreateDirectory(Path.Combine(game.DataFolder, "phone"));
        // Only the last of the four entries is usable: the others are null, a number and one
        // without an id. It counts as not yet confirmed, so the app gets it as soon as the store
        // opens.
        File.WriteAllText(Path.Combine(game.DataFolder, "phone", "purchases.json"), $$"""
            { "Transactions": [null, 7, { "Id": null }, { "Id": "a", "ProductId": "{{Pack}}" }] }
            """);
        Start(Pack);
        Assert.Equal(["open", Pack], app.Heard);
    }

    [Fact]
    public void What_the_app_has_not_confirmed_comes_again_with_every_start()
    {
        app = new App { IsDeaf = true };
        Start(Pack, NoAds);
        Buy(Pack, "ma_phone_buy");
        Buy(NoAds, "ma_phone_buy");
        var transactions = app.Transactions;
        Assert.Equal(2, transactions.Distinct().Count());
        // The first round starts another app that confirms nothing, the second one that does. Both
        // have to hear both purchases with the same transaction ids; only the start after the loop
        // hears "open" alone.
        for (var i = 0; i < 2; i++)
        {
            game.KillAndRestart();
            app = new App { IsDeaf = i == 0 };
            Start(Pack, NoAds);
            Assert.Equal(["open", Pack, NoAds], app.Heard);
            Assert.Equal(transactions, app.Transactions);
        }
        game.Restart();
        app = new App();
        Start(Pack, NoAds);
        Assert.Equal(["open"], app.Heard);
    }

    [Fact]
    public void What_is_owned_can_be_restored_and_a_subscription_only_while_it_runs()
    {
        Start(Pack, NoAds, Vip);
        Buy(Pack, "ma_phone_buy");
        Buy(NoAds, "ma_phone_buy");
        Buy(Vip, "ma_phone_buy");
        // The pack is missing because it was used up when the app confirmed it.
        Assert.Equal([NoAds, Vip, "restored"], Restore());
        game.Restart();
        app = new App();
        Start(Pack, NoAds, Vip);
        Assert.Equal([false, true, true], app.Store!.Products.Select(product => product.HasReceipt));
        Settings.EndsSubscriptions = true;
        Assert.Equal([NoAds, "restored"], Restore());
        // A subscription that has ended can be bought again and is not refused as a duplicate.
        Buy(Vip, "ma_phone_buy");
        Assert.Equal(Vip, app.Heard[^1]);
        Device.Current.Settings.Network.IsOnline = false;
        Assert.Equal(["not restored"], Restore());
    }

    private void Start(params string[] products)
    {
        PurchasingService.Instance.Start(app, [.. products.Select(id => new ProductDefinition(id, id switch
        {
            NoAds => StoreProductType.NonConsumable,
            Vip => StoreProductType.Subscription,
            _ => StoreProductType.Consumable,
        }))]);
        // Shows that the store calls nothing back within Start; an app that still holds entries
        // from an earlier start fails here too.
        Assert.Empty(app.Heard);
        game.Frame(3);
    }

    /// <summary>Asks for a product and taps this button of the dialog; without one the back key, if there is a
    /// dialog.</summary>
    private void Buy(string product, string? button = null)
    {
        var heard = app.Heard.Count;
        app.Store!.Purchase(app.Store.Find(product)!);
        // The answer may not come within the call, or an app would be called back before Purchase
        // has returned.
        Assert.Equal(heard, app.Heard.Count);
        game.Frame(2);
        // Some requests are answered without a dialog, such as those for a product that is already
        // owned; a button is looked for only if nothing has been heard yet.
        if (app.Heard.Count == heard)
        {
            Choose(button);
        }
        Assert.Equal(heard + 1, app.Heard.Count);
    }

    private void Choose(string? button)
    {
        game.Run(0.5);
        if (button is null)
        {
            game.Press(Key.Escape);
        }
        else
        {
            game.Tap(Game.Current.PhoneLayer.Canvas.Object.GetAll<Button>().First(
                found => found.IsRunning && found.Object.Name == button));
        }
        game.Frame(2);
    }

    private string[] Restore()
    {
        var heard = app.Heard.Count;
        // The outcome goes into the same list as the restored products, which shows that it comes
        // after them.
        app.Extensions!.RestoreTransactions((isDone, _) => app.Heard.Add(isDone ? "restored" : "not restored"));
        game.Frame(2);
        return [.. app.Heard.Skip(heard)];
    }

    private sealed class App : IPurchasingListener
    {
        /// <summary>Whether it ends before it can confirm anything.</summary>
        public bool IsDeaf { get; init; }

        public List<string> Heard { get; } = [];
        public List<string> Transactions { get; } = [];
        public StoreController? Store { get; private set; }
        public StoreExtensions? Extensions { get; private set; }

        public void OnInitialized(StoreController controller, StoreExtensions extensions)
        {
            (Store, Extensions) = (controller, extensions);
            Heard.Add("open");
        }

        public void OnInitializeFailed(StartFailureReason reason) => Heard.Add($"{reason}");

        public void OnInitializeFailed(StartFailureReason reason, string message) => Heard.Add($"{reason}: {message}");

        /// <summary>
        /// The result tells the store whether the purchase is settled. False leaves it open, and
        /// the store delivers it again at the next start.
        /// </summary>
        public bool ProcessPurchase(StoreProduct product)
        {
            Heard.Add(product.Id);
            Transactions.Add(product.TransactionId);
            return !IsDeaf;
        }

        public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason) => Heard.Add($"{reason}");

        public void OnPurchaseFailed(StoreProduct product, PurchaseFailure failure) =>
            Heard.Add($"{failure.Reason}: {failure.Message}");
    }
}
