namespace Ostrel;

/// <summary>What the player holds: items by number, and items for a time. For the main thread.</summary>
public interface IInventory : IModuleStatus
{
    /// <summary>The inventory has changed in any way, and is saved.</summary>
    event Action? OnInventoryChanged;

    /// <summary>Items were granted: by a single grant those that the player got, by a batch those that were asked
    /// for.</summary>
    event Action<IReadOnlyList<Item>>? OnItemsAdded;

    /// <summary>Items were taken: by <see cref="RemoveItem"/> with the number that is left, by
    /// <see cref="RemoveItems"/> with the number taken.</summary>
    event Action<IReadOnlyList<Item>>? OnItemsRemoved;

    event Action<IReadOnlyList<TempItem>>? OnTempItemsAdded;

    /// <summary>Temporary items were taken. Those that expire only raise <see cref="OnInventoryChanged"/>.</summary>
    event Action<IReadOnlyList<TempItem>>? OnTempItemsRemoved;

    void AddItemConfig(ItemConfig itemConfig);

    /// <summary>Several grants, saved together before anyone hears of them.</summary>
    void AddItemConfigs(ItemConfig[] itemConfigs);

    void AddItem(string itemId, int count);

    /// <inheritdoc cref="AddItemConfigs"/>
    void AddItems(Item[] items);

    /// <summary>Takes so many, or none and says false when the player holds fewer.</summary>
    bool RemoveItem(string itemId, int count);

    /// <summary>Takes each item of which the player holds enough.</summary>
    void RemoveItems(Item[] items);

    int GetItemsCount(string itemId);

    /// <summary>How many the player may hold; <see cref="int.MaxValue"/> when nothing limits it.</summary>
    int GetItemsCapacity(string itemId);

    /// <summary>All items ever held, those with none left too. The list is the living one.</summary>
    IReadOnlyList<Item> Items { get; }

    /// <param name="itemId">The item.</param>
    /// <param name="seconds">How long it lasts.</param>
    /// <param name="expandExisting">Adds the time to what the player has of the item, if he has any.</param>
    void AddTemporaryItem(string itemId, int seconds, bool expandExisting);

    /// <summary>Takes this very entry of <see cref="GetTemporaryItems"/>; false when it has expired.</summary>
    bool RemoveTemporaryItem(TempItem item);

    /// <summary>The living list; expired entries leave it with the next frame.</summary>
    IReadOnlyList<TempItem> GetTemporaryItems();

    DateTime GetTemporaryItemExpirationDate(TempItem item);

    /// <summary>The time left; none or less when the item has expired.</summary>
    TimeSpan GetTemporaryItemRemainingDuration(TempItem item);

    /// <summary>Whether granting this item grants something else in its place.</summary>
    bool IsHook(string itemId);

    IInventoryHookHandler? GetHookHandler(string itemId);
}

/// <summary>So many of an item.</summary>
public sealed class Item
{
    public string ItemId = "";
    public int Count;

    public Item Clone() => (Item)MemberwiseClone();
}

/// <summary>An item that the player has until a date. The same item may be there several times.</summary>
public sealed class TempItem
{
    public string ItemId = "";

    /// <summary>As <see cref="ITimeProvider.ToLong"/> writes it.</summary>
    public long ExpirationDate;

    public TempItem Clone() => (TempItem)MemberwiseClone();
}
