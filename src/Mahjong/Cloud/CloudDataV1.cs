/*
 * Holds the oldest payload and starts the upgrade chain, in which each version builds the next one
 * from its own records.
 */
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>The first payload; the only one that kept the monthly journey.</summary>
[StoredName("Core.Data.Cloud.CloudDataV1")]
public sealed class CloudDataV1 : IVersionable
{
    public DataDtoV1 mainGameDataDto = new();
    public DataDtoV1 journeyDataDto = new();
    public TutorialDtoV1 tutorialData = new();
    public PlayerDtoV1 playerData = new();
    public JourneyRewardsDtoV1 journeyRewardsData = new();

    public bool CanBeConvertedToNewerVersion => true;

    /// <summary>
    /// The journey's levels are dropped here, and the other records are handed on without copying.
    /// </summary>
    public IVersionable ConvertToNextVersion() =>
        new CloudDataV2(new DataDtoV2(mainGameDataDto), playerData, tutorialData, journeyRewardsData);
}
