using System.Text.Json.Serialization;
using Engine;

namespace Mahjong;

/// <summary>Which chests of the current monthly journey still wait: for their video, and for the player to take what is
/// in them.</summary>
public sealed class JourneyRewardsData : IDataPersistable
{
    public const string Key = "journey-rewards-data";

    [JsonRequired]
    public List<int> remainingAds = [];

    [JsonRequired]
    public List<int> remainingRewards = [];

    public void ResetRewards()
    {
        remainingAds = [0, 1, 2];
        remainingRewards = [0, 1, 2];
    }

    public bool WasADWatched(int adIndex) => !remainingAds.Contains(adIndex);

    public void OnWatchAD(int adIndex)
    {
        remainingAds.Remove(adIndex);
        Save();
    }

    public bool IsRewardAvailable(int rewardIndex) => remainingRewards.Contains(rewardIndex);

    /// <summary>Reaches the disk together with what the player takes out of the chest.</summary>
    public void OnClaimReward(int rewardIndex)
    {
        remainingRewards.Remove(rewardIndex);
        RecordStore.Write(Key, this, JsonForm.Member);
    }

    public void Save() => RecordStore.Save(Key, this);

    public void Load()
    {
        if (RecordStore.Read<JourneyRewardsData>(Key, JsonForm.Member) is { } stored)
        {
            remainingAds = stored.remainingAds;
            remainingRewards = stored.remainingRewards;
        }
    }
}
