using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The level controller. This file holds the rule of a tap and how a level ends; opening levels and the
/// player's other actions have files of their own.</summary>
public sealed partial class GameManager : Component, IDataPersistable
{
    private const string SettingsDataCacheKey = "settings-data";

    /// <summary>Slots past the last playable one until taps have to wait for a removal.</summary>
    private const int OverflowSlots = 2;

    private static readonly AppValue<GameManager?> _instance = new();

    public SettingsConfiguration settingsConfiguration = null!;
    public Camera gameViewCamera = null!;

    /// <summary>The heights in the world, top and bottom, between which the board has room.</summary>
    public Func<(float Top, float Bottom)> boardFrame = null!;
    public LevelManager levelManager = null!;
    public DataManager dataManager = null!;
    public BottomBarManager bottomBarManager = null!;
    public UndoManager undoManager = null!;
    public TimeManager timeManager = null!;
    public AudioManager audioManager = null!;
    public HapticsManager hapticsManager = null!;
    public SettingsBooleanEntry sound = null!;
    public SettingsBooleanEntry vibration = null!;

    /// <summary>Unique id of the tile that the question-tile tutorial points at, or -1.</summary>
    public int questionTutorialTile = -1;

    /// <summary>Developers' switch: progress is not saved, and boosters are rolled as from level 30 on.</summary>
    public bool isDebug
    {
        get => dataManager.isDebug;
        set => dataManager.isDebug = value;
    }

    /// <summary>Whether the next level begins with an offer of power-ups.</summary>
    public bool willShowBooster;

    /// <summary>Whether that has been rolled before the level opens, by what came between the two.</summary>
    private bool _isBoosterRolled;

    /// <summary>One entry for each match whose tiles are not gone yet.</summary>
    private readonly Stack<bool> _willRemoveTiles = new();

    private BoosterProperties? _boosterProperties;
    private MahjongCloudDataController? _cloudDataController;

    public static GameManager? Get => SceneSingleton.Find(_instance);

    public MahjongAdsStreakProperties MahjongAdsStreakProperties { get; set; } = new();

    /// <summary>Whether matched tiles are still on their way out.</summary>
    public bool IsRemovalPending => _willRemoveTiles.Count > 0;

    /// <summary>Whether a board lies open and answers the player.</summary>
    public bool IsBoardInPlay => Game.Input.ReachesWorld && Opened.HasValues();

    private LevelRuntimeData Opened => dataManager.CurrentOpenedLevel;

