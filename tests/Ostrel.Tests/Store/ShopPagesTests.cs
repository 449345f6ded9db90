/*
 * Works the debug pages by the labels of their buttons and reads the answers from the texts on the
 * screen. Open starts a Shop and shows one page, and Buy presses a button, confirms the phone's
 * dialog and closes what is left on top. Pages take a moment to follow a change, so the tests run
 * the game before they read again.
 */
using Engine;
using Ostrel;
using Ostrel.DebugSystem;
using Phone;

namespace OstrelTests;

/// <summary>What a tester gets done with the pages about purchases and what they bring.</summary>
public sealed class ShopPagesTests
{
    [Fact]
    public void Purchases_that_were_reset_can_be_made_again_and_take_nothing_away()
    {
        using var shop = Open("IAP");
        Buy(shop, Shop.NoAds);
        Buy(shop, Shop.Vip);
        Assert.Contains($"{Shop.NoAds} Purchased\n{Shop.Vip} Purchased", shop.Game.Texts);
        shop.Game.Use("Reset Purchases");
        Assert.Empty(Shop.Market.Purchases);

        shop.Game.Restart();
        shop.Open();
        Assert.Empty(Shop.Market.Purchases);
        // The reset empties the market's list of purchases but leaves the inventory alone.
        Assert.Equal(1, Shop.Inventory.GetItemsCount(InventoryAdsExtension.ItemNoAds));
        // The restart has closed the page, so it is opened again and given frames to draw.
        DebugMenuSystem.Instance.OpenPage("IAP");
        shop.Game.Frame(2);
        Buy(shop, Shop.NoAds);
        // Without the reset, a repeated purchase would also bring a DuplicateTransaction behind
        // the success.
        Assert.Equal(["ready", $"bought {Shop.NoAds}"], shop.Heard);
    }

    [Fact]
    public void A_restore_tells_once_how_it_went()
    {
        using var shop = Open("IAP");
        Buy(shop, Shop.NoAds);
        Restore("Restored Products");
        Device.Current.Settings.Network.IsOnline = false;
        Restore("Error restoring products: ");

        void Restore(string answer)
        {
            // A restore from outside the page comes first, so two are under way when the page
            // gives its answer.
            Shop.Market.RestorePurchasedProducts();
            shop.Game.Use("Restore Purchased Products");
            Assert.Contains(answer, shop.Game.Texts);
            Device.Current.Screen.Top!.Close();
            shop.Game.Run(0.5);
            // A second answer would have opened another window by now.
            Assert.Null(Device.Current.Screen.Top);
        }
    }

    [Fact]
    public void The_list_of_items_follows_what_the_player_holds()
    {
        using var shop = Open("Inventory");
        shop.Game.Use("Add 'No Ads Item'");
        Assert.Contains("1/1", shop.Game.Texts);
        shop.Game.Use("Remove 'No Ads Item'");
        Assert.Contains("0/1", shop.Game.Texts);
        shop.Game.Use("Add temporary 'No Ads Item'");
        shop.Game.Use("Add temporary 'No Ads Item'");
        // The two additions run on from each other and show as a single time.
        Assert.Contains("02:00:00", shop.Game.Texts);
        shop.Game.Use("Remove temporary 'No Ads Item'");
        Assert.False(Shop.Inventory.HasNoAdsItem());
        // The inventory has changed at once, but the page needs time to show it.
        shop.Game.Run(1);
        Assert.Contains("Items: 2, TempItems: 0", shop.Game.Texts);
    }

    [Fact]
    public void Without_a_market_the_store_sells_for_coins()
    {
        using var shop = Open("Store", hasMarket: false);
        var coins = Shop.Inventory.GetCoins();
        Assert.Contains($"Assortments NULL PriceLists 1 Coins {coins}", shop.Game.Texts);
        Assert.DoesNotContain($"Buy {Shop.NoAds}", shop.Game.Texts);
        // Single demands exactly one price list. Its first offer has to be for undo, as the
        // button's label and the check below rely on it.
        var undo = Shop.Store.PriceLists!.Single().Items[0];
        shop.Game.Use($"Buy {undo.Count} undo Price {undo.Price}");
        Assert.Equal(
            (coins - undo.Price, undo.Count), (Shop.Inventory.GetCoins(), Shop.Inventory.GetItemsCount("undo")));
    }

    [Fact]
    public void The_page_of_subscriptions_is_there_as_soon_as_they_are_known()
    {
        using var shop = Open("VIP");
        Assert.Contains("Instance is NULL", shop.Game.Texts);
        Assert.DoesNotContain("Is Vip", shop.Game.Texts);
        // Shop does not set up the subscriptions, which is why the page had no instance to show
        // until here.
        VipStatus.Instance.Initialize(RemoteConfig.Instance, Shop.Market, Shop.Inventory, OnlineTime.Instance);
        shop.Game.Run(1);
        Assert.Contains("Inactive", shop.Game.Texts);
        Buy(shop, Shop.Vip, "Buy");
        Assert.Contains("Active", shop.Game.Texts);
    }

    private static Shop Open(string page, bool hasMarket = true)
    {
        var shop = new Shop(hasMarket: hasMarket).Open();
        DebugMenuSystem.Instance.OpenPage(page);
        shop.Game.Frame(2);
        return shop;
    }

    private static void Buy(Shop shop, string product, string verb = "Purchase")
    {
        shop.Game.Use($"{verb} {product}");
        Assert.IsType<PurchaseDialog>(Device.Current.Screen.Top).Buy();
        // Lets the purchase go through and the page catch up. A window may or may not be open
        // afterwards, hence the null check.
        shop.Game.Run(1.1);
        Device.Current.Screen.Top?.Close();
    }
}
