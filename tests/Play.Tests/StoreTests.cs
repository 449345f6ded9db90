/*
 * Buys packs through the store window and the phone's own dialog, and checks that what is paid for
 * arrives exactly once. The tests put refusals, sudden ends, changed catalogues and failing
 * listeners in the way, then compare the player's counts with those from before. Counts and Party
 * both list undos, hints and shuffles in this order, which is what lets them be added pair by
 * pair. Copies of the disk let a test start again from a chosen moment of a purchase.
 */
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

public class StoreTests
{
    /// <summary>Undos, hints and shuffles of the largest pack.</summary>
    private static int[] Party => [.. StorePacks.Get.packs[^1].rewards.Select(reward => reward.amount)];

    private static StorePanel Store => PlayedGame.Find<StorePanel>();

    /// <summary>
    /// The last card stands for the last pack, the one that Party reads; both rely on the cards
    /// following the order of the packs.
    /// </summary>
    private static StoreNormalPackView PartyPack => Store.Object.GetAll<StoreNormalPackView>().Last();

    private static BottomHud Hud => PlayedGame.Find<BottomHud>();

    [Fact]
    public void Each_pack_that_a_player_buys_is_his_at_once()
    {
        using var game = PlayedGame.AtLevel(20);
        var before = Counts(game);
        OpenStore(game);
        Assert.Equal(0, Game.Current.Time.Scale);
        Assert.False(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));
        // Both ways of saying no must end alike: the loading screen goes, the store stays open and
        // nothing is given. The second round therefore needs no new opening.
        foreach (var refuse in new Action[] { () => game.TapOnPhone("Cancel"), () => game.Press(Key.Escape) })
        {
            game.Tap(PartyPack.button);
            Assert.True(StoreLoadingScreenController.Instance!.IsUp);
            refuse();
            game.Run(1);
            Assert.False(StoreLoadingScreenController.Instance.loadingScreen.IsActive);
            Assert.True(Store.isPanelOpen);
            Assert.Equal(before, Counts(game));
        }
        // The second round shows that packs add up. Whoever had 3 and gets 5 per pack must have 8
        // and then 13.
        for (var bought = 1; bought <= 2; bought++)
        {
            OpenStore(game);
            game.Tap(PartyPack.button);
            game.TapOnPhone("Buy");
            game.Run(1);
            Assert.Equal(before.Zip(Party, (had, gets) => had + bought * gets), Counts(game));
            Assert.Equal($"{Counts(game)[0]}", Hud.undoButton.powerUpCountText.Text);
            Assert.False(Store.isPanelOpen);
            Assert.Equal(1, Game.Current.Time.Scale);
            Assert.True(AdVisibilityBanManager.CanBeShown(HVAdType.Banner));
        }
        // The first purchase is reported beside the general event, the second is not. Only the
        // event's name before the first comma is compared.
        Assert.Equal(
            ["hv_iap_purchased", "hv_first_purchase", "hv_iap_purchased"],
            game.Reports("hv_iap_purchased", "hv_first_purchase").Select(report => report.Split(',')[0]));