    /// <summary>
    /// Decides in one go everything that a selected tile brings: its slot, a match and its points, the undo step, the
    /// end of the level. Only the flight and what follows the landing come later.
    /// </summary>
    public void TileSelected(TileView tile, TileViewSelector.TileSelectionInfo info, bool recordForTest)
    {
        var slots = bottomBarManager.bottomBarTiles;
        if (!info.isHint && IsRemovalPending
            && slots[bottomBarManager.LastSlotIndex + OverflowSlots].tileViewHolding.IsAlive())
        {
            Debug.Log("Waiting For Animation");
            return;
        }
        if (info.isDoubleClick && tile.IsJustLaidFree)
        {
            // Nobody has seen this tile yet: the click was meant for the one that lay on it.
            return;
        }
        FirebaseCustomKeys.SetLastTileSelectedValue(tile.uniqueId, tile.sharedId, info.isHint, info.isRevive);
        tile.ChangeLayer(SceneObjectLayer.BottomBar);
        var closestToTriple = tile.tileType == TileType.Joker && !info.isHint
            ? PowerUps.GetTileIdForHint(slots, joker: false)
            : (0, 0);
        var (slot, shiftFrom) = GetBottomTilePosition(tile, closestToTriple);
        var tileData = levelManager.GetTileDataFromTileView(tile)
            ?? throw new InvalidOperationException($"The tile {tile.uniqueId} has no record");
        BaseLevelManager.SetTileInBottomBar(tileData);
        if (shiftFrom >= 0)
        {
            ShiftBottomBarToRight(shiftFrom, info.isHint);
        }
        var (matched, jokerCount) = CheckBottomBarUponInsertion(tile, slot);
        var isMatch = matched.Count == 3;
        var reservedJokers = new OrderedDictionary<int, int>();
        var reservedViews = new List<TileView>();
        if (isMatch)
        {
            ScoreManager.Get!.OnPlayerScoreForData();
            PushToStack();
            if (jokerCount is 1 or 2)
            {
                levelManager.GetReservedJokerTiles(jokerCount, reservedJokers, reservedViews);
            }
            levelManager.SetTilesToBeRemoved(matched);
        }
        var layerOfMatched = new OrderedDictionary<int, int>(
            matched.Select(match => KeyValuePair.Create(match.uniqueId, match.layerParent)));
        undoManager.AddCommand(new Move(tileData.uniqueId, tile.layerParent, reservedJokers, layerOfMatched));
        bottomBarManager.SetBottomsTile_TileView(slot, tile, Opened.bottomTilesData);
        tile.SetCanMove(false);
        tile.SetTarget(slot.Object.Position, slot);
        tile.SetEligibleToRemove(isMatch);
        tile.Unsubscribe();
        levelManager.ClearTileViewFromLayer(tile);
        // A winning tap resets the opened level at once; the landing still needs the records as they are now.
        var snapshot = Opened.LayerData.CloneDictionaryCloningValues();

        Action? afterLanding = null;
        if (GameWon())
        {
            afterLanding = Win();
        }
        else if (GameLost(slots, info.isHint))
        {
            afterLanding = Lose();
        }
        if (!info.isHint && !info.isRevive)
        {
            audioManager.TileSelected();
            hapticsManager.Vibrate(hapticsManager.TileSelectedHaptics);
        }
        levelManager.MoveTileToBottom(
            tile, (isMatch, matched, jokerCount), info, (afterLanding is not null, afterLanding), reservedViews,
            snapshot);
        dataManager.SaveSoon();
    }

    public (BottomBarTileView Slot, int ShiftFrom) GetBottomTilePosition(
        TileView tile, (int Id, int Missing) closest) =>
        bottomBarManager.GetBottomTilePosition(tile, closest);

    public void ShiftBottomBarToRight(int index, bool isHint) =>
        bottomBarManager.ShiftListRightAtIndex(index, isHint, Opened.bottomTilesData);

    public (List<TileView> Tiles, int JokerCount) CheckBottomBarUponInsertion(TileView tile, BottomBarTileView slot) =>
        bottomBarManager.CheckBottomBarUponInsertion(tile, slot);

    public void ShiftListLeftWhenUndo(BottomBarTileView slot) => bottomBarManager.ShiftListLeftWhenUndo(slot);

    public void PushToStack() => _willRemoveTiles.Push(true);

    public void PopFromStack()
    {
        if (!_willRemoveTiles.TryPop(out _))
        {
            Debug.Log("Exception from Stack: no removal is pending");
        }
    }

    /// <summary>Whether no layer has a tile left; what lies in the bar does not matter.</summary>
    public bool GameWon()
    {
        if (levelManager.GetLayerViews().Values.Any(layer => !layer.isCleared))
        {
            return false;
        }
        FirebaseCustomKeys.ResetLastTileSelectedValue();
        return true;
    }

    /// <summary>A full bar ends the level, but not while a match is still to free it, nor by a hint.</summary>
    public bool GameLost(BottomBarTileView[] slots, bool isHint) =>
        !isHint && !IsRemovalPending && slots[bottomBarManager.LastSlotIndex].tileViewHolding.IsAlive();

    /// <summary>Wins the board in play as it stands, for testers.</summary>
    public void CompleteLevel()
    {
        if (!IsBoardInPlay)
        {
            return;
        }
        waitingPowerUp?.Stop();
        levelManager.StopRunningMoves();
        // Or the next start would play on with what is left of the board.
        Opened.LayerData.Clear();
        Win()();
        // What the player still sees of it answers no more.
        BaseEventsManager.Get!.OnDisableInput(this);
    }

