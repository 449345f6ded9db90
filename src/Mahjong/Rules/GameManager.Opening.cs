using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>How a level opens: camera, board recipe, booster roll, fly-in.</summary>
public sealed partial class GameManager
{
    private const float CameraLevelPadding = 0.09f;
    private const float CameraLevelPaddingRight = 0.05f;
    private const int DebugBoosterLevel = 30;

    /// <summary>So many broken levels open the next one. When more fail, the game lacks its files, and the player's
    /// progress waits for them.</summary>
    private const int MostLevelsPassed = 3;

    private readonly HashSet<LevelInformation> _brokenLevels = [];
    private Vector3 _gameCameraStartPos;
    private float _cameraMinSize = 1;
    private Routine? _opening;

    /// <summary>Opens the level last played in the current mode, or the last unlocked one.</summary>
    /// <param name="skipBoosterChecks">For callers that want no offer of power-ups.</param>
    public void OpenLevel(bool skipBoosterChecks)
    {
        var data = dataManager.CurrentGameplayData;
        var last = data.lastOpenedLevelProgress;
        if (!last.LevelInformation.NamesLevel)
        {
            OpenLevel(data.GetLastUnlockedLevel().LevelInformation, skipBoosterChecks: skipBoosterChecks);
        }
        else
        {
            OpenLevel(
                last.LevelInformation, loadedFromPreviousSession: last.HasValues(), skipBoosterChecks: skipBoosterChecks);
        }
    }

    /// <inheritdoc cref="OpenLevel(bool)" path="/param"/>
    public void OpenLevel(
        LevelInformation levelInformation, bool comingFromPrevious = false,
        bool loadedFromPreviousSession = false, bool isRestart = false, bool skipBoosterChecks = false,
        bool fromRevivePanel = false)
    {
        var events = MahjongEventsManager.Get!;
        events.OnLevelOpening();
        var player = dataManager.GetPlayerData();
        if (!loadedFromPreviousSession)
        {
            player.SetExtraSlotState(false);
        }
        events.OnExtraSlotStateChanged(player.GetExtraSlotState(), this);
        _opening?.Stop();
        _opening = StartRoutine(
            Open(levelInformation, comingFromPrevious, isRestart, skipBoosterChecks, fromRevivePanel));
    }

    /// <summary>Starts the opened level again. When its month has ended meanwhile, the next journey takes
    /// over.</summary>
    /// <param name="fromRevivePanel">Whether the level has just been lost.</param>
    public void RestartLevel(bool fromRevivePanel = false)
    {
        if (dataManager.HasMonthEnded)
        {
            MahjongEventsManager.Get!.ShowNewJourneyPopup(this);
            return;
        }
        OpenLevel(
            GetCurrentLevel().LevelInformation, comingFromPrevious: true, isRestart: true,
            fromRevivePanel: fromRevivePanel);
    }

    /// <summary>How many kinds of tiles the opened level can have at most.</summary>
    public int CountPossibleKinds() => LevelTilesManager.CountPossibleKinds(FacesOf(Opened.Level));

    /// <summary>Goes over to the monthly journey, or back to the classic levels, and plays on where the player was.
    /// </summary>
    /// <param name="inJourney">Which of the two; the player may be there already.</param>
    /// <param name="level">The level to play, if it is to be a certain one.</param>
    public void PlayOn(bool inJourney, LevelInformation? level = null)
    {
        dataManager.ChangeGameMode(inJourney);
        var data = dataManager.CurrentGameplayData;
        level ??= inJourney
            ? data.GetLastUnlockedLevel().LevelInformation
            : data.lastOpenedLevelProgress.LevelInformation;
        OpenLevel(level.Value, comingFromPrevious: true);
    }

    public bool ShouldSkipDifficulty(
        LevelInformation levelInformation, LevelProgressData previousLevel, bool isRestart,
        bool fromRevivePanel)
    {
        var adaptive = dataManager.adaptiveGameplayData;
        if (!adaptive.AdaptiveEnabled)
        {
            adaptive.ResetDifficulty();
            return true;
        }
        var level = dataManager.GetLevelData(levelInformation);
        if (level.globalLevelIndex + 1 < adaptive.LevelToStart)
        {
            return false;
        }
        var isPlayingEndless = dataManager.Mode == PlayMode.Endless;
        if (!isRestart)
        {
            return level.isComplete && !isPlayingEndless;
        }
        if (!fromRevivePanel || (level.firstComplete && !isPlayingEndless))
        {
            return true;
        }
        Opened.UpdateRestartsCount();
        adaptive.AddLevelState(previousLevel.globalLevelIndex + 1, Opened);
        return false;
    }

