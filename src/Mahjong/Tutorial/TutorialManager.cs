using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>
/// Teaches the game in the first levels: dims the screen, lifts what the player should use above it, says why, and lets
/// a hand point at it. This file holds when a lesson begins and ends; the lessons themselves have a file of their own.
/// </summary>
public sealed partial class TutorialManager : Component
{
    /// <summary>How far the text stands above the lower edge of the screen, in world units.</summary>
    private const float TextOffsetFromBottomHudPhone = 7;
    private const float TextOffsetFromBottomHudTablet = 3.25f;

    private const float SkipDropBelowHud = 190;

    /// <summary>The HUDs lie behind what dims the board, apart from a button that is lifted above it.</summary>
    private const int HudOrder = -1;

    private static readonly AppValue<TutorialManager?> _instance = new();

    public Camera gameCamera = null!;
    public Canvas hudCanvas = null!;
    public TopHud topHud = null!;
    public BottomHud bottomHud = null!;
    public Button skipTutorialButton = null!;
    public CanvasGroup highlightCanvas = null!;

    /// <summary>What dims the screen.</summary>
    public Image shade = null!;
    public UiRect textPanel = null!;
    public LocalizedRichLabel tutorialText = null!;
    public HandAnimatorModule handAnimatorModule = null!;

    /// <summary>The light behind a tile that the hand points at.</summary>
    public SceneObject tileGlow = null!;

    private TutorialSequence? _currentSequence;
    private Vector2 _textPlace;
    private Vector2 _skipPlace;
    private bool _canSkip;
    private Routine? _opening;
    private Tween? _fade;

    public static TutorialManager? Get => SceneSingleton.Find(_instance);

    public static int ExtraSlotStepNumber => Lessons.Get[LessonTopic.ExtraSlot].LastStep;

    public static int LastJokerStep => Lessons.Get[LessonTopic.Joker].LastStep;

    public static int LastQuestionStep => Lessons.Get[LessonTopic.Question].LastStep;

    public static int LastStepNumber => Lessons.Get.LastStep;

    private static DataManager Data => DataManager.Get!;

    private static LevelManager Levels => LevelManager.Get!;

    private static MahjongEventsManager Events => MahjongEventsManager.Get!;

    public void OnLevelOpen(LevelRuntimeData level)
    {
        _opening?.Stop();
        _opening = StartRoutine(Teach(level.LevelInformation));
    }

    public void OnBottomHudAdjust(SceneObject bottomHudTransform)
    {
        if (Camera.Main is not { } camera)
        {
            return;
        }
        var place = bottomHudTransform.Position;
        var edge = camera.DisplayToWorld(new(place.X, place.Y)).Y;
        var offset = Native.IsTablet
            ? TextOffsetFromBottomHudTablet
            : TextOffsetFromBottomHudPhone * camera.Aspect;
        var panel = textPanel.Object;
        panel.Position = panel.Position with { Y = edge + offset };
        _textPlace = textPanel.AnchoredPosition;
    }

    public void OnSkipTutorial()
    {
        _canSkip = false;
        End(isInstant: false);
        ShowSkipButton();
    }

    /// <summary>Only a lost level may go on, so only there is something left to skip.</summary>
    public void OnGameEnded(bool isWon, LevelProgressData level)
    {
        _canSkip &= !isWon;
        ShowSkipButton();
    }

    /// <summary>Puts everything back at once, for another level or other records.</summary>
    public void StopTutorial()
    {
        _opening?.Stop();
        End(isInstant: true);
    }

    /// <summary>The faces of the tiles change, so that a hand would point at the wrong one.</summary>
    public void OnShuffle() => End(isInstant: false);

    public void EnableHighlight(Action? onComplete = null)
    {
        _fade?.Kill();
        hudCanvas.Camera = gameCamera;
        hudCanvas.SortingLayer = SortingLayer.Named(Constants.SORTING_HIGHLIGHT);
        hudCanvas.Order = HudOrder;
        bottomHud.SetBottomBarHighlight(true);
        _fade = highlightCanvas.FadeTo(1, Motion.Fade).With(Ease.Linear).WhenDone(() =>
        {
            SetHighlightCanvasGroup(true);
            onComplete?.Invoke();
        });
    }

