/*
 * Converts between numeric and serialized vectors, component by component.
 */
using System.Numerics;

namespace Mahjong;

public static class VectorExtensions
{
    public static SerializedVector2 FromVector2(this Vector2 vector) => new(vector.X, vector.Y);

    public static SerializedVector3 FromVector3(this Vector3 vector) => new(vector.X, vector.Y, vector.Z);

    /// <summary>
    /// Drops z, so (1, 2, 3) turned back by ToVector3 comes out as (1, 2, 0); use FromVector3 where
    /// the depth matters.
    /// </summary>
    public static SerializedVector2 ToSerializedVector2(this Vector3 vector) => new(vector.X, vector.Y);

    public static Vector2 ToVector2(this SerializedVector2 vector) => new(vector.x, vector.y);

    public static Vector3 ToVector3(this SerializedVector2 vector) => new(vector.x, vector.y, 0);

    public static Vector3 ToVector3(this SerializedVector3 vector) => new(vector.x, vector.y, vector.z);
}
