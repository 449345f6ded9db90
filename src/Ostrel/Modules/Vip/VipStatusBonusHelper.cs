namespace Ostrel;

/// <summary>Multiplies the coins that a subscriber gets.</summary>
public static class VipStatusBonusHelper
{
    /// <summary>A copy with the count that the player gets.</summary>
    public static Item ModifyWithVipBonus(this Item item, IVipStatus? vipStatus)
    {
        var copy = item.Clone();
        copy.Count = Multiply(item.ItemId, item.Count, vipStatus);
        return copy;
    }

    /// <inheritdoc cref="ModifyWithVipBonus(Item, IVipStatus)"/>
    public static ItemConfig ModifyWithVipBonus(this ItemConfig item, IVipStatus? vipStatus)
    {
        var copy = item.Clone();
        copy.Count = Multiply(item.ItemId, item.Count, vipStatus);
        return copy;
    }

    /// <summary>How many more than the item says the player gets.</summary>
    public static int GetVipBonusCount(this IVipStatus? vipStatus, ItemConfig item) =>
        Multiply(item.ItemId, item.Count, vipStatus) - item.Count;

    /// <inheritdoc cref="GetVipBonusCount(IVipStatus, ItemConfig)"/>
    public static int GetVipBonusCount(this IVipStatus? vipStatus, Item item) =>
        Multiply(item.ItemId, item.Count, vipStatus) - item.Count;

    /// <summary>Halves go to the even neighbour.</summary>
    private static int Multiply(string itemId, int count, IVipStatus? vipStatus) =>
        vipStatus is { Status: ModuleStatus.Ready } && itemId == InventoryCoinsExtension.CoinsItemId
            ? (int)MathF.Round(vipStatus.CoinsMultiplier * count)
            : count;
}
