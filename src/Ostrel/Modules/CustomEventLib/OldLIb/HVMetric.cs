namespace Ostrel.OldHVCustomEvents;

/// <summary>Each has the number of the <see cref="CustomEvents.Metric"/> that took its place.</summary>
public enum HVMetric
{
    LAUNCH_DAYS = 0,
    MINUTES_PLAYED = 1,
    LAUNCHES = 2,
    END_GAME_SCREEN = 3,
    INTERSTITIAL_RATIO = 4,
    ALL_ADS_RATIO = 5,
    DAYS_AFTER_INSTALL = 6,
}
