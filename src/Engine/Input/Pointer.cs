using System.Numerics;

namespace Engine;

/// <summary>One finger or the mouse: turns its movements into presses, clicks and drags.</summary>
internal sealed class Pointer(int finger, Game game)
{
    /// <summary>Movement that a click forgives, in dp.</summary>
    private const float DragThreshold = 8;

    /// <summary>The second press of a double click comes by habit. A player who presses later than this has looked what
    /// lies there now.</summary>
    private const double DoubleClickSeconds = 0.35;

    private readonly Hits hits = game.Hits;
    private double pressedAt = double.NegativeInfinity;
    private bool isDown;
    private bool hovers;
    private bool pressedPhone;
    private SceneObject? pressed;
    private SceneObject? clickable;
    private SceneObject? lastClickable;
    private SceneObject? draggable;
    private SceneObject? hovered;

    public PointerEvent Event { get; } = new() { Finger = finger };

    public void Press(Vector2 point)
    {
        LetGo();
        isDown = true;
        Event.IsDoubleClick = !Event.IsDoubleClick && IsNear(point)
            && game.Time.RealNow - pressedAt <= DoubleClickSeconds;
        pressedAt = game.Time.RealNow;
        Event.Point = Event.PressPoint = point;
        Event.Delta = Vector2.Zero;
        Event.DragsAtOnce = false;
        var hit = hits.FindUnder(point);
        clickable = Hits.FindListener<IPointerClick>(hit);
        if ((Event.IsDoubleClick && IsUncovered()) || TapGuard.KeepsFrom(hit))
        {
            hit = clickable = null;
        }
        pressedPhone = game.PhoneLayer.IsShowing;
        lastClickable = clickable;
        Event.Target = hit;
        SetHovered(hit);
        Control.OnPressed(hit);
        draggable = Hits.FindListener<IPointerDrag>(hit);
        pressed = hits.Tell<IPointerPress, PointerEvent>(hit, Event, static (handler, e) => handler.OnPointerDown(e))
            ?? clickable;
        hits.TellOnly<IPointerDrag, PointerEvent>(draggable, Event, static (handler, e) => handler.OnPotentialDrag(e));
    }

    public void Move(Vector2 point)
    {
        Event.Delta = point - Event.Point;
        Event.Point = point;
        if (!isDown)
        {
            hovers = true;
            return;
        }
        if (hovers)
        {
            SetHovered(hits.FindUnder(point));
        }
        if (draggable is null)
        {
            return;
        }
        if (!Event.IsDragging)
        {
            if (!Event.DragsAtOnce && IsNear(point))
            {
                return;
            }
            Event.IsDragging = true;
            if (pressed != draggable)
            {
                // The finger scrolls or moves something larger, so what it touched first is not being clicked.
                ReleasePressed();
                clickable = null;
            }
            hits.TellOnly<IPointerDrag, PointerEvent>(draggable, Event, static (handler, e) => handler.OnBeginDrag(e));
        }
        hits.TellOnly<IPointerDrag, PointerEvent>(draggable, Event, static (handler, e) => handler.OnDrag(e));
    }

    public void Release(Vector2 point)
    {
        if (!isDown)
        {
            return;
        }
        if (point != Event.Point)
        {
            Move(point);
        }
        Event.Delta = Vector2.Zero;
        ReleasePressed();
        if (clickable is not null && Hits.FindListener<IPointerClick>(hits.FindUnder(point)) == clickable)
        {
            hits.TellOnly<IPointerClick, PointerEvent>(
                clickable, Event, static (handler, e) => handler.OnPointerClick(e));
        }
        clickable = null;
        LetGo();
    }

    /// <summary>Ends a press and a drag where they are.</summary>
    public void LetGo()
    {
        isDown = false;
        ReleasePressed();
        if (Event.IsDragging)
        {
            hits.TellOnly<IPointerDrag, PointerEvent>(draggable, Event, static (handler, e) => handler.OnEndDrag(e));
        }
        Event.IsDragging = false;
        clickable = draggable = null;
    }

    public void Leave()
    {
        SetHovered(null);
        hovers = false;
    }

    /// <summary>Looks what lies under a mouse that nobody presses, since things move below it too.</summary>
    public void RefreshHover()
    {
        if (hovers && !isDown)
        {
            SetHovered(hits.FindUnder(Event.Point));
        }
    }

    /// <summary>Whether the last press has brought up what lies here now: nobody aims the second half of a double click
    /// at that.</summary>
    private bool IsUncovered() =>
        (pressedPhone && !game.PhoneLayer.IsShowing) || (lastClickable is not null && lastClickable != clickable);

    /// <summary>Whether this is still the place of the last press.</summary>
    private bool IsNear(Vector2 point) =>
        Vector2.Distance(point, Event.PressPoint) < DragThreshold * game.Display.PixelsPerDp;

    private void ReleasePressed()
    {
        var released = pressed;
        pressed = null;
        hits.TellOnly<IPointerPress, PointerEvent>(released, Event, static (handler, e) => handler.OnPointerUp(e));
    }

    /// <summary>Only a mouse hovers: a finger is not there before it presses.</summary>
    private void SetHovered(SceneObject? hit)
    {
        if (!hovers)
        {
            return;
        }
        var now = Hits.FindListener<IPointerHover>(hit);
        if (now == hovered)
        {
            return;
        }
        var before = hovered;
        hovered = now;
        hits.TellOnly<IPointerHover, PointerEvent>(before, Event, static (handler, e) => handler.OnPointerExit(e));
        hits.TellOnly<IPointerHover, PointerEvent>(now, Event, static (handler, e) => handler.OnPointerEnter(e));
    }
}
