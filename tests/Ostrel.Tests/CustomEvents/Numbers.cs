/*
 * Gives the rules fixed counts that all differ, so that a metric read from the wrong property
 * shows; only the number of launches can be set.
 */
using Ostrel.CustomEvents;

namespace OstrelTests;

/// <summary>A player's counts.</summary>
internal sealed class Numbers : ICustomEventLib
{
    public int NumDaysSinceInstallation => 3;
    public long TotalDailySessions => 2;
    public long TotalMinutesPlayed => 10;
    public long NumSessionsPlayedSinceInstallation { get; init; } = 4;
    public long TotalStartGame => 100;
    public long TotalEndGame => 6;
    public float InterstitialRatio => 0.25f;
    public float AllAdsRatio => 0.75f;
    /// <summary>
    /// Counted in millionths: a rule for AdRevenue sees 0.5.
    /// </summary>
    public long CumulativeLtv => 500_000;
}
