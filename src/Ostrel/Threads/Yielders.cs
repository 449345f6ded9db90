using Engine;

namespace Ostrel;

/// <summary>Waits that all routines share, so that waiting allocates nothing. For the main thread only.</summary>
public static class Yielders
{
    private static readonly Dictionary<float, Wait> TimeIntervalMap = new(100);

    public static Wait EndOfFrame => Wait.EndOfFrame;

    /// <summary>The next step of the physics, which are asked once a frame here.</summary>
    public static Wait FixedStep { get; } = Wait.Until(() => true);

    public static Wait Get(float seconds)
    {
        if (!TimeIntervalMap.TryGetValue(seconds, out var wait))
        {
            TimeIntervalMap[seconds] = wait = Wait.Seconds(seconds);
        }
        return wait;
    }
}
