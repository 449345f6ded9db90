using Ostrel;

namespace Mahjong;

/// <summary>Which level is played next, on which board and under which theme.</summary>
public sealed partial class DataManager
{
    /// <summary>Makes this the opened level: on its saved board, if there is one and it is no restart, else on an
    /// empty one. Without a level, the one to play on with is taken.</summary>
    public LevelRuntimeData SetOpenedLevel(LevelInformation level, bool isRestart)
    {
        if (!level.NamesLevel)
        {
            level = ChooseLevel();
        }
        var data = CurrentGameplayData;
        var last = data.lastOpenedLevelProgress;
        if (isRestart || data.isOnReviveGameOverPanel)
        {
            Open(NewBoard(level));
        }
        else if (last.LevelInformation == level)
        {
            Open(last.HasValues() ? last : FindBoardInPlaceOfEmpty(ref level));
        }
        else if (data.lastUnlockedLevelProgress.LevelInformation == level)
        {
            CurrentOpenedLevel = data.lastUnlockedLevelProgress;
        }
        else
        {
            Open(NewBoard(level));
        }
        if (data.GetLastUnlockedLevel().LevelInformation == level)
        {
            data.lastUnlockedLevelProgress = CurrentOpenedLevel;
        }
        data.isOnReviveGameOverPanel = false;
        _hasMonthEnded = false;
        // Saving believes the level clock, which still shows the time of another board.
        TimeManager.Get!.secondsPassed = CurrentOpenedLevel.currentSecondsSpentOnThisPuzzle;
        SetTheme();
        SetFirebaseCustomKeys();
        SendLevelStart();
        return CurrentOpenedLevel;

        void Open(LevelRuntimeData board) => CurrentOpenedLevel = data.lastOpenedLevelProgress = board;
    }

    /// <summary>Opens a new board in the place of the opened one, which is damaged.</summary>
    public void SetOpenedLevel(LevelRuntimeData board)
    {
        board.isExtraSlotOpen = CurrentOpenedLevel.isExtraSlotOpen;
        var data = CurrentGameplayData;
        if (data.lastUnlockedLevelProgress == CurrentOpenedLevel)
        {
            data.lastUnlockedLevelProgress = board;
        }
        CurrentOpenedLevel = board;
        SetFirebaseCustomKeys();
    }

    /// <summary>Tells crash reports which level is played.</summary>
    public void SetFirebaseCustomKeys()
    {
        var (_, levelIndex, theme) = GetJourneyIdLevelIndexAndThemeForAnalytics();
        FirebaseCustomKeys.SetGlobalLevelIndexValue($"{levelIndex}");
        FirebaseCustomKeys.SetThemeValue(theme);
        FirebaseCustomKeys.SetIsEndlessValue($"{Mode == PlayMode.Endless}");
        FirebaseCustomKeys.SetAdaptiveEnabledValue($"{adaptiveGameplayData.AdaptiveEnabled}");
    }

    /// <summary>Takes over what the cloud knows, for good, and returns the level to play on with.</summary>
    public LevelInformation UpdateFromCloud()
    {
        if (_cloudDataController is null)
        {
            return LevelInformation.None;
        }
        TakeCopy();
        if (IsWanted(PlayerData.Key))
        {
            // The cloud knows nothing of it yet, and the player has paid for it.
            _playerData.AddBought();
        }

        var level = ChooseLevel();
        Debug.Log(
            $"Opening level from cloud update: Journey ID: {level.JourneyId} "
            + $"| Level index in journey: {level.LevelIndexInJourney}");
        FirebaseCustomKeys.SetUpdateDataFromCloudValue();

        // From here on the next start, too, plays on with this level.
        CurrentOpenedLevel = CurrentGameplayData.lastOpenedLevelProgress = NewBoard(level);
        _journeyRewardsData.Save();
        Save(forceSaveAll: true, saveToCloud: false);
        if (!isDebug)
        {
            _cloudDataController.ConfirmUpdate();
            ForgetLostRecords();
        }
        return level;
    }

    private LevelInformation ChooseLevel()
    {
        if (!_isInJourney && endlessMode.enabled)
        {
            endlessMode.isPlayingEndless = true;
            return endlessMode.GetRandomLevel();
        }
        return CurrentGameplayData.GetLastUnlockedLevel().LevelInformation;
    }

    /// <summary>A level that was left without a board is either still to be won, or was won: then the game goes
    /// on.</summary>
    private LevelRuntimeData FindBoardInPlaceOfEmpty(ref LevelInformation level)
    {
        if (!CurrentGameplayData.IsLevelComplete(level))
        {
            return NewBoard(level);
        }
        if (Mode == PlayMode.Endless)
        {
            level = endlessMode.GetRandomLevel();
            return NewBoard(level);
        }
        var waiting = CurrentGameplayData.lastUnlockedLevelProgress;
        if (waiting.LevelInformation.NamesLevel)
        {
            return waiting;
        }
        level = CurrentGameplayData.GetLastUnlockedLevel().LevelInformation;
        return NewBoard(level);
    }

    private void SetTheme()
    {
        var journeyId = Mode == PlayMode.Endless ? endlessMode.GetThemeToUse() : GetCurrentLevelData().journeyId;
        if (journeyId != _currentJourneyId)
        {
            _currentJourneyId = journeyId;
            CurrentJourneyTheme = CurrentJourneyScriptable.GetCurrentTheme(journeyId);
            MahjongEventsManager.Get!.OnThemeSet(CurrentJourneyTheme, this);
        }
    }

    private void SendLevelStart()
    {
        var level = GetCurrentLevelData();
        if (level.firstStart)
        {
            return;
        }
        level.firstStart = true;
        var (journeyId, levelIndex, theme) = GetJourneyIdLevelIndexAndThemeForAnalytics();
        var mode = Mode == PlayMode.Journey ? "journey" : "classic";
        AnalyticEvents.Send(() => Analytics.SendLevelStartEvent(journeyId, levelIndex, theme, mode));
    }
}
