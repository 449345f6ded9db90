/*
 * Lists the screens that can be reported, for instance by AppFocusTracker as the place the player
 * left; members of several words carry a snake-case name in an attribute.
 */
namespace Ostrel;

/// <summary>The screens that the analytics know.</summary>
public enum AppScreen
{
    Game,
    [AanalyticsName("end_game")] EndGame,
    [AanalyticsName("end_round")] EndRound,
    Pause,
    Settings,
    Levels,
    [AanalyticsName("journey_levels")] JourneyLevels,
    Store,
    Restart,
    Revive,
    Booster,
    Chest,
    [AanalyticsName("new_journey")] NewJourney,
    [AanalyticsName("end_of_journey")] EndOfJourney,
    [AanalyticsName("x_until_journey")] PlayMoreLevelsToUnlockJourney,
}
