namespace Ostrel;

/// <summary>Tells a screen which buttons of the store make sense now.</summary>
public static class StoreUtility
{
    public static bool IsRemoveAdsProductInRemoteConfig => AppDeclinationManager.AppDeclination?.Ads is { } ads
        && Products.Any(product => product.ProductId == ads.RemoveAdsProductId);

    public static bool IsMarketCreatedAndReady => MarketManager.Instance?.Market.Status == ModuleStatus.Ready;

    public static bool IsDataCloudCreatedAndReady =>
        DataCloud.NativeCloudEnabled && DataCloud.Instance?.Cloud?.GetModuleStatus() == ModuleStatus.Ready;

    public static bool IsConsumableProductAvailable => Products.Any(product => product.IsConsumable);

    /// <summary>Whether the player can buy freedom from ads and has not done so.</summary>
    public static bool IsRemoveAdsAvailable => IsRemoveAdsProductInRemoteConfig && IsMarketCreatedAndReady
        && Inventory.Instance?.HasNoAdsItem() != true;

    /// <summary>Whether there may be anything to restore: on iOS what was bought, elsewhere what the cloud
    /// keeps.</summary>
    public static bool IsRestoreProductAvailable =>
        (Native.IsIos && IsRemoveAdsAvailable)
        || (IsConsumableProductAvailable && IsDataCloudCreatedAndReady);

    private static IEnumerable<StoreSystem.Product> Products =>
        (StoreModule.Instance?.Assortments ?? []).SelectMany(assortment => assortment.Products);
}
