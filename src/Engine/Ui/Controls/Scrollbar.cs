using System.Numerics;

namespace Engine;

/// <summary>Shows and changes which part of something long is in view: 0 is its left or lower end.</summary>
public class Scrollbar : Control, IPointerDrag
{
    private float value;
    private float size = 0.2f;
    private bool isVertical;
    private UiRect? handle;
    private float grip;

    public float Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetSilently(value);
            if (this.value != before)
            {
                Changed?.Invoke(this.value);
            }
        }
    }

    /// <summary>Hears every real change, except those made with <see cref="SetSilently"/>.</summary>
    public Action<float>? Changed { get; set; }

    /// <summary>The share that is in view, which is the handle's length.</summary>
    public float Size
    {
        get => size;
        set
        {
            size = Math.Clamp(value, 0, 1);
            Show();
        }
    }

    public bool IsVertical
    {
        get => isVertical;
        set
        {
            isVertical = value;
            Show();
        }
    }

    /// <summary>Moves between the edges of its parent.</summary>
    public UiRect? Handle
    {
        get => handle;
        set
        {
            handle = value;
            Show();
        }
    }

    private int Axis => isVertical ? 1 : 0;

    private UiRect Track => handle?.Object.Parent?.Rect ?? Object.Rect!;

    public void SetSilently(float number)
    {
        value = Math.Clamp(number, 0, 1);
        Show();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (CanInteract)
        {
            var place = GetShare(e) - value * (1 - size);
            grip = place >= 0 && place <= size ? place : size / 2;
            Follow(e);
        }
    }

    public void OnPotentialDrag(PointerEvent e) => e.DragsAtOnce = true;

    public void OnDrag(PointerEvent e) => Follow(e);

    private void Follow(PointerEvent e)
    {
        if (CanInteract && size < 1)
        {
            Value = (GetShare(e) - grip) / (1 - size);
        }
    }

    /// <summary>Where on the track the pointer is, 0 to 1.</summary>
    private float GetShare(PointerEvent e)
    {
        var track = Track;
        return (track.FromDisplay(e.Point)[Axis] - track.Rect.Position[Axis]) / track.Size[Axis];
    }

    private void Show()
    {
        if (handle is not null)
        {
            var start = value * (1 - size);
            var (min, max) = (Vector2.Zero, Vector2.One);
            min[Axis] = start;
            max[Axis] = start + size;
            handle.AnchorMin = min;
            handle.AnchorMax = max;
        }
    }
}
