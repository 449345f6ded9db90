namespace Engine;

/// <summary>Draws everything from its object downwards as one piece with one place in the drawing order. Inside the
/// piece the drawables keep their own order. A group inside another one has no effect.</summary>
public sealed class SortingGroup : Component
{
    public SortingLayer SortingLayer { get; set; }
    public int Order { get; set; }

    protected internal override void OnEnabled() => Object.World.NoteOrderChanged();

    protected internal override void OnDisabled() => Object.World.NoteOrderChanged();
}
