using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>
/// A panel or popup of the game. It opens and closes with one kind of animation, and answers the player only between the
/// two. It sits on an object that stays active, with a <see cref="CanvasGroup"/>, below a canvas of its own; what the
/// player sees is in <see cref="container"/>. There is no stack of panels: each opens on its event, and the next step of
/// a flow hangs on the callbacks.
/// </summary>
public abstract class BasePanel : Component
{
    /// <summary>How a panel comes and goes. The sides are those of the design tool, which counts from the panel: "from
    /// left" enters from the right edge.</summary>
    public enum AnimationType
    {
        Fade,
        SlideUp,
        SlideFromLeft,
        SlideFromRight,
        SlideFromTop,
        Scale,
        None,
    }

    /// <summary>Opens the panel and closes it.</summary>
    public AnimationType openAnimation = AnimationType.SlideUp;

    /// <summary>Stops game time from the start of the opening to the end of the closing.</summary>
    public bool pauseGameOnOpen;

    /// <summary>Moves in real time. Without it a panel that opens over a paused game stands still.</summary>
    public bool unscaledTime = true;

    public bool accomodateForSafeArea;

    /// <summary>Stays another half as far away from what the safe area leaves out at the top.</summary>
    public bool oneAndAHalfSafeArea;

    /// <summary>Switches the canvas off when the panel has closed.</summary>
    public bool disableParentCanvas;

    /// <summary>Leaves the container active when the panel has closed.</summary>
    public bool dontDisableContainer;

    public bool startDisabled;
    public bool playDefaultPopupSoundOnOpen;
    public SceneObject container = null!;

    /// <summary>The part of its size from which a popup grows while it appears.</summary>
    private const float SmallScale = 0.9f;

    private Vector3 _containerStartPos;
    private Vector3 _containerStartScale;
    private CanvasGroup _containerGroup = null!;
    private Tween? _animation;
    private bool _isLatestClosing;

    /// <summary>What is left to do once the running opening or closing has called back.</summary>
    private Action? _settle;

    /// <summary>From the end of an opening to the end of the closing.</summary>
    public bool isPanelOpen { get; private set; }

    protected AnimationTimings animationTimings { get; private set; } = null!;
    protected CanvasGroup canvasGroup { get; private set; } = null!;
    protected Canvas parentCanvas { get; private set; } = null!;

    /// <summary>How far a panel slides.</summary>
    protected Vector2 ParentCanvasSize { get; private set; }

    protected bool panelInitialized { get; private set; }

    /// <summary>Whether the panel is on its way out.</summary>
    protected bool IsClosing => _isLatestClosing && _animation is { IsActive: true };

    /// <summary>Opens the panel. The callback runs when it has opened, just before it answers the player.</summary>
    /// <param name="duration">Seconds; negative for those of the game's timings.</param>
    /// <param name="showBackground">Whether the game behind is dimmed.</param>
    /// <param name="callback">The next step.</param>
    public virtual void ShowPanel(float duration = -1, bool showBackground = true, Action? callback = null)
    {
        FinishAnimation();
        _isLatestClosing = false;
        parentCanvas.Enabled = true;
        canvasGroup.Interactable = false;
        var onOpened = CallThenSettle(callback, () => isPanelOpen = true);
        if (pauseGameOnOpen)
        {
            PausingPanels.Add(this);
        }
        switch (openAnimation)
        {
            case AnimationType.Fade:
                FadeInPanel(duration, onOpened);
                break;
            case AnimationType.SlideUp:
                SlidePanelUp(duration, onOpened);
                break;
            case AnimationType.SlideFromLeft:
                SlideFromLeftOpenPanel(duration, onOpened);
                break;
            case AnimationType.SlideFromRight:
                SlideFromRightOpenPanel(duration, onOpened);
                break;
            case AnimationType.SlideFromTop:
                SlideFromTopOpenPanel(duration, onOpened);
                break;
            case AnimationType.Scale:
                ScaleUpPanel(duration, onOpened);
                break;
            default:
                InstantOpen(onOpened);
                break;
        }
        if (playDefaultPopupSoundOnOpen)
        {
            BaseAudioManager.Get?.BigStar();
        }
    }

