/*
 * Ends the upgrade chain: older payloads arrive here through the third version, while fresh ones
 * are built from the game's records.
 */
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>What the cloud keeps of the player's progress: the payload as it is written now.</summary>
[StoredName("Core.Data.Cloud.CloudDataV4")]
public sealed class CloudDataV4(
    DataDtoV2 mainGame, PlayerDtoV2 player, TutorialDtoV1 tutorial, JourneyRewardsDtoV1 journeyRewards,
    SettingsDtoV1 settings) : IVersionable
{
    public DataDtoV2 mainGameDto = mainGame;
    public TutorialDtoV1 tutorialDto = tutorial;
    public PlayerDtoV2 playerDto = player;
    public JourneyRewardsDtoV1 journeyRewardsDto = journeyRewards;
    public SettingsDtoV1 settingsDto = settings;
    /// <summary>
    /// Set through an initializer when progress is committed; a payload upgraded from the third
    /// version keeps zero endless levels.
    /// </summary>
    public EndlessModeDtoV1 endlessDto = new();

    public CloudDataV4()
        : this(new DataDtoV2(), new PlayerDtoV2(), new TutorialDtoV1(), new JourneyRewardsDtoV1(), new SettingsDtoV1())
    {
    }

    /// <summary>
    /// False stops the chain here, in step with the null below.
    /// </summary>
    public bool CanBeConvertedToNewerVersion => false;

    public IVersionable? ConvertToNextVersion() => null;
}
