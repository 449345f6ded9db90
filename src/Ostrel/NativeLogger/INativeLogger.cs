namespace Ostrel;

/// <summary>Writes to the device's own log.</summary>
public interface INativeLogger
{
    void LogVerbose(string message);

    void LogDebug(string message);

    void LogInfo(string message);

    void LogWarning(string message);

    void LogError(string message);
}
