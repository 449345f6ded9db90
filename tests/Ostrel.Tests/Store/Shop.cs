using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

/// <summary>A game in which products are sold: the phone's store, the market over it, the library's store and the
/// inventory.</summary>
internal sealed class Shop : IDisposable
{
    public const string Pack = "com.tessaro.mahjong.megapack";
    public const string NoAds = "remove_ads";
    public const string Vip = "com.tessaro.mahjong.vip";

    private readonly Action<PhoneSettings>? play;
    private readonly string? catalogue;
    private readonly bool hasMarket;

    /// <param name="play">Sets how the phone answers, at every start.</param>
    /// <param name="catalogue">What the studio sells, when it is not what ships.</param>
    /// <param name="hasMarket">Whether anything can be bought with money.</param>
    /// <param name="dataFolder">What an earlier run has left.</param>
    public Shop(
        Action<PhoneSettings>? play = null, string? catalogue = null, bool hasMarket = true, string? dataFolder = null)
    {
        (this.play, this.catalogue, this.hasMarket) = (play, catalogue, hasMarket);
        Game = new TestGame(Start, OstrelStart.Hooks, dataFolder);
    }

    public TestGame Game { get; }

    /// <summary>What the market has told since the last start.</summary>
    public List<string> Heard { get; } = [];

    public static StoreModule Store => StoreModule.Instance!;

    public static Inventory Inventory => Ostrel.Inventory.Instance!;

    public static MarketManager Manager => MarketManager.Instance!;

    public static EngineMarket Market => (EngineMarket)Manager.Market;

    public static MarketMementoHolder Log => Manager.MarketMementoHolder;

    public void Dispose() => Game.Dispose();

    /// <summary>Waits until everything can be bought.</summary>
    public Shop Open()
    {
        Game.RunUntil(() =>
            Store.Status == ModuleStatus.Ready && (!hasMarket || Market.Status == ModuleStatus.Ready));
        return this;
    }

    /// <summary>Asks for a product and answers the phone's question, if there is one.</summary>
    public void Buy(string product, bool wantsIt = true)
    {
        Store.Purchase(product);
        Game.Frame();
        if (Device.Current.Screen.Top is PurchaseDialog dialog)
        {
            (wantsIt ? dialog.Buy : (Action)dialog.GoBack)();
        }
        Game.RunUntil(() => !Market.IsPurchaseInProgress);
    }

    private void Start()
    {
        var phone = Device.Current.Settings;
        play?.Invoke(phone);
        if (catalogue is not null)
        {
            phone.RemoteConfig.RemoteValues[StoreModule.RemoteConfigKey] = catalogue;
        }
        // This player was asked long ago which campaign has brought him, and nothing waits for that.
        Engine.Game.Current.Preferences.SetInt(AppsflyerRemoteConfigMediator.SetupPrefsKey, 1);
        ServiceLocator<INativeLogger>.SetInstance(new NativeLoggerDummy());
        if (hasMarket)
        {
            ListenTo(MarketManager.CreateInstance(EventManager.Instance).Market);
        }
        var cloud = DataCloud.CreateInstance();
        cloud.Initialize();
        Ostrel.Inventory.CreateInstance().Initialize(
            cloud, new Ostrel.TimeProvider(OnlineTime.Instance), RemoteConfig.Instance);
        StoreModule.CreateInstance().Initialize(Inventory, RemoteConfig.Instance, hasMarket);
    }

    private void ListenTo(IMarket market)
    {
        Heard.Clear();
        market.OnMarketReady += () => Heard.Add("ready");
        market.OnMarketError += error => Heard.Add(error);
        market.OnPurchasedProductSuccess += purchase => Heard.Add("bought " + purchase.ProductId);
        market.OnPurchasedProductFailure += reason => Heard.Add(reason.ToString());
        market.OnRestoreProductsSuccess += restored =>
            Heard.Add("restored " + string.Join(", ", restored.Select(purchase => purchase.ProductId)));
        market.OnRestoreProductsFailure += error => Heard.Add("not restored " + error);
    }
}
