namespace Engine;

/// <summary>
/// Something that the player uses, with a look for each state. Only its own <see cref="Interactable"/> makes it look
/// disabled: a panel that takes no input while it moves does not flash.
/// </summary>
public abstract partial class Control : Component, IPointerPress, IPointerHover
{
    private bool interactable = true;
    private StateColors colors = new();
    private StateSprites? sprites;
    private IReadOnlyList<Graphic>? graphics;
    private bool isPressed;
    private bool isHovered;
    private Color tint = Color.White;
    private Tween? fade;

    /// <summary>Raised when the state changes, for looks beyond colours and sprites.</summary>
    public event Action<ControlState>? StateChanged;

    /// <summary>The control's own switch.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            RefreshState();
        }
    }

    /// <summary>Whether it answers the player now: switched on, and in no group that keeps it from answering.</summary>
    public bool CanInteract => interactable && IsRunning && CanvasGroup.AllowInteraction(Object);

    public ControlState State { get; private set; }

    /// <summary>The one that the control can hear: the phone has a keyboard of its own.</summary>
    private protected Keyboard Keyboard => Object.Rect!.Canvas?.Root.SortingLayer == SortingLayer.Phone
        ? Game.PhoneLayer.Keyboard
        : Game.Input.Keyboard;

    /// <summary>Everything that takes the state's colour; not set, it is the graphic on the control's own
    /// object.</summary>
    public IReadOnlyList<Graphic>? Graphics
    {
        get => graphics;
        set
        {
            graphics = value;
            ShowState(State, atOnce: true);
        }
    }

    public StateColors Colors
    {
        get => colors;
        set
        {
            colors = value;
            ShowState(State, atOnce: true);
        }
    }

    /// <summary>Faces for the image on the control's own object. A state that has its own is not tinted as
    /// well.</summary>
    public StateSprites? Sprites
    {
        get => sprites;
        set
        {
            sprites = value;
            ShowState(State, atOnce: true);
        }
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        isPressed = CanInteract;
        RefreshState();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        isPressed = false;
        RefreshState();
    }

    public void OnPointerEnter(PointerEvent e)
    {
        isHovered = true;
        RefreshState();
    }

    public void OnPointerExit(PointerEvent e)
    {
        isHovered = false;
        RefreshState();
    }

    protected internal override void OnEnabled() => ShowState(State, atOnce: true);

    protected internal override void OnDisabled()
    {
        isPressed = isHovered = false;
        RefreshState();
        LoseFocus();
    }

    /// <summary>Gives the control the look of a state, by default its colours and sprites.</summary>
    protected virtual void ShowState(ControlState state, bool atOnce)
    {
        if (Object is null)
        {
            return;
        }
        var ownFace = sprites?.Of(state);
        if (sprites is not null && Object.Get<Image>() is { } face)
        {
            face.Sprite = ownFace ?? sprites.Normal;
        }
        fade?.Kill();
        fade = null;
        var (from, to) = (tint, colors.Of(ownFace is null ? state : ControlState.Normal));
        if (atOnce || !IsRunning || from == to)
        {
            Show(to);
            return;
        }
        // It has no target, so that nobody who ends the tweens of this object leaves it between two looks.
        fade = Game.Tweens.Value(() => 0f, t => Show(Color.Lerp(from, to, t)), 1, colors.FadeSeconds).InRealTime();
    }

    private void Show(Color color)
    {
        tint = color;
        if (graphics is null)
        {
            if (Object.Get<Graphic>() is { } own)
            {
                own.Tint = color;
            }
            return;
        }
        foreach (var graphic in graphics)
        {
            graphic.Tint = color;
        }
    }

    private void RefreshState()
    {
        var state = !interactable ? ControlState.Disabled
            : isPressed ? ControlState.Pressed
            : isHovered ? ControlState.Hovered
            : ControlState.Normal;
        if (state != State)
        {
            State = state;
            ShowState(state, atOnce: false);
            StateChanged?.Invoke(state);
        }
    }
}
