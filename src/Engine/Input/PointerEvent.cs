using System.Numerics;

namespace Engine;

/// <summary>What a finger or the mouse does. The same object tells its whole way, so it is only right during a
/// call.</summary>
public sealed class PointerEvent
{
    /// <summary>0 for the first finger and for the mouse.</summary>
    public required int Finger { get; init; }

    /// <summary>Where it is, in display pixels.</summary>
    public Vector2 Point { get; internal set; }

    /// <summary>Where it was pressed.</summary>
    public Vector2 PressPoint { get; internal set; }

    /// <summary>Whether its press is the second one of a double click: soon after the first, and at the same
    /// place.</summary>
    public bool IsDoubleClick { get; internal set; }

    /// <summary>How far it has moved since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>What lay under it when it was pressed; those that hear of it may be parents of this.</summary>
    public SceneObject? Target { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>Set by <see cref="IPointerDrag.OnPotentialDrag"/>: the smallest movement is a drag.</summary>
    public bool DragsAtOnce { get; set; }
}
