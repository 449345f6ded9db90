using System.Text.Json;
using Engine;
using Ostrel.DebugSystem;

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

public sealed class StatisticsDebugMenu : DebugMenuPage
{
    public override string PageTitle => "Statistics";

    private static IMarketStatistics? Market => Statistics.Instance?.MarketStatistics;

    protected override void AddRows()
    {
        AddLongText("", () => "Market Data:\n".Bold() + Market?.DumpData());
        AddButton("Clear AdsStatistics data", () => Market?.RemoveData());
    }
}

public interface IMarketStatistics
{
    /// <summary>In hundredths.</summary>
    long CumulativeIapRevenue { get; }

    /// <summary>The currency of the last purchase; none before the first.</summary>
    string? IsoCurrencySymbol { get; }

    /// <summary>All of it as JSON, for developers.</summary>
    string DumpData();

    /// <summary>Begins anew, as if the player had never paid.</summary>
    void RemoveData();
}

/// <summary>Adds up what a player has paid. Prices in several currencies are added as they are.</summary>
public sealed class MarketEventHandler : IMarketStatistics
{
    public const string DataKey = "market_statistics_data";

    private Data data = Load() ?? new Data();

    public MarketEventHandler(EventManager eventManager) => eventManager.OnProductPurchased += Add;

    public long CumulativeIapRevenue => data.CumulativeIapRevenue;

    public string? IsoCurrencySymbol => data.IsoCurrencySymbol;

    public string DumpData() => DataCache.Serialize(data, prettyJson: true);

    public void RemoveData()
    {
        DataCache.RemoveData(DataKey);
        data = new Data();
    }

    private static Data? Load()
    {
        try
        {
            return DataCache.LoadData<Data>(DataKey);
        }
        catch (Exception exception) when (exception is JsonException or FormatException)
        {
            FirebaseCrashlytics.Instance.LogAsync(
                $"[Statistics] Exception during loading data from the key:{DataKey}, exception:{exception.Message}")
                .FireAndForget();
            return DataCache.LoadDataOrNone<Data>(DataKey);
        }
    }

    private void Add(Purchase purchase)
    {
        data.CumulativeIapRevenue += (long)Math.Round(purchase.LocalPrice * 100);
        data.IsoCurrencySymbol = purchase.LocalCurrency;
        DataCache.SaveData(DataKey, data, storeId: true);
    }

    public sealed class Data
    {
        public long CumulativeIapRevenue;
        public string? IsoCurrencySymbol;
    }
}
