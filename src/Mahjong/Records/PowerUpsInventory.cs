namespace Mahjong;

/// <summary>The power-ups that the player has.</summary>
public sealed class PowerUpsInventory
{
    public int undos = PowerUpAmounts.Get.ownedAtStart;
    public int hints = PowerUpAmounts.Get.ownedAtStart;
    public int shuffles = PowerUpAmounts.Get.ownedAtStart;

    /// <summary>Whether the bar's eighth slot is open.</summary>
    public bool extraSlotUnlocked;

    /// <summary>Adds some of a kind, up to the highest number that there is.</summary>
    public void Add(RewardType kind, int count) => this[kind] = (int)Math.Min((long)this[kind] + count, int.MaxValue);

    /// <summary>How many there are of a kind.</summary>
    public int this[RewardType kind]
    {
        get => kind switch
        {
            RewardType.Undo => undos,
            RewardType.Hint => hints,
            RewardType.Shuffle => shuffles,
        };
        set => _ = kind switch
        {
            RewardType.Undo => undos = value,
            RewardType.Hint => hints = value,
            RewardType.Shuffle => shuffles = value,
        };
    }
}
