/*
 * Rebuilds the player's progress at startup: empty records are made from the shipped journeys, and
 * what was saved is copied into them, so the shipped journeys decide which levels exist.
 * LoadGameData numbers the main levels and sets up the month before Load reads anything. Load then
 * goes from the smaller records to the main journey, the lost records and the month, settles
 * whether play goes on in the monthly journey, opens a level and saves everything. TakeProgress
 * serves both journeys, and OnMonthlyJourneyChange reuses the steps that begin a month.
 */
using Engine;
using Ostrel;
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>How the records are built from the shipped journeys and filled with what was saved.</summary>
public sealed partial class DataManager
{
    private static readonly Wait DelayBeforeGameIsLoaded = Wait.Seconds(0.5);

    private int _noOfBottomBarTiles;

    /// <summary>Loads every record and, a moment later, opens the level to play on with.</summary>
    /// <param name="noOfBottomBarTiles">How many slots the bar has.</param>
    public void LoadGameData(int noOfBottomBarTiles)
    {
        // Has to be set first: the new records are built with it, and TakeBoard measures saved
        // boards against it.
        _noOfBottomBarTiles = noOfBottomBarTiles;
        _mainGameData = NewJourneyRecord(mainJourney.themes);
        var levelCount = 0;
        foreach (var level in _mainGameData.Levels)
        {
            level.globalLevelIndex = levelCount++;
        }
        // This is one past the last index: three levels get 0, 1 and 2, and the value is 3.
        // UnlockNewContent therefore compares with the value minus 1.
        endlessMode.lastLevelGlobalIndex = levelCount;
        SetMonth(monthlyJourney.GetCurrentJourney());
        Load();
    }

    /// <summary>
    /// Expects the empty records that LoadGameData has built, because saved progress is filled into
    /// them in place.
    /// </summary>
    public void Load()
    {
        _streakData.Load();
        _journeyRewardsData.Load();
        _playerData.Load();
        _tutorialData.Load();
        endlessMode.Load();
        adaptiveGameplayData.Load();
        seedSystem.Load();

        var preferences = Game.Preferences;
        firstLaunch = !preferences.Has(FirstLaunchKey);
        if (preferences.GetText(LastSaveVersionKey) is { Length: > 0 } lastVersion)
        {
            Crashlytics.Log($"Updated from {lastVersion} to {Game.App.Version}");
        }
        _isInJourney = preferences.GetInt(InJourneyKey) == 1 && GetJourneyModeAvailable();
        _currentJourneyId = preferences.GetText(CurrentJourneyKey);
        CurrentJourneyTheme = CurrentJourneyScriptable.GetCurrentTheme(_currentJourneyId);

        LoadMainData();
        // Comes after the main record is filled, as a copy may overwrite it, and before the month
        // is looked at, as a new month replaces the rewards that a copy brought.
        RecoverLostRecords();
        var isNewMonth = !LoadMonthlyData();
        // Lowered once the month's record has been read, and before StartNewMonth does the first
        // saving.
        RecordStore.IsTakingOver = false;
        if (isNewMonth)
        {
            StartNewMonth();
        }
        else if (IsMonthWon)
        {
            UponFullyCompleteCurrentJourneyTheme();
        }
        // Decided before the level to open is picked, so that a journey that can't go on isn't
        // opened.
        if (_isInJourney && FindReasonToLeaveJourney(isNewMonth) is { } reason)
        {
            Debug.Log($"{reason}. Fallback to main journey");
            _isInJourney = false;
        }
        SetOpenedLevel(CurrentGameplayData.lastOpenedLevelProgress.LevelInformation, isRestart: false);
        StartRoutine(AnnounceLoadedGame());
        Save(forceSaveAll: true, saveToCloud: true);
        StartRoutine(TellCloudOfPurchases());
    }

