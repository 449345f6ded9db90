/*
 * Builds a tester's page whose buttons act on the current Inventory and whose lower rows list its
 * contents. Held is looked up anew at each use, so the page works before an instance exists, and
 * Initialize can create one from here. Once the service is ready, AddServiceRows subscribes
 * UpdateItemsList to the inventory's changes, and OnDisabled takes it off again. _contentList
 * remembers the rows of the list, so that a rebuild removes those and leaves the buttons alone.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Lists what the player holds, and frees him from advertisements for as long as a tester wants.</summary>
[DebugPageTabColor(229, 177, 255)]
public sealed class InventoryDebugMenu : ServiceDebugMenuPage
{
    /// <summary>One for each item.</summary>
    private readonly List<TextControl> _contentList = [];

    public override string PageTitle => "Inventory";

    protected override bool IsServiceReady => Held is not null;

    private static Inventory? Held => Inventory.Instance;

    protected override void AddRows()
    {
        const string noAds = InventoryAdsExtension.ItemNoAds;
        const int hour = 3600;
        AddText("Status", GetStatus);
        AddButton("Initialize", Initialize);
        AddButton("Clear Inventory", () => Held?.ClearInventory());
        AddButton("Update List", UpdateItemsList);
        AddItemButtons("No Ads", noAds);
        AddButton("Add temporary 'No Ads Item'",
            () => Held?.AddTemporaryItem(noAds, hour, expandExisting: true), shouldBeGrouped: true);
        AddButton("Remove temporary 'No Ads Item'", () => RemoveTemporaryItems(noAds), shouldBeGrouped: true);
        AddItemButtons("No Footers", InventoryAdsExtension.ItemNoFooters);
        AddItemButtons("No Mrecs", InventoryAdsExtension.ItemNoMrecs);
        AddItemButtons("No Interstitials", InventoryAdsExtension.ItemNoInterstitials);
        AddItemButtons("No Rewarded", InventoryAdsExtension.ItemNoRewarded);
    }

    protected override void AddServiceRows()
    {
        // Relies on IsServiceReady having found an instance; without one this line would throw.
        Held!.OnInventoryChanged += UpdateItemsList;
        UpdateItemsList();
    }

    protected override void OnDisabled() => Held?.OnInventoryChanged -= UpdateItemsList;

    private static string GetStatus() => Held is { } inventory
        ? $"Items: {inventory.Items.Count}, TempItems: {inventory.GetTemporaryItems().Count}"
        : "Instance is NULL".ToYellow();

    /// <summary>As at the start of the app.</summary>
    private void Initialize()
    {
        // The cloud has to be ready before the inventory gets it, because Inventory.Initialize
        // loads its record at once.
        var cloud = DataCloud.CreateInstance();
        cloud.Initialize();
        Inventory.CreateInstance().Initialize(cloud, new TimeProvider(OnlineTime.Instance), RemoteConfig.Instance);
        UpdateItemsList();
    }

    private static void RemoveTemporaryItems(string itemId)
    {
        // The matches are copied to an array first, so that removing one cannot disturb the loop.
        // Without an inventory the loop runs over an empty array.
        foreach (var item in Held?.GetTemporaryItems().Where(item => item.ItemId == itemId).ToArray() ?? [])
        {
            Held!.RemoveTemporaryItem(item);
        }
    }

    private void AddItemButtons(string name, string itemId)
    {
        // The lambda asks for Held when pressed, not when the row is made; a press without an
        // inventory does nothing.
        AddButton($"Add '{name} Item'", () => Held?.AddItem(itemId, 1), shouldBeGrouped: true);
        AddButton($"Remove '{name} Item'", () => Held?.RemoveItem(itemId, 1), shouldBeGrouped: true);
    }

    private void UpdateItemsList()
    {
        // RemoveItem here is the page's own and takes a row away; the inventory is not touched.
        // The list is cleared next, so that no row is removed twice.
        _contentList.ForEach(RemoveItem);
        _contentList.Clear();
        if (Held is not { } inventory)
        {
            return;
        }
        // The text is a function, so the capacity is looked up each time it is evaluated. None
        // held of at most 5 reads 0/5, with the 0 in yellow.
        _contentList.AddRange(inventory.Items.Select(item => AddText(item.ItemId, () =>
        {
            var count = item.Count == 0 ? "0".ToYellow() : $"{item.Count}".ToGreen();
            return $"{count}/{inventory.GetItemsCapacity(item.ItemId)}";
        })));
        // One row for each entry, so an item with several dates appears several times.
        _contentList.AddRange(inventory.GetTemporaryItems().Select(item => AddText(
            item.ItemId, () => inventory.GetTemporaryItemRemainingDuration(item).ToString())));
    }
}
