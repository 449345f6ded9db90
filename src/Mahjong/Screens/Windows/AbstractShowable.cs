using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>
/// A window of the settings. It may cover others, and the phone's back key closes the topmost one. Windows that share
/// the common blocker look as if one dark layer lay behind the topmost of them: each has its own, and one shows.
/// </summary>
public abstract class AbstractShowable : Component, IBackButtonListener
{
    private static readonly AppValue<OpenWindows> Open = new(() => new OpenWindows());

    /// <summary>Whether it moves on while game time stands still.</summary>
    public bool ignoreTimeScale;

    /// <summary>Holds all that is seen of the window; switched off while it is hidden.</summary>
    public CanvasGroup contentsParent = null!;

    /// <summary>What a swipe moves.</summary>
    public CanvasGroup contentsInnerParent = null!;

    public Label? txtTitle;
    public bool showOnStart;
    public bool destroyOnClose;
    public bool showCloseButton;
    public Button? btnClose;

    /// <summary>Dims what is behind and catches taps. It lies in <see cref="contentsParent"/>, behind the rest.</summary>
    public CanvasGroup? blocker;

    public bool closeOnBlockerClick = true;
    public bool ShareCommonBlocker;

    public TransitionAnimation showTransitionAnimation = TransitionAnimation.Fade;
    public float showAnimationDuration = 0.2f;
    public Ease easeInAnimType = Ease.InQuint;
    public TransitionAnimation hideTransitionAnimation = TransitionAnimation.Fade;
    public float hideAnimationDuration = 0.2f;
    public Ease easeOutAnimType = Ease.OutQuint;

    public Action? OnBeforeShowEvent;
    public Action? OnShownEvent;
    public Action? OnBeforeHideEvent;
    public Action? OnHiddenEvent;

    private Tween? _transition;
    private bool _applicationQuitting;
    private bool _initialized;

    public static event Action? OnActiveWindowsChanged
    {
        add => Open.Value.Changed += value;
        remove => Open.Value.Changed -= value;
    }

    /// <summary>The open windows that share the common blocker; the last one is on top.</summary>
    public static IReadOnlyList<AbstractShowable> ActiveWindows => Open.Value.List;

    public VisibilityState Visibility { get; private set; } = VisibilityState.Hidden;

    public UiRect ParentRect => contentsInnerParent.Object.Rect!;

    public float WidthInPoints => ParentRect.Width;

    public float HeightInPoints => Game.Display.Height / (ParentRect.Canvas?.ScaleFactor ?? 1);

    protected bool IsOpen => Visibility is VisibilityState.AnimatingShow or VisibilityState.Shown;

    /// <summary>Opens the window, or only brings it to the front when it is open.</summary>
    public void Show()
    {
        Initialize();
        Object.MoveToFront();
        if (IsOpen)
        {
            return;
        }
        btnClose?.Object.SetActive(showCloseButton);
        PrepareToShow();
        if (ShareCommonBlocker)
        {
            Open.Value.Add(this);
        }
        _transition?.Kill();
        FixInitialPosition(showTransitionAnimation, isShowing: true);
        Visibility = VisibilityState.AnimatingShow;
        contentsParent.Object.SetActive(true);
        HandOverBlocker(1, showAnimationDuration);
        Move(showTransitionAnimation, isShowing: true, showAnimationDuration, easeInAnimType, CompleteShow);
    }

    public void Hide()
    {
        if (!IsOpen)
        {
            return;
        }
        _transition?.Kill();
        Open.Value.Remove(this);
        BackButtonController.Instance?.Unregister(this);
        CallBeforeHide();
        Visibility = VisibilityState.AnimatingHide;
        FixInitialPosition(hideTransitionAnimation, isShowing: false);
        HandOverBlocker(0, hideAnimationDuration);
        Move(hideTransitionAnimation, isShowing: false, hideAnimationDuration, easeOutAnimType, () =>
        {
            CompleteHide();
            if (destroyOnClose)
            {
                DestroyObject();
            }
        });
    }

    /// <summary>Makes this the window that the back key closes, and lets it set up what it shows.</summary>
    public void PrepareToShow()
    {
        BackButtonController.Instance?.Register(this);
        OnBeforeShow();
        Game.Log.Guard(OnBeforeShowEvent);
    }

    public void SetTitle(string title)
    {
        if (txtTitle is not null)
        {
            txtTitle.Text = title;
        }
    }

    public virtual void OnBackButtonPressed() => OnCloseClicked();

    public virtual void OnBlockerClicked() => OnCloseClicked();

    protected override void OnCreated()
    {
        contentsParent.Object.SetActive(false);
        if (btnClose is not null)
        {
            btnClose.Clicked = OnCloseClicked;
        }
        if (blocker is not null && closeOnBlockerClick)
        {
            var trigger = blocker.Object.Get<PointerTrigger>() ?? blocker.Object.Add<PointerTrigger>();
            trigger.Clicked = OnBlockerClicked;
        }
    }

