namespace Ostrel;

public sealed partial class Inventory
{
    /// <summary>What is stored, and shared with the player's other devices.</summary>
    public sealed class Data
    {
        public bool InitialItemsAdded;
        public List<Item> Items = [];
        public List<TempItem> TempItems = [];

        /// <summary>Takes over what the other copy has more of. Counts never add up: what was spent here comes back
        /// when the other copy still has it.</summary>
        public void MergeItemsForHigherValue(Data otherData)
        {
            foreach (var other in otherData.Items)
            {
                if (Items.Find(item => item.ItemId == other.ItemId) is { } own)
                {
                    own.Count = Math.Max(own.Count, other.Count);
                }
                else
                {
                    Items.Add(other);
                }
            }
            foreach (var other in otherData.TempItems)
            {
                if (TempItems.Find(item => item.ItemId == other.ItemId) is { } own)
                {
                    own.ExpirationDate = Math.Max(own.ExpirationDate, other.ExpirationDate);
                }
                else
                {
                    TempItems.Add(other);
                }
            }
        }
    }
}

/// <summary>Purchases that the earlier iOS app has stored. Only a build for iOS could read them; this one finds
/// none.</summary>
public sealed class InventoryLegacyStorage(Inventory inventory)
{
    /// <summary>Where the old app kept them.</summary>
    public const string LegacyPurchasesKey = "RMStoreTransactions";

    public Inventory Inventory => inventory;

    public void MigrateRemoveAds(string legacyRemoveAdsProductId) { }
}
