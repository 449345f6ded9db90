/*
 * Wins all levels, waits until the cloud is ready, then pushes the save 300 times and runs frames
 * after each push until the log reports it saved. The push is timed apart from the frames that
 * follow it.
 */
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
            for (var isSaved = false; !isSaved;)
            {
                // Counted before the frame, so that Skip leaves just the messages which this frame
                // has added.
                var heard = game.Messages.Count;
                var time = Table.Time(() => game.Frame());
                var news = game.Messages.Skip(heard).ToArray();
                if (news.Length > 0)
                {
                    frames.Add(time);
                }
                isSaved = news.Any(message => message.Text == "[CloudData] Cloud data saved");
            }
        }
        table.Add($"Push {levels} levels to the cloud", pushes.Skip(WarmUp), limit: 2);
        // The number of such frames per push is not fixed, so the warm-up is cut by its share: 100
        // of 300 pushes, a third.
        table.Add("A frame in which the cloud answers", frames.Skip(frames.Count / 3), limit: 2);
    }
}