    protected override void OnStarted()
    {
        Initialize();
        if (showOnStart)
        {
            Show();
        }
    }

    protected override void OnQuit() => _applicationQuitting = true;

    protected override void OnDestroyed()
    {
        if (_applicationQuitting)
        {
            return;
        }
        _transition?.Kill();
        Open.Value.Remove(this);
        BackButtonController.Instance?.Unregister(this);
        if (IsOpen)
        {
            CallBeforeHide();
            FadeBlockerBelow(1, hideAnimationDuration);
        }
        if (Visibility != VisibilityState.Hidden)
        {
            CompleteHide();
        }
        OnBeforeDestroy();
    }

    protected virtual void OnCloseClicked() => Hide();

    /// <summary>Builds what the window holds, once.</summary>
    protected abstract void Setup();

    protected virtual void OnBeforeShow() { }

    protected virtual void OnShown() { }

    protected virtual void OnBeforeHide() { }

    protected virtual void OnHidden() { }

    protected virtual void OnBeforeDestroy() { }

    protected virtual void DestroyObject() => Object.Destroy();

    private void Initialize()
    {
        if (!_initialized)
        {
            _initialized = true;
            FixInitialPosition(showTransitionAnimation, isShowing: true);
            Setup();
        }
    }

    /// <summary>Puts everything to where a transition begins.</summary>
    private void FixInitialPosition(TransitionAnimation transition, bool isShowing)
    {
        if (transition == TransitionAnimation.Fade)
        {
            contentsParent.Alpha = isShowing ? 0 : 1;
        }
        else if (transition != TransitionAnimation.None)
        {
            ParentRect.AnchoredPosition = isShowing ? -GetWay(transition) : Vector2.Zero;
        }
        if (blocker is not null)
        {
            blocker.Alpha = isShowing ? 0 : 1;
        }
    }

    private void Move(TransitionAnimation transition, bool isShowing, float seconds, Ease ease, Action complete)
    {
        if (transition == TransitionAnimation.None)
        {
            complete();
            return;
        }
        Tween tween = transition == TransitionAnimation.Fade
            ? contentsParent.FadeTo(isShowing ? 1 : 0, seconds)
            : ParentRect.MoveAnchoredTo(isShowing ? Vector2.Zero : GetWay(transition), seconds);
        _transition = tween.With(ease).InRealTime(ignoreTimeScale).WhenDone(complete);
    }

    /// <summary>How far a swipe moves the contents.</summary>
    private Vector2 GetWay(TransitionAnimation swipe) => swipe switch
    {
        TransitionAnimation.SwipeLeft => new Vector2(-WidthInPoints, 0),
        TransitionAnimation.SwipeRight => new Vector2(WidthInPoints, 0),
        TransitionAnimation.SwipeUp => new Vector2(0, HeightInPoints),
        _ => new Vector2(0, -HeightInPoints),
    };

    private void CompleteShow()
    {
        Visibility = VisibilityState.Shown;
        OnShown();
        Game.Log.Guard(OnShownEvent);
    }

    private void CallBeforeHide()
    {
        OnBeforeHide();
        Game.Log.Guard(OnBeforeHideEvent);
    }

    private void CompleteHide()
    {
        Visibility = VisibilityState.Hidden;
        try
        {
            contentsParent.Object.SetActive(false);
            // The next transition may be of another kind, which does not touch what this one has changed.
            contentsParent.Alpha = 1;
            ParentRect.AnchoredPosition = Vector2.Zero;
            OnHidden();
            Game.Log.Guard(OnHiddenEvent);
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
        }
    }

    /// <summary>Shows or hides the dark layer; that of the window below does the opposite.</summary>
    private void HandOverBlocker(float alpha, float seconds)
    {
        if (blocker is not null)
        {
            FadeBlockerBelow(1 - alpha, seconds);
            FadeBlocker(alpha, seconds, ignoreTimeScale);
        }
    }

    private void FadeBlockerBelow(float alpha, float seconds) =>
        ActiveWindows.LastOrDefault(window => window != this && window.blocker is not null)
            ?.FadeBlocker(alpha, seconds, ignoreTimeScale);

    private void FadeBlocker(float alpha, float seconds, bool isInRealTime)
    {
        // Nothing else may belong to the window's own object, or it would end here.
        Game.Tweens.Kill(Object);
        blocker!.FadeTo(alpha, seconds).With(Ease.OutCirc).InRealTime(isInRealTime).For(Object);
    }

    private sealed class OpenWindows
    {
        public event Action? Changed;

        public List<AbstractShowable> List { get; } = [];

        public void Add(AbstractShowable window)
        {
            if (!List.Contains(window))
            {
                List.Add(window);
                Game.Current.Log.Guard(Changed);
            }
        }

        public void Remove(AbstractShowable window)
        {
            if (List.Remove(window))
            {
                Game.Current.Log.Guard(Changed);
            }
        }
    }
}
