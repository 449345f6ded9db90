namespace Ostrel;

/// <summary>Sums over a player's lifetime: not built yet.</summary>
public sealed class Statistics
{
    public static Statistics? Instance => null;

    public IMarketStatistics? MarketStatistics => null;
}
