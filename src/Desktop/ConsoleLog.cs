using Engine;

namespace Desktop;

/// <summary>Writes the game's log where a developer starts it, without the colours that it is marked with.</summary>
internal static class ConsoleLog
{
    public static void Write(LogMessage message)
    {
        var target = message.Level == LogLevel.Error ? Console.Error : Console.Out;
        var text = RichText.Parse(message.Text).Plain;
        target.WriteLine(message.Exception is null ? text : $"{text}\n{message.Exception}");
    }
}
