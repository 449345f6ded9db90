using System.Numerics;

namespace Engine;

/// <summary>
/// Lets the player move something that is larger than the rectangle in which it shows. A drag along an axis on which it
/// does not scroll goes to the next listener above, so that lists can lie in lists.
/// </summary>
public class ScrollView : Component, IPointerDrag, IPointerWheel
{
    /// <summary>The share of its speed that a gliding content keeps for a second.</summary>
    private const float KeptSpeed = 0.135f;

    /// <summary>Units a second below which it stands still.</summary>
    private const float LeastSpeed = 5;

    /// <summary>How fast it springs back from beyond an end, and how fast its speed follows the finger.</summary>
    private const float Briskness = 10;

    /// <summary>How easily it is pulled beyond an end.</summary>
    private const float Softness = 0.55f;

    /// <summary>Units from an end at which it jumps there.</summary>
    private const float NearlyThere = 0.5f;

    private const float UnitsPerNotch = 120;

    private Scrollbar? horizontalBar;
    private Scrollbar? verticalBar;
    private Vector2 speed;
    private Vector2 grip;
    private Rect seenArea;
    private Rect seenView;
    private Vector2 seenPosition;
    private bool isDragged;
    private bool isResting;
    private bool passesOn;

    /// <summary>What moves. It lies directly below the rectangle in which it shows.</summary>
    public UiRect Content { get; set; } = null!;

    public bool IsHorizontal { get; set; }
    public bool IsVertical { get; set; } = true;

    /// <summary>Whether the content can be pulled a little beyond its ends and springs back; else it stops
    /// there.</summary>
    public bool IsElastic { get; set; } = true;

    /// <summary>Whether it glides on after a drag.</summary>
    public bool HasInertia { get; set; } = true;

    /// <summary>Whether a drag moves it; else it goes to the next listener above.</summary>
    public bool IsDraggable { get; set; } = true;

    /// <summary>Hears every real change of the position, once a frame.</summary>
    public Action<Vector2>? Changed { get; set; }

    public Scrollbar? HorizontalBar { get => horizontalBar; set => horizontalBar = Connect(value, 0); }
    public Scrollbar? VerticalBar { get => verticalBar; set => verticalBar = Connect(value, 1); }

