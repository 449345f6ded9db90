using System.Numerics;

namespace Engine;

/// <summary>
/// Tests 3D rays against the boxes of the world as they stand at this moment. There is no physics world that would have
/// to be stepped.
/// </summary>
public sealed class RayCaster(SceneWorld scenes)
{
    private readonly List<BoxCollider> boxes = [];
    private readonly List<BoxCollider> tilted = [];
    private Upright[] upright = [];
    private int uprightCount;
    private int seenPlaces = -1;

    /// <summary>A box that faces the viewer, as it lies in the world: nearly all do, and rays pass over them in one
    /// quick walk.</summary>
    private readonly record struct Upright(float X, float Y, float Z, float HalfWidth, float HalfHeight, int Index);

    internal List<BoxCollider> Boxes => boxes;

    /// <summary>The nearest box on the ray, no further away than <paramref name="length"/>.</summary>
    public BoxCollider? Cast(Vector3 origin, Vector3 direction, float length, LayerMask layers)
    {
        LocateMoved();
        direction = Vector3.Normalize(direction);
        BoxCollider? nearest = null;
        var perDepth = 1 / direction.Z;
        foreach (ref readonly var box in upright.AsSpan(0, uprightCount))
        {
            var distance = (box.Z - origin.Z) * perDepth;
            if (MathF.Abs(origin.X + direction.X * distance - box.X) <= box.HalfWidth
                && MathF.Abs(origin.Y + direction.Y * distance - box.Y) <= box.HalfHeight
                && distance >= 0 && distance <= length && layers.Has(boxes[box.Index].Object.Layer))
            {
                nearest = boxes[box.Index];
                length = distance;
            }
        }
        foreach (var box in tilted)
        {
            if (box.IsHit(origin, direction, out var distance) && distance <= length && layers.Has(box.Object.Layer))
            {
                nearest = box;
                length = distance;
            }
        }
        return nearest;
    }

    internal void Add(BoxCollider box)
    {
        boxes.Add(box);
        seenPlaces = -1;
    }

    internal void Remove(BoxCollider box)
    {
        boxes.Remove(box);
        seenPlaces = -1;
    }

    private void LocateMoved()
    {
        if (seenPlaces == scenes.PlaceVersion)
        {
            return;
        }
        uprightCount = 0;
        tilted.Clear();
        if (upright.Length < boxes.Count)
        {
            upright = new Upright[boxes.Capacity];
        }
        for (var i = 0; i < boxes.Count; i++)
        {
            var box = boxes[i];
            ref readonly var place = ref box.Object.LocalToWorld;
            if (place.M12 != 0 || place.M13 != 0 || place.M21 != 0 || place.M23 != 0)
            {
                tilted.Add(box);
                continue;
            }
            upright[uprightCount++] = new Upright(
                place.M41 + box.Offset.X * place.M11, place.M42 + box.Offset.Y * place.M22, place.M43,
                MathF.Abs(box.Size.X * place.M11) / 2, MathF.Abs(box.Size.Y * place.M22) / 2, i);
        }
        seenPlaces = scenes.PlaceVersion;
    }
}