    public void CreateLevel1(Level level)
    {
        var id = level.tileSettings.selectedTileScriptables![1];
        Create(level, new OrderedDictionary<int, int> { [0] = id, [1] = id, [2] = id });
    }

    public void CreateLevel2(Level level)
    {
        var ids = level.tileSettings.selectedTileScriptables!;
        Create(level, Layout(Enumerable.Range(0, 9).Select(position => ids[position % 3])));
    }

    public void CreateLevel3(Level level)
    {
        var ids = level.tileSettings.selectedTileScriptables!;
        Create(level, Layout(
            Enumerable.Range(0, 15).Select(position => position >= 12 ? ids[0] : ids[2 - position % 2])));
    }

    /// <summary>Makes sure that a pair and a joker lie on top, for the tutorial to point at.</summary>
    public void CreateJokerTutorial(Level level)
    {
        if (dataManager.GetTutorialData().HasLearnt(LessonTopic.Joker))
        {
            Create(level, null);
            return;
        }
        if (Opened.HasValues())
        {
            levelManager.CreateLevel(level, null, null, null, skipDifficulty: false, isRestart: false);
            return;
        }
        var settings = LevelTilesManager.CreateTileSettings(
            level.tileSettings.uniqueTilesCount, level.tileSettings.selectedTileScriptables);
        var tiles = LevelTilesManager.ConvertIDsToScriptable(settings.selectedTileScriptables!, isSandbox: false);
        var positions = level.GetRandomTilePositions(3);
        levelManager.CreateLevel(
            level, tiles,
            new OrderedDictionary<int, int> { [positions[0]] = tiles[0].id, [positions[1]] = tiles[0].id },
            new OrderedDictionary<int, TileType> { [positions[2]] = TileType.Joker },
            skipDifficulty: false, isRestart: false);
    }

    public void CreateQuestionTutorial(Level level)
    {
        OrderedDictionary<int, TileType>? special = null;
        if (!dataManager.GetTutorialData().HasLearnt(LessonTopic.Question))
        {
            questionTutorialTile = Opened.HasValues()
                ? Opened.GetQuestionTileUniqueId()
                : level.GetRandomTilePositions(1)[0];
            special = new OrderedDictionary<int, TileType> { [questionTutorialTile] = TileType.Question };
        }
        Create(level, null, special);
    }

    /// <summary>Rolls whether the next level begins with the booster offer. Each call draws anew, and the last one
    /// counts.</summary>
    public bool CheckIfWillShowBooster()
    {
        _isBoosterRolled = true;
        willShowBooster = _boosterProperties is { Enabled: true } booster
            && dataManager.GetTutorialData().KnowsBasics()
            && !Opened.HasValues()
            && (isDebug ? DebugBoosterLevel : dataManager.GetMainData().GetLastUnlockedLevel().globalLevelIndex)
                >= booster.LevelToEnable
            && Game.Random.NextSingle() <= booster.PercentageOfPossibilityToShow;
        return willShowBooster;
    }

    /// <summary>Has the next level begin without the offer.</summary>
    public void SkipBooster() => (willShowBooster, _isBoosterRolled) = (false, true);

    /// <summary>Frames the level between the two HUDs and fits the bar to the view.</summary>
    public void AdjustCameraSizeAndBottomBar(Level level)
    {
        gameViewCamera.Size = Constants.DEFAULT_ORTHOGRAPHIC_SIZE;
        gameViewCamera.Object.Position = _gameCameraStartPos;
        var edges = level.boundaries;
        ReadOnlySpan<Vector2> points =
        [
            Vector2.Zero,
            new(edges.leftMostTilePos.x - CameraLevelPadding, edges.leftMostTilePos.y),
            new(edges.rightMostTilePos.x + CameraLevelPaddingRight, edges.rightMostTilePos.y),
            edges.topMostTilePos.ToVector2(),
            edges.bottomMostTilePos.ToVector2(),
        ];
        var min = points[0];
        var max = points[0];
        foreach (var point in points)
        {
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }
        var margin = new Vector2(CameraLevelPadding / 2);
        ChangeCameraSizeAndPosition(Rect.FromCorners(min - margin, max + margin));
        FitBottomBar();
    }

