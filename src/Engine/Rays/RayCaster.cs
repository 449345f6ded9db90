using System.Numerics;

namespace Engine;

/// <summary>
/// Tests 3D rays against the boxes of the world as they stand at this moment. There is no physics world that would have
/// to be stepped.
/// </summary>
public sealed class RayCaster
{
    private readonly List<BoxCollider> boxes = [];

    internal List<BoxCollider> Boxes => boxes;

    /// <summary>The nearest box on the ray, no further away than <paramref name="length"/>.</summary>
    public BoxCollider? Cast(Vector3 origin, Vector3 direction, float length, LayerMask layers)
    {
        BoxCollider? nearest = null;
        foreach (var box in boxes)
        {
            if (layers.Has(box.Object.Layer) && box.IsHit(origin, direction, out var distance) && distance <= length)
            {
                nearest = box;
                length = distance;
            }
        }
        return nearest;
    }

    internal void Add(BoxCollider box) => boxes.Add(box);

    internal void Remove(BoxCollider box) => boxes.Remove(box);
}