    /// <summary>Which end is in view: (0, 0) is the bottom left one, (1, 1) the top right one. Setting it ends a glide.
    /// </summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var hidden = View.Rect.Position - Area.Position;
            return new Vector2(
                Room.X > 0 ? Math.Clamp(hidden.X / Room.X, 0, 1) : 0,
                Room.Y > 0 ? Math.Clamp(hidden.Y / Room.Y, 0, 1) : 1);
        }
        set
        {
            StopMovement();
            MoveTo(View.Rect.Position - value * Vector2.Max(Vector2.Zero, Room));
        }
    }

    private UiRect View => Content.Object.Parent!.Rect!;

    /// <summary>The content's rectangle, in the units of the view.</summary>
    private Rect Area
    {
        get
        {
            var place = Content.Object.LocalPosition;
            var scale = Content.Object.LocalScale;
            return new Rect(
                place.X + Content.Rect.X * scale.X, place.Y + Content.Rect.Y * scale.Y,
                Content.Width * scale.X, Content.Height * scale.Y);
        }
    }

    /// <summary>How much larger the content is than the view.</summary>
    private Vector2 Room => Area.Size - View.Size;

    public void StopMovement() => speed = Vector2.Zero;

    /// <summary>Scrolls up or down no further than it takes for a part of the content to be in view.</summary>
    /// <param name="part">Measured in the units of a rectangle.</param>
    /// <param name="rect">That rectangle.</param>
    public void BringIntoView(Rect part, UiRect rect)
    {
        var above = MathF.Max(0, ToView(part.YMax) - View.Rect.YMax);
        var below = MathF.Max(0, View.Rect.YMin - ToView(part.YMin));
        if (IsVertical && above != below)
        {
            StopMovement();
            Content.AnchoredPosition += new Vector2(0, below - above);
        }

        float ToView(float y) => View.FromDisplay(Vector2.Transform(new Vector2(0, y), rect.ToDisplay)).Y;
    }

    public void OnPotentialDrag(PointerEvent e)
    {
        StopMovement();
        PassOn(e, static (above, e) => above.OnPotentialDrag(e));
    }

    public void OnBeginDrag(PointerEvent e)
    {
        var way = Vector2.Abs(e.Point - e.PressPoint);
        var axis = way.X > way.Y ? 0 : 1;
        var suits = IsDraggable && (axis == 0 ? IsHorizontal : IsVertical) && (IsElastic || Room[axis] > 0);
        passesOn = !suits && PassOn(e, static (above, e) => above.OnBeginDrag(e));
        isDragged = !passesOn;
        isResting = false;
        grip = Area.Position - View.FromDisplay(e.PressPoint);
    }

    public void OnDrag(PointerEvent e)
    {
        if (passesOn)
        {
            PassOn(e, static (above, e) => above.OnDrag(e));
        }
        else if (isDragged)
        {
            var wanted = View.FromDisplay(e.Point) + grip;
            var inside = GetInside(wanted);
            var beyond = IsElastic ? wanted - inside : Vector2.Zero;
            // The further it is pulled, the less it follows; it never leaves the view.
            var pull = Vector2.Abs(beyond) * Softness / View.Size;
            MoveTo(inside + Vector2.CopySign(View.Size * pull / (Vector2.One + pull), beyond));
        }
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (passesOn)
        {
            PassOn(e, static (above, e) => above.OnEndDrag(e));
        }
        passesOn = isDragged = false;
        if (!HasInertia)
        {
            StopMovement();
        }
    }

    public void OnWheel(Vector2 steps)
    {
        var before = Area.Position;
        if ((IsVertical && Room.Y > 0) || (IsHorizontal && Room.X > 0))
        {
            StopMovement();
            var sideways = IsVertical ? -steps.X : steps.Y - steps.X;
            MoveTo(GetInside(before + new Vector2(sideways, -steps.Y) * UnitsPerNotch));
            if (Area.Position == before && Object.Parent?.GetFromParents<ScrollView>() is { IsVertical: true } page)
            {
                // At its end a text on a page lets the page go on.
                page.OnWheel(steps);
            }
        }
        else
        {
            Game.Hits.Tell<IPointerWheel, Vector2>(
                Object.Parent, steps, static (above, steps) => above.OnWheel(steps));
        }
    }

    protected internal override void OnStarted() => Note();

    protected internal override void OnDisabled()
    {
        passesOn = isDragged = false;
        StopMovement();
    }

    protected internal override void OnLateFrame()
    {
        var area = Area;
        if (isResting && area == seenArea && View.Rect == seenView)
        {
            return;
        }
        var seconds = Game.Time.UnscaledDelta;
        if (isDragged)
        {
            var measured = (area.Position - seenArea.Position) / MathF.Max(seconds, 0.001f);
            speed = Vector2.Lerp(speed, measured, MathF.Min(1, seconds * Briskness));
        }
        else
        {
            Glide(area.Position, seconds);
        }
        var before = seenPosition;
        Note();
        if (seenPosition != before)
        {
            Changed?.Invoke(seenPosition);
        }
    }

    private void Glide(Vector2 from, float seconds)
    {
        var beyond = from - GetInside(from);
        if (!IsElastic || beyond.Length() < NearlyThere)
        {
            from -= beyond;
            beyond = Vector2.Zero;
        }
        speed *= MathF.Pow(KeptSpeed, seconds);
        var drag = MathF.Exp(-Briskness * seconds);
        speed = new Vector2(beyond.X == 0 ? speed.X : speed.X * drag, beyond.Y == 0 ? speed.Y : speed.Y * drag);
        if (speed.Length() < LeastSpeed)
        {
            speed = Vector2.Zero;
        }
        var to = from + speed * seconds - beyond * (1 - drag);
        MoveTo(IsElastic ? to : GetInside(to));
        isResting = speed == Vector2.Zero && beyond == Vector2.Zero;
    }

    /// <summary>The nearest place at which no gap shows beside the content.</summary>
    private Vector2 GetInside(Vector2 place)
    {
        var (start, room) = (View.Rect.Position, Room);
        return new Vector2(IsHorizontal ? Get(0) : place.X, IsVertical ? Get(1) : place.Y);

        float Get(int axis) => room[axis] > 0
            ? Math.Clamp(place[axis], start[axis] - room[axis], start[axis])
            : start[axis] - room[axis] * Content.Pivot[axis];
    }

    /// <summary>Puts the content's lower left corner here, on the axes on which it scrolls.</summary>
    private void MoveTo(Vector2 place)
    {
        var way = place - Area.Position;
        Content.AnchoredPosition += new Vector2(IsHorizontal ? way.X : 0, IsVertical ? way.Y : 0);
    }

    private void Note()
    {
        seenArea = Area;
        seenView = View.Rect;
        seenPosition = NormalizedPosition;
        Show(horizontalBar, 0);
        Show(verticalBar, 1);
    }

    private void Show(Scrollbar? bar, int axis)
    {
        if (bar is not null)
        {
            bar.Size = seenArea.Size[axis] > 0 ? seenView.Size[axis] / seenArea.Size[axis] : 1;
            bar.SetSilently(seenPosition[axis]);
        }
    }

    private Scrollbar? Connect(Scrollbar? bar, int axis)
    {
        if (bar is not null)
        {
            bar.IsVertical = axis == 1;
            bar.Changed += value =>
            {
                var position = NormalizedPosition;
                position[axis] = value;
                NormalizedPosition = position;
            };
        }
        return bar;
    }

    private bool PassOn(PointerEvent e, Action<IPointerDrag, PointerEvent> call) =>
        Game.Hits.Tell(Object.Parent, e, call) is not null;
}
