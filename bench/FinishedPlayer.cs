using Testing;

namespace Bench;

/// <summary>The game of someone who has won every classic level.</summary>
internal static class FinishedPlayer
{
    /// <summary>Returns how many levels there are.</summary>
    public static int WinAll(PlayedGame game)
    {
        var levels = game.Data.GetMainData().Levels.ToArray();
        foreach (var level in levels)
        {
            level.UnlockLevel();
            level.UpdateData(lastScore: 4000, lastStarsCount: 3, lastCompletedTime: 100);
            game.Data.OnCompleteLevel(level);
        }
        return levels.Length;
    }
}
