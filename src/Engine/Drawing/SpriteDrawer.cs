using System.Numerics;

namespace Engine;

/// <summary>Where a sprite of the world shows: everywhere, or only inside the scene's <see cref="SpriteMask"/>.</summary>
public enum MaskInteraction
{
    None,
    VisibleInside,
}

/// <summary>Shows a sprite in the world, centred on its object.</summary>
public sealed class SpriteDrawer : Drawable, IColored
{
    public Sprite? Sprite { get; set; }

    /// <summary>Size of the sprite's body in local units.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    public Color Color { get; set; } = Color.White;

    /// <summary>Shows the sprite without its colours.</summary>
    public bool IsGrey { get; set; }

    public MaskInteraction MaskInteraction { get; set; }

    protected internal override bool IsVisible => Sprite is not null && Color.A > 0;

    protected internal override void Draw(DrawList list)
    {
        if (Game.Drawing.Camera is not { } camera)
        {
            return;
        }
        if (MaskInteraction == MaskInteraction.VisibleInside)
        {
            list.PushClip(Game.Drawing.Masks is [var mask, ..] ? mask.GetDisplayArea(camera) : default);
        }
        var sprite = Sprite!;
        var toDisplay = Flatten(Object.LocalToWorld) * camera.ToDisplay;
        var stretch = Size / sprite.Size;
        var body = new Rect(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y);
        var bleed = sprite.Bleed;
        var place = new Rect(
            body.X - bleed.Left * stretch.X, body.Y - bleed.Bottom * stretch.Y,
            sprite.Picture.Size.X * stretch.X, sprite.Picture.Size.Y * stretch.Y);
        list.Add(IsGrey ? sprite.Picture.Grey : sprite.Picture, place, toDisplay, Color);
        if (MaskInteraction == MaskInteraction.VisibleInside)
        {
            list.PopClip();
        }
    }

    /// <summary>What a viewer who looks along z sees of a transformation.</summary>
    internal static Matrix3x2 Flatten(in Matrix4x4 m) => new(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);
}

/// <summary>An upright rectangle of the world inside which masked sprites show. One counts at a time, the one that has
/// run longest.</summary>
public sealed class SpriteMask : Component
{
    public Vector2 Size { get; set; } = Vector2.One;

    protected internal override void OnEnabled() => Game.Drawing.Masks.Add(this);

    protected internal override void OnDisabled() => Game.Drawing.Masks.Remove(this);

    internal Rect GetDisplayArea(Camera camera)
    {
        var half = new Vector3(Size / 2, 0);
        var min = camera.WorldToDisplay(Vector3.Transform(-half, Object.LocalToWorld));
        var max = camera.WorldToDisplay(Vector3.Transform(half, Object.LocalToWorld));
        return Rect.FromCorners(Vector2.Min(min, max), Vector2.Max(min, max));
    }
}
