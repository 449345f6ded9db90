/*
 * Measures what reporting costs in two places: the calls that tell of a level, and the next frame.
 * Run times both in turn for any action it is given. It is called three times: to warm up, with an
 * action that does nothing, and with SendLevel. The empty rounds show what a frame costs anyway,
 * and the limit for the frame after the reports builds on them.
 */
using Engine;
using Mahjong;
using Ostrel;
using Testing;

namespace Bench;

/// <summary>What the reports of a whole level cost, though all of them come in one frame: telling them, and the frame
/// that hands them on.</summary>
internal static class ReportBenchmark
{
    private const int WarmUp = 300;
    private const int Levels = 2000;
    /// <summary>
    /// Serves as the whole limit for the telling, and as the margin over an idle frame for the
    /// frame after it.
    /// </summary>
    private const double Limit = 0.5;

    public static void Measure(Table table)
    {
        using var game = new PlayedGame().WaitForLevel();
        // The reports start once the analytics are ready, so that their start-up is not measured.
        game.RunUntil(() => Analytics.IsReady);
        game.Run(5);
        // As players have it.
        Game.Current.Log.IsOn = false;
        Run(WarmUp, SendLevel);
        var (_, idle) = Run(Levels, () => { });
        var (telling, frames) = Run(Levels, SendLevel);
        table.Add("The reports of a whole level", telling, Limit);
        // The median idle frame plus the margin: if it takes 0.2, the limit is 0.7.
        table.Add("The frame after them", frames, idle.Order().ElementAt(Levels / 2) + Limit);

        (double[] Telling, double[] Frames) Run(int levels, Action send)
        {
            var (telling, frames) = (new double[levels], new double[levels]);
            for (var i = 0; i < levels; i++)
            {
                telling[i] = Table.Time(send);
                frames[i] = Table.Time(() => game.Frame());
            }
            return (telling, frames);
        }
    }

    /// <summary>
    /// Follows the course of one level, from its start through five power-ups and a revive to the
    /// end screen, so one call stands for all reports of a level.
    /// </summary>
    private static void SendLevel()
    {
        EventManager.Instance.EmitGameRoundStarted("classic");
        Analytics.SendLevelStartEvent("0", 7, "Sea", "classic");
        Analytics.ShowScreen(AppScreen.Game);
        Analytics.GSendLevelStartEvent("classic_7");
        Analytics.SendLevelBeginEvent("0", 7, "Sea", 12, 0, isPlayingEndless: false);
        foreach (var powerUp in (string[])["undo", "hint", "shuffle", "extra_space", "revive"])
        {
            Analytics.SendUsePowerUpEvent("0", 7, powerUp);
        }
        Analytics.ShowScreen(AppScreen.Revive);
        Analytics.SendRewardedStartEvent("0", 7, "Sea", "revive-popup", ["revive"], isFastRewarded: false);
        Analytics.SendRewardedEndEvent("0", 7, "Sea", "revive-popup", ["revive"], isFastRewarded: false);
        EventManager.Instance.EmitGameRoundFinished("classic", 900);
        Analytics.SendLevelCompleteEvent("0", 7, "Sea", 3, 900, 61, 1, 1, 1, 1, 1, "classic", 12, 0);
        Analytics.GSendLevelUpEvent(7, "classic");
        Analytics.GSendLevelEndEvent("classic_7", success: true);
        Analytics.ShowScreen(AppScreen.EndGame);
    }
}