    /// <summary>Starts the month's journey afresh, unless the new month goes on with the same one.</summary>
    public void OnMonthlyJourneyChange()
    {
        // The journey id alone is not enough: the same journey may return a year later, and then
        // only the year differs. The comparison needs the old JourneyYear, so SetMonth may only
        // run after it.
        var month = monthlyJourney.GetCurrentJourney();
        if (_journeyData.GetJourneyWithId(month.journeyId) is null
            || JourneyYear != monthlyJourney.GetYearOfCurrentJourney())
        {
            _hasMonthEnded = _isInJourney;
            SetMonth(month);
            StartNewMonth();
        }
    }

    /// <summary>
    /// Hands the clock the same object that _journeyData holds. JourneyYear is set here from the
    /// calendar, before LoadMonthlyData compares the saved year with it.
    /// </summary>
    private void SetMonth(MonthlyJourneyTheme month)
    {
        JourneyTimeManager.Get!.Progress = _journeyData = NewJourneyRecord([month]);
        JourneyYear = monthlyJourney.GetYearOfCurrentJourney();
    }

    /// <summary>A record in which every level of the themes is still to be played. The themes share its
    /// levels.</summary>
    private Data NewJourneyRecord(IReadOnlyList<BaseJourneyTheme> themes)
    {
        var data = new Data(_noOfBottomBarTiles);
        foreach (var theme in themes)
        {
            // Only the position counts, so a level is known by its journey's id and its index
            // there. Theme and record get the same list; progress must be written into its
            // entries, not into replacements.
            var levels = theme.levelsInJourney
                .Select((_, index) => new LevelProgressData(theme.journeyId, index))
                .ToList();
            theme.levelProgressDatas = levels;
            data.AddJourney(theme.journeyId, levels);
        }
        return data;
    }

    /// <summary>
    /// Setup runs on both paths, once the record has its progress; TakeCopy repeats it when a copy
    /// changes the record later.
    /// </summary>
    private void LoadMainData()
    {
        Debug.Log("LOAD MAIN DATA");
        var data = GetMainData();
        if (RecordStore.Read<Data>(MainDataKey, JsonForm.Field) is { } stored)
        {
            TakeProgress(data, stored, "Main Game Data");
            UnlockNewContent();
        }
        else
        {
            Debug.Log("First Game LAUNCH");
            data.GetLastUnlockedLevel();
        }
        endlessMode.Setup(data);
    }

    /// <summary>False when the month's journey starts now.</summary>
    private bool LoadMonthlyData()
    {
        Debug.Log("LOAD MONTHLY DATA");
        var month = monthlyJourney.GetCurrentJourney();
        // From now on the clock notices when the month ends.
        var clock = JourneyTimeManager.Get!;
        clock.SetSavedMonthNumber(clock.GetCurrentMonthNumber());
        // The saved month counts only if its first journey is the current one and its year
        // matches. An empty record has no matching key, and a missing year is taken as the current
        // one.
        if (RecordStore.Read<Data>(JourneyDataKey, JsonForm.Field) is { } stored
            && stored.journeysData.FirstOrDefault().Key == month.journeyId
            && Game.Preferences.GetInt(JourneyYearKey, missing: JourneyYear) == JourneyYear)
        {
            TakeProgress(_journeyData, stored, "Journey Game Data");
            return true;
        }
        return false;
    }

    /// <summary>
    /// Needs the empty _journeyData from SetMonth. Only the rewards are saved here, not the
    /// journey's record.
    /// </summary>
    private void StartNewMonth()
    {
        Debug.Log("Monthly Journey First LAUNCH");
        _journeyRewardsData = new JourneyRewardsData();
        _journeyRewardsData.ResetRewards();
        _journeyRewardsData.Save();
        _journeyData.firstTime = true;
        _journeyData.GetLastUnlockedLevel();
    }

