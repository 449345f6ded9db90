using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class EngineMarketTests
{
    [Fact]
    public void What_is_bought_survives_a_restart_as_long_as_it_is_owned()
    {
        using var shop = new Shop().WaitUntilReady();
        shop.Buy(Shop.Pack);
        shop.Buy(Shop.NoAds);
        shop.Buy(Shop.Vip);
        Assert.Equal(
            ["ready", "bought " + Shop.Pack, "bought " + Shop.NoAds, "bought " + Shop.Vip], shop.Heard);
        Assert.Equal(3, Shop.Log.LifetimePurchases.Count);

        shop.Game.Restart();
        shop.WaitUntilReady().Game.Run(1);
        Assert.Equal(["ready"], shop.Heard);
        Assert.Equal([Shop.Vip], Shop.Market.Purchases.Select(purchase => purchase.ProductId));
        Assert.Equal(3, Shop.Log.LifetimePurchases.Count);
    }
}
