using Engine;
using Ostrel.CloudSave;
using Testing;

namespace Bench;

/// <summary>What a push to the cloud costs its frame once every level is unlocked, and the frames in which the cloud
/// answers.</summary>
public static class CloudBenchmark
{
    private const int WarmUp = 100;
    private const int Pushes = 200;

    public static void Measure(Table table)
    {
        using var game = new PlayedGame().WaitForLevel();
        var levels = FinishedPlayer.WinAll(game);
        game.RunUntil(() => CloudData.Instance.Status == Status.Ready);
        List<double> pushes = [], frames = [];
        for (var i = 0; i < WarmUp + Pushes; i++)
        {
            game.Data.PlayerScored(1);
            pushes.Add(Table.Time(game.Data.SaveToCloud));
            for (var heard = game.Messages.Count; game.Messages[^1].Text != "[CloudData] Cloud data saved";)
            {
                var time = Table.Time(() => game.Frame());
                if (game.Messages.Count > heard)
                {
                    heard = game.Messages.Count;
                    frames.Add(time);
                }
            }
        }
        table.Add($"Push {levels} levels to the cloud", pushes.Skip(WarmUp), limit: 2);
        table.Add("A frame in which the cloud answers", frames.Skip(frames.Count / 3), limit: 2);
    }
}
