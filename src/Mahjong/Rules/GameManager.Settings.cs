/*
 * Starts the game scene and passes settings between the player's switches, the cloud and remote
 * config. OnCreated sets the order: it loads the cloud controller and the stored configuration,
 * listens for the game data, loads that data, and only then follows remote config. Once the data
 * is there, the last played level opens. Sound and vibration have their own path: OnEnabled
 * applies the stored values, and later changes arrive through the two setting events.
 */
using Engine;
using Ostrel;
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>How the game scene starts, how the game is set up and switched, by the player and from afar, and what
/// screens read of it.</summary>
public sealed partial class GameManager
{
    private const string LevelsUntilUnlockRcKey = "Mahjong_Journey_Unlock";
    private const string MahjongAdsStreakPropertiesRcKey = "Mahjong_Ads_Streak_Properties";
    /// <summary>
    /// A floor for the camera size on tablets. A board that would fit at size 2.5 is still shown at
    /// 3.6, so small boards don't fill the view; elsewhere the floor is 1.
    /// </summary>
    private const float TabletCameraMinSize = 3.6f;

    public void StartTimer() => timeManager.StartTimer();

    public void OnContinueTimer() => timeManager.ContinueTimer();

    public void StopTimer() => timeManager.StopTimer();

    public void StopAndResetTimer()
    {
        timeManager.StopTimer();
        timeManager.ResetTimer();
    }

    public void SetSounds(bool isOn)
    {
        audioManager.ToggleAudio(isOn);
        // The controller exists only from LoadCloudData on; before that the switch works on the
        // device alone.
        _cloudDataController?.CommitSettingsUpdate(useSound: isOn, useVibration: null);
    }

    public void SetVibration(bool isOn)
    {
        hapticsManager.ToggleVibration(isOn);
        _cloudDataController?.CommitSettingsUpdate(useSound: null, useVibration: isOn);
    }

    public void Save() => RecordStore.Save(SettingsDataCacheKey, settingsConfiguration);

    public void Load()
    {
        LoadCloudData();
        RecordStore.Fill(SettingsDataCacheKey, settingsConfiguration);
    }

    public void LoadCloudData()
    {
        CloudData.Instance.Initialize(
            new HighestLevelWithEndlessResolution(), new MahjongVersionableConverter(), new DataCacheSerializer(),
            new MahjongAnalyticsRetriever());
        _cloudDataController = new MahjongCloudDataController();
        // The new controller starts with the stored switches, as no earlier change can have
        // reached it.
        _cloudDataController.CommitSettingsUpdate(sound.LoadValue(), vibration.LoadValue());
        MahjongEventsManager.Get!.OnUpdateDataRequiredFromCloud += UpdateRequired;
        dataManager.InitializeCloudData(_cloudDataController);
    }

    /// <summary>Takes over what the cloud knows and plays on from there.</summary>
    public void UpdateRequired()
    {
        _cloudDataController?.UpdateSettingsFromCloud(sound.SaveValue, vibration.SaveValue);
        // Without a named level the open board stays. Otherwise the old board is animated away
        // first, and the extra slot is reset because this does not count as a resumed session.
        if (dataManager.UpdateFromCloud() is { NamesLevel: true } level)
        {
            OpenLevel(level, comingFromPrevious: true);
        }
    }

    public bool GetBoosterEnable() => settingsConfiguration.boosterEnable;

    public void SetBooster(bool value) => settingsConfiguration.boosterEnable = value;

    /// <summary>
    /// The booster roll reads these properties and not boosterEnable; while they are null it offers
    /// nothing.
    /// </summary>
    public void SetBoosterProperties(BoosterProperties value) => _boosterProperties = value;

    public bool IsReviveAvailable() => settingsConfiguration.reviveAvailable;

    public bool IsStreakEnable() => settingsConfiguration.streakEnable;

    /// <summary>
    /// Holds only until the next win outside an ended month or the next remote streak properties,
    /// which both work the value out again.
    /// </summary>
    public void SetStreakEnable(bool value) => settingsConfiguration.streakEnable = value;

    public int GetLevelsToUnlockJourney() => settingsConfiguration.levelsUntilUnlockJourneyMode;

    public void SetLevelsToUnlockJourney(int value) => settingsConfiguration.levelsUntilUnlockJourneyMode = value;

    public bool GetSkipTutorialAvailable() => settingsConfiguration.skipTutorialAvailable;

    public int GetJourneyRewardsCount() => settingsConfiguration.journeyRewardsCount;

    public bool IsTutorialSkipped() => dataManager.GetPlayerData().IsTutorialSkipped();

    public void OnSkipTutorial() => dataManager.GetPlayerData().OnSkipTutorial();

    public void OnUnlockJourney() => dataManager.GetPlayerData().OnUnlockJourney();

    public bool GetJourneyModeAvailable() => dataManager.GetJourneyModeAvailable();

    public bool IsJourneyUnlocked() => dataManager.IsJourneyUnlocked();

    protected override void OnCreated()
    {
        Game.Time.Scale = 1;
        TileViewSelector.Get!.OnTileSelected += TileSelected;
        // Taken before any level opens, because framing a board moves the camera and measures each
        // time from this position.
        _gameCameraStartPos = gameViewCamera.Object.Position;
        _cameraMinSize = Native.IsTablet ? TabletCameraMinSize : 1;
        Load();
        // Subscribed before LoadGameData, so that an event raised during the loading still opens a
        // level.
        MahjongEventsManager.Get!.OnGameDataLoaded += _ => OpenLevel(skipBoosterChecks: false);
        dataManager.LoadGameData(bottomBarManager.NoOfBottomBarTiles);
        RemoteConfig.Instance.Follow<LevelUntilJourneyUnlock>(LevelsUntilUnlockRcKey, "NOTAG", TakeJourneyUnlock);
        // Follows after LoadGameData because the handler reads the last unlocked level.
        RemoteConfig.Instance.Follow<MahjongAdsStreakProperties>(
            MahjongAdsStreakPropertiesRcKey, "NOTAG", TakeStreakProperties);
    }

    protected override void OnStarted()
    {
        SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.Game));
        MahjongEventsManager.Get!.OnThemeSet(dataManager.CurrentJourneyTheme!, this);
    }

    protected override void OnEnabled()
    {
        SetSounds(sound.LoadValue());
        SetVibration(vibration.LoadValue());
        sound.OnSettingInvoked += SetSounds;
        vibration.OnSettingInvoked += SetVibration;
    }

    protected override void OnDisabled()
    {
        // Takes off what OnEnabled added, or enabling again would run each setter twice per
        // change.
        sound.OnSettingInvoked -= SetSounds;
        vibration.OnSettingInvoked -= SetVibration;
    }

    private void TakeJourneyUnlock(LevelUntilJourneyUnlock unlock) =>
        settingsConfiguration.levelsUntilUnlockJourneyMode = unlock.LevelsUntilUnlock;

    private void TakeStreakProperties(MahjongAdsStreakProperties streak)
    {
        // The new threshold must be in place before the check. With a threshold of 10, a last
        // unlocked index of 9 gives false and 10 gives true.
        MahjongAdsStreakProperties.UpdateProperties(streak);
        settingsConfiguration.streakEnable = IsStreakReached();
    }
}
