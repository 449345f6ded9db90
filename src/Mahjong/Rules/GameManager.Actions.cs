/*
 * Carries out the power-ups, wires the manager to settings, cloud and remote configuration, and
 * passes simple questions on to the settings or the data manager. Hint and Shuffle go through Use,
 * which holds them back while a match is leaving the bar; Undo acts at once, because it can take
 * such a match back. All three pay through Spend. OnCreated sets the order for the rest: settings
 * and cloud first, then the game data, then the remote values that replace settings.
 */
using Engine;
using Ostrel;
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>What the player can do besides tapping tiles, the switches of the settings, and what screens
/// read.</summary>
public sealed partial class GameManager
{
    /// <summary>A hint or shuffle that waits for a match to leave the bar.</summary>
    private Routine? waitingPowerUp;

    /// <summary>
    /// Spending is part of the action, so a hint that is called off while it waits costs the player
    /// nothing. The same holds for Shuffle.
    /// </summary>
    public void Hint() => Use(RewardType.Hint, () =>
    {
        Spend(RewardType.Hint, Opened.UpdateHintsCount);
        levelManager.HintPowerUp(bottomBarManager.bottomBarTiles);
        dataManager.SaveSoon();
    });

    public void Shuffle() => Use(RewardType.Shuffle, () =>
    {
        Spend(RewardType.Shuffle, Opened.UpdateShuffleCount);
        levelManager.ShufflePowerUp();
        dataManager.SaveSoon();
    });

    public void Undo()
    {
        if (!Owns(RewardType.Undo))
        {
            return;
        }
        // With no step to take back, the player gets a message and keeps the undo.
        if (undoManager.Latest is not { } step)
        {
            MahjongEventsManager.Get!.ShowGenericMessagePopup(GenericModals.NoUndosLeftModal, this);
            Debug.Log("No undos available");
            return;
        }
        Spend(RewardType.Undo, Opened.UpdateUndoCount);
        if (step.ListOfTilesToRemove.Count > 0)
        {
            // The match has not landed yet: it counts no more.
            PopFromStack();
            // The score manager returns the points it has withdrawn, and the opened level loses
            // the same number, so that both scores stay in step.
            Opened.TakeBackScore((int)ScoreManager.Get!.TakeBackLatestPoints());
        }
        // The first callback turns input off. The second brings the tiles' states up to date
        // before it lets the player tap again.
        undoManager.UndoCommand(
            () => BaseEventsManager.Get!.OnDisableInput(this),
            () =>
            {
                levelManager.UpdateStateOfTiles();
                BaseEventsManager.Get!.OnEnableInput(this);
            });
        dataManager.SaveSoon();
    }

