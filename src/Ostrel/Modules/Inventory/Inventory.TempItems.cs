/*
 * Keeps the items that last until a date, each as an entry of its own in _data.TempItems. A grant
 * first clears the item's expired entries, then lets a hook step in, and otherwise prolongs an
 * entry or adds one. Expired entries can't be taken by hand; UpdateTemporaryItems drops them once
 * the online time is known. As with counted items, isAlone decides whether a change is saved and
 * announced at once or by the batch.
 */
namespace Ostrel;

public sealed partial class Inventory
{
    public void AddTemporaryItem(string itemId, int seconds, bool expandExisting) =>
        AddTemporaryItemImpl(itemId, seconds, expandExisting, isAlone: true);

    /// <summary>Grants again what is left of these entries.</summary>
    public void AddTemporaryItems(TempItem[] items)
    {
        foreach (var item in items)
        {
            Require(item, "Items cannot be null", nameof(items));
            // Drops fractions of a second: 90.7 seconds left are granted as 90, and an entry with
            // 60 left then lasts 150.
            var seconds = (int)GetTemporaryItemRemainingDuration(item).TotalSeconds;
            AddTemporaryItemImpl(item.ItemId, seconds, expandExisting: true, isAlone: false);
        }
        DataChanged();
        Game.Log.Guard(OnTempItemsAdded, items, ListenerFailed);
    }

    public bool RemoveTemporaryItem(TempItem item) => RemoveTemporaryItemImpl(item, isAlone: true);

    public IReadOnlyList<TempItem> GetTemporaryItems() => _data.TempItems;

    /// <summary>The date; the first of all when what is stored is none.</summary>
    public DateTime GetTemporaryItemExpirationDate(TempItem item)
    {
        Require(item, "Item cannot be null", nameof(item));
        try
        {
            return _timeProvider.FromLong(item.ExpirationDate);
        }
        catch (ArgumentException)
        {
            // Such an entry has a remaining time far below zero, and one unreadable date doesn't
            // stop those who go through the list.
            return DateTime.MinValue;
        }
    }

    public TimeSpan GetTemporaryItemRemainingDuration(TempItem item) =>
        GetTemporaryItemExpirationDate(item) - _timeProvider.Now;

    /// <inheritdoc cref="AddItemImpl"/>
    private void AddTemporaryItemImpl(string itemId, int seconds, bool expandExisting, bool isAlone)
    {
        RequireId(itemId);
        // What has expired while nobody knew the online time would otherwise be prolonged from its end.
        _data.TempItems.RemoveAll(item => item.ItemId == itemId && this.IsItemExpired(item));
        if (!MaybeApplyHook(itemId))
        {
            // Without expandExisting a second entry is added beside the first, and each runs out
            // by itself. With it, only the first entry found is prolonged.
            var affected = expandExisting ? _data.TempItems.Find(item => item.ItemId == itemId) : null;
            // Time is added to the end of a running entry: 300 seconds granted at 12:00 to one
            // that ends at 12:10 make it 12:15, while a new one ends at 12:05.
            var start = affected is null ? _timeProvider.Now : GetTemporaryItemExpirationDate(affected);
            if (affected is null)
            {
                affected = new TempItem { ItemId = itemId };
                _data.TempItems.Add(affected);
            }
            affected.ExpirationDate = _timeProvider.ToLong(start.AddSeconds(seconds));
            if (isAlone)
            {
                // A copy, because a later grant may move the date of the stored entry.
                Game.Log.Guard(OnTempItemsAdded, [affected.Clone()], ListenerFailed);
            }
        }
        if (isAlone)
        {
            DataChanged();
        }
    }

    private void RemoveTemporaryItems(TempItem[] items)
    {
        // Needs an array of its own, as each removal shortens the stored list.
        foreach (var item in items)
        {
            RemoveTemporaryItemImpl(item, isAlone: false);
        }
        DataChanged();
        Game.Log.Guard(OnTempItemsRemoved, items, ListenerFailed);
    }

    private bool RemoveTemporaryItemImpl(TempItem? item, bool isAlone)
    {
        if (item is null || this.IsItemExpired(item))
        {
            return false;
        }
        // TempItem defines no equality, so this looks for the very object and not for one with the
        // same values.
        _data.TempItems.Remove(item);
        if (isAlone)
        {
            Game.Log.Guard(OnTempItemsRemoved, [item.Clone()], ListenerFailed);
            DataChanged();
        }
        return true;
    }

    /// <summary>Waits for the online time: the device's clock may be fast, and an item that is gone does not come
    /// back.</summary>
    private void UpdateTemporaryItems()
    {
        var hasExpired = false;
        // Goes backwards, so that a removal doesn't shift entries still to be checked.
        for (var i = _data.TempItems.Count - 1; i >= 0; i--)
        {
            if (_timeProvider.NowOnline.HasValue && this.IsItemExpired(_data.TempItems[i]))
            {
                _data.TempItems.RemoveAt(i);
                hasExpired = true;
            }
        }
        // Saves once however many have expired, and not at all when none has.
        if (hasExpired)
        {
            DataChanged();
        }
    }
}