    /// <summary>Closes the panel, also one that is closed already; one that is on its way out goes on. The callback runs
    /// when it has closed.</summary>
    public virtual void HidePanel(Action? callback = null, float duration = -1)
    {
        if (IsClosing)
        {
            _animation!.WhenDone(() => callback?.Invoke());
            return;
        }
        FinishAnimation();
        _isLatestClosing = true;
        canvasGroup.Interactable = false;
        var onClosed = CallThenSettle(callback, () =>
        {
            isPanelOpen = false;
            if (pauseGameOnOpen)
            {
                PausingPanels.Remove(this);
            }
        });
        switch (openAnimation)
        {
            case AnimationType.Fade:
                FadeOutPanel(duration, onClosed);
                break;
            case AnimationType.SlideUp:
                SlideDownPanel(duration, onClosed);
                break;
            case AnimationType.SlideFromLeft:
                SlideFromLeftClosePanel(duration, onClosed);
                break;
            case AnimationType.SlideFromRight:
                SlideFromRightClosePanel(duration, onClosed);
                break;
            case AnimationType.SlideFromTop:
                SlideFromTopClosePanel(duration, onClosed);
                break;
            case AnimationType.Scale:
                ScaleDownPanel(onClosed, duration);
                break;
            default:
                InstantClose(onClosed);
                break;
        }
    }

    public virtual void SlidePanelUp(float duration, Action? callback) =>
        SlideIn(SlideY(container.LocalPosition.Y, duration), -ParentCanvasSize.Y, callback);

    public virtual void SlideDownPanel(float duration, Action? callback) =>
        SlideOut(SlideY(-ParentCanvasSize.Y, duration), callback);

    public virtual void SlideFromTopOpenPanel(float duration, Action? callback) =>
        SlideIn(container.MoveYTo(container.Position.Y, SlideSeconds(duration)), Game.Display.Height, callback);

    public virtual void SlideFromTopClosePanel(float duration, Action? callback) => SlideOut(
        container.MoveYTo(Game.Display.Height + Game.Display.Height / 2, SlideSeconds(duration)), callback);

    public virtual void SlideFromLeftOpenPanel(float duration, Action? callback = null) =>
        SlideIn(SlideX(container.LocalPosition.X, duration), ParentCanvasSize.X, callback);

    public virtual void SlideFromLeftClosePanel(float duration, Action? callback) =>
        SlideOut(SlideX(ParentCanvasSize.X, duration), callback);

    public virtual void SlideFromRightOpenPanel(float duration, Action? callback = null) =>
        SlideIn(SlideX(container.LocalPosition.X, duration), -ParentCanvasSize.X, callback);

    public void SlideFromRightClosePanel(float duration, Action? callback) =>
        SlideOut(SlideX(-ParentCanvasSize.X, duration), callback);

    public virtual void FadeInPanel(float duration, Action? callback) => PlayOpening(
        canvasGroup.FadeTo(1, FadeSeconds(duration)).WhenStarted(() => canvasGroup.BlocksHits = true), callback);

    public virtual void FadeOutPanel(float duration, Action? callback) =>
        Play(canvasGroup.FadeTo(0, FadeSeconds(duration)), callback, () =>
        {
            canvasGroup.BlocksHits = false;
            parentCanvas.Enabled = !disableParentCanvas;
        });

    public void ScaleUpPanel(float duration, Action? callback)
    {
        var seconds = SlideSeconds(duration);
        var size = container.LocalScale;
        PlayOpening(
            Game.Tweens.Sequence()
                .Insert(0, container.ScaleTo(size, seconds).From(size * SmallScale).With(Ease.OutBack))
                .Insert(0, _containerGroup.FadeTo(1, seconds / 2).From(0)),
            callback);
    }

    public void ScaleDownPanel(Action? callback, float duration)
    {
        var seconds = SlideSeconds(duration);
        PlayClosing(
            Game.Tweens.Sequence()
                .Insert(0, container.ScaleTo(container.LocalScale * SmallScale, seconds).With(Ease.InQuad))
                .Insert(0, _containerGroup.FadeTo(0, seconds).With(Ease.InQuad)),
            callback);
    }

