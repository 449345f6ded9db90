/*
 * Second link of the upgrade chain: takes records from the first version and passes them to the
 * third, rebuilding only the player's.
 */
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>The payload that leaves locked levels out.</summary>
[StoredName("Core.Data.Cloud.CloudDataV2")]
public sealed class CloudDataV2(
    DataDtoV2 mainGame, PlayerDtoV1 player, TutorialDtoV1 tutorial, JourneyRewardsDtoV1 journeyRewards) : IVersionable
{
    public DataDtoV2 mainGameDataDto = mainGame;
    public TutorialDtoV1 tutorialDto = tutorial;
    public PlayerDtoV1 playerDto = player;
    public JourneyRewardsDtoV1 journeyRewardsDto = journeyRewards;

    public CloudDataV2() : this(new DataDtoV2(), new PlayerDtoV1(), new TutorialDtoV1(), new JourneyRewardsDtoV1())
    {
    }

    public bool CanBeConvertedToNewerVersion => true;

    /// <summary>
    /// PlayerDtoV2 has no place for the skipped tutorial or the extra slot, so both are lost in
    /// this step.
    /// </summary>
    public IVersionable ConvertToNextVersion() =>
        new CloudDataV3(mainGameDataDto, new PlayerDtoV2(playerDto), tutorialDto, journeyRewardsDto);
}
