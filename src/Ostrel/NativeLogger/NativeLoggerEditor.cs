/*
 * Sends messages to Debug: verbose, debug and info merge into Debug.Log, while warnings and errors
 * keep a level of their own.
 */
namespace Ostrel;

/// <summary>Writes to the game's log.</summary>
public sealed class NativeLoggerEditor : INativeLogger
{
    public void LogVerbose(string message) => Debug.Log(message);

    public void LogDebug(string message) => Debug.Log(message);

    public void LogInfo(string message) => Debug.Log(message);

    public void LogWarning(string message) => Debug.LogWarning(message);

    public void LogError(string message) => Debug.LogError(message);
}
