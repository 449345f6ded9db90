/*
 * Keeps the items that are held by number, and grants, takes and counts them. The public methods
 * lead to AddItemImpl and RemoveItemImpl, which change _data; isAlone tells these whether to save
 * and announce the change themselves or leave that to the batch. A grant goes to the item's hook
 * first, and only without one is it cut to the capacity and stored. Item configs with a duration
 * go on to the temporary items instead.
 */
namespace Ostrel;

public sealed partial class Inventory
{
    public IReadOnlyList<Item> Items => _data.Items;

    public void AddItemConfig(ItemConfig itemConfig) => AddItemConfigImpl(itemConfig, isAlone: true);

    public void AddItemConfigs(ItemConfig[] itemConfigs)
    {
        var added = new List<Item>();
        foreach (var config in itemConfigs)
        {
            AddItemConfigImpl(config, isAlone: false);
            // Lists what was asked for, whatever a hook or the capacity made of it: of 5 granted
            // to a player who holds 8 of at most 10, only 2 arrive, but 5 are listed.
            added.Add(new Item { ItemId = config.ItemId, Count = config.Count });
        }
        DataChanged();
        Game.Log.Guard(OnItemsAdded, added, ListenerFailed);
    }

    public void AddItem(string itemId, int count) => AddItemImpl(itemId, count, isAlone: true);

    public void AddItems(Item[] items)
    {
        var added = new List<Item>();
        foreach (var item in items)
        {
            Require(item, "Item id cannot be null", nameof(item));
            AddItemImpl(item.ItemId, item.Count, isAlone: false);
            added.Add(item.Clone());
        }
        DataChanged();
        Game.Log.Guard(OnItemsAdded, added, ListenerFailed);
    }

    public bool RemoveItem(string itemId, int count) => RemoveItemImpl(itemId, count, isAlone: true);

    public void RemoveItems(Item[] items)
    {
        var removed = new List<Item>();
        foreach (var item in items)
        {
            // Empty entries and items of which too few are held are passed over, and the rest are
            // still taken.
            if (item is not null && RemoveItemImpl(item.ItemId, item.Count, isAlone: false))
            {
                removed.Add(item.Clone());
            }
        }
        DataChanged();
        Game.Log.Guard(OnItemsRemoved, removed, ListenerFailed);
    }

    public int GetItemsCount(string itemId)
    {
        RequireId(itemId);
        // An item that was used up keeps its entry with a count of 0, so it gives the same result
        // as one never held.
        foreach (var item in _data.Items)
        {
            if (item.ItemId == itemId)
            {
                return item.Count;
            }
        }
        return 0;
    }

    public int GetItemsCapacity(string itemId) =>
        _capacities.TryGetValue(itemId, out var capacity) && capacity > 0 ? capacity : int.MaxValue;

    /// <summary>Whether so many more would fill the player's hands.</summary>
    public bool IsReachedCapacity(string itemId, int count) =>
        (long)GetItemsCount(itemId) + count >= GetItemsCapacity(itemId);

    /// <summary>How many more the player may hold; below 0 when he has too many.</summary>
    public int ClampValueAtMaxCapacity(string itemId) => GetItemsCapacity(itemId) - GetItemsCount(itemId);

    /// <summary>Takes everything. The initial items come again with the next configuration.</summary>
    public void ClearInventory()
    {
        // Taking an item lowers the count of the stored object itself, so copies are needed to
        // tell listeners how many were taken.
        RemoveItems(_data.Items.Select(item => item.Clone()).ToArray());
        RemoveTemporaryItems(_data.TempItems.ToArray());
        // Also drops entries with a count of 0 and expired ones, and resets InitialItemsAdded. A
        // list fetched earlier through Items is no longer the living one.
        _data = new Data();
        DataChanged();
    }

    private void AddItemConfigImpl(ItemConfig itemConfig, bool isAlone)
    {
        Require(itemConfig, "Item config cannot be null", nameof(itemConfig));
        if (itemConfig.Seconds > 0)
        {
            AddTemporaryItemImpl(itemConfig.ItemId, itemConfig.Seconds, itemConfig.ExpandTime, isAlone);
        }
        else
        {
            AddItemImpl(itemConfig.ItemId, itemConfig.Count, isAlone);
        }
    }

    /// <param name="itemId">The item.</param>
    /// <param name="count">How many. Fewer arrive where the capacity is reached; who is above it loses some.</param>
    /// <param name="isAlone">Saves and announces the grant; those of a batch are saved and announced together.</param>
    private void AddItemImpl(string itemId, int count, bool isAlone)
    {
        RequireId(itemId);
        // True also when the item's hook is already running, which ends a circle of hooks that
        // name each other. The count isn't looked at then, since the hook decides what is granted.
        if (!MaybeApplyHook(itemId))
        {
            RequireNotNegative(count);
            if (count == 0)
            {
                return;
            }
            // Adds up as long, so a huge grant can't wrap around. Without a limit the capacity is
            // int.MaxValue, and the stored count stops there.
            if (IsReachedCapacity(itemId, count))
            {
                count = ClampValueAtMaxCapacity(itemId);
            }
            _data.Items.AddItem(itemId, count);
            if (isAlone)
            {
                Game.Log.Guard(OnItemsAdded, [new Item { ItemId = itemId, Count = count }], ListenerFailed);
            }
        }
        // Reached after a hook too, whose own grants are announced by the calls it makes.
        if (isAlone)
        {
            DataChanged();
        }
    }

    private bool RemoveItemImpl(string itemId, int count, bool isAlone)
    {
        RequireId(itemId);
        RequireNotNegative(count);
        // Taking none succeeds even for an item never held, and alone it neither saves nor
        // announces anything.
        if (count == 0)
        {
            return true;
        }
        if (_data.Items.Find(item => item.ItemId == itemId) is not { } held || held.Count < count)
        {
            return false;
        }
        // The entry stays in the list at 0, as Items shows everything ever held.
        held.Count -= count;
        if (isAlone)
        {
            DataChanged();
            Game.Log.Guard(OnItemsRemoved, [held.Clone()], ListenerFailed);
        }
        return true;
    }

    private static void Require(object? value, string message, string argument)
    {
        if (value is null)
        {
            throw new ArgumentException(message, argument);
        }
    }

    /// <summary>
    /// Turns an empty id into null, so that one check refuses both.
    /// </summary>
    private static void RequireId(string? itemId) =>
        Require(string.IsNullOrEmpty(itemId) ? null : itemId, "Item id cannot be null", nameof(itemId));

    /// <summary>
    /// A negative count would turn a grant into a removal, and a removal into a grant.
    /// </summary>
    private static void RequireNotNegative(int count)
    {
        if (count < 0)
        {
            throw new ArgumentException("Argument cannot be negative", nameof(count));
        }
    }
}
