/*
 * Checks that the game's log writes errors to Console.Error even while it is switched off, and
 * that a terminal that fails does not stop the game. Console.Error belongs to the whole process,
 * so each test swaps it before it starts a game and puts the usual writer back in a finally block.
 */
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
            // Declared inside the try, so the game is disposed before the finally block gives the
            // terminal back.
            using var game = new GameStart(Options.Parse(["--data", folder.Path]), _ => { }).Game;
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

    [Fact]
    public void The_game_goes_on_although_its_log_is_written_to_a_full_disk()
    {
        using var folder = new TestFolder();
        var usual = Console.Error;
        Console.SetError(new FullDisk());
        try
        {
            using var game = new GameStart(Options.Parse(["--data", folder.Path]), _ => { }).Game;
            var heard = 0;
            // Both errors must still reach the listeners, although the terminal throws at each.
            game.Log.Written += _ => heard++;
            game.Log.Error("One");
            game.Log.Error("Two");
            Assert.Equal(2, heard);
        }
        finally
        {
            Console.SetError(usual);
        }
    }

    private sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }
}
