/*
 * Checks what the store module puts into the inventory, for money through the market or for coins
 * through price entries. Purchases run through Shop, and the results are read as one text from
 * Items, which leaves out coins. Restarts, a failing disk and a new installation show that goods
 * are neither lost nor given twice. The last test feeds the module a catalogue full of gaps.
 */
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class StoreModuleTests
{
    /// <summary>
    /// Asks for the current instance at each use, so it stays right after a restart has created a
    /// new one.
    /// </summary>
    private static StoreModule Store => Shop.Store;

    /// <summary>All that the player holds but coins.</summary>
    private static string Items => string.Join(", ", Shop.Inventory.Items
        .Where(item => item.ItemId != InventoryCoinsExtension.CoinsItemId)
        .Select(item => $"{item.Count} {item.ItemId}"));

    [Fact]
    public void What_is_bought_lies_in_the_inventory_and_stays_there()
    {
        using var game = new Shop().Open();
        Assert.False(Store.HasMadeAtLeastOnePurchase);
        Assert.True(StoreUtility.IsRemoveAdsAvailable);
        Assert.True(StoreUtility.IsRestoreProductAvailable);
        game.Buy(Shop.Pack);
        Assert.True(Store.HasMadeAtLeastOnePurchase);
        game.Buy(Shop.Pack);
        game.Buy(Shop.NoAds);
        game.Buy(Shop.Vip);
        // One pack holds 35 undo, 30 hint and 20 shuffle, and two were bought. The subscription
        // adds no item.
        const string all = "70 undo, 60 hint, 40 shuffle, 1 item_no_ads";
        Assert.Equal(all, Items);
        game.Game.Restart();
        game.Open();
        Assert.Equal(all, Items);
        Assert.False(StoreUtility.IsRemoveAdsAvailable);
    }

    [Fact]
    public void What_the_disk_does_not_take_comes_again_with_the_next_start()
    {
        using var game = new Shop().Open();
        // The writes of the start must be through before the disk is blocked, or they would fail
        // as well and add to the one error expected.
        game.Game.RunUntil(() => Engine.Game.Current.Preferences.IsOnDisk);
        // A folder with the name of the file that is written first makes the next save fail.
        Directory.CreateDirectory(Path.Combine(game.Game.DataFolder, "preferences.json.new"));
        game.Buy(Shop.Pack);
        Assert.Single(game.Game.Errors);
        // The copy is taken while the game still runs, so it holds just what had reached the disk,
        // as after a kill.
        game.Game.RestartOn(game.Game.CopyDisk());
        game.Open();
        // The pack is delivered again some time after the store has opened. The amounts below are
        // those of one pack, not two.
        game.Game.RunUntil(() => Items.Length > 0);
        Assert.Equal("35 undo, 30 hint, 20 shuffle", Items);
    }

    [Fact]
    public void On_a_new_installation_what_is_owned_comes_back_with_a_restore()
    {
        using var game = new Shop().Open();
        game.Buy(Shop.Pack);
        game.Buy(Shop.NoAds);
        game.Buy(Shop.Vip);
        game.Game.Reinstall();
        game.Open();
        Assert.Equal("", Items);
        var batches = 0;
        Shop.Inventory.OnItemsAdded += _ => batches++;
        // As long as one of them is unknown, nothing is restored.
        var known = Shop.Market.ConfiguredProducts!;
        var vip = known.Single(product => product.ProductId == Shop.Vip);
        // Changes the market's own list, so the player now owns something the market does not
        // know.
        known.Remove(vip);
        Shop.Market.RestorePurchasedProducts();
        // Heard already holds "ready", so a second entry means that the restore has been answered.
        game.Game.RunUntil(() => game.Heard.Count > 1);
        Assert.Equal("", Items);
        known.Add(vip);
        Shop.Market.RestorePurchasedProducts();
        game.Game.RunUntil(() => batches > 0);
        // The pack does not come back and the subscription has no item, which leaves the ad
        // removal, added in a single batch.
        Assert.Equal(("1 item_no_ads", 1), (Items, batches));
    }

    /// <summary>
    /// 49 coins are one too few, while exactly 50 will do and leave 0. The other cases have the
    /// money but fail on the count, on the missing id or on an item the player already holds.
    /// </summary>
    [Theory]
    [InlineData(49, "undo", 2, 50, false)]
    [InlineData(50, "undo", 2, 50, true)]
    [InlineData(50, "undo", 0, 50, false)]
    [InlineData(50, "undo", -1, 50, false)]
    [InlineData(50, "", 1, 50, false)]
    [InlineData(50, "item_no_ads", 1, 50, false)]
    public void Coins_buy_an_offer_or_stay_where_they_are(int coins, string item, int count, int price, bool isBought)
    {
        using var game = new Shop(hasMarket: false).Open();
        var inventory = Shop.Inventory;
        inventory.ClearInventory();
        inventory.AddCoins(coins);
        // Makes the last case fail: the player has this item before he tries to buy it.
        inventory.AddItem("item_no_ads", 1);
        Assert.Equal(isBought, Store.Purchase(new PriceEntry { ItemId = item, Count = count, Price = price }));
        Assert.Equal(
            (isBought ? coins - price : coins, isBought ? count : 0),
            (inventory.GetCoins(), inventory.GetItemsCount("undo")));
    }

    [Fact]
    public void Without_a_market_there_is_nothing_for_money()
    {
        using var game = new Shop(hasMarket: false).Open();
        Store.Purchase(Shop.Pack);
        Assert.Contains(game.Game.Messages, message => message.Text
            == "[STORE] Trying to purchase `com.tessaro.mahjong.megapack, but market is disabled.");
        // Null stands for a shop without a market, while the price lists for coins are there
        // regardless.
        Assert.Null(Store.Assortments);
        Assert.NotEmpty(Store.PriceLists!);
        Assert.False(StoreUtility.IsConsumableProductAvailable);
    }

    [Fact]
    public void A_gap_in_the_catalogue_costs_no_more_than_itself()
    {
        const string catalogue =
            """
            {
              "Assortments": [
                null, {}, { "Products": null, "Subscriptions": [null, "com.tessaro.mahjong.vip"] },
                {
                  "Products": [
                    null, { "Items": [{ "ItemId": "undo" }] }, { "ProductId": null }, { "ProductId": "remove_ads" },
                    {
                      "ProductId": "com.tessaro.mahjong.megapack",
                      "Items": [{ "Count": 3 }, null, { "ItemId": "hint", "Count": 4 }]
                    }
                  ],
                  "LinkedSubscriptions": [null, ["a", "b"], ["b", "c"]]
                }
              ],
              "PriceLists": null
            }
            """;
        using var game = new Shop(catalogue: catalogue).Open();
        game.Buy(Shop.Vip);
        game.Buy(Shop.Pack);
        // The item without an id and the null are skipped, and the hints beside them are still
        // given. The subscription sells although the products of its shelf are null.
        Assert.Equal("4 hint", Items);
        Assert.DoesNotContain(Store.Assortments!.SelectMany(shelf => shelf.Products), sold => sold.ProductId is null);
        Assert.True(Store.IsLinkedSubscription("b", out var linked));
        // "b" stands in two groups, and the first one in the catalogue's order is returned.
        Assert.Equal(["a", "b"], linked);
        Assert.False(Store.IsLinkedSubscription("d", out _));
        // A null in the catalogue becomes an empty list, so callers can go through it.
        Assert.Empty(Store.PriceLists!);
    }
}
