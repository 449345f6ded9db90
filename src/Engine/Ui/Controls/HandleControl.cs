namespace Engine;

/// <summary>Lets the player change a number by moving a handle along a track.</summary>
public abstract class HandleControl : ValueControl<float>, IPointerDrag
{
    private UiRect? handle;

    /// <summary>Where the pointer holds the handle, as a share of the track.</summary>
    private float grip;

    /// <summary>Moves between the edges of its parent, which is the track.</summary>
    public UiRect? Handle
    {
        get => handle;
        set
        {
            handle = value;
            Show();
        }
    }

    /// <summary>The direction of the track; 0 is the horizontal one.</summary>
    private protected virtual int Axis => 0;

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (CanInteract)
        {
            grip = FindGrip(e, GetShare(e));
            Follow(e);
        }
    }

    public void OnPotentialDrag(PointerEvent e) => e.DragsAtOnce = true;

    public void OnDrag(PointerEvent e) => Follow(e);

    /// <summary>Where on the handle a press at this share of the track takes hold.</summary>
    private protected abstract float FindGrip(PointerEvent e, float share);

    /// <summary>The number at which the handle would stand here on the track.</summary>
    private protected abstract float GetValueAt(float share);

    private void Follow(PointerEvent e)
    {
        if (CanInteract)
        {
            Value = GetValueAt(GetShare(e) - grip);
        }
    }

    private float GetShare(PointerEvent e)
    {
        var track = handle?.Object.Parent?.Rect ?? Object.Rect!;
        return (track.FromDisplay(e.Point)[Axis] - track.Rect.Position[Axis]) / track.Size[Axis];
    }
}
