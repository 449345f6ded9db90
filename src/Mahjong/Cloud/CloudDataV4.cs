namespace Mahjong;

/// <summary>What the cloud keeps of the player's progress.</summary>
public sealed class CloudDataV4
{
    public DataDtoV2 mainGameDto = new();
    public TutorialDtoV1 tutorialDto = new();
    public PlayerDtoV2 playerDto = new();
    public JourneyRewardsDtoV1 journeyRewardsDto = new();
    public SettingsDtoV1 settingsDto = new();
    public EndlessModeDtoV1 endlessDto = new();
}
