using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

/// <summary>A game with a market that sells three products: one that is used up, one for good, one for a time.</summary>
internal sealed class Shop : IDisposable
{
    public const string Pack = "com.tessaro.mahjong.megapack";
    public const string NoAds = "remove_ads";
    public const string Vip = "com.tessaro.mahjong.vip";

    private readonly Action<PurchasingSettings>? play;

    /// <param name="play">Sets how the store answers, at every start.</param>
    /// <param name="dataFolder">What an earlier run has left.</param>
    public Shop(Action<PurchasingSettings>? play = null, string? dataFolder = null)
    {
        this.play = play;
        Game = new TestGame(Open, OstrelStart.Hooks, dataFolder);
    }

    public TestGame Game { get; }

    /// <summary>What the market has told since the last start.</summary>
    public List<string> Heard { get; } = [];

    public static EngineMarket Market => (EngineMarket)Manager.Market;

    public static MarketManager Manager => MarketManager.Instance!;

    public static MarketMementoHolder Log => Manager.MarketMementoHolder;

    public void Dispose() => Game.Dispose();

    public Shop WaitUntilReady()
    {
        Game.RunUntil(() => Market.Status == ModuleStatus.Ready);
        return this;
    }

    /// <summary>Asks for a product and answers the store's question, if there is one.</summary>
    public void Buy(string product, bool wantsIt = true)
    {
        Market.PurchaseProduct(product);
        Game.Frame();
        if (Device.Current.Screen.Top is PurchaseDialog dialog)
        {
            (wantsIt ? dialog.Buy : (Action)dialog.GoBack)();
        }
        Game.RunUntil(() => !Market.IsPurchaseInProgress);
    }

    private void Open()
    {
        Heard.Clear();
        play?.Invoke(Device.Current.Settings.Purchasing);
        var market = MarketManager.CreateInstance(EventManager.Instance).Market;
        market.OnMarketReady += () => Heard.Add("ready");
        market.OnMarketError += error => Heard.Add(error);
        market.OnPurchasedProductSuccess += purchase => Heard.Add("bought " + purchase.ProductId);
        market.OnPurchasedProductFailure += reason => Heard.Add(reason.ToString());
        market.OnRestoreProductsSuccess += restored =>
            Heard.Add("restored " + string.Join(", ", restored.Select(purchase => purchase.ProductId)));
        market.OnRestoreProductsFailure += error => Heard.Add("not restored " + error);
        Manager.Initialize(
        [
            new(Pack, ProductType.Consumable), new(NoAds, ProductType.NonConsumable), new(Vip, ProductType.Subscription),
            new("unknown", ProductType.Consumable), new("", ProductType.Consumable),
        ]);
    }
}
