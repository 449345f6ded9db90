namespace Ostrel.CustomEvents;

/// <summary>What a rule can test. Remote rules know the names and the numbers.</summary>
public enum Metric
{
    /// <summary>Days with a session.</summary>
    LaunchDays = 0,

    MinutesPlayed = 1,
    Launches = 2,

    /// <summary>Rounds finished.</summary>
    EndGameScreen = 3,

    /// <summary>Shown interstitials for each one that was wanted.</summary>
    InterstitialRatio = 4,

    AllAdsRatio = 5,
    DaysAfterInstall = 6,

    /// <summary>In whole units of the currency.</summary>
    AdRevenue = 7,
}
