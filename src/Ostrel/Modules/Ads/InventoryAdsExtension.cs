/*
 * Tells whether a player's inventory, or a list of item ids, contains items that remove
 * advertisements. Each inventory check asks for its own id alone, so holding only item_no_ads does
 * not make HasNoFootersItem true. A caller that wants to know whether footers are off has to
 * combine both checks.
 */
namespace Ostrel;

/// <summary>Items that free their holder from advertisements, for good or for a time.</summary>
public static class InventoryAdsExtension
{
    /// <summary>Frees from all but rewarded videos.</summary>
    public const string ItemNoAds = "item_no_ads";

    public const string ItemNoFooters = "item_no_footers";
    public const string ItemNoMrecs = "item_no_mrecs";
    public const string ItemNoInterstitials = "item_no_interstitials";
    public const string ItemNoRewarded = "item_no_rewarded";

    public static bool HasNoAdsItem(this IInventory inventory) => inventory.HasTemporaryOrPersistentItem(ItemNoAds);

    public static bool HasNoFootersItem(this IInventory inventory) =>
        inventory.HasTemporaryOrPersistentItem(ItemNoFooters);

    public static bool HasNoMrecsItem(this IInventory inventory) => inventory.HasTemporaryOrPersistentItem(ItemNoMrecs);

    public static bool HasNoInterstitialsItem(this IInventory inventory) =>
        inventory.HasTemporaryOrPersistentItem(ItemNoInterstitials);

    public static bool HasNoRewardedItem(this IInventory inventory) =>
        inventory.HasTemporaryOrPersistentItem(ItemNoRewarded);

    /// <summary>
    /// Compares whole ids, with upper and lower case distinct. A new item of this sort must be
    /// added here too, or the list check below will miss it.
    /// </summary>
    public static bool IsAnyNoAdsItem(string itemId) =>
        itemId is ItemNoAds or ItemNoFooters or ItemNoMrecs or ItemNoInterstitials or ItemNoRewarded;

    /// <summary>
    /// Stops at the first match; an empty list gives false.
    /// </summary>
    public static bool IsAnyNoAdsItem(IEnumerable<string> itemIds) => itemIds.Any(IsAnyNoAdsItem);
}