    public void ChangeCameraSizeAndPosition(Rect board)
    {
        var view = gameViewCamera.ViewSize;
        var (top, bottom) = boardFrame();
        var scale = MathF.Min(view.X / board.Width, MathF.Abs(top - bottom) / board.Height);
        gameViewCamera.Object.Position = _gameCameraStartPos
            + new Vector3(board.Center.X, board.Center.Y - (top + bottom) / (2 * scale), 0);
        gameViewCamera.Size = MathF.Max(_cameraMinSize, Constants.DEFAULT_ORTHOGRAPHIC_SIZE / scale);
    }

    public void OnBottomHudPositionSet(SceneObject bottomHudTransform)
    {
        bottomBarManager.SetBottomBarPosOnStart(bottomHudTransform);
        FitBottomBar();
    }

    /// <summary>Clears the board. Whatever is still flying or vanishing ends here and does nothing more.</summary>
    public IEnumerator<Wait?> ResetLevel(bool instant)
    {
        waitingPowerUp?.Stop();
        timeManager.StopTimer();
        levelManager.StopRunningMoves();
        _willRemoveTiles.Clear();
        ScoreManager.Get!.ForgetWaitingPoints();
        if (!instant)
        {
            yield return levelManager.AnimateOffScreen(isShuffle: false, isResettingLevel: true).InRealTime();
        }
        bottomBarManager.ClearAllBottomTiles();
        BaseEventsManager.Get!.OnEnableInput(this);
        levelManager.ResetLayersAndTiles();
        dataManager.ResetOpenedLevel();
    }

    private IEnumerator<Wait?> Open(
        LevelInformation level, bool comingFromPrevious, bool isRestart, bool skipBoosterChecks,
        bool fromRevivePanel)
    {
        var skipDifficulty = false;
        var previous = dataManager.GetCurrentLevelData();
        var restartsForSeed = 0;
        if (comingFromPrevious)
        {
            skipDifficulty = ShouldSkipDifficulty(level, previous, isRestart, fromRevivePanel);
            restartsForSeed = isRestart ? Opened.restartsForSeedSystem + 1 : 0;
        }
        // Another opening may have left its board behind.
        yield return Wait.For(ResetLevel(instant: !comingFromPrevious));
        // Which may be another level: an endless one in place of one that is done.
        var asset = dataManager.SetOpenedLevel(level, isRestart).Level;
        KeepExtraSlot();
        AdjustCameraSizeAndBottomBar(asset);
        if (isRestart && (!dataManager.GetCurrentLevelData().isComplete
            || dataManager.seedSystem.EnabledOnAlreadyCompletedLevels))
        {
            Opened.restartsForSeedSystem = restartsForSeed;
        }
        if (!skipBoosterChecks && !_isBoosterRolled)
        {
            // Only a new board begins with an offer; once it is built it looks like one that is played on.
            CheckIfWillShowBooster();
        }
        if (!TryBuildBoard(asset, skipDifficulty, isRestart))
        {
            yield return null;
            OpenAnother();
            yield break;
        }
        // The board may have been dealt anew.
        timeManager.secondsPassed = Opened.currentSecondsSpentOnThisPuzzle;
        undoManager.SetCommandListIndex(Opened.undoList);
        _isBoosterRolled = false;
        if (willShowBooster)
        {
            MahjongEventsManager.Get!.OpenBoosterOffer(this);
            willShowBooster = false;
        }
        var isIntro = !dataManager.GetIsInJourney()
            && Opened.LevelInformation == new LevelInformation(
                dataManager.mainJourney.GetFirstThemeID(), Lessons.Get[LessonTopic.Match].LevelIndex)
            && !dataManager.GetTutorialData().HasLearnt(LessonTopic.Match);
        // A full bar that no loss has ended was left when a revive had been earned, but not played.
        var isRevived = !comingFromPrevious && GameLost(bottomBarManager.bottomBarTiles, isHint: false);
        yield return Wait.For(levelManager.AnimateLayersInLevel(
            isShuffle: false, isTutorialAndInFirstLevel: isIntro || isRevived));
        yield return Wait.For(levelManager.UpdateStateOfTilesWithDelay(0.1f));
        if (isRevived)
        {
            Revive();
        }
        else if (isIntro)
        {
            // The lesson that nobody may tap before has begun.
            BaseEventsManager.Get!.OnEnableInput(this);
        }
    }

