using Engine;

namespace Mahjong;

/// <summary>The level clock.</summary>
public sealed class TimeManager : Component
{
    private static readonly AppValue<TimeManager?> _instance = new();

    /// <summary>Whole seconds played on the opened level.</summary>
    public int secondsPassed;

    public static TimeManager? Get => SceneSingleton.Find(_instance);
}
