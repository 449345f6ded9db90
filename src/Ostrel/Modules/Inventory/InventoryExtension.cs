namespace Ostrel;

public static class InventoryExtension
{
    public static bool HasTemporaryOrPersistentItem(this IInventory inventory, string itemId) =>
        inventory.HasTemporaryItem(itemId) || inventory.GetItemsCount(itemId) > 0;

    public static bool HasTemporaryItem(this IInventory inventory, string itemId)
    {
        var items = inventory.GetTemporaryItems();
        for (var i = 0; i < items.Count; i++)
        {
            if (items[i].ItemId == itemId && inventory.IsItemNotExpired(items[i]))
            {
                return true;
            }
        }
        return false;
    }

    public static bool IsItemExpired(this IInventory inventory, TempItem item) => !inventory.IsItemNotExpired(item);

    public static bool IsItemNotExpired(this IInventory inventory, TempItem item) =>
        inventory.GetTemporaryItemRemainingDuration(item) > TimeSpan.Zero;

    public static void AddItems(this List<Item> items, IEnumerable<Item> addItems)
    {
        foreach (var item in addItems)
        {
            items.AddItem(item);
        }
    }

    public static void AddItem(this List<Item> items, Item item) => items.AddItem(item.ItemId, item.Count);

    /// <summary>Adds to the list's entry of the item, which comes into being with that.</summary>
    public static void AddItem(this List<Item> items, string itemId, int count)
    {
        var own = items.Find(item => item.ItemId == itemId);
        if (own is null)
        {
            own = new Item { ItemId = itemId };
            items.Add(own);
        }
        own.Count += count;
    }

    public static void AddItems(this List<ItemConfig> items, IEnumerable<ItemConfig> addItems)
    {
        foreach (var item in addItems)
        {
            items.AddItem(item);
        }
    }

    public static void AddItem(this List<ItemConfig> items, ItemConfig item) =>
        items.AddItem(item.ItemId, item.Count, item.Seconds, item.ExpandTime);

    /// <summary>Adds to the list's grant of the item, which comes into being with that. Its time grows, or is replaced
    /// when <paramref name="expandTime"/> is false.</summary>
    public static void AddItem(this List<ItemConfig> items, string itemId, int count, int seconds, bool expandTime)
    {
        var own = items.Find(item => item.ItemId == itemId);
        if (own is null)
        {
            own = new ItemConfig { ItemId = itemId, Count = 0 };
            items.Add(own);
        }
        own.Count += count;
        own.Seconds = expandTime ? own.Seconds + seconds : seconds;
    }

    /// <summary>The grants that make sense. Each that names no item, takes some away or brings absurdly many is passed over
    /// with a warning, so that the others are granted.</summary>
    /// <param name="items">Grants from a remote record.</param>
    /// <param name="source">Where they come from, for the warning.</param>
    public static ItemConfig[] WithoutFaults(this IEnumerable<ItemConfig> items, string source)
    {
        var accepted = new List<ItemConfig>();
        foreach (var item in items)
        {
            if (string.IsNullOrEmpty(item.ItemId) || (item.Seconds <= 0 && item.Count is < 0 or > ItemConfig.MostAtOnce))
            {
                Debug.LogWarning($"{source}: the grant of {item.Count} \"{item.ItemId}\" was passed over");
            }
            else
            {
                accepted.Add(item);
            }
        }
        return accepted.ToArray();
    }
}

/// <summary>The player's coins.</summary>
public static class InventoryCoinsExtension
{
    public const string CoinsItemId = "item_coin";

    public static int GetCoins(this IInventory inventory) => inventory.GetItemsCount(CoinsItemId);

    public static void AddCoins(this IInventory inventory, int amount) => inventory.AddItem(CoinsItemId, amount);

    /// <summary>Takes the coins, or none and says false when the player has fewer.</summary>
    public static bool SpendCoins(this IInventory inventory, int amount) =>
        inventory.IsEnoughCoins(amount) && inventory.RemoveItem(CoinsItemId, amount);

    public static bool IsEnoughCoins(this IInventory inventory, int amount) => inventory.GetCoins() >= amount;
}
