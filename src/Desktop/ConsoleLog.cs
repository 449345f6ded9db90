using Engine;

namespace Desktop;

/// <summary>Writes the game's log where a developer starts it, without the colours that it is marked with.</summary>
internal static class ConsoleLog
{
    public static void Write(LogMessage message)
    {
        var target = message.Level == LogLevel.Error ? Console.Error : Console.Out;
        var text = RichText.Parse(message.Text).Plain;
        target.WriteLine(text + message.Exception switch
        {
            null => "",
            // It names the file and the field; where the code was does not matter.
            AssetException flaw => text.Contains(flaw.Message) ? "" : $": {flaw.Message}",
            var exception => $"\n{exception}",
        });
    }
}
