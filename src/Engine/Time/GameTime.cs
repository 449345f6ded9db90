namespace Engine;

/// <summary>The three clocks of a frame: game time (scaled), unscaled frame time and real time.</summary>
public sealed class GameTime
{
    /// <summary>A longer frame counts as this much game time, so that a stall does not skip what was on screen.</summary>
    private const float LongestFrame = 1 / 3f;

    /// <summary>Speed of game time; 0 stops game-time routines, tweens and clocks.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Game seconds that this frame lasts.</summary>
    public float Delta { get; private set; }

    /// <summary>Seconds that this frame lasts, whatever the scale.</summary>
    public float UnscaledDelta { get; private set; }

    /// <summary>Game seconds since the start.</summary>
    public double Now { get; private set; }

    /// <summary>Real seconds since the start.</summary>
    public double RealNow { get; private set; }

    /// <summary>Number of the running frame; the first is 1.</summary>
    public int Frame { get; private set; }

    internal void Advance(double seconds)
    {
        Frame++;
        UnscaledDelta = (float)Math.Min(seconds, LongestFrame);
        Delta = UnscaledDelta * Scale;
        Now += Delta;
        RealNow += seconds;
    }
}
