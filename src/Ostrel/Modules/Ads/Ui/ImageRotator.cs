using System.Numerics;
using Engine;

namespace Ostrel;

/// <summary>Turns its picture, also while the game stands still.</summary>
public sealed class ImageRotator : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed = -120;

    protected override void OnFrame() => Object.LocalAngles += new Vector3(0, 0, speed * Game.Time.UnscaledDelta);
}
