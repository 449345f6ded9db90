/*
 * Keeps counts and expiry times in dictionaries by item id, with nothing saved and no setup
 * needed. Items come in through AddItemConfig, which sends a grant with a duration to the
 * temporary items and any other to AddItemImpl. Each id has a single expiry time, so a further
 * grant moves it instead of adding a second entry. Remaining time is reckoned against the current
 * game's clock whenever it is asked for; nothing removes expired entries by itself.
 */
using Engine;

namespace Ostrel;

/// <summary>An inventory in memory, for tests and tools. It does not tell of its changes, and knows neither batches nor
/// hooks.</summary>
public sealed class MockInventory : IInventory
{
    private readonly Dictionary<string, int> _capacities = [];
    private readonly Dictionary<string, int> _items = [];

    /// <summary>Until when, in seconds since 1970.</summary>
    private readonly Dictionary<string, long> _temporaryItems = [];

    /// <summary>
    /// The empty accessors fulfil the interface without storing the listener, so the mock keeps no
    /// reference to it. The other events do likewise.
    /// </summary>
    public event Action? OnInventoryChanged
    {
        add { }
        remove { }
    }

    public event Action<IReadOnlyList<Item>>? OnItemsAdded
    {
        add { }
        remove { }
    }

    public event Action<IReadOnlyList<Item>>? OnItemsRemoved
    {
        add { }
        remove { }
    }

    public event Action<IReadOnlyList<TempItem>>? OnTempItemsAdded
    {
        add { }
        remove { }
    }

    public event Action<IReadOnlyList<TempItem>>? OnTempItemsRemoved
    {
        add { }
        remove { }
    }

    public ModuleStatus Status => ModuleStatus.Ready;

    /// <summary>
    /// Built anew on each call, so changing a returned Item leaves the mock as it was. Items whose
    /// count has fallen to 0 are still listed.
    /// </summary>
    public IReadOnlyList<Item> Items =>
        _items.Select(held => new Item { ItemId = held.Key, Count = held.Value }).ToArray();

    private static DateTime Now => Game.Current.Clock.GetUtcNow().UtcDateTime;

    public void AddItemConfig(ItemConfig itemConfig)
    {
        // A grant with Count 5 and Seconds 60 gives 60 seconds and no count; with Seconds 0 it
        // gives 5 of the item.
        if (itemConfig.Seconds > 0)
        {
            AddTemporaryItem(itemConfig.ItemId, itemConfig.Seconds, itemConfig.ExpandTime);
        }
        else
        {
            AddItemImpl(itemConfig.ItemId, itemConfig.Count);
        }
    }

    public void AddItemConfigs(ItemConfig[] itemConfigs) => throw new NotImplementedException();

    public void AddItem(string itemId, int count) => throw new NotImplementedException();

    public void AddItems(Item[] items) => throw new NotImplementedException();

    /// <summary>
    /// An item not yet held starts from 0. The sum is not held to any capacity.
    /// </summary>
    public void AddItemImpl(string itemId, int count) => _items[itemId] = GetItemsCount(itemId) + count;

    /// <summary>Takes so many, or what there is, and always says true.</summary>
    public bool RemoveItem(string itemId, int count)
    {
        if (_items.TryGetValue(itemId, out var held))
        {
            // Holding 3 and removing 5 leaves 0, not -2. An item never held gets no entry.
            _items[itemId] = Math.Max(held - count, 0);
        }
        return true;
    }

    public void RemoveItems(Item[] items) => throw new NotImplementedException();

    public int GetItemsCount(string itemId) => _items.GetValueOrDefault(itemId);

    public int GetItemsCapacity(string itemId) => _capacities.GetValueOrDefault(itemId);

    /// <summary>
    /// The int overload takes a duration, the long one below a date, and the argument's type alone
    /// chooses: a duration passed as long would be read as a moment near 1970.
    /// </summary>
    public void AddTemporaryItem(string itemId, int seconds, bool expandExisting)
    {
        // With an expiry of 1000 and a clock at 900, 60 more seconds give 1060 when expanding and
        // 960 when not.
        var start = expandExisting && _temporaryItems.TryGetValue(itemId, out var expires)
            ? expires
            : TimeHelper.ToUnixTime(Now);
        _temporaryItems[itemId] = start + seconds;
    }

    /// <param name="itemId">The item.</param>
    /// <param name="expires">Until when, in seconds since 1970.</param>
    /// <param name="expandExisting">Keeps a later date that the item has.</param>
    public void AddTemporaryItem(string itemId, long expires, bool expandExisting) =>
        _temporaryItems[itemId] =
            expandExisting ? Math.Max(expires, _temporaryItems.GetValueOrDefault(itemId, expires)) : expires;

    /// <summary>
    /// Only the id counts; the date in the given item is not compared. False when there was no
    /// entry.
    /// </summary>
    public bool RemoveTemporaryItem(TempItem item) => _temporaryItems.Remove(item.ItemId);

    /// <summary>Leaves an entry that has expired long ago.</summary>
    public bool RemoveTemporaryItem(string itemId)
    {
        // The remaining duration becomes negative, so IsItemNotExpired says false although the
        // entry is still listed.
        _temporaryItems[itemId] = 0;
        return true;
    }

    /// <summary>Their dates are in seconds since 1970.</summary>
    public IReadOnlyList<TempItem> GetTemporaryItems() =>
        _temporaryItems.Select(held => new TempItem { ItemId = held.Key, ExpirationDate = held.Value }).ToArray();

    /// <summary>
    /// An unknown item is said to expire now, which agrees with the zero duration below.
    /// </summary>
    public DateTime GetTemporaryItemExpirationDate(TempItem item) =>
        _temporaryItems.TryGetValue(item.ItemId, out var expires) ? TimeHelper.ToDateTime(expires) : Now;

    /// <summary>
    /// Negative once the date has passed. Zero already counts as expired, since IsItemNotExpired
    /// asks for more than that.
    /// </summary>
    public TimeSpan GetTemporaryItemRemainingDuration(TempItem item) =>
        _temporaryItems.TryGetValue(item.ItemId, out var expires)
            ? TimeHelper.ToDateTime(expires) - Now
            : TimeSpan.Zero;

    public bool IsHook(string itemId) => false;

    public IInventoryHookHandler? GetHookHandler(string itemId) => null;

    public void ClearInventory()
    {
        _items.Clear();
        _temporaryItems.Clear();
    }
}
