using Engine;
using Ostrel;
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>
/// The progress store: it owns every record of the game, saves them, and knows the mode, the level and the theme that
/// are played now. Loading and the choice of the opened level have files of their own.
/// </summary>
public sealed partial class DataManager : Component, IDataPersistable
{
    private const string MainDataKey = "game-data";
    private const string JourneyDataKey = "journey-data";
    private const string JourneyYearKey = "journey-year";
    private const string FirstLaunchKey = "first-launch";
    private const string InJourneyKey = "in-journey";
    private const string CurrentJourneyKey = "current-journey";
    private const string LastSaveVersionKey = "last-save-version";
    private const string ScoreThresholdsRemoteKey = "Mahjong_ScoreThresholds";

    private static readonly AppValue<DataManager?> _instance = new();

    public MainJourney mainJourney = null!;
    public MonthlyJourney monthlyJourney = null!;

    public readonly EndlessModeData endlessMode = new();
    public readonly AdaptiveGameplayData adaptiveGameplayData = new();
    public readonly SeedSystem seedSystem = new();

    /// <summary>Whether the game has never been saved before this launch.</summary>
    public bool firstLaunch;

    /// <summary>Developers' switch: every classic level is open, and nothing is saved.</summary>
    public bool isDebug;

    private readonly PlayerData _playerData = new();
    private readonly StreakData _streakData = new();
    private readonly TutorialData _tutorialData = new();
    private JourneyRewardsData _journeyRewardsData = new();
    private Data? _mainGameData;
    private Data _journeyData = new();
    private bool _hasMonthEnded;
    private bool _isInJourney;
    private bool _isSaveDue;
    private MahjongCloudDataController? _cloudDataController;
    private string _currentJourneyId = "";

    public static DataManager? Get => SceneSingleton.Find(_instance);

    /// <summary>What the player plays now. Each report has words of its own for it.</summary>
    public PlayMode Mode => _isInJourney ? PlayMode.Journey
        : endlessMode is { enabled: true, isPlayingEndless: true } ? PlayMode.Endless
        : PlayMode.Classic;

    /// <summary>The board in play; it names no level between two levels.</summary>
    public LevelRuntimeData CurrentOpenedLevel { get; private set; } = new();

    /// <summary>The theme that is shown now.</summary>
    public BaseJourneyTheme? CurrentJourneyTheme { get; private set; }

    /// <summary>The journey of the current mode.</summary>
    public MainJourney CurrentJourneyScriptable => _isInJourney ? monthlyJourney : mainJourney;

    /// <summary>The progress in the current mode.</summary>
    public Data CurrentGameplayData => _isInJourney ? _journeyData : GetMainData();

    public MainJourney GetMainJourney() => mainJourney;

    public MonthlyJourney GetMonthlyJourney() => monthlyJourney;

    /// <summary>Whether the monthly journey is the current mode.</summary>
    public bool GetIsInJourney() => _isInJourney;

    public Data GetGameData() => CurrentGameplayData;

    public Data GetMainData() =>
        _mainGameData ?? throw new InvalidOperationException("The game's records are not loaded yet");

    public Data GetMonthlyJourneyData() => _journeyData;

    public PlayerData GetPlayerData() => _playerData;

    public TutorialData GetTutorialData() => _tutorialData;

    public StreakData GetStreakData() => _streakData;

    public JourneyRewardsData GetJourneyRewardsData() => _journeyRewardsData;

    /// <summary>How the analytics call the journey of this month.</summary>
    public string MonthIdForAnalytics =>
        $"{JourneyYear}_{monthlyJourney.GetCurrentJourney().monthNumber:00}";

    /// <summary>The year of this month's journey: the same journey comes back in another one.</summary>
    public int JourneyYear { get; private set; }

    /// <summary>Whether the player is still in a month that has ended. The records know its levels no more, and he needs
    /// a way on.</summary>
    public bool HasMonthEnded => _isInJourney && _hasMonthEnded;

    /// <summary>Whether the player has won the last level of the month.</summary>
    public bool IsMonthWon => _journeyData.GetLastUnlockedLevel().isComplete;

    /// <summary>Whether there is a monthly journey to be played on.</summary>
    public bool GetJourneyModeAvailable() => SettingsConfiguration.Get.journeyModeAvailable
        || (!firstLaunch && !_journeyData.isFullyCompleted);

    public bool IsJourneyUnlocked() => _playerData.IsJourneyUnlocked() && GetJourneyModeAvailable();

    public void Save() => Save(forceSaveAll: false, saveToCloud: false);

    /// <summary>Saves at the end of this frame, after all that a move changes.</summary>
    public void SaveSoon() => _isSaveDue = true;

