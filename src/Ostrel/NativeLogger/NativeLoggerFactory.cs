namespace Ostrel;

public static class NativeLoggerFactory
{
    public static INativeLogger CreateImplementation() =>
        Native.IsAndroid ? new NativeLoggerAndroid() : Native.IsIos ? new NativeLoggerIos() : new NativeLoggerDummy();
}

public sealed class NativeLoggerAndroid : INativeLogger
{
    public void LogVerbose(string message) => Android.NativeLogger.Verbose(message);

    public void LogDebug(string message) => Android.NativeLogger.Debug(message);

    public void LogInfo(string message) => Android.NativeLogger.Info(message);

    public void LogWarning(string message) => Android.NativeLogger.Warning(message);

    public void LogError(string message) => Android.NativeLogger.Error(message);
}

/// <summary>Writes to the game's log.</summary>
public sealed class NativeLoggerEditor : INativeLogger
{
    public void LogVerbose(string message) => Debug.Log(message);

    public void LogDebug(string message) => Debug.Log(message);

    public void LogInfo(string message) => Debug.Log(message);

    public void LogWarning(string message) => Debug.LogWarning(message);

    public void LogError(string message) => Debug.LogError(message);
}

/// <summary>Writes nothing.</summary>
public class NativeLoggerDummy : INativeLogger
{
    public void LogVerbose(string message) { }

    public void LogDebug(string message) { }

    public void LogInfo(string message) { }

    public void LogWarning(string message) { }

    public void LogError(string message) { }
}

/// <summary>This build has no way to the log of iOS.</summary>
public sealed class NativeLoggerIos : NativeLoggerDummy;