    /// <summary>Takes over what was saved of the levels that still ship; new ones stay as they are.</summary>
    private void TakeProgress(Data data, Data stored, string name)
    {
        // Walks the shipped levels, so saved progress of a level that no longer ships is dropped.
        foreach (var level in data.Levels)
        {
            if (stored.FindLevel(level.LevelInformation) is { } known)
            {
                level.TakeOver(known);
            }
        }
        data.lastUnlockedLevelProgress =
            TakeBoard(stored.lastUnlockedLevelProgress, data, $"Unlocked Level from {name}");
        data.lastOpenedLevelProgress = TakeBoard(stored.lastOpenedLevelProgress, data, $"Opened Level from {name}");
        data.isOnReviveGameOverPanel = stored.isOnReviveGameOverPanel;
        data.firstTime = stored.firstTime;
        data.levelsCompleted = stored.levelsCompleted;
        data.isFullyCompleted = stored.isFullyCompleted;
    }

    /// <summary>A board is only worth something on the layout on which it was played.</summary>
    private LevelRuntimeData TakeBoard(LevelRuntimeData board, Data data, string name)
    {
        // The level has gone from the journey, so the result is a board that names no level.
        if (data.FindLevel(board.LevelInformation) is null)
        {
            return NewBoard(LevelInformation.None);
        }
        // The current layout is attached before the hash is taken, so that a changed layout shows
        // as a mismatch. A board saved with 7 bar slots is likewise given up when the bar now has
        // 8; the same level then starts on a new board.
        board.Level = GetPlayedLevel(board.LevelInformation);
        if (board.GetHashCode() == board.lastHashCode && board.bottomTilesData.Length == _noOfBottomBarTiles)
        {
            return board;
        }
        Debug.Log($"Last {name} has been saved with a different Level layout");
        return NewBoard(board.LevelInformation);
    }

    /// <summary>An update may have brought levels after the one that used to be the last.</summary>
    private void UnlockNewContent()
    {
        // If 50 levels grew to 60, a completed level 49 is below 59 and the next one is unlocked.
        // At 59 nothing follows, and an incomplete last level is still there to play.
        var last = GetMainData().GetLastUnlockedLevel();
        if (last.isComplete && last.globalLevelIndex < endlessMode.lastLevelGlobalIndex - 1)
        {
            Debug.Log("NEW CONTENT ADDED");
            GetMainData().UnlockNextLevel(last.LevelInformation);
        }
    }

    /// <summary>
    /// Gives the text for the log, or null when the player may stay in the journey.
    /// </summary>
    private string? FindReasonToLeaveJourney(bool isNewMonth)
    {
        if (isNewMonth)
        {
            return "Journey is changed but the game was closed in journey mode";
        }
        if (_journeyData.isFullyCompleted)
        {
            return "Journey is fully completed but the game was closed in journey mode";
        }
        var isNextLevelRewarded = monthlyJourney.GetCurrentJourney().GetRewardsIndexes()
            .Contains(_journeyData.GetLastUnlockedLevel().levelIndexInJourney);
        // No level was open, so the game stopped between two levels; that matters only if the next
        // one carries a reward.
        return !_journeyData.lastOpenedLevelProgress.LevelInformation.NamesLevel && isNextLevelRewarded
            ? "Game was killed while in journey results panel and the next level has a reward"
            : null;
    }

    /// <summary>What was bought while the cloud was out of reach has to get to the player's next device, too.</summary>
    private IEnumerator<Wait?> TellCloudOfPurchases()
    {
        // The pattern also fails while the instance or its provider is null, so the routine just
        // goes on waiting, without holding up the loading.
        yield return Wait.Until(() => CloudData.Instance is { RemoteDataProvider.IsInitialized: true, IsSynced: true });
        if (_playerData.HasBought)
        {
            SaveToCloud();
        }
    }

    private IEnumerator<Wait?> AnnounceLoadedGame()
    {
        // Mode and gameplay data are read after the wait, so listeners get their state at that
        // moment, the mode first.
        yield return DelayBeforeGameIsLoaded;
        var events = MahjongEventsManager.Get!;
        events.OnChangeGameMode(_isInJourney, this);
        events.OnGameLoaded(CurrentGameplayData);
    }
}