        game.KillAndRestart();
        game.WaitForLevel();
        OpenStore(game);
        game.Tap(PartyPack.button);
        game.TapOnPhone("Buy");
        // That a first purchase has been made must outlast the kill, so this one brings a single
        // report.
        Assert.Single(game.Reports("hv_iap_purchased", "hv_first_purchase"));
    }

    /// <summary>From the title the purchase comes before there is a store that could hear of it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_cut_off_while_he_buys_gets_what_he_has_paid_for_once(bool fromTitle)
    {
        using var game = new PlayedGame(fromTitle: fromTitle).WaitForLevel();
        WaitForStore(game);
        var before = Counts(game);
        game.Events.OnStoreOpen("", game.Events);
        game.RunUntil(() => Store.isPanelOpen);
        game.Tap(PartyPack.button);
        // The dialog is open and nothing is paid yet, so a start from this copy must give nothing.
        var asked = game.CopyDisk();
        var paid = "";
        // Copies the disk inside the event itself, the moment at which the payment has succeeded.
        MarketManager.Instance!.Market.OnPurchasedProductSuccess += _ => paid = game.CopyDisk();
        game.TapOnPhone("Buy");
        game.RunUntil(() => paid.Length > 0);
        var answered = game.CopyDisk();
        // Mixes two moments: the game's files from after the purchase with the phone's account
        // from the moment of payment. The goods are given, but the phone does not know it and may
        // offer the purchase again.
        var given = game.CopyDisk();
        const string account = "phone/purchases.json";
        File.Copy(Path.Combine(paid, account), Path.Combine(given, account), overwrite: true);
        game.Run(0.1);
        Assert.True(Store.isPanelOpen);
        var closing = game.CopyDisk();
        foreach (var (step, disk, packs) in new[]
        {
            ("asked", asked, 0), ("paid", paid, 1), ("given, and the phone does not know", given, 1),
            ("answered", answered, 1), ("closing", closing, 1),
        })
        {
            game.RestartOn(disk);
            // The first start may hand over what is still owed; the second shows that it is not
            // handed over again.
            for (var start = 1; start <= 2; start++)
            {
                game.WaitForLevel();
                WaitForStore(game);
                game.Run(1);
                // Step and start stand on both sides only so that a failure names the moment it
                // belongs to.
                Assert.Equal(
                    (step, start, string.Join(' ', before.Zip(Party, (had, gets) => had + packs * gets))),
                    (step, start, string.Join(' ', Counts(game))));
                game.Restart();
            }
        }
    }

    /// <summary>And then it holds what the pack itself says.</summary>
    [Theory]
    [InlineData("""{ "Assortments": [{ "Products": [{ "ProductId": "remove_ads", "IsConsumable": false }] }] }""")]
    [InlineData("""{ "Assortments": [] }""")]
    [InlineData("damaged")]
    public void A_pack_that_is_no_longer_sold_still_reaches_whoever_has_paid_for_it(string catalogue)
    {
        // The scene's function runs again at each start and reads this variable, so setting it to
        // false takes the pack out of the catalogue for the next start only.
        var isSold = true;
        using var game = new PlayedGame(scene: () =>
        {
            if (!isSold)
            {
                PlayedGame.SetRemoteValue("StoreConfig", catalogue);
            }
            return new GameScene();
        }).WaitForLevel();
        var before = Counts(game);
        WaitForStore(game);
        game.Events.OnStoreOpen("", game.Events);
        game.RunUntil(() => Store.isPanelOpen);
        game.Tap(PartyPack.button);
        ((PurchaseDialog)Device.Current.Screen.Top!).Buy();
        // No frame has run since the payment, so this copy holds a purchase that the game has yet
        // to deal with.
        var paid = game.CopyDisk();

        isSold = false;
        game.RestartOn(paid);
        game.WaitForLevel();
        WaitForStore(game);
        game.Run(0.5);
        Assert.Equal(before.Zip(Party, (had, gets) => had + gets), Counts(game));
        Assert.Equal(Party[0], Inventory.Instance!.GetItemsCount("undo"));

        // What is no longer sold cannot be bought anew: no dialog may open on the phone.
        ServiceLocator<IStore>.Instance!.Purchase(PartyPack.ProductName);
        game.Run(0.5);
        Assert.Null(Device.Current.Screen.Top);
        // Only the catalogue that cannot be read counts as an error; the two that merely lack the
        // pack are accepted quietly.
        Assert.Equal(catalogue == "damaged", game.Errors.Count > 0);
    }

    [Fact]
    public void Whoever_fails_on_hearing_of_a_purchase_neither_takes_it_away_nor_brings_it_again()
    {
        using var game = PlayedGame.AtLevel(20);
        var before = Counts(game);
        // The listener throws as soon as the undos change, in the middle of the handing over. The
        // store must still close, with one error, and the next start must find the pack given
        // once.
        game.Events.onUndoChanged.Listen(_ => throw new InvalidOperationException(), Store);
        OpenStore(game);
        game.Tap(PartyPack.button);
        game.TapOnPhone("Buy");
        game.Run(1);
        Assert.Single(game.Errors);
        Assert.False(Store.isPanelOpen);
        game.KillAndRestart();
        game.WaitForLevel();
        WaitForStore(game);
        game.Run(0.5);
        Assert.Equal(before.Zip(Party, (had, gets) => had + gets), Counts(game));
    }

    [Fact]
    public void The_studio_decides_what_a_pack_holds()
    {
        int[] own = [];
        using var game = new PlayedGame(scene: () =>
        {
            // Read before the remote value is set, since that value can change what the pack
            // holds.
            own = Party;
            PlayedGame.SetRemoteValue("StoreConfig", """
                { "Assortments": [null, { "Products": [
                    { "ProductId": "com.tessaro.mahjong.unknown", "Items": [{ "ItemId": "hint", "Count": 1 }] },
                    { "ProductId": "com.tessaro.mahjong.partypack", "Items": [
                        { "ItemId": "sword", "Count": 1 }, { "ItemId": "undo", "Count": -3 },
                        { "ItemId": "shuffle", "Count": 2147483647 }, { "ItemId": "hint", "Count": 5 }
                    ] }
                ], "Subscriptions": ["com.tessaro.mahjong.vip"] }] }
                """);
            // Spoils the prices in the packs, so the right ones on the cards can only have come
            // from the phone.
            StorePacks.Get.packs.ForEach(pack => pack.price = "?");
            return new GameScene();
        }).WaitForLevel();
        WaitForStore(game);
        Assert.Equal(
            StorePacks.Get.packs.Select(pack => TestGame.PriceOf(pack.productName)),
            Store.Object.GetAll<StoreNormalPackView>().Select(card => card.packPriceTMP.Text));
        game.Events.OnStoreOpen("", game.Events);
        game.RunUntil(() => Store.isPanelOpen);
        // The remote catalogue leaves this pack out, so the tap must bring a notice.
        game.Tap(Store.Object.GetAll<StoreNormalPackView>().First().button);
        game.Run(0.5);
        Assert.Equal(1, BlackNotificationSystem.Instance!.wholeNotificationCanvasGroup.Alpha);

        var before = Counts(game);
        game.Tap(PartyPack.button);
        game.TapOnPhone("Buy");
        game.Run(1);
        // Only the hints follow the remote value. The count of -3 and the largest possible int are
        // turned down in favour of the pack's own amounts, and the unknown sword is passed over.
        int[] bought = [before[0] + own[0], before[1] + 5, before[2] + own[2]];
        Assert.Equal(bought, Counts(game));

        MarketManager.Instance!.Market.PurchaseProduct("com.tessaro.mahjong.vip");
        game.Frame();
        game.TapOnPhone("Buy");
        game.Run(1);
        Assert.Equal(bought, Counts(game));
        // A paid product that holds nothing for the player must still be finished and not stay in
        // the queue.
        Assert.Empty(MarketManager.Instance.MarketMementoHolder.WaitingPurchases);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_purchase_that_does_not_begin_is_told_and_leaves_the_store_open(bool throws)
    {
        using var game = PlayedGame.AtLevel(20);
        OpenStore(game);
        // Swapped in after the window has opened, so only the purchase itself meets it. Returning
        // without doing anything and throwing must look the same to the player.
        ServiceLocator<IStore>.SetInstance(new DeafStore { Throws = throws });
        game.Tap(PartyPack.button);
        game.Run(1);
        Assert.False(StoreLoadingScreenController.Instance!.loadingScreen.IsActive);
        Assert.Equal(1, BlackNotificationSystem.Instance!.wholeNotificationCanvasGroup.Alpha);
        Assert.True(Store.isPanelOpen);
    }

    private static int[] Counts(PlayedGame game)
    {
        var player = game.Data.GetPlayerData();
        return [player.GetUndoCount(), player.GetHintCount(), player.GetShuffleCount()];
    }

    /// <summary>
    /// Does nothing more if the window is already open, so it can be called before each purchase.
    /// </summary>
    private static void OpenStore(PlayedGame game)
    {
        WaitForStore(game);
        // The phone may still say thank you.
        game.RunUntil(() => Device.Current.Screen.Top is null);
        if (!Store.isPanelOpen)
        {
            game.Tap(Hud.storeButton.button);
            game.RunUntil(() => Store.isPanelOpen);
        }
    }

    private static void WaitForStore(PlayedGame game)
    {
        // A manager that does not exist yet compares as not ready, so waiting may begin at any
        // time after a start.
        game.RunUntil(() => MarketManager.Instance?.Market.Status == ModuleStatus.Ready);
        game.Frame(2);
    }

    /// <summary>
    /// Offers no products and begins no purchase: it either throws or returns as if nothing had
    /// been asked.
    /// </summary>
    private sealed class DeafStore : IStore
    {
        public bool Throws { get; init; }
        public IEnumerable<Assortment>? Assortments => [];
        public IEnumerable<PriceList>? PriceLists => [];
        public bool HasMadeAtLeastOnePurchase => false;

        public void Purchase(string productId)
        {
            if (Throws)
            {
                throw new InvalidOperationException();
            }
        }

        public bool Purchase(PriceEntry item) => false;
    }
}
