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

    private static void Write(Action<INativeLogger> call, [CallerArgumentExpression(nameof(call))] string name = "")
    {
        var logger = Implementation;
        Services.Tell(() => call(logger), name);
    }
}
