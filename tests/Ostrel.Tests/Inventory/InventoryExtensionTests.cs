/*
 * Checks the helpers that ask an inventory or a list of ids for items that switch off ads, and the
 * one that merges grants in a list. MockInventory holds the items, and the calendar of a TestGame
 * decides when lent ones run out.
 */
using Ostrel;

namespace OstrelTests;

public sealed class InventoryExtensionTests
{
    [Fact]
    public void An_item_counts_as_held_by_number_or_until_its_date()
    {
        using var game = new TestGame();
        var held = new MockInventory();
        held.AddItemConfig(new ItemConfig { ItemId = "item_no_ads", Count = 3 });
        // Removing 5 of 3 succeeds in the mock and stops at 0.
        Assert.True(held.RemoveItem("item_no_ads", 5));
        Assert.Equal((0, false), (held.GetItemsCount("item_no_ads"), held.HasNoAdsItem()));
        held.AddItemConfig(new ItemConfig { ItemId = "item_no_ads", Seconds = 60 });
        held.AddTemporaryItem("item_no_ads", 60, true);
        Assert.True(held.HasNoAdsItem());
        // 120 seconds outlast both grants of 60, even if the second prolongs the first.
        game.Calendar.Now = game.Calendar.Now.AddSeconds(120);
        Assert.False(held.HasNoAdsItem());
        held.AddItemImpl("item_no_mrecs", 1);
        Assert.Equal((true, false), (held.HasNoMrecsItem(), held.HasNoFootersItem()));
        // One matching id is enough, and upper and lower case differ.
        Assert.Equal((true, false), (
            InventoryAdsExtension.IsAnyNoAdsItem(["undo", "item_no_mrecs"]),
            InventoryAdsExtension.IsAnyNoAdsItem("Item_no_ads")));
    }

    /// <summary>
    /// Counts add up: the default 1 and 2 give 3. The later entry decides about the time: with
    /// ExpandTime 60 + 30 = 90, otherwise its own 30 replaces the 60, though shorter.
    /// </summary>
    [Theory]
    [InlineData(true, 90)]
    [InlineData(false, 30)]
    public void Grants_of_the_same_item_become_one(bool expandTime, int seconds)
    {
        List<ItemConfig> items = [];
        items.AddItems([
            new ItemConfig { ItemId = "a", Seconds = 60 },
            new ItemConfig { ItemId = "a", Count = 2, Seconds = 30, ExpandTime = expandTime },
        ]);
        var item = Assert.Single(items);
        Assert.Equal(("a", 3, seconds), (item.ItemId, item.Count, item.Seconds));
    }
}