    /// <summary>The bar's eighth slot stays open for its board, wherever the player has been meanwhile.</summary>
    private void KeepExtraSlot()
    {
        var player = dataManager.GetPlayerData();
        // An earlier version has noted it with the player alone.
        if (Opened.isExtraSlotOpen || player.GetExtraSlotState())
        {
            Opened.isExtraSlotOpen = true;
            player.SetExtraSlotState(true);
            MahjongEventsManager.Get!.OnExtraSlotStateChanged(true, this);
        }
    }

    private bool TryBuildBoard(Level level, bool skipDifficulty, bool isRestart)
    {
        try
        {
            BuildBoard(level, skipDifficulty, isRestart);
            return true;
        }
        catch (Exception exception)
        {
            _brokenLevels.Add(Opened.LevelInformation);
            Crashlytics.LogException(new HandledException(
                exception, $"The level {level.levelID} cannot be played and another one opens"));
            return false;
        }
    }

    /// <summary>Opens the last unlocked level that has not failed. A player who came as far as this one goes on with
    /// the next.</summary>
    private void OpenAnother()
    {
        if (_brokenLevels.Count <= MostLevelsPassed)
        {
            dataManager.UnlockNextLevel();
        }
        var others = dataManager.CurrentGameplayData.Levels.Where(
            level => level.isUnlocked && !_brokenLevels.Contains(level.LevelInformation));
        if (others.LastOrDefault() is { } other)
        {
            OpenLevel(other.LevelInformation);
        }
        else
        {
            Debug.LogError("No level of this mode can be played");
        }
    }

    private void BuildBoard(Level level, bool skipDifficulty, bool isRestart)
    {
        if (level.layers.Count == 0)
        {
            throw new InvalidDataException("It has no tiles");
        }
        if (level.tileSettings.uniqueTilesCount == 0)
        {
            levelManager.CreateLevel(level, null, null, null, skipDifficulty: false, isRestart);
            return;
        }
        switch (Lessons.Get.At(dataManager.GetThemeAndLevelIndexes(Opened.LevelInformation).Level)?.board)
        {
            case LessonBoard.Level1:
                CreateLevel1(level);
                break;
            case LessonBoard.Level2:
                CreateLevel2(level);
                break;
            case LessonBoard.Level3:
                CreateLevel3(level);
                break;
            case LessonBoard.Joker:
                CreateJokerTutorial(level);
                break;
            case LessonBoard.Question:
                CreateQuestionTutorial(level);
                break;
            default:
                levelManager.CreateLevel(level, TilesOf(FacesOf(level)), null, null, skipDifficulty, isRestart);
                break;
        }
    }

    /// <summary>The faces among which a level chooses first.</summary>
    private List<int> FacesOf(Level level) => dataManager.Mode == PlayMode.Endless
        ? levelManager.tilesDatabase.GetTilesGroup(dataManager.CurrentJourneyTheme!.groups).ConvertAll(tile => tile.id)
        : level.tileSettings.selectedTileScriptables!;

    private void Create(
        Level level, OrderedDictionary<int, int>? layout, OrderedDictionary<int, TileType>? special = null) =>
        levelManager.CreateLevel(
            level, TilesOf(level.tileSettings.selectedTileScriptables!), layout, special, skipDifficulty: false,
            isRestart: false);

    private static List<TileScriptable> TilesOf(List<int> ids) =>
        LevelTilesManager.ConvertIDsToScriptable(ids, isSandbox: false);

    private static OrderedDictionary<int, int> Layout(IEnumerable<int> ids) =>
        new(ids.Select((id, position) => KeyValuePair.Create(position, id)));

    private void FitBottomBar() => bottomBarManager.SetBottomBarPosAndScale(
        gameViewCamera.ViewSize, gameViewCamera.Aspect);
}
