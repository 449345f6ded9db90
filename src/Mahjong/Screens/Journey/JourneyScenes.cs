/*
 * Puts the journey's screens into fixed states by preparing the player's data and then raising the
 * same events that the game uses. The order matters, because the panels read the data when the
 * event reaches them. ShowMap and ShowResults prepare the map and the results, while the popups
 * mostly need just their event.
 */
namespace Mahjong;

/// <summary>The map of the monthly journey, its results and its popups.</summary>
internal sealed class JourneyScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        new("journey-map", events => ShowMap(events, levelsDone: 15), IsInJourney: true),
        new("journey-map-start", events => ShowMap(events, levelsDone: 0)),
        new("journey-map-end", events => ShowMap(events, levelsDone: 29), IsInJourney: true),
        new("journey-results", events => ShowResults(events, level: 15), IsInJourney: true),
        new("journey-unlocked", events =>
        {
            var data = DataManager.Get!;
            data.GetMainData().levelsCompleted = GameManager.Get!.GetLevelsToUnlockJourney();
            events.OnLevelOpened(data.CurrentOpenedLevel, events);
        }),
        new("new-journey", events => events.ShowNewJourneyPopup(events)),
        new("end-of-journey", events => events.ShowEndOfJourneyPopup(events)),
        new("unlock-journey", events => events.OpenLevelUntilUnlockJourneyPopup(5, events)),
    ];

    /// <summary>
    /// With levelsDone 15, the levels at index 0 to 14 are complete and index 15 is open. ElementAt
    /// throws if no level is left after the done ones, so 29 needs a journey of at least 30 levels.
    /// </summary>
    private static void ShowMap(MahjongEventsManager events, int levelsDone)
    {
        foreach (var level in DataManager.Get!.GetMonthlyJourneyData().Levels.Take(levelsDone))
        {
            level.isUnlocked = level.isComplete = true;
        }
        DataManager.Get!.GetMonthlyJourneyData().Levels.ElementAt(levelsDone).UnlockLevel();
        events.OpenJourneyUI(null, events, fromLoad: false);
    }

    private static void ShowResults(MahjongEventsManager events, int level)
    {
        var data = DataManager.Get!;
        // Stars, score and seconds belong to the board, not to the level's progress, and must be
        // set before the event opens the results.
        var board = data.CurrentOpenedLevel;
        (board.stars, board.userCurrentScore, board.currentSecondsSpentOnThisPuzzle) = (3, 1860, 217);
        events.OnGameEnded(true, data.GetMonthlyJourneyData().Levels.ElementAt(level), events);
    }
}
