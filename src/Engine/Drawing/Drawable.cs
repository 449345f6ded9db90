namespace Engine;

/// <summary>
/// Something with a place in the one drawing order: sorting layer, then order, then distance (far things first), then
/// the order in which the objects stand in the scene. Board sprites and whole screens use the same list.
/// </summary>
public abstract class Drawable : Component
{
    public SortingLayer SortingLayer { get; set; }
    public int Order { get; set; }

    /// <summary>Whether anything of it is to be drawn now.</summary>
    protected internal virtual bool IsVisible => true;

    /// <summary>Distance from the viewer by which drawables of one layer and order are sorted.</summary>
    protected internal virtual float Distance => Object.Position.Z;

    /// <summary>The sorting layer that counts.</summary>
    internal virtual SortingLayer LayerInUse => SortingLayer;

    /// <summary>Place in the drawing order when it was last sorted.</summary>
    internal int DrawingPlace { get; set; }

    internal bool IsInOrder { get; set; }

    /// <summary>Adds what there is to draw. Must not allocate when nothing has changed.</summary>
    protected internal abstract void Draw(DrawList list);

    protected internal override void OnEnabled() => Game.Drawing.Add(this);

    protected internal override void OnDisabled() => Game.Drawing.Remove();
}
