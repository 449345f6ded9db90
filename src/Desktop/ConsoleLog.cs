using Engine;

namespace Desktop;

/// <summary>Writes the game's log where a developer starts it.</summary>
internal static class ConsoleLog
{
    public static void Write(LogMessage message)
    {
        var target = message.Level == LogLevel.Error ? Console.Error : Console.Out;
        target.WriteLine(message.Exception is null ? message.Text : $"{message.Text}\n{message.Exception}");
    }
}