    public virtual void InstantOpen(Action? callback)
    {
        container.SetActive(true);
        callback?.Invoke();
    }

    public virtual void InstantClose(Action? callback)
    {
        Restore();
        callback?.Invoke();
    }

    public virtual void OnNewGame() => HidePanel();

    protected override void OnCreated()
    {
        canvasGroup = Object.Get<CanvasGroup>()!;
        animationTimings = AnimationTimings.Get;
        Object.Rect!.AnchoredPosition = Vector2.Zero;
        _containerStartScale = container.LocalScale;
        _containerGroup = container.Get<CanvasGroup>() ?? container.Add<CanvasGroup>();
        if (accomodateForSafeArea)
        {
            SafeAreaAdjuster.Fit(container.Rect!, oneAndAHalfSafeArea ? 1.5f : 1);
        }
        parentCanvas = Object.GetFromParents<Canvas>()!;
        parentCanvas.Enabled = !startDisabled;
        container.SetActive(!startDisabled);
        if (openAnimation == AnimationType.Fade)
        {
            canvasGroup.Alpha = 0;
            canvasGroup.BlocksHits = false;
        }
    }

    protected override void OnStarted()
    {
        ParentCanvasSize = parentCanvas.Rect.Size;
        _containerStartPos = container.LocalPosition;
        panelInitialized = true;
    }

    protected override void OnDestroyed()
    {
        if (pauseGameOnOpen)
        {
            PausingPanels.Remove(this);
        }
    }

    protected float SlideSeconds(float duration) =>
        duration < 0 ? animationTimings.moveUiElementDuration : duration;

    /// <summary>Brings a running opening or closing to its end, callbacks included, so that two of them never pull at the
    /// same container. Inside of such a callback it does what would follow.</summary>
    protected void FinishAnimation()
    {
        while (_animation is { IsActive: true } running)
        {
            running.Complete();
        }
        Settle();
    }

    private float FadeSeconds(float duration) => duration < 0 ? animationTimings.fadeInPopupDuration : duration;

    private ValueTween<float> SlideX(float end, float duration) => container.MoveLocalXTo(end, SlideSeconds(duration));

    private ValueTween<float> SlideY(float end, float duration) => container.MoveLocalYTo(end, SlideSeconds(duration));

    private void SlideIn(ValueTween<float> slide, float start, Action? callback) =>
        PlayOpening(slide.From(start).With(Ease.OutCubic), callback);

    private void SlideOut(ValueTween<float> slide, Action? callback) =>
        PlayClosing(slide.With(Ease.OutCubic), callback);

    private void PlayOpening(Tween tween, Action? callback) =>
        Play(tween.WhenStarted(() => container.SetActive(true)), callback);

    private void PlayClosing(Tween tween, Action? callback) => Play(tween, callback, Restore);

    private void Play(Tween tween, Action? callback, Action? atEnd = null) => _animation = tween
        .InRealTime(unscaledTime)
        .WhenDone(() =>
        {
            atEnd?.Invoke();
            callback?.Invoke();
        });

    /// <summary>Leaves everything as the next opening needs it.</summary>
    private void Restore()
    {
        parentCanvas.Enabled = !disableParentCanvas;
        container.SetActive(dontDisableContainer);
        if (panelInitialized)
        {
            container.LocalPosition = _containerStartPos;
        }
        container.LocalScale = _containerStartScale;
        _containerGroup.Alpha = 1;
    }

    private Action CallThenSettle(Action? callback, Action settle)
    {
        _settle = settle;
        return () =>
        {
            callback?.Invoke();
            // The callback may have opened or closed the panel again; then this has been done already.
            if (ReferenceEquals(_settle, settle))
            {
                Settle();
            }
        };
    }

    private void Settle()
    {
        if (_settle is { } settle)
        {
            _settle = null;
            canvasGroup.Interactable = true;
            settle();
        }
    }
}
