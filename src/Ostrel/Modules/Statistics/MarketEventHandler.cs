/*
 * Keeps a player's purchase total across sessions. The stored record is loaded on creation; from
 * then on each OnProductPurchased event adds to the copy in memory and saves it at once. The
 * properties and DumpData read that copy, not the storage.
 */
using System.Text.Json;

namespace Ostrel;

/// <summary>Adds up what a player has paid. Prices in several currencies are added as they are.</summary>
public sealed class MarketEventHandler : IMarketStatistics
{
    public const string DataKey = "market_statistics_data";

    /// <summary>
    /// Runs before the constructor's body subscribes, so the stored total is in place before a
    /// purchase is added.
    /// </summary>
    private Data data = Load() ?? new Data();

    public MarketEventHandler(EventManager eventManager) => eventManager.OnProductPurchased += Add;

    public long CumulativeIapRevenue => data.CumulativeIapRevenue;

    public string? IsoCurrencySymbol => data.IsoCurrencySymbol;

    public string DumpData() => DataCache.Serialize(data, prettyJson: true);

    public void RemoveData()
    {
        // Storage and memory are both cleared: an old copy left in memory would be saved again
        // with the next purchase.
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
        // Rounds to whole hundredths, so a price of 4.99 adds 499; the cast alone would cut
        // fractions off.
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
