namespace Engine;

/// <summary>A switch that a tap turns on or off.</summary>
public class Toggle : Control, IPointerClick
{
    private bool isOn;
    private Graphic? mark;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn != value)
            {
                SetSilently(value);
                Changed?.Invoke(value);
            }
        }
    }

    /// <summary>Hears every change, except those made with <see cref="SetSilently"/>.</summary>
    public Action<bool>? Changed { get; set; }

    /// <summary>Shown only while the toggle is on.</summary>
    public Graphic? Mark
    {
        get => mark;
        set
        {
            mark = value;
            SetSilently(isOn);
        }
    }

    public void SetSilently(bool on)
    {
        isOn = on;
        if (mark is not null)
        {
            mark.Enabled = on;
        }
        if (IsCreated)
        {
            OnValueShown();
        }
    }

    /// <summary>Gives the toggle the look of its value, for looks beyond a mark.</summary>
    protected virtual void OnValueShown()
    {
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (CanInteract)
        {
            IsOn = !isOn;
        }
    }
}
