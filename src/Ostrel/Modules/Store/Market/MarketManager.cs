/*
 * Creates the one market of the app, connects it to the purchase log and the event manager, and
 * starts it after the online services. CreateInstance builds the component and its market
 * together; Initialize then starts the market without making the caller wait. Each successful
 * purchase first reaches MarketMementoHolder and then HandlePurchasedProduct, which reports it to
 * attribution and emits it to the library.
 */
using System.Globalization;
using Engine;
using Phone;

namespace Ostrel;

public interface IMarketManager
{
    IMarket Market { get; }

    /// <summary>Whether the start of the market has been tried.</summary>
    bool IsInitialized { get; }
}

/// <summary>Owns the market and tells the rest of the library of each purchase.</summary>
public sealed class MarketManager : Component, IMarketManager
{
    public const string ProductionEnvironment = "production";
    public const string StagingEnvironment = "staging";

    private const string FailureMessage = "[MARKET] Engine Gaming Services failed to initialize with error: {0}.";

    /// <summary>Attribution reads prices in this form.</summary>
    public static readonly CultureInfo UsCultureInfo = CultureInfo.GetCultureInfo("en-US");

    private static readonly AppValue<MarketManager?> Created = new();

    private EventManager _eventManager = null!;

    public static MarketManager? Instance => Created.Value;

    /// <summary>
    /// Worked out at each read; InitializeAsync passes the value of that moment to the online
    /// services.
    /// </summary>
    public static string Environment => TestDevice.Instance.IsEnabled ? StagingEnvironment : ProductionEnvironment;

    public IMarket Market { get; private set; } = null!;

    public MarketMementoHolder MarketMementoHolder { get; private set; } = null!;

    /// <summary>
    /// Also true after a failed start; Market.Status tells how it went.
    /// </summary>
    public bool IsInitialized { get; private set; }

    public static MarketManager CreateInstance(EventManager eventManager)
    {
        if (Instance is null)
        {
            var carrier = new SceneObject("Ostrel - MarketManager");
            var manager = carrier.Add<MarketManager>();
            // Must be set before CreateMarket, because the constructor of MarketMementoHolder
            // reaches the market through Instance.
            Created.Value = manager;
            carrier.KeepAcrossScenes();
            manager._eventManager = eventManager;
            manager.CreateMarket();
        }
        return Instance!;
    }

    /// <summary>The log is the first to hear of a purchase, and the rest of the library the second.</summary>
    public void CreateMarket()
    {
        Debug.LogBreadcrumb(this);
        // A second call keeps the first market, and with it the subscriptions made on it.
        if (Market is not null)
        {
            return;
        }
        var market = new EngineMarket();
        // Assigned before the holder is made, since its constructor subscribes to this property's
        // market. That also puts the log ahead of HandlePurchasedProduct in the order of
        // subscription.
        Market = market;
        MarketMementoHolder = new MarketMementoHolder();
        // Lets the market pass over transactions that the log already holds, including those of
        // earlier runs.
        market.IsKnown = MarketMementoHolder.Knows;
        market.OnPurchasedProductSuccess += HandlePurchasedProduct;
    }

    /// <summary>Starts the market, whatever becomes of the online services before it.</summary>
    public void Initialize(IEnumerable<Core.Product> products)
    {
        Debug.LogBreadcrumb(this);
        if (Market.Status == ModuleStatus.WaitingInitialization)
        {
            InitializeAsync(products).FireAndForget();
        }
    }

    public void HandlePurchasedProduct(Purchase purchase)
    {
        // Subscriptions are left out of this report. A product that is not configured gives null,
        // which also passes the test and is reported.
        if (Market.FindKtProductInfo(purchase.ProductId) is not { IsSubscription: true })
        {
            // The US form keeps the decimal point on every device: 4.99 is sent as "4.99", not
            // "4,99". The guard stands around this call alone, and the event below follows it.
            Game.Log.Guard(
                () => Analytics.SendAppsFlyerPurchaseEvent(
                    purchase.LocalCurrency, purchase.LocalPrice.ToString(UsCultureInfo), purchase.ProductId),
                "Attribution does not take a purchase");
        }
        _eventManager.EmitOnProductPurchased(purchase);
    }

    private async Task InitializeAsync(IEnumerable<Core.Product> products)
    {
        try
        {
            // A failure or time-out here is only logged, and the market starts all the same.
            await OnlineServices.Instance.StartAsync(Environment).Within(EngineMarket.TimeoutDuration);
            Debug.Log("[MARKET] Engine Gaming Services has been successfully initialized.");
        }
        catch (Exception exception)
        {
            Debug.LogErrorFormat(FailureMessage, exception.Message);
        }
        try
        {
            Market.Initialize(this, products);
        }
        catch (Exception exception)
        {
            Debug.LogErrorFormat(FailureMessage, exception.Message);
        }
        IsInitialized = true;
    }
}
