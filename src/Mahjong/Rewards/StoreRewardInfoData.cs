namespace Mahjong;

/// <summary>Some power-ups of one kind: a part of what a pack, a chest or an offer holds.</summary>
public sealed class StoreRewardInfoData
{
    public RewardType rewardType;
    public int amount;

    public StoreRewardInfoData()
    {
    }

    public StoreRewardInfoData(RewardType rewardType, int amount)
    {
        this.rewardType = rewardType;
        this.amount = amount;
    }
}
