using Desktop;

namespace DesktopTests;

public class ConsoleLogTests
{
    [Fact]
    public void Errors_reach_the_terminal_although_the_log_is_off()
    {
        using var folder = new TestFolder();
        var (terminal, usual) = (new StringWriter(), Console.Error);
        Console.SetError(terminal);
        try
        {
            using var game = GameStart.Create(Options.Parse(["--data", folder.Path]));
            game.Log.Error("Before");
            game.Log.IsOn = false;
            game.Log.Info("Never");
            game.Log.Error("After");
        }
        finally
        {
            Console.SetError(usual);
        }
        Assert.Equal($"Before{Environment.NewLine}After{Environment.NewLine}", terminal.ToString());
        Assert.True(ConsoleLog.HasErrors);
    }
}
