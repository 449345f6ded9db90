/*
 * Accepts messages of all five levels and drops them, so callers can log without asking for the
 * platform; NativeLoggerIos inherits this.
 */
namespace Ostrel;

/// <summary>Writes nothing.</summary>
public class NativeLoggerDummy : INativeLogger
{
    public void LogVerbose(string message) { }

    public void LogDebug(string message) { }

    public void LogInfo(string message) { }

    public void LogWarning(string message) { }

    public void LogError(string message) { }
}
