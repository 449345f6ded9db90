using System.Numerics;

namespace Engine;

/// <summary>A flat box that rays and pointers hit; it stands at the depth of its object.</summary>
public sealed class BoxCollider : Component
{
    public Vector2 Size { get; set => Set(ref field, value); } = Vector2.One;
    public Vector2 Offset { get; set => Set(ref field, value); }

    protected internal override void OnEnabled() => Game.Rays.Add(this);

    protected internal override void OnDisabled() => Game.Rays.Remove(this);

    /// <summary>How far along the ray this box is hit, if at all.</summary>
    internal bool IsHit(Vector3 origin, Vector3 direction, out float distance)
    {
        distance = 0;
        if (!Matrix4x4.Invert(Object.LocalToWorld, out var toLocal))
        {
            return false;
        }
        var from = Vector3.Transform(origin, toLocal);
        var along = Vector3.TransformNormal(direction, toLocal);
        if (MathF.Abs(along.Z) < 1e-9f)
        {
            return false;
        }
        distance = -from.Z / along.Z;
        var at = from + along * distance;
        return distance >= 0
            && MathF.Abs(at.X - Offset.X) <= Size.X / 2
            && MathF.Abs(at.Y - Offset.Y) <= Size.Y / 2;
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        field = value;
        Object?.World.NoteMoved();
    }
}
