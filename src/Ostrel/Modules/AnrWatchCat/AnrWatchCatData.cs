namespace Ostrel;

/// <summary>How the studio wants the main thread watched. The numbers go to the plugin as they are.</summary>
public sealed class AnrWatchCatData
{
    public bool ShouldInitialize;
    public int TimeoutCheckDuration;
    public int CheckInterval;
    public int MaxCallstackDepth;
    public int RestartCount;
    public int WatchdogMode;
    public int ControlFlags;
}
