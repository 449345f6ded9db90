/*
 * Snapshots the journey's remaining ads and rewards.
 */
using Ostrel.CloudSave;

namespace Mahjong;

[StoredName("Core.Data.Cloud.Dtos.JourneyRewardsDtoV1")]
public sealed class JourneyRewardsDtoV1
{
    public List<int> remainingAds = [];
    public List<int> remainingRewards = [];

    public JourneyRewardsDtoV1()
    {
    }

    /// <summary>
    /// Both lists are copied, so claiming a reward later leaves this record unchanged.
    /// </summary>
    public JourneyRewardsDtoV1(JourneyRewardsData rewards) =>
        (remainingAds, remainingRewards) = ([.. rewards.remainingAds], [.. rewards.remainingRewards]);
}
