/*
 * Forwards the five levels of INativeLogger to the Java bridge without a tag; it keeps no state,
 * as the bridge holds the shared Java object.
 */
namespace Ostrel;

public sealed class NativeLoggerAndroid : INativeLogger
{
    public void LogVerbose(string message) => Android.NativeLogger.Verbose(message);

    public void LogDebug(string message) => Android.NativeLogger.Debug(message);

    public void LogInfo(string message) => Android.NativeLogger.Info(message);

    public void LogWarning(string message) => Android.NativeLogger.Warning(message);

    public void LogError(string message) => Android.NativeLogger.Error(message);
}
