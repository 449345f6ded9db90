namespace Ostrel;

/// <summary>Purchases that the earlier iOS app has stored. Only a build for iOS could read them; this one finds
/// none.</summary>
public sealed class InventoryLegacyStorage(Inventory inventory)
{
    /// <summary>Where the old app kept them.</summary>
    public const string LegacyPurchasesKey = "RMStoreTransactions";

    public Inventory Inventory => inventory;

    public void MigrateRemoveAds(string legacyRemoveAdsProductId) { }
}