    /// <summary>
    /// Does not pass through Owns and Spend: a revive is no kind of the inventory, and here it is
    /// only reported and counted in the opened level.
    /// </summary>
    public void Revive()
    {
        Debug.Log("GameManager Revive");
        GameAnalytics.SendUsePowerUp(Constants.REVIVE_KEY);
        Opened.UpdateReviveCount();
        levelManager.OnRevive(bottomBarManager.bottomBarTiles);
        var data = dataManager.CurrentGameplayData;
        // The newest unlocked level has a progress entry of its own. When it is the one being
        // revived, that entry has to follow the opened level's progress; for an older level it
        // stays as it is.
        if (data.lastOpenedLevelProgress.LevelInformation == data.GetLastUnlockedLevel().LevelInformation)
        {
            data.lastUnlockedLevelProgress = data.lastOpenedLevelProgress;
        }
    }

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
        // Null marks the setting that this call does not concern. Before LoadCloudData has created
        // the controller, the switch works on the device only.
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
        // Settings that the stored record does not mention keep the values they have.
        RecordStore.Fill(SettingsDataCacheKey, settingsConfiguration);
    }

    /// <summary>
    /// Belongs to one-time set-up: each call makes a new controller and subscribes UpdateRequired
    /// once more. The controller gets the local switches before the data manager receives it.
    /// </summary>
    public void LoadCloudData()
    {
        CloudData.Instance.Initialize(
            new HighestLevelWithEndlessResolution(), new MahjongVersionableConverter(), new DataCacheSerializer(),
            new MahjongAnalyticsRetriever());
        _cloudDataController = new MahjongCloudDataController();
        _cloudDataController.CommitSettingsUpdate(sound.LoadValue(), vibration.LoadValue());
        MahjongEventsManager.Get!.OnUpdateDataRequiredFromCloud += UpdateRequired;
        dataManager.InitializeCloudData(_cloudDataController);
    }

    /// <summary>Takes over what the cloud knows and plays on from there.</summary>
    public void UpdateRequired()
    {
        _cloudDataController?.UpdateSettingsFromCloud(sound.SaveValue, vibration.SaveValue);
        // A level is opened only when the update returns one that names a level; otherwise the
        // board stays as it is.
        if (dataManager.UpdateFromCloud() is { NamesLevel: true } level)
        {
            OpenLevel(level, comingFromPrevious: true);
        }
    }

    public bool GetBoosterEnable() => settingsConfiguration.boosterEnable;

    public void SetBooster(bool value) => settingsConfiguration.boosterEnable = value;

    public void SetBoosterProperties(BoosterProperties value) => _boosterProperties = value;

    public bool IsReviveAvailable() => settingsConfiguration.reviveAvailable;

    public bool IsStreakEnable() => settingsConfiguration.streakEnable;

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
        _gameCameraStartPos = gameViewCamera.Object.Position;
        _cameraMinSize = Native.IsTablet ? TabletCameraMinSize : 1;
        Load();
        // Subscribed ahead of LoadGameData, so the event is not missed if it is raised during
        // loading.
        MahjongEventsManager.Get!.OnGameDataLoaded += _ => OpenLevel(skipBoosterChecks: false);
        dataManager.LoadGameData(bottomBarManager.NoOfBottomBarTiles);
        // Following starts after Load, as the stored settings would otherwise overwrite values
        // that had already come in from the remote configuration.
        RemoteConfig.Instance.Follow<LevelUntilJourneyUnlock>(LevelsUntilUnlockRcKey, "NOTAG", TakeJourneyUnlock);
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
        // Applies the saved switches before listening for changes. OnDisabled removes both
        // handlers, so enabling again does not leave them subscribed twice.
        SetSounds(sound.LoadValue());
        SetVibration(vibration.LoadValue());
        sound.OnSettingInvoked += SetSounds;
        vibration.OnSettingInvoked += SetVibration;
    }

    protected override void OnDisabled()
    {
        sound.OnSettingInvoked -= SetSounds;
        vibration.OnSettingInvoked -= SetVibration;
    }

    /// <summary>
    /// Changes the setting in memory; it reaches the stored record only with a call of Save.
    /// </summary>
    private void TakeJourneyUnlock(LevelUntilJourneyUnlock unlock) =>
        settingsConfiguration.levelsUntilUnlockJourneyMode = unlock.LevelsUntilUnlock;

    private void TakeStreakProperties(MahjongAdsStreakProperties streak)
    {
        MahjongAdsStreakProperties.UpdateProperties(streak);
        // Worked out after the new properties are in place, and replaces whatever the stored
        // settings said.
        settingsConfiguration.streakEnable = IsStreakReached();
    }

    /// <summary>
    /// Does not check the stock, so callers ask Owns first. The news goes out last, when both the
    /// inventory and the level's use count have changed.
    /// </summary>
    private void Spend(RewardType powerUp, Action countUse)
    {
        dataManager.GetPlayerData().Use(powerUp);
        countUse();
        dataManager.TellOfPowerUp(powerUp);
    }

    private bool Owns(RewardType powerUp) => dataManager.GetPlayerData().powerUpsInventory[powerUp] > 0;

    /// <summary>Does nothing for a player who has none. Input is off from the tap on; a match that is still vanishing goes
    /// first. Opening another level calls the action off.</summary>
    private void Use(RewardType powerUp, Action action)
    {
        if (!Owns(powerUp))
        {
            return;
        }
        if (!IsRemovalPending)
        {
            action();
            return;
        }
        BaseEventsManager.Get!.OnDisableInput(this);
        // A newer request replaces the one still waiting, so a single action runs after the match
        // and only that one is paid for.
        waitingPowerUp?.Stop();
        waitingPowerUp = StartRoutine(WaitAndRun(action));
    }

    private IEnumerator<Wait?> WaitAndRun(Action action)
    {
        yield return Wait.Until(() => !IsRemovalPending);
        action();
    }
}
