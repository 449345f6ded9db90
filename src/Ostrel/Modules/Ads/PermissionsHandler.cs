namespace Ostrel;

/// <summary>Which advertisements the player may get now.</summary>
public readonly record struct AdsPermissions(
    bool IsMrecAllowed, bool IsFooterAllowed, bool IsInterstitialAllowed, bool IsRewardedAllowed)
{
    /// <summary>For developers.</summary>
    public override string ToString() =>
        $"Footer Allowed: {UiUtilities.ToColoredString(IsFooterAllowed)}\n"
        + $"Mrec Allowed: {UiUtilities.ToColoredString(IsMrecAllowed)}\n"
        + $"Interstitial Allowed: {UiUtilities.ToColoredString(IsInterstitialAllowed)}\n"
        + $"Rewarded Allowed: {UiUtilities.ToColoredString(IsRewardedAllowed)}";
}

public static class PermissionsHandler
{
    /// <summary>Subscriptions and items free the player from advertisements, but not from videos that he asks for; a
    /// kind without an id is switched off for all players.</summary>
    public static AdsPermissions GetAdsPermissions(IInventory? inventory, IVipStatus? vip, AdsConfig? adsConfig)
    {
        if (adsConfig is null)
        {
            return new AdsPermissions(true, true, true, true);
        }
        var isFree = inventory is not null
            && (inventory.HasNoAdsItem() || vip is { Status: ModuleStatus.Ready, IsNoAds: true });
        return new AdsPermissions(
            IsMrecAllowed: IsAllowed(adsConfig.MrecUnitId, InventoryAdsExtension.HasNoMrecsItem),
            IsFooterAllowed: IsAllowed(adsConfig.FooterUnitId, InventoryAdsExtension.HasNoFootersItem),
            IsInterstitialAllowed: IsAllowed(
                adsConfig.InterstitialUnitId, InventoryAdsExtension.HasNoInterstitialsItem),
            IsRewardedAllowed:
                !string.IsNullOrEmpty(adsConfig.RewardedUnitId) && inventory?.HasNoRewardedItem() != true);

        bool IsAllowed(string unitId, Func<IInventory, bool> hasItem) =>
            !string.IsNullOrEmpty(unitId) && !isFree && (inventory is null || !hasItem(inventory));
    }
}
