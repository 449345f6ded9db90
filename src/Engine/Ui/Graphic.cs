using System.Numerics;

namespace Engine;

/// <summary>Something visible on a screen: it fills its rectangle and is drawn by the canvas above it, parents before
/// children.</summary>
public abstract class Graphic : Component, IColored
{
    public virtual Color Color { get; set; } = Color.White;

    /// <summary>Whether pointers hit it; what lies behind is then out of reach.</summary>
    public bool CatchesHits { get; set; } = true;

    public UiRect Rect => Object.Rect!;

    /// <summary>Adds what there is to draw. <paramref name="alpha"/> is what the groups above leave of its opacity. Must
    /// not allocate when nothing has changed.</summary>
    protected internal abstract void Draw(DrawList list, in Matrix3x2 toDisplay, float alpha);
}
