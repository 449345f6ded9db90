/*
 * Offers static log calls that go to whichever INativeLogger the ServiceLocator holds, and defines
 * the loggers among which NativeLoggerFactory chooses by platform. A message passes through Write,
 * which fetches the logger and makes the call inside Services.Tell. A logger must be in the
 * ServiceLocator before the first message, since a call without one throws. On Android the path
 * ends in Android.NativeLogger; the dummy and the iOS logger drop the message.
 */
using System.Runtime.CompilerServices;

namespace Ostrel;

/// <summary>The device's own log, once the module "Native logger" has started.</summary>
public static class NativeLogger
{
    private static INativeLogger Implementation => ServiceLocator<INativeLogger>.Instance
        ?? throw new InvalidOperationException("The module \"Native logger\" has not started");

    public static void Verbose(string message) => Write(logger => logger.LogVerbose(message));

    public static void Debug(string message) => Write(logger => logger.LogDebug(message));

    public static void Info(string message) => Write(logger => logger.LogInfo(message));

    public static void Warning(string message) => Write(logger => logger.LogWarning(message));

    public static void Error(string message) => Write(logger => logger.LogError(message));

    /// <summary>
    /// The compiler fills name with the source text of the argument: for Info it is "logger =&gt;
    /// logger.LogInfo(message)", which labels the call for Services.Tell. A caller that passes name
    /// itself would replace that label.
    /// </summary>
    private static void Write(Action<INativeLogger> call, [CallerArgumentExpression(nameof(call))] string name = "")
    {
        // Read before Services.Tell is entered, so a missing logger throws to the caller straight
        // from here.
        var logger = Implementation;
        Services.Tell(() => call(logger), name);
    }
}

/// <summary>Writes to the device's own log.</summary>
public interface INativeLogger
{
    void LogVerbose(string message);

    void LogDebug(string message);

    void LogInfo(string message);

    void LogWarning(string message);

    void LogError(string message);
}

public static class NativeLoggerFactory
{
    /// <summary>
    /// A platform that is neither Android nor iOS gets the dummy, so logging there is silent and
    /// not an error.
    /// </summary>
    public static INativeLogger CreateImplementation() =>
        Native.IsAndroid ? new NativeLoggerAndroid() : Native.IsIos ? new NativeLoggerIos() : new NativeLoggerDummy();
}

/// <summary>
/// Uses the bridge's overloads without a tag, since INativeLogger carries none.
/// </summary>
public sealed class NativeLoggerAndroid : INativeLogger
{
    public void LogVerbose(string message) => Android.NativeLogger.Verbose(message);

    public void LogDebug(string message) => Android.NativeLogger.Debug(message);

    public void LogInfo(string message) => Android.NativeLogger.Info(message);

    public void LogWarning(string message) => Android.NativeLogger.Warning(message);

    public void LogError(string message) => Android.NativeLogger.Error(message);
}

/// <summary>This build has no way to the log of iOS.</summary>
public sealed class NativeLoggerIos : NativeLoggerDummy;

/// <summary>Writes nothing.</summary>
public class NativeLoggerDummy : INativeLogger
{
    public void LogVerbose(string message) { }

    public void LogDebug(string message) { }

    public void LogInfo(string message) { }

    public void LogWarning(string message) { }

    public void LogError(string message) { }
}

/// <summary>Writes to the game's log.</summary>
public sealed class NativeLoggerEditor : INativeLogger
{
    /// <summary>
    /// Verbose, debug and info share one level here and cannot be told apart by it.
    /// </summary>
    public void LogVerbose(string message) => Debug.Log(message);

    public void LogDebug(string message) => Debug.Log(message);

    public void LogInfo(string message) => Debug.Log(message);

    public void LogWarning(string message) => Debug.LogWarning(message);

    public void LogError(string message) => Debug.LogError(message);
}
