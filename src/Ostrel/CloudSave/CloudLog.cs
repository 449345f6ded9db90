using Engine;

namespace Ostrel.CloudSave;

/// <summary>The cloud save's lines stand in the log of every build, also where <see cref="Debug"/> keeps
/// silent.</summary>
internal static class CloudLog
{
    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text, Exception? exception = null) => Write(LogLevel.Error, text, exception);

    private static void Write(LogLevel level, string text, Exception? exception = null) =>
        Game.Current.Log.WriteAlways(new LogMessage(level, text, exception, Context: null));
}
