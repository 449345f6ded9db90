using System.Numerics;

namespace Engine;

/// <summary>Something visible on a screen: it fills its rectangle and is drawn by the canvas above it, parents before
/// children.</summary>
public abstract class Graphic : Component, IColored
{
    public virtual Color Color { get; set; } = Color.White;

    /// <summary>Multiplies the colour; buttons and cross-fades change this one. Parts above 1 brighten.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Whether pointers hit it; what lies behind is then out of reach.</summary>
    public bool CatchesHits { get; set; } = true;

    public UiRect Rect => Object.Rect!;

    /// <summary>Adds what there is to draw. <paramref name="tint"/> is to multiply <see cref="Color"/>: it holds
    /// <see cref="Tint"/> and the opacity of the groups above. Must not allocate when nothing has changed.</summary>
    protected internal abstract void Draw(DrawList list, in Matrix3x2 toDisplay, Color tint);

    internal override void OnAdded() => Object.EnsureRect();
}
