using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The lessons, one for each level that teaches something. A step is stored as soon as the player has done it,
/// so that a lesson goes on where it was left.</summary>
public sealed partial class TutorialManager
{
    /// <summary>Changes how a power-up looks and returns its button.</summary>
    private delegate BottomHudButton SetButtonState(bool locked, bool free, bool highlight);

    private static TutorialData Steps => Data.GetTutorialData();

    /// <summary>Three equal tiles vanish. On a new board no other tile answers until they have.</summary>
    private void Level1Sequence()
    {
        if (Steps.HasLearnt(LessonTopic.Match))
        {
            return;
        }
        var board = Levels.GetAllRemainingTilesView();
        var match = Levels.GetAvailableTileViewMatch(setInBottomBar: false);
        var steps = OpenStepsOf(LessonTopic.Match);
        var isResumed = steps.Count < Lessons.Get[LessonTopic.Match].steps.Count;
        board.ForEach(tile => tile.SetClickable(isResumed));
        var lesson = CreateLesson(match, () => board.ForEach(tile => tile.SetClickable(true)));
        lesson.OnStart(() =>
        {
            GameManager.Get!.SendAnalyticEvent(Analytics.GSendTutorialBeginEvent);
            EnableHighlight();
        });
        foreach (var (index, step) in steps.Index())
        {
            var tile = match.ElementAtOrDefault(index);
            lesson.Append(() =>
            {
                tile?.SetClickable(true);
                PointAt(tile, lesson, step, "ma_tutorial_match3");
            });
        }
        lesson.Play();
    }

    /// <summary>The first tile that the player taps can be taken back.</summary>
    private void Level3Sequence()
    {
        if (Steps.HasLearnt(LessonTopic.Undo))
        {
            bottomHud.SetUndoState(locked: false, free: false, highlight: false);
            return;
        }
        var (tapStep, undoStep) = (Lessons.Get[LessonTopic.Undo].steps[0], Lessons.Get[LessonTopic.Undo].LastStep);
        var board = Levels.GetAllRemainingTilesView();
        var lesson = CreateLesson(board, () =>
        {
            bottomHud.SetUndoState(locked: false, free: false, highlight: false);
            Events.OnEnableInput(this);
        });
        if (!Steps.IsStepCompleted(tapStep) || UndoManager.Get!.Latest is null)
        {
            lesson.Append(() => board.ForEach(tile => tile.SetTutorialCallback(() =>
            {
                // A second tile would be the one that is taken back.
                Events.OnDisableInput(this);
                Finish(lesson, tapStep);
            })));
        }
        lesson.Append(() =>
        {
            board.ForEach(tile => tile.SetTutorialCallback(null));
            PointAt(
                bottomHud.SetUndoState, bottomHud.Undo, lesson, undoStep, "ma_tutorial_undo",
                () => Events.OnEnableInput(this));
        });
        lesson.Play();
    }

    private void Level4Sequence() =>
        TeachPowerUp(bottomHud.SetHintState, bottomHud.Hint, LessonTopic.Hint, "ma_tutorial_hint");

    /// <summary>A player who knows all power-ups may buy some.</summary>
    private void Level5Sequence() => TeachPowerUp(
        bottomHud.SetShuffleState, bottomHud.Shuffle, LessonTopic.Shuffle, "ma_tutorial_shuffle",
        () => bottomHud.SetStoreState(locked: false, highlight: false));

    /// <summary>The bar can have one more slot; this one is a gift.</summary>
    private void Level10Sequence()
    {
        if (Steps.HasLearnt(LessonTopic.ExtraSlot))
        {
            return;
        }
        var lesson = CreateLesson([], () =>
        {
            ShowExtraSlotOffer();
            bottomHud.RevertExtraSlotFunctionality();
        });
        lesson.Append(() =>
        {
            ShowText("ma_tutorial_extra_space");
            shade.CatchesHits = true;
            EnableHighlight();
            var offer = bottomHud.SetExtraSlotState(active: true, hidden: false, highlight: true);
            offer.button.Clicked = () =>
            {
                Data.GrantExtraSlot();
                Events.OnExtraSlotStateChanged(true, this);
                Finish(lesson, ExtraSlotStepNumber);
            };
            PointAt(offer.Object, offer.button.Click);
            LiftTextAboveHand();
        });
        lesson.Play();
    }

    /// <summary>A joker completes a pair. All other tiles can be played meanwhile.</summary>
    private void JokerSequence()
    {
        ShowExtraSlotOffer();
        if (Steps.HasLearnt(LessonTopic.Joker))
        {
            return;
        }
        var tiles = Levels.GetAllStartingTilesView();
        var targets = Data.CurrentOpenedLevel.GetTilesForJokerTutorial();
        if (targets is null)
        {
            OpenStepsOf(LessonTopic.Joker).ForEach(Steps.OnCompleteStep);
            return;
        }
        var lesson = CreateLesson(tiles);
        lesson.OnStart(() => EnableHighlight());
        foreach (var (step, target) in Lessons.Get[LessonTopic.Joker].steps.Zip(targets))
        {
            if (Steps.IsStepCompleted(step))
            {
                continue;
            }
            var tile = tiles.Find(tile => tile.uniqueId == target);
            lesson.Append(() => PointAt(
                tile, lesson, step, tile?.sharedId == Constants.JOKER_SHARED_ID ? "ma_tutorial_magic_wand" : ""));
        }
        lesson.Play();
    }

