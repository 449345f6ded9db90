using Engine;

namespace Desktop;

/// <summary>Writes the game's log where a developer starts it, without the colours that it is marked with. Errors get
/// there even when the log is off.</summary>
internal static class ConsoleLog
{
    public static bool HasErrors { get; private set; }

    public static void Write(LogMessage message)
    {
        var isError = message.Level == LogLevel.Error;
        HasErrors |= isError;
        var target = isError ? Console.Error : Console.Out;
        var text = RichText.Parse(message.Text).Plain;
        text += message.Exception switch
        {
            null => "",
            // It names the file and the field; where the code was does not matter.
            AssetException flaw => text.Contains(flaw.Message) ? "" : $": {flaw.Message}",
            var exception => $"\n{exception}",
        };
        try
        {
            target.WriteLine(text);
        }
        catch (IOException)
        {
            // It goes into a file on a full disk, of which the game has to tell the player.
        }
    }
}
