/*
 * Third link of the upgrade chain: hands its records, settings included, to the fourth version
 * unchanged.
 */
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>The payload that brought the settings.</summary>
[StoredName("Core.Data.Cloud.CloudDataV3")]
public sealed class CloudDataV3(
    DataDtoV2 mainGame, PlayerDtoV2 player, TutorialDtoV1 tutorial, JourneyRewardsDtoV1 journeyRewards) : IVersionable
{
    public DataDtoV2 mainGameDataDto = mainGame;
    public TutorialDtoV1 tutorialData = tutorial;
    public PlayerDtoV2 playerData = player;
    public JourneyRewardsDtoV1 journeyRewardsData = journeyRewards;
    /// <summary>
    /// Not a constructor parameter, because the second version has no settings to give; a payload
    /// upgraded from it starts with sound and vibration on.
    /// </summary>
    public SettingsDtoV1 settingsDto = new();

    public CloudDataV3() : this(new DataDtoV2(), new PlayerDtoV2(), new TutorialDtoV1(), new JourneyRewardsDtoV1())
    {
    }

    public bool CanBeConvertedToNewerVersion => true;

    public IVersionable ConvertToNextVersion() =>
        new CloudDataV4(mainGameDataDto, playerData, tutorialData, journeyRewardsData, settingsDto);
}
