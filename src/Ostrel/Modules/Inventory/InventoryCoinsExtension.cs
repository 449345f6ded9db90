namespace Ostrel;

/// <summary>The player's coins.</summary>
public static class InventoryCoinsExtension
{
    public const string CoinsItemId = "item_coin";

    public static int GetCoins(this IInventory inventory) => inventory.GetItemsCount(CoinsItemId);

    public static void AddCoins(this IInventory inventory, int amount) => inventory.AddItem(CoinsItemId, amount);

    /// <summary>Takes the coins, or none and says false when the player has fewer.</summary>
    public static bool SpendCoins(this IInventory inventory, int amount) =>
        inventory.IsEnoughCoins(amount) && inventory.RemoveItem(CoinsItemId, amount);

    public static bool IsEnoughCoins(this IInventory inventory, int amount) => inventory.GetCoins() >= amount;
}
