using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>The strip below the board: the power-ups, the store and the button that opens the bar's extra slot. In the
/// first levels the buttons open one after the other, as the tutorial explains them.</summary>
public sealed class BottomHud : Component
{
    /// <summary>The tutorial locks no buttons (any more).</summary>
    private const int NoTutorial = -1;

    /// <summary>In display pixels.</summary>
    private const float UndoButtonEdgeOffset = 12;

    /// <summary>What the reports call the way into the store.</summary>
    private const string StoreOrigin = "get_more_button";

    /// <summary>What the bar stands on.</summary>
    public SceneObject container = null!;

    /// <summary>The part that the board must not touch: the power-ups and the bar above them.</summary>
    public UiRect bottomHudBound = null!;

    /// <summary>Lifts the bar above the dimmed board.</summary>
    public SortingGroup bottomBarSortingGroup = null!;

    /// <summary>The power-ups and the store, which show once the player's progress tells what they are.</summary>
    public CanvasGroup buttons = null!;
    public BottomHudButton undoButton = null!;
    public BottomHudButton hintButton = null!;
    public BottomHudButton shuffleButton = null!;
    public BottomHudButton storeButton = null!;
    public ExtraSlotButton extraSlotButton = null!;

    private bool _extraSlotUnlocked;
    private Action? _tutorialCallback;

    /// <summary>The furthest level of the tutorial that the player has reached, counted from 1.</summary>
    private int _currentLevelIndex = NoTutorial;

    /// <summary>The point of the world at the upper edge of the strip and the bar.</summary>
    public Vector3 BoundPos => bottomHudBound.GetWorldPosition(RectTransformWorldPos.Top);

    private static MahjongEventsManager Events => MahjongEventsManager.Get!;

    private BottomHudButton[] PowerUps => [undoButton, hintButton, shuffleButton];

    /// <summary>The point of the world just inside the undo button's left edge.</summary>
    public Vector3 GetUndoButtonWorldLeftEdgeWithOffset(Camera gameCamera) =>
        undoButton.Object.Rect!.GetWorldPosition(RectTransformWorldPos.Left, gameCamera, UndoButtonEdgeOffset);

    public void OnLevelOpen(LevelRuntimeData levelRuntimeData)
    {
        var data = DataManager.Get!;
        var tutorial = data.GetTutorialData();
        if (tutorial.IsTutorialCompleted())
        {
            return;
        }
        var isInTutorial = levelRuntimeData.journeyId == data.GetMainJourney().GetFirstThemeID()
            && !tutorial.HasLearnt(LessonTopic.ExtraSlot)
            && !data.GetPlayerData().IsTutorialSkipped();
        var isComplete = data.GetGameData().IsLevelComplete(levelRuntimeData.LevelInformation);
        SwitchMode(!isInTutorial ? NoTutorial
            : isComplete ? Lessons.Get[LessonTopic.ExtraSlot].LevelIndex
            : levelRuntimeData.levelIndexInJourney);
    }

    public void OnSkipTutorial() => SwitchMode(NoTutorial);

    public void OnUndosChanged(int value) => undoButton.OnCountChanged(value);

    public void OnHintsChanged(int value) => hintButton.OnCountChanged(value);

    public void OnShufflesChanged(int value) => shuffleButton.OnCountChanged(value);

    public void OnExtraSlotStateChanged(bool value)
    {
        if (value && !_extraSlotUnlocked && extraSlotButton.Object.IsActive)
        {
            extraSlotButton.Open();
        }
        _extraSlotUnlocked = value;
        extraSlotButton.SetActive(!value);
    }

    public void Undo()
    {
        if (TryUse(undoButton, Events.OnExtraUndoPopup))
        {
            AudioManager.Get!.UndoSound();
            Events.OnUndo(this);
        }
    }

    public void Hint()
    {
        if (TryUse(hintButton, Events.OnExtraHintPopup))
        {
            AudioManager.Get!.TileSelected();
            Events.OnHint(this);
        }
    }

    public void Shuffle()
    {
        if (TryUse(shuffleButton, Events.OnExtraShufflePopup))
        {
            Events.OnShuffle(this);
        }
    }

    public void UnlockExtraSlot()
    {
        DataManager.Get!.UpdateExtraSpaceUseCountOnCurrentLevel();
        GameAnalytics.SendUsePowerUp(Constants.EXTRASPACE_KEY);
        Events.OnExtraSlotPopup(this);
    }

    public void OpenStore() => Events.OnStoreOpen(StoreOrigin, this);

    public BottomHudButton SetUndoState(bool locked, bool free, bool highlight) =>
        SetState(undoButton, locked, free, highlight);

    public BottomHudButton SetHintState(bool locked, bool free, bool highlight) =>
        SetState(hintButton, locked, free, highlight);

    public BottomHudButton SetShuffleState(bool locked, bool free, bool highlight) =>
        SetState(shuffleButton, locked, free, highlight);

    public BottomHudButton SetStoreState(bool locked, bool highlight) =>
        SetState(storeButton, locked, free: false, highlight);

    public void SetAllButtonsState(bool locked, bool free, bool highlight)
    {
        foreach (var button in PowerUps)
        {
            SetState(button, locked, free, highlight);
        }
        SetStoreState(locked, highlight);
    }