    public void DisableHighlight(bool isInstant)
    {
        _fade?.Kill();
        hudCanvas.Camera = null;
        hudCanvas.Order = (int)ScreenLayer.Huds;
        if (isInstant)
        {
            SetHighlightCanvasGroup(false);
            return;
        }
        _fade = highlightCanvas.FadeTo(0, Motion.Fade).With(Ease.Linear).WhenDone(() => SetHighlightCanvasGroup(false));
    }

    public void SetHighlightCanvasGroup(bool active)
    {
        highlightCanvas.Alpha = active ? 1 : 0;
        highlightCanvas.Interactable = highlightCanvas.BlocksHits = active;
        // Until the shade has gone, the tiles in the bar would darken under it.
        bottomHud.SetBottomBarHighlight(active);
    }

    protected override void OnCreated()
    {
        skipTutorialButton.AddListenerWithButtonSound(() => Events.SkipTutorial(this));
        skipTutorialButton.Object.SetActive(false);
        _skipPlace = skipTutorialButton.Object.Rect!.AnchoredPosition;
        SetHighlightCanvasGroup(false);
        tileGlow.SetActive(false);
        Events.OnUpdateDataRequiredFromCloud += StopTutorial;
        Events.LevelOpening += StopTutorial;
    }

    /// <summary>Whether levels of this theme can have a lesson.</summary>
    private static bool IsFirstSecondOrThirdTheme(string journeyId)
    {
        var journey = Data.mainJourney;
        return journeyId == journey.GetFirstThemeID() || journeyId == journey.GetSecondThemeID()
            || journeyId == journey.GetThirdThemeId();
    }

    private IEnumerator<Wait?> Teach(LevelInformation level)
    {
        yield return Wait.EndOfFrame;
        var isInReach = IsFirstSecondOrThirdTheme(level.JourneyId) && !GameManager.Get!.IsTutorialSkipped();
        if (!isInReach || Data.CurrentGameplayData.IsLevelComplete(level))
        {
            DisableHighlight(isInstant: false);
        }
        else
        {
            SwitchLevelSequence(level);
        }
        _canSkip = isInReach && GameManager.Get!.GetSkipTutorialAvailable();
        ShowSkipButton();
    }

    /// <summary>The button takes the place of the upper HUD, which a new player does not see yet. Later it shows below it,
    /// and only while there is a lesson to skip.</summary>
    private void ShowSkipButton()
    {
        var isHudShown = topHud.canvasGroup.Interactable;
        var button = skipTutorialButton.Object;
        button.SetActive(_canSkip && (!isHudShown || _currentSequence is { IsOver: false }));
        button.Rect!.AnchoredPosition = _skipPlace - new Vector2(0, isHudShown ? SkipDropBelowHud : 0);
    }

    private void SwitchLevelSequence(LevelInformation level)
    {
        switch (Lessons.Get.At(Data.GetThemeAndLevelIndexes(level).Level)?.teaches)
        {
            case LessonTopic.Nothing:
                // Everything that the level needs has just been learnt.
                break;
            case LessonTopic.Match:
                Level1Sequence();
                break;
            case LessonTopic.Undo:
                Level3Sequence();
                break;
            case LessonTopic.Hint:
                Level4Sequence();
                break;
            case LessonTopic.Shuffle:
                Level5Sequence();
                break;
            case LessonTopic.ExtraSlot:
                Level10Sequence();
                break;
            case LessonTopic.Joker:
                JokerSequence();
                break;
            case LessonTopic.Question:
                QuestionSequence();
                break;
            default:
                DisableHighlight(isInstant: false);
                break;
        }
    }

    private void End(bool isInstant)
    {
        if (_currentSequence is { IsOver: false } lesson)
        {
            lesson.ForceComplete();
            DisableHighlight(isInstant);
        }
    }
}
