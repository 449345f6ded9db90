namespace Mahjong;

/// <summary>The power-ups that the player has.</summary>
public sealed class PowerUpsInventory
{
    public int undos = PowerUpAmounts.Get.ownedAtStart;
    public int hints = PowerUpAmounts.Get.ownedAtStart;
    public int shuffles = PowerUpAmounts.Get.ownedAtStart;

    /// <summary>Whether the bar's eighth slot is open.</summary>
    public bool extraSlotUnlocked;
}
