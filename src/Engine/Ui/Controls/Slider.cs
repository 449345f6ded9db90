using System.Numerics;

namespace Engine;

/// <summary>Lets the player choose a number by moving a handle from left to right.</summary>
public class Slider : Control, IPointerDrag
{
    private float min;
    private float max = 1;
    private float value;
    private bool isWhole;
    private Image? fill;
    private UiRect? handle;
    private float grip;

    public float Min
    {
        get => min;
        set
        {
            min = value;
            Value = this.value;
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Value = this.value;
        }
    }

    /// <summary>Whether only whole numbers can be chosen.</summary>
    public bool IsWhole
    {
        get => isWhole;
        set
        {
            isWhole = value;
            Value = this.value;
        }
    }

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

    /// <summary>Filled up to the value.</summary>
    public Image? Fill
    {
        get => fill;
        set
        {
            fill = value;
            Show();
        }
    }

    /// <summary>Stands at the value, between the edges of its parent.</summary>
    public UiRect? Handle
    {
        get => handle;
        set
        {
            handle = value;
            Show();
        }
    }

    private float Share => max > min ? (value - min) / (max - min) : 0;

    private UiRect Track => handle?.Object.Parent?.Rect ?? Object.Rect!;

    public void SetSilently(float number)
    {
        value = Math.Clamp(isWhole ? MathF.Round(number) : number, min, MathF.Max(min, max));
        Show();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (CanInteract)
        {
            var point = Track.FromDisplay(e.Point).X;
            var isOnHandle = handle is not null && handle.Rect.Contains(handle.FromDisplay(e.Point));
            grip = isOnHandle ? point - GetHandlePlace() : 0;
            Follow(e);
        }
    }

    public void OnPotentialDrag(PointerEvent e) => e.DragsAtOnce = true;

    public void OnDrag(PointerEvent e) => Follow(e);

    private void Follow(PointerEvent e)
    {
        if (CanInteract)
        {
            var track = Track;
            var share = (track.FromDisplay(e.Point).X - grip - track.Rect.XMin) / track.Width;
            Value = min + Math.Clamp(share, 0, 1) * (max - min);
        }
    }

    private float GetHandlePlace() => Track.Rect.XMin + Share * Track.Width;

    private void Show()
    {
        if (fill is not null)
        {
            fill.FillAmount = Share;
        }
        if (handle is not null)
        {
            handle.AnchorMin = handle.AnchorMin with { X = Share };
            handle.AnchorMax = handle.AnchorMax with { X = Share };
        }
    }
}
