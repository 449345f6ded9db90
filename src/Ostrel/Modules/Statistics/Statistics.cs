using Engine;

namespace Ostrel;

/// <summary>Sums over a player's lifetime.</summary>
public sealed class Statistics
{
    private static readonly AppValue<Statistics?> Created = new();

    public static Statistics? Instance => Created.Value;

    public IMarketStatistics MarketStatistics { get; } = new MarketEventHandler(EventManager.Instance);

    /// <summary>Start hook: from now on purchases count.</summary>
    public static void Initialize() => Created.Value = new Statistics();
}
