/*
 * Replaces a hooked item with one that the player lacks. SetHookConfig reads the list from the
 * hook's JSON, Apply filters it anew at each grant, and Pick in a subclass chooses from what is
 * left. Inventory finds the subclasses by their attributes and creates them without arguments.
 */
using Engine;

namespace Ostrel;

/// <summary>Grants one item of a list that the player doesn't have yet, and nothing when he has them all.</summary>
public abstract class InventoryHookNotExist : IInventoryHookHandler
{
    private ItemConfig[] items = [];

    /// <summary>
    /// Settings that deserialize to null leave an empty list, and the hook then grants nothing.
    /// </summary>
    public void SetHookConfig(HookConfig config) =>
        items = DataCacheLite.Deserialize<Data>(config.Data)?.Items.WithoutFaults($"The hook of {config.ItemId}") ?? [];

    public void Apply(IInventory inventory)
    {
        var candidates = items.Where(item => !inventory.HasTemporaryOrPersistentItem(item.ItemId)).ToArray();
        if (candidates.Length > 0)
        {
            inventory.AddItemConfig(Pick(candidates));
        }
    }

    /// <summary>
    /// Gets at least one candidate, as Apply checks that first.
    /// </summary>
    protected abstract ItemConfig Pick(ItemConfig[] candidates);

    private sealed class Data
    {
        public List<ItemConfig> Items = [];
    }
}

[InventoryHookHandler("hook_first_not_exist")]
public sealed class InventoryHookFirstNotExist : InventoryHookNotExist
{
    protected override ItemConfig Pick(ItemConfig[] candidates) => candidates[0];
}

[InventoryHookHandler("hook_random_not_exist")]
public sealed class InventoryHookRandomNotExist : InventoryHookNotExist
{
    protected override ItemConfig Pick(ItemConfig[] candidates) => Game.Current.Random.GetItems(candidates, 1)[0];
}