    /// <summary>Saves all records, of the two journeys only the current one unless <paramref name="forceSaveAll"/> is
    /// set.</summary>
    public void Save(bool forceSaveAll, bool saveToCloud)
    {
        _isSaveDue = false;
        if (isDebug)
        {
            Debug.LogWarning("NOT SAVING");
            return;
        }
        if (CurrentOpenedLevel.HasValues() && !HasMonthEnded)
        {
            SetLevelRuntimeTime();
            CurrentGameplayData.lastOpenedLevelProgress = CurrentOpenedLevel;
        }
        var preferences = Game.Preferences;
        if (forceSaveAll || !_isInJourney)
        {
            SaveJourney(MainDataKey, GetMainData());
        }
        if (forceSaveAll || _isInJourney)
        {
            SaveJourney(JourneyDataKey, _journeyData);
            preferences.SetInt(JourneyYearKey, JourneyYear);
        }
        preferences.SetInt(FirstLaunchKey, firstLaunch ? 1 : 0);
        preferences.SetInt(InJourneyKey, _isInJourney ? 1 : 0);
        preferences.SetText(CurrentJourneyKey, _currentJourneyId);
        preferences.SetText(LastSaveVersionKey, Game.App.Version);
        _playerData.Write();
        _tutorialData.Save();
        endlessMode.Save();
        adaptiveGameplayData.Save();
        seedSystem.Save();
        preferences.FlushSoon();
        if (saveToCloud)
        {
            SaveToCloud();
        }
    }

    public void InitializeCloudData(MahjongCloudDataController controller) => _cloudDataController = controller;

    public void SaveToCloud()
    {
        if (RecordStore.IsTakingOver)
        {
            return;
        }
        if (CloudData.Instance.IsSynced)
        {
            // Whatever the cloud has is never taken over again.
            ForgetLostRecords();
            if (CloudData.Instance.RemoteDataProvider is { IsInitialized: true })
            {
                // It hears of all that was bought now.
                _playerData.ForgetBought();
            }
        }
        else if (_lostRecords.Length > 0)
        {
            return;
        }
        Debug.Log("Saving to cloud.");
        _cloudDataController?.CommitMainDataUpdate(
            GetMainData(), _playerData, _tutorialData, _journeyRewardsData, endlessMode);
        _cloudDataController?.PushToCloud();
    }

    /// <summary>Tells how many power-ups of a kind the player has now, after some were used or have arrived.</summary>
    public void TellOfPowerUp(RewardType powerUp) =>
        MahjongEventsManager.Get!.OnPowerUpChanged(powerUp, _playerData.powerUpsInventory[powerUp], this);

    /// <summary>Gives the player the pack of power-ups that he has paid for.</summary>
    public void GivePack(string productName)
    {
        if (StorePacks.Get.packs.Find(pack => pack.productName == productName) is { } bought)
        {
            _playerData.OnPowerUpsBought(bought.rewards);
        }
        else
        {
            Debug.Log($"The purchase {productName} is no pack of power-ups");
        }
    }

    /// <summary>Opens the bar's eighth slot for the opened board. As with power-ups, the disk holds it when this
    /// returns.</summary>
    public void GrantExtraSlot()
    {
        CurrentOpenedLevel.isExtraSlotOpen = true;
        _playerData.SetExtraSlotState(true);
        Save();
        _playerData.Save();
    }

    /// <summary>Switches between the classic progression and the monthly journey.</summary>
    public void ChangeGameMode(bool inJourney)
    {
        if (inJourney == _isInJourney)
        {
            return;
        }
        Save();
        ResetOpenedLevel();
        _isInJourney = inJourney;
        MahjongEventsManager.Get!.OnChangeGameMode(inJourney, this);
        Save();
    }

    /// <summary>Puts the opened board away and leaves none open. Where none was open, a board that waits to be played
    /// on stays.</summary>
    public void ResetOpenedLevel()
    {
        var data = CurrentGameplayData;
        if (!HasMonthEnded
            && (CurrentOpenedLevel.LevelInformation.NamesLevel || !data.lastOpenedLevelProgress.HasValues()))
        {
            data.lastOpenedLevelProgress = CurrentOpenedLevel;
        }
        CurrentOpenedLevel = NewBoard(LevelInformation.None);
    }

    /// <summary>Forgets the board kept for the last unlocked level, if that is the opened one.</summary>
    public void ResetLastUnlockedLevelData()
    {
        var data = CurrentGameplayData;
        if (data.lastUnlockedLevelProgress.LevelInformation == CurrentOpenedLevel.LevelInformation)
        {
            data.lastUnlockedLevelProgress = NewBoard(LevelInformation.None);
        }
    }

