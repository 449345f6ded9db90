namespace Ostrel;

/// <summary>The screens that the analytics know.</summary>
public enum AppScreen
{
    Game,
    EndGame,
    EndRound,
    Pause,
    Settings,
    Levels,
    JourneyLevels,
    Store,
    Restart,
    Revive,
    Booster,
    Chest,
    NewJourney,
    EndOfJourney,
    PlayMoreLevelsToUnlockJourney,
}
