namespace Ostrel;

/// <summary>The device's own log, once the module "Native logger" has started.</summary>
public static class NativeLogger
{
    private static INativeLogger Implementation => ServiceLocator<INativeLogger>.Instance
        ?? throw new InvalidOperationException("The module \"Native logger\" has not started");

    public static void Verbose(string message) => Implementation.LogVerbose(message);

    public static void Debug(string message) => Implementation.LogDebug(message);

    public static void Info(string message) => Implementation.LogInfo(message);

    public static void Warning(string message) => Implementation.LogWarning(message);

    public static void Error(string message) => Implementation.LogError(message);
}
