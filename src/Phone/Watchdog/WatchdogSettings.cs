namespace Phone;

public sealed class WatchdogSettings
{
    /// <summary>Whether the watchdog does its work when the app starts it.</summary>
    public bool IsRunning { get; set; } = true;
}
