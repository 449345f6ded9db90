using System.Numerics;

namespace Engine;

/// <summary>Turns Euler angles in degrees (about z, then x, then y) into rotations and back.</summary>
public static class Angles
{
    public static Quaternion ToRotation(Vector3 degrees) => Quaternion.CreateFromYawPitchRoll(
        float.DegreesToRadians(degrees.Y), float.DegreesToRadians(degrees.X), float.DegreesToRadians(degrees.Z));

    public static Vector3 FromRotation(Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(rotation);
        var sinX = Math.Clamp(-m.M32, -1, 1);
        var x = MathF.Asin(sinX);
        var (y, z) = MathF.Abs(sinX) < 0.99999f
            ? (MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22))
            : (MathF.Atan2(-m.M13, m.M11), 0);
        return new Vector3(float.RadiansToDegrees(x), float.RadiansToDegrees(y), float.RadiansToDegrees(z));
    }
}
