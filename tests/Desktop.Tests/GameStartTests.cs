/*
 * Checks two moments of a game's start: which thread owns the game once Finish has run, and what
 * happens when a saved file cannot be opened. Both read GameStart.Game, which hands out the game
 * or throws.
 */
using Desktop;
using Engine;

namespace DesktopTests;

public class GameStartTests
{
    [Fact]
    public void A_game_that_has_started_belongs_to_the_thread_of_the_window_before_its_first_frame()
    {
        using var folder = new TestFolder();
        var start = new GameStart(Options.Parse(["--data", folder.Path]), _ => { });
        using var game = start.Game;
        start.Finish();
        Assert.True(game.IsMainThread);
    }

    [Fact]
    public void A_game_does_not_start_and_writes_nothing_while_another_program_holds_what_it_has_saved()
    {
        using var folder = new TestFolder();
        var saved = Path.Combine(Directory.CreateDirectory(Path.Combine(folder.Path, "phone")).FullName, "purchases.json");
        // FileShare.None refuses every other handle until this block ends, so the start meets a
        // file that it cannot open.
        using (var other = new FileStream(saved, FileMode.Create, FileAccess.ReadWrite, FileShare.None))
        {
            var start = new GameStart(Options.Parse(["--data", folder.Path]), _ => { });
            Assert.Equal(saved, Assert.Throws<ClosedFileException>(() => start.Game).Path);
        }
        Assert.Equal([saved], Directory.GetFiles(folder.Path, "*", SearchOption.AllDirectories));
    }
}
