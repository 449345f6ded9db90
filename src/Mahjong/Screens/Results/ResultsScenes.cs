/*
 * Puts the game into a won state and raises the event that opens the results, so they are reached
 * as after real play.
 */
namespace Mahjong;

/// <summary>The results of a classic level.</summary>
internal sealed class ResultsScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("results", events => Show(events, stars: 3, winsToday: 4)),
        new("results-one-star", events => Show(events, stars: 1, winsToday: 1)),
        new("chest-offer", events => Show(events, stars: 3, winsToday: 5)),
    ];

    private static void Show(MahjongEventsManager events, int stars, int winsToday)
    {
        var data = DataManager.Get!;
        var level = data.GetCurrentLevelData();
        // An index of 0 takes two levels, the won one and the next, so that continuing has a level
        // to lead to.
        foreach (var earlier in data.GetMainData().Levels.Take(level.globalLevelIndex + 2))
        {
            earlier.UnlockLevel();
        }
        var board = data.CurrentOpenedLevel;
        (board.stars, board.userCurrentScore, board.currentSecondsSpentOnThisPuzzle) = (stars, 780 * stars, 252);
        for (var i = 0; i < winsToday; i++)
        {
            data.GetStreakData().IncreaseStreak();
        }
        data.seedSystem.config.Enabled = true;
        // Must precede the event, because ResultsPanel reads the streak switch while opening.
        GameManager.Get!.SetStreakEnable(true);
        events.OnGameEnded(true, level, events);
    }
}