    public void PlayerScored(float points) => dataManager.PlayerScored(points);

    public void RemoveFromUndoSystem(int tileUniqueId) => undoManager.RemoveFromUndo(tileUniqueId);

    public void SaveGameDataBothToLocalAndCloud() => dataManager.Save(forceSaveAll: false, saveToCloud: true);

    /// <summary>Runs the action as soon as analytics are ready.</summary>
    public void SendAnalyticEvent(Action action) => AnalyticEvents.Send(action);

    public LevelProgressData GetNextLevel() => dataManager.GetNextLevel();

    public LevelProgressData GetCurrentLevel() => dataManager.GetCurrentLevelData();

    /// <summary>Saves the win at once and returns what follows when the last tiles are gone.</summary>
    private Action Win()
    {
        Debug.Log("Game WON");
        _cloudDataController?.OnLevelEnded();
        timeManager.StopTimer();
        if (dataManager.HasMonthEnded)
        {
            // The records know this level no more; the next journey takes over.
            return () =>
            {
                MahjongEventsManager.Get!.ShowNewJourneyPopup(this);
                BaseEventsManager.Get!.OnEnableInput(this);
            };
        }
        var level = dataManager.GetCurrentLevelData();
        dataManager.SetLevelRuntimeTime();
        dataManager.UnlockNextLevel();
        settingsConfiguration.streakEnable = IsStreakReached();
        if (!dataManager.GetIsInJourney())
        {
            SetStreakDataClassic(level);
        }
        var report = GameAnalytics.DescribeWin(level, isFirstWin: CountWin(level));
        dataManager.OnCompleteLevel(level);
        dataManager.SaveRuntimeData();
        var result = level.Clone();
        dataManager.ResetLastUnlockedLevelData();
        dataManager.ResetOpenedLevel();
        SaveGameDataBothToLocalAndCloud();
        report();
        if (dataManager.IsMonthWon)
        {
            dataManager.UponFullyCompleteCurrentJourneyTheme();
        }
        return () =>
        {
            // What was earned is on the disk before the player sees it.
            Game.Preferences.Flush();
            MahjongEventsManager.Get!.OnGameEnded(true, result, this);
            BaseEventsManager.Get!.OnEnableInput(this);
        };
    }

    /// <summary>Saves the loss at once. Input stays off: the panel that offers a revive takes over.</summary>
    private Action Lose()
    {
        Debug.Log("Game Lost");
        _cloudDataController?.OnLevelEnded();
        var level = dataManager.GetCurrentLevelData();
        timeManager.StopTimer();
        var result = level.Clone();
        dataManager.CurrentGameplayData.isOnReviveGameOverPanel = true;
        dataManager.ResetLastUnlockedLevelData();
        SaveGameDataBothToLocalAndCloud();
        GameAnalytics.SendLoss(level);
        return () => MahjongEventsManager.Get!.OnGameEnded(false, result, this);
    }

    /// <summary>Lets the difficulty learn from the win, and returns whether it is the level's first one.</summary>
    private bool CountWin(LevelProgressData level)
    {
        var isFirstWin = !level.firstComplete;
        level.firstComplete = true;
        var adaptive = dataManager.adaptiveGameplayData;
        var number = level.globalLevelIndex + 1;
        var mode = dataManager.Mode;
        if (mode == PlayMode.Endless
            || (mode == PlayMode.Classic && isFirstWin && number >= adaptive.LevelToStart))
        {
            adaptive.AddLevelState(number, Opened);
        }
        return isFirstWin;
    }

    private void SetStreakDataClassic(LevelProgressData level)
    {
        if (settingsConfiguration.streakEnable && (!level.isComplete || dataManager.Mode == PlayMode.Endless))
        {
            dataManager.GetStreakData().IncreaseStreak();
        }
    }

    private bool IsStreakReached() =>
        dataManager.GetMainData().GetLastUnlockedLevel().globalLevelIndex
            >= MahjongAdsStreakProperties.CompleteLevelToEnableStreak;
}
