using System.Numerics;

namespace Engine;

/// <summary>A flat box that rays and pointers hit; it stands at the depth of its object.</summary>
public sealed class BoxCollider : Component
{
    public Vector2 Size { get; set; } = Vector2.One;
    public Vector2 Offset { get; set; }

    protected internal override void OnEnabled() => Game.Rays.Add(this);

    protected internal override void OnDisabled() => Game.Rays.Remove(this);

    /// <summary>How far along the ray this box is hit, if at all.</summary>
    internal bool IsHit(Vector3 origin, Vector3 direction, out float distance)
    {
        ref readonly var place = ref Object.LocalToWorld;
        distance = 0;
        // Nearly every box stands upright in its plane: then the ray only has to be carried to the box's depth.
        if (place.M13 == 0 && place.M23 == 0 && place.M12 == 0 && place.M21 == 0)
        {
            if (direction.Z == 0)
            {
                return false;
            }
            distance = (place.M43 - origin.Z) / direction.Z;
            var x = origin.X + direction.X * distance - place.M41 - Offset.X * place.M11;
            var y = origin.Y + direction.Y * distance - place.M42 - Offset.Y * place.M22;
            return distance >= 0
                && MathF.Abs(x) <= MathF.Abs(Size.X * place.M11) / 2
                && MathF.Abs(y) <= MathF.Abs(Size.Y * place.M22) / 2;
        }
        if (!Matrix4x4.Invert(place, out var toLocal))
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
}
