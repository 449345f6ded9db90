using Testing;

namespace Bench;

/// <summary>What a save costs its frame once every level is unlocked, and how soon the disk holds it.</summary>
public static class SavingBenchmark
{
    private const int Saves = 100;

    /// <summary>Between two saves passes as much time as between two quick taps: the runtime improves the code while
    /// the game waits.</summary>
    private const int FramesBetween = 20;

    public static void Measure(Table table)
    {
        using var game = new PlayedGame().WaitForLevel();
        var levels = FinishedPlayer.WinAll(game);
        game.Open(BoardBenchmark.FindLargest(game).Level);
        List<double> saves = [], writes = [];
        for (var i = 0; i < Saves; i++)
        {
            for (var frame = 0; frame < FramesBetween; frame++)
            {
                game.Frame();
                Thread.Sleep(10);
            }
            game.Data.PlayerScored(1);
            saves.Add(Table.Time(game.Data.Save));
            game.Frame();
            writes.Add(Table.Time(() => SpinWait.SpinUntil(() => game.Game.Preferences.IsOnDisk)));
        }
        table.Add($"Save the game with {levels} levels unlocked", saves, limit: 1);
        table.Add("Until the disk holds it, in the background", writes, limit: 1000);
    }
}
