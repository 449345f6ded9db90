namespace Mahjong;

/// <summary>
/// Carries the player's progress to the cloud and back. No cloud stands behind it yet: what is pushed lasts as long as
/// the app runs.
/// </summary>
public sealed class MahjongCloudDataController
{
    private CloudDataV4? _cachedCloudData;

    /// <summary>What the cloud holds.</summary>
    public CloudDataV4 Latest { get; private set; } = new();

    /// <summary>Notes the progress for the next push.</summary>
    public void CommitMainDataUpdate(
        Data main, PlayerData player, TutorialData tutorial, JourneyRewardsData rewards, EndlessModeData endless)
    {
        _cachedCloudData ??= new CloudDataV4();
        _cachedCloudData.mainGameDto = new DataDtoV2(main);
        _cachedCloudData.playerDto = new PlayerDtoV2(player);
        _cachedCloudData.tutorialDto = new TutorialDtoV1(tutorial);
        _cachedCloudData.journeyRewardsDto = new JourneyRewardsDtoV1(rewards);
        _cachedCloudData.endlessDto = new EndlessModeDtoV1(endless);
    }

    /// <summary>Notes the settings that are given for the next push.</summary>
    public void CommitSettingsUpdate(bool? sound, bool? vibration)
    {
        _cachedCloudData ??= new CloudDataV4();
        _cachedCloudData.settingsDto.useSound = sound ?? _cachedCloudData.settingsDto.useSound;
        _cachedCloudData.settingsDto.useVibration = vibration ?? _cachedCloudData.settingsDto.useVibration;
    }

    public void PushToCloud()
    {
        Latest = _cachedCloudData ?? Latest;
        _cachedCloudData = null;
    }

    public void UpdateMainDataFromCloud(
        Data main, PlayerData player, TutorialData tutorial, JourneyRewardsData rewards, EndlessModeData endless)
    {
        GameDataUpdater.UpdateDataFromCloud(main, Latest.mainGameDto);
        GameDataUpdater.UpdatePlayerDataFromCloud(player, Latest.playerDto);
        GameDataUpdater.UpdateTutorialDataFromCloud(tutorial, Latest.tutorialDto);
        GameDataUpdater.UpdateJourneyRewardsFromCloud(rewards, Latest.journeyRewardsDto);
        GameDataUpdater.UpdateEndlessModeFromCloud(endless, Latest.endlessDto);
    }

    public void UpdateSettingsFromCloud(Action<bool> setSound, Action<bool> setVibration) =>
        GameDataUpdater.UpdateSettingsFromCloud(setSound, setVibration, Latest.settingsDto);
}
