namespace Ostrel;

public enum GameEvent
{
    Start,
    Finish,
    Win,
    Lose,
}

public enum GameMode
{
    Default,
}

/// <summary>What players choose the looks of.</summary>
public enum ThemeItem
{
    [AanalyticsName("card_back")] CardBack,
    Background,
}

/// <summary>What players buy.</summary>
public enum GameItem
{
    [AanalyticsName("remove_ads")] RemoveAds,
}

public enum InAppPurchaseEvent
{
    Click,
    Complete,
    Fail,
    Cancel,
}

/// <summary>From where the tutorial was opened.</summary>
public enum TutorialSource
{
    FirstOpen,
    Menu,
}

/// <summary>Where the tutorial was left.</summary>
public enum TutorialScreen
{
    Screen1,
    Screen2,
}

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
