using Desktop;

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
}
