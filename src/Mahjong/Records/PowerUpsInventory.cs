namespace Mahjong;

/// <summary>The power-ups that the player has.</summary>
public sealed class PowerUpsInventory
{
    public int undos = 4;
    public int hints = 4;
    public int shuffles = 4;

    /// <summary>Whether the bar's eighth slot is open.</summary>
    public bool extraSlotUnlocked;
}
