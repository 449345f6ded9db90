/*
 * Supplies what Rule.Check compares with its bounds: a Rule picks one of these numbers by its
 * Metric and reads it as a float.
 */
namespace Ostrel.CustomEvents;

/// <summary>The numbers that rules test.</summary>
public interface ICustomEventLib
{
    int NumDaysSinceInstallation { get; }
    long TotalDailySessions { get; }
    long TotalMinutesPlayed { get; }
    long NumSessionsPlayedSinceInstallation { get; }
    long TotalStartGame { get; }
    long TotalEndGame { get; }
    float InterstitialRatio { get; }
    float AllAdsRatio { get; }

    /// <summary>In millionths.</summary>
    long CumulativeLtv { get; }
}
