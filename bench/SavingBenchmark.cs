using Testing;

namespace Bench;

/// <summary>What a save costs its frame once every level is unlocked, and how soon the disk holds it.</summary>
public static class SavingBenchmark
{
    private const int WarmUp = 1000;
    private const int Saves = 300;

    public static void Measure(Table table)
    {
        using var game = new PlayedGame().WaitForLevel();
        var levels = game.Data.GetMainData().Levels.ToArray();
        foreach (var level in levels)
        {
            level.UnlockLevel();
            level.UpdateData(lastScore: 4000, lastStarsCount: 3, lastCompletedTime: 100);
            game.Data.OnCompleteLevel(level);
        }
        game.Open(BoardBenchmark.FindLargest(game).Level);
        List<double> saves = [], writes = [];
        for (var i = 0; i < WarmUp + Saves; i++)
        {
            game.Data.PlayerScored(1);
            saves.Add(Table.Time(game.Data.Save));
            game.Frame();
            writes.Add(Table.Time(() => SpinWait.SpinUntil(() => game.Game.Preferences.IsOnDisk)));
        }
        table.Add($"Save the game with {levels.Length} levels unlocked", saves.Skip(WarmUp), limit: 1);
        table.Add("Until the disk holds it, in the background", writes.Skip(WarmUp), limit: 1000);
    }
}