    /// <summary>Notes the level clock's seconds in the opened level.</summary>
    public void SetLevelRuntimeTime() => CurrentOpenedLevel.UpdateTime(TimeManager.Get!.secondsPassed);

    /// <summary>Notes what the opened level has reached, if it is better than before.</summary>
    public void SaveRuntimeData()
    {
        var opened = CurrentOpenedLevel;
        GetCurrentLevelData().UpdateData(
            opened.userCurrentScore, opened.stars, opened.currentSecondsSpentOnThisPuzzle);
    }

    public void PlayerScored(float points) => CurrentOpenedLevel.UpdateScore((int)points);

    public void OnCompleteLevel(LevelProgressData level)
    {
        if (level.isComplete)
        {
            Debug.Log("LEVEL ALREADY COMPLETED!");
        }
        else
        {
            CurrentGameplayData.levelsCompleted++;
            level.isComplete = true;
        }
        if (Mode == PlayMode.Endless)
        {
            endlessMode.levelsCompleted++;
        }
        else if (!_isInJourney && GetMainData().GetLastUnlockedLevel().isComplete)
        {
            endlessMode.Begin();
        }
    }

    /// <summary>Every level of the month is done. This is reported once.</summary>
    public void UponFullyCompleteCurrentJourneyTheme()
    {
        if (_journeyData.isFullyCompleted)
        {
            return;
        }
        _journeyData.isFullyCompleted = true;
        Save();
        var journeyId = MonthIdForAnalytics;
        AnalyticEvents.Send(() => Analytics.SendJourneyEndEvent(journeyId));
    }

    public void UnlockNextLevel() => CurrentGameplayData.UnlockNextLevel(CurrentOpenedLevel.LevelInformation);

    /// <summary>The level after the one opened last.</summary>
    public LevelProgressData GetNextLevel() =>
        GetNextLevel(CurrentGameplayData.lastOpenedLevelProgress.LevelInformation);

    public LevelProgressData GetNextLevel(LevelInformation level) => CurrentGameplayData.GetNextLevel(level);

    /// <summary>What the player has reached in the opened level.</summary>
    public LevelProgressData GetCurrentLevelData() => GetLevelData(CurrentOpenedLevel.LevelInformation);

    /// <summary>What the player has reached in a level of the current mode; without a level, in the one to play on
    /// with.</summary>
    public LevelProgressData GetLevelData(LevelInformation level)
    {
        var data = CurrentGameplayData;
        return data.FindLevel(level)
            ?? data.FindLevel(data.lastOpenedLevelProgress.LevelInformation)
            ?? data.FindLevel(data.lastUnlockedLevelProgress.LevelInformation)
            ?? data.GetLastUnlockedLevel();
    }

    /// <summary>The theme's place in the current mode, and the level's: among all levels of the main journey, or in the
    /// month.</summary>
    public (int Theme, int Level) GetThemeAndLevelIndexes(LevelInformation level)
    {
        var found = GetLevelData(level);
        return (
            CurrentGameplayData.journeysData.IndexOf(found.journeyId),
            _isInJourney ? found.levelIndexInJourney : found.globalLevelIndex);
    }

    public (string Mode, int Score) GetGameModeAndScore() =>
        (Mode == PlayMode.Endless ? "endless" : "classic", CurrentOpenedLevel.userCurrentScore);

    /// <summary>How the analytics call a level; the opened one when none is given. Levels count from 1.</summary>
    public (string JourneyId, int LevelIndex, string Theme) GetJourneyIdLevelIndexAndThemeForAnalytics(
        LevelProgressData? level = null)
    {
        if (_isInJourney)
        {
            var theme = monthlyJourney.GetCurrentJourney().ThemeTitle;
            return (MonthIdForAnalytics, GetCurrentLevelData().levelIndexInJourney + 1, theme);
        }
        level ??= GetCurrentLevelData();
        return ("0", level.globalLevelIndex + 1, mainJourney.GetCurrentTheme(level.journeyId).ThemeTitle);
    }

    /// <summary>The level as it is played. A level that does not ship is an error.</summary>
    /// <param name="level">The level's address.</param>
    /// <param name="fromMonthlyJourney">Which journey is asked first.</param>
    /// <param name="useFallback">Whether the other one is asked too.</param>
    public Level GetLevelScriptable(LevelInformation level, bool fromMonthlyJourney, bool useFallback)
    {
        var first = fromMonthlyJourney ? monthlyJourney : mainJourney;
        var other = fromMonthlyJourney ? mainJourney : monthlyJourney;
        return FindLevel(first, level)
            ?? (useFallback ? FindLevel(other, level) : null)
            ?? throw new InvalidOperationException(
                $"Could not retrieve Level Scriptable from {(fromMonthlyJourney ? "Monthly" : "Classic")}. "
                + $"This shouldn't happen. Level Information: {level}");
    }