    /// <summary>A question tile shows its face in the bar.</summary>
    private void QuestionSequence()
    {
        if (Steps.HasLearnt(LessonTopic.Question))
        {
            return;
        }
        var tiles = Levels.GetAllStartingTilesView();
        var question = GameManager.Get!.questionTutorialTile;
        if (tiles.Find(tile => tile.uniqueId == question) is not { } target)
        {
            var message = "Custom Exception: Tried to run Question Sequence with invalid data. "
                + $"questionTile: {question}, tilesCount:{tiles.Count}";
            Debug.LogError(message);
            Crashlytics.LogException(new HandledException(null, message));
            Steps.OnCompleteStep(LastQuestionStep);
            return;
        }
        var lesson = CreateLesson(tiles);
        lesson.OnStart(() => EnableHighlight());
        lesson.Append(() => PointAt(target, lesson, LastQuestionStep, "ma_tutorial_question_mark"));
        lesson.Play();
    }

    /// <summary>What the player has not done yet.</summary>
    private static List<int> OpenStepsOf(LessonTopic topic) =>
        Lessons.Get[topic].steps.FindAll(step => !Steps.IsStepCompleted(step));

    /// <param name="openNext">Opens what else the player may use from now on.</param>
    private void TeachPowerUp(
        SetButtonState setState, Action use, LessonTopic topic, string textKey, Action? openNext = null)
    {
        if (Steps.HasLearnt(topic))
        {
            Open();
            return;
        }
        var lesson = CreateLesson([], Open);
        lesson.Append(() => PointAt(setState, use, lesson, Lessons.Get[topic].LastStep, textKey));
        lesson.Play();

        void Open()
        {
            setState(locked: false, free: false, highlight: false);
            openNext?.Invoke();
        }
    }

    /// <summary>Begins a lesson that leaves everything as it found it, wherever it ends.</summary>
    /// <param name="tiles">The tiles that it may point at.</param>
    /// <param name="restore">Puts back what else it changes.</param>
    private TutorialSequence CreateLesson(List<TileView> tiles, Action? restore = null)
    {
        tiles.ForEach(tile => tile.SetInTutorial(true));
        var lesson = _currentSequence = new TutorialSequence();
        lesson.OnComplete(() =>
        {
            foreach (var tile in tiles)
            {
                tile.SetHighlighted(false);
                tile.SetInTutorial(false);
                tile.SetTutorialCallback(null);
                tile.ResetSpriteOrder();
            }
            bottomHud.SetTutorialCallback(null);
            restore?.Invoke();
            handAnimatorModule.OnCompleteStep();
            handAnimatorModule.Stop();
            tileGlow.SetActive(false);
            DisableHighlight(isInstant: false);
            ShowSkipButton();
        });
        return lesson;
    }

    /// <summary>Lets the player tap a tile. One that has left the board by now has nothing to teach.</summary>
    private void PointAt(TileView? tile, TutorialSequence lesson, int step, string textKey)
    {
        if (tile is null || !Levels.GetAllRemainingTilesView().Contains(tile))
        {
            Finish(lesson, step);
            return;
        }
        ShowText(textKey);
        shade.CatchesHits = false;
        tile.SetHighlighted(true);
        tile.SetTutorialCallback(() =>
        {
            tile.SetHighlighted(false);
            Finish(lesson, step);
        });
        tileGlow.Position = tile.Object.Position;
        tileGlow.SetActive(true);
        PointAt(tile.Object, () => tile.OnPointerDown(null));
    }

    private void PointAt(
        SetButtonState setState, Action use, TutorialSequence lesson, int step, string textKey, Action? whenLit = null)
    {
        ShowText(textKey);
        shade.CatchesHits = true;
        // Brings the button into the world, where the hand points.
        EnableHighlight(whenLit);
        bottomHud.SetTutorialCallback(() => Finish(lesson, step));
        PointAt(setState(locked: false, free: true, highlight: true).Object, use);
        LiftTextAboveHand();
    }

    private void PointAt(SceneObject target, Action tap)
    {
        handAnimatorModule.Play(target);
        handAnimatorModule.SetCallback(tap);
    }

    private void Finish(TutorialSequence lesson, int step)
    {
        handAnimatorModule.OnCompleteStep();
        tileGlow.SetActive(false);
        Steps.OnCompleteStep(step);
        lesson.Next();
    }

    private void ShowExtraSlotOffer() => bottomHud.SetExtraSlotState(
        active: !Data.GetPlayerData().GetExtraSlotState(), hidden: false, highlight: false);

    private void ShowText(string key)
    {
        tutorialText.SetLocalizationKey(key, fallback: key);
        textPanel.Object.SetActive(key.Length > 0);
        textPanel.AnchoredPosition = _textPlace;
    }

    /// <summary>A hand that points below the text would cover it.</summary>
    private void LiftTextAboveHand()
    {
        const float gap = 36;
        var hand = handAnimatorModule.Object.Rect!;
        textPanel.AnchoredPosition = _textPlace with
        {
            Y = hand.AnchoredPosition.Y + hand.Rect.YMax + gap - textPanel.Rect.YMin,
        };
    }
}
