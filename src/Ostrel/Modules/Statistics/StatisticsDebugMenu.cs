/*
 * Shows developers the purchase sums and lets them clear these.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

public sealed class StatisticsDebugMenu : DebugMenuPage
{
    public override string PageTitle => "Statistics";

    /// <summary>
    /// Null until Statistics.Initialize has run; until then the page shows only its heading and the
    /// button does nothing.
    /// </summary>
    private static IMarketStatistics? Market => Statistics.Instance?.MarketStatistics;

    protected override void AddRows()
    {
        AddLongText("", () => "Market Data:\n".Bold() + Market?.DumpData());
        AddButton("Clear AdsStatistics data", () => Market?.RemoveData());
    }
}
