namespace Mahjong;

public enum RewardType
{
    Undo,
    Hint,
    Shuffle,
}

/// <summary>One kind of power-up in a store pack.</summary>
public sealed class StoreRewardInfoData
{
    public RewardType rewardType;
    public int amount;
}
