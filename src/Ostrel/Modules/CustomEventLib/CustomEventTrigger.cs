namespace Ostrel;

/// <summary>What is counted over a player's lifetime. Stored records know the names, remote rules the numbers.</summary>
public enum CustomEventTrigger
{
    StartGame = 0,
    EndGame = 1,
    Interstitial = 2,
    StartSession = 3,

    /// <summary>A day with a session.</summary>
    DailySession = 4,

    SecondsPlayed = 5,
}
