/*
 * Checks the running total of purchases, which is kept in hundredths and survives a restart. Buy
 * raises the purchase event, the statistics add the price and save it, and Market reads the
 * result. Market asks for the current instance at each use, so it stays valid after game.Restart.
 */
using Ostrel;
using Phone;

namespace OstrelTests;

public class MarketStatisticsTests
{
    private static IMarketStatistics Market => Statistics.Instance!.MarketStatistics;

    private static void Buy(decimal price, string currency) => EventManager.Instance.EmitOnProductPurchased(
        new Purchase { LocalPrice = price, LocalCurrency = currency });

    [Fact]
    public void Purchases_add_up_over_launches_whatever_their_currency()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        Assert.Equal((0, null), (Market.CumulativeIapRevenue, Market.IsoCurrencySymbol));
        Buy(0.125m, "USD");
        // 12.5 hundredths become 12, as halves go to the even number; adding 13.5 then gives 26.
        Assert.Equal(12, Market.CumulativeIapRevenue);
        Buy(0.135m, "USD");
        Assert.Equal(26, Market.CumulativeIapRevenue);
        Buy(4.99m, "EUR");
        game.Restart();
        // Prices are added without conversion, 26 + 499 = 525, and the symbol is that of the last
        // purchase.
        Assert.Equal((525, "EUR"), (Market.CumulativeIapRevenue, Market.IsoCurrencySymbol));
    }

    [Fact]
    public void A_damaged_sum_is_kept_aside_and_counting_begins_anew()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        // The broken text is read only at the restart. It is then copied to a second key, so the
        // next purchase can overwrite the first one without losing it.
        DataCache.SaveString(MarketEventHandler.DataKey, "{");
        game.Restart();
        Buy(1.99m, "USD");
        Assert.Equal(199, Market.CumulativeIapRevenue);
        Assert.True(DataCache.HasData(MarketEventHandler.DataKey + "-damaged"));
        Assert.Single(game.Errors);
        const string report = "[Statistics] Exception during loading data from the key:market_statistics_data, ";
        game.RunUntil(() => Device.Current.Calls.Named("Log").Any(call =>
            ((string)call.Arguments[0]!).StartsWith(report)));
    }
}