    public ExtraSlotButton SetExtraSlotState(bool active, bool hidden, bool highlight)
    {
        extraSlotButton.SetActive(active);
        extraSlotButton.SetHidden(hidden);
        extraSlotButton.SetHighlight(highlight);
        // The tutorial gives the slot away.
        extraSlotButton.SetActiveADIcon(!highlight);
        return extraSlotButton;
    }

    public void SetBottomBarHighlight(bool highlight) => bottomBarSortingGroup.Enabled = highlight;

    /// <summary>Lets the extra slot's button offer the slot again, after the tutorial has made it do something else.
    /// </summary>
    public void RevertExtraSlotFunctionality() =>
        extraSlotButton.button.SetListenerWithButtonSound(UnlockExtraSlot);

    /// <summary>Runs the callback when the player uses a power-up, once.</summary>
    public void SetTutorialCallback(Action? callback) => _tutorialCallback = callback;

    protected override void OnCreated()
    {
        Events.OnGameDataLoaded += SetupPowerUps;
        undoButton.button.Clicked = Undo;
        hintButton.button.Clicked = Hint;
        shuffleButton.button.Clicked = Shuffle;
        storeButton.button.AddListenerWithButtonSound(OpenStore);
    }

    protected override void OnStarted()
    {
        // Later than the records do, so that they hold the new progress when the buttons show it.
        Events.OnUpdateDataRequiredFromCloud += SetupPowerUps;
        Events.OnBottomHudPositionSet(container, this);
    }

    protected override void OnDestroyed()
    {
        if (MahjongEventsManager.Get is { } events)
        {
            events.OnGameDataLoaded -= SetupPowerUps;
            events.OnUpdateDataRequiredFromCloud -= SetupPowerUps;
        }
    }

    private static BottomHudButton SetState(BottomHudButton button, bool locked, bool free, bool highlight)
    {
        button.SetLocked(locked, free);
        button.SetHighlight(highlight);
        return button;
    }

    private void SetupPowerUps() => SetupPowerUps(DataManager.Get!.GetGameData());

    private void SetupPowerUps(Data gameData)
    {
        var player = DataManager.Get!.GetPlayerData();
        foreach (var button in PowerUps)
        {
            button.UpdateViewCount(player.powerUpsInventory[button.powerUp]);
        }
        OnExtraSlotStateChanged(player.GetExtraSlotState());
        SwitchMode(DataManager.Get!.GetTutorialData().IsTutorialCompleted()
            ? NoTutorial
            : gameData.GetLastUnlockedLevel().globalLevelIndex);
        // An offer may have stopped the game already.
        buttons.FadeTo(1, Motion.Fade).InRealTime();
    }

    /// <summary>Opens the buttons that the tutorial has explained before this level. A level that lies further back than
    /// the one reached locks nothing again.</summary>
    private void SwitchMode(int levelIndex)
    {
        if (levelIndex >= _currentLevelIndex)
        {
            _currentLevelIndex = levelIndex + 1;
            SetAllButtonsState(locked: true, free: false, highlight: false);
        }
        else if (levelIndex == NoTutorial)
        {
            _currentLevelIndex = NoTutorial;
        }
        var tutorial = DataManager.Get!.GetTutorialData();
        var lessons = Lessons.Get;
        if (_currentLevelIndex is NoTutorial || _currentLevelIndex > lessons.EndOfBasics.level)
        {
            tutorial.RemoveBans();
        }
        extraSlotButton.button.Clicked = null;
        if (!tutorial.HasLearnt(LessonTopic.ExtraSlot))
        {
            SetExtraSlotState(active: false, hidden: true, highlight: false);
        }
        if (_currentLevelIndex > 0 && _currentLevelIndex <= lessons[LessonTopic.ExtraSlot].level)
        {
            OpenIfLearnt(undoButton, lessons[LessonTopic.Undo]);
            OpenIfLearnt(hintButton, lessons[LessonTopic.Hint]);
            OpenIfLearnt(shuffleButton, lessons[LessonTopic.Shuffle]);
            OpenIfLearnt(storeButton, lessons[LessonTopic.Shuffle]);
            return;
        }
        SetAllButtonsState(locked: false, free: false, highlight: false);
        SetExtraSlotState(active: !_extraSlotUnlocked, hidden: false, highlight: false);
        RevertExtraSlotFunctionality();
    }

    private void OpenIfLearnt(BottomHudButton button, Lesson lesson)
    {
        var isFree = lesson.isButtonFree && _currentLevelIndex == lesson.level;
        if (isFree || _currentLevelIndex > lesson.level)
        {
            SetState(button, locked: false, isFree, highlight: false);
        }
    }

    /// <summary>Whether the player has one of these; if not, offers another one.</summary>
    private bool TryUse(BottomHudButton button, Action<Component> offerMore)
    {
        InvokeTutorialCallback();
        if (button.Count <= 0)
        {
            AudioManager.Get!.ButtonPressed();
            offerMore(this);
            return false;
        }
        GameAnalytics.SendUsePowerUp(button.powerUp.Key());
        return true;
    }

    private void InvokeTutorialCallback()
    {
        Debug.LogWarning($"InvokeTutorialCallback {_tutorialCallback}");
        // Cleared first: it may set the callback of the next step.
        var callback = _tutorialCallback;
        _tutorialCallback = null;
        callback?.Invoke();
    }
}
