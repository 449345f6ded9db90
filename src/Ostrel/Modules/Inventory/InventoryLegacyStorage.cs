namespace Ostrel;

/// <summary>Purchases that the earlier iOS app has stored; this build finds none.</summary>
public sealed class InventoryLegacyStorage(Inventory inventory)
{
    public Inventory Inventory => inventory;

    public void MigrateRemoveAds(string productId) { }
}
