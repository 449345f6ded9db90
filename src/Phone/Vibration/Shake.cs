using System.Numerics;
using Engine;

namespace Phone;

/// <summary>What a player sees of a vibration: the picture in the window trembles for a moment.</summary>
public sealed class Shake
{
    /// <summary>A shorter vibration would be over before a frame shows it.</summary>
    private const double ShortestSeconds = 0.08;
    private const float GreatestOffset = 4;
    private const double SwingsPerSecond = 25;

    private double start;
    private double end;
    private float strength;

    internal Shake()
    {
    }

    /// <summary>How far the picture is off its place now, in display pixels.</summary>
    public Vector2 Offset
    {
        get
        {
            var now = Game.Current.Time.RealNow;
            if (now >= end)
            {
                return Vector2.Zero;
            }
            var swing = Math.Cos((now - start) * SwingsPerSecond * Math.Tau);
            return new Vector2((float)(swing * (end - now) / (end - start)) * strength * GreatestOffset, 0);
        }
    }

    internal void Start(double seconds, float strength)
    {
        start = Game.Current.Time.RealNow;
        end = start + Math.Max(seconds, ShortestSeconds);
        this.strength = strength;
    }

    internal void Stop() => end = 0;
}