    /// <summary>How many tile kinds a level deals by itself; 0, with a report, for a level that does not
    /// ship.</summary>
    public int GetLevelUniqueTiles(LevelInformation level)
    {
        if ((FindLevel(mainJourney, level) ?? FindLevel(monthlyJourney, level)) is { } found)
        {
            return found.tileSettings.uniqueTilesCount;
        }
        var reason = level.NamesLevel
            ? "Could not retrieve Level Scriptable"
            : "The level information provided is wrong";
        Crashlytics.LogException(
            new HandledException(null, $"{reason}, will return 0  as unique tiles. Level Information: {level}"));
        return 0;
    }

    /// <summary>An empty board for a level, or for none.</summary>
    public LevelRuntimeData NewBoard(LevelInformation level) => level.NamesLevel
        ? new LevelRuntimeData(_noOfBottomBarTiles, level, GetPlayedLevel(level))
        : new LevelRuntimeData(_noOfBottomBarTiles);

    /// <summary>The deal for the next board of the opened level. A random one is drawn anew by every call.</summary>
    public SeedInformation ChooseDeal(Level level)
    {
        var hasChosenSeed = Mode != PlayMode.Endless
            && (!GetCurrentLevelData().isComplete || seedSystem.EnabledOnAlreadyCompletedLevels);
        return seedSystem.DetermineLevelSeedAndUniqueTiles(
            level, hasChosenSeed ? CurrentOpenedLevel.restartsForSeedSystem : null);
    }

    public void IsOnReviveGameOverPanel(bool isOnPanel) => CurrentGameplayData.isOnReviveGameOverPanel = isOnPanel;

    public void UpdateHintUseCountOnCurrentLevel() => CurrentOpenedLevel.UpdateHintsCount();

    public void UpdateUndoUseCountOnCurrentLevel() => CurrentOpenedLevel.UpdateUndoCount();

    public void UpdateShuffleUseCountOnCurrentLevel() => CurrentOpenedLevel.UpdateShuffleCount();

    public void UpdateReviveUseCountOnCurrentLevel() => CurrentOpenedLevel.UpdateReviveCount();

    public void UpdateExtraSpaceUseCountOnCurrentLevel() => CurrentOpenedLevel.UpdateExtraSpaceCount();

    public void UpdateRestartCountOnCurrentLevel() => CurrentOpenedLevel.UpdateRestartsCount();

    protected override void OnCreated()
    {
        RecordStore.IsTakingOver = true;
        RemoteConfig.Instance.Follow<ScoreThresholds>(ScoreThresholdsRemoteKey, "NOTAG", TakeScoreThresholds, owner: this);
        var events = MahjongEventsManager.Get!;
        events.OnInventoryChanged += SaveToCloud;
        _playerData.JourneyUnlocked += events.OnJourneyUnlocked;
        _playerData.PowerUpsBought += TellOfPurchase;
        ListenToMonth(JourneyTimeManager.Get!);
    }

    protected override void OnLateFrame()
    {
        if (_isSaveDue)
        {
            Save();
        }
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus && !RecordStore.IsTakingOver)
        {
            Save();
        }
    }

    private void TellOfPurchase(IReadOnlyList<RewardType> powerUps)
    {
        foreach (var powerUp in powerUps)
        {
            TellOfPowerUp(powerUp);
        }
        if (powerUps.Count > 0)
        {
            MahjongEventsManager.Get!.InventoryChanged();
        }
    }

    private void ListenToMonth(JourneyTimeManager clock)
    {
        var events = MahjongEventsManager.Get!;
        clock.RemainingTimeChanged += time => events.OnChangeJourneyRemainingTime(time, clock);
        clock.JourneyChanged += () =>
        {
            if (GetJourneyModeAvailable())
            {
                OnMonthlyJourneyChange();
                events.OnThemeSet(monthlyJourney.GetCurrentJourney(), clock);
            }
        };
        clock.MonthTurned += () =>
        {
            if (IsJourneyUnlocked())
            {
                events.OnMonthChange(clock);
            }
        };
    }

    private static void TakeScoreThresholds(ScoreThresholds remote) => ScoreThresholds.Get.thresholds = remote.thresholds;

    private Level GetPlayedLevel(LevelInformation level) =>
        GetLevelScriptable(level, fromMonthlyJourney: false, useFallback: true);

    private static Level? FindLevel(MainJourney journey, LevelInformation level) =>
        journey.GetLevel(level.JourneyId, level.LevelIndexInJourney);

    private static void SaveJourney(string key, Data data)
    {
        data.SaveLevelRuntimeHashCode();
        RecordStore.WriteLater(key, data.Clone(), JsonForm.Field);
    }
}
