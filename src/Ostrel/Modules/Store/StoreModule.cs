using Engine;

namespace Ostrel;

/// <summary>Keeps the store's catalogue, which the studio balances and starts the market with it.</summary>
public sealed class StoreModule : Module<StoreModule>, IStore
{
    public const string RemoteConfigKey = "StoreConfig";

    private IRemoteConfig _remoteConfig = null!;
    private Config? _config;
    private bool _nativeMarketEnabled;
    private IMarket? _market;

    public IEnumerable<Assortment>? Assortments => _market is null ? null : _config?.Assortments;

    public IEnumerable<PriceList>? PriceLists => _config?.PriceLists;

    public bool HasMadeAtLeastOnePurchase =>
        Status == ModuleStatus.Ready && _market is { Status: ModuleStatus.Ready, Purchases.Count: > 0 };

    public void Initialize(Inventory inventory, IRemoteConfig remoteConfig, bool nativeMarketEnabled)
    {
        Status = ModuleStatus.Initializing;
        (_remoteConfig, _nativeMarketEnabled) = (remoteConfig, nativeMarketEnabled);
        if (remoteConfig.Status > Ostrel.Status.Fetching)
        {
            Apply();
        }
        else
        {
            remoteConfig.OnConfigFetched += Apply;
        }

        void Apply() => ApplyConfigAsync().FireAndForget();
    }

    /// <summary>Takes over the catalogue. The market keeps the products with which it has started.</summary>
    public async Task ApplyConfigAsync()
    {
        _config = await _remoteConfig.DeserializeAsync<Config>(RemoteConfigKey, "STOR") ?? new Config();
        InitializeMarket();
        Status = ModuleStatus.Ready;
    }

    /// <summary>Starts the market, once there is a catalogue.</summary>
    public void InitializeMarket()
    {
        if (!_nativeMarketEnabled || _market is not null || _config is null
            || MarketManager.Instance is not { } manager)
        {
            return;
        }
        _market = manager.Market;
        manager.Initialize([.. _config.Assortments.SelectMany(ListProducts)]);
    }

    public void Purchase(string productId)
    {
        if (_market is null)
        {
            Debug.LogWarning($"[STORE] Trying to purchase `{productId}, but market is disabled.");
            return;
        }
        _market.PurchaseProduct(productId);
    }

    public bool Purchase(PriceEntry item) => false;

    /// <summary>Finds the subscriptions that belong together with this one.</summary>
    public bool IsLinkedSubscription(string productId, out List<string>? linkedSubscriptionsSet)
    {
        linkedSubscriptionsSet = (Assortments ?? []).SelectMany(assortment => assortment.LinkedSubscriptions)
            .FirstOrDefault(ids => ids.Contains(productId))?.ToList();
        return linkedSubscriptionsSet is not null;
    }

    private static IEnumerable<Core.Product> ListProducts(Assortment assortment) =>
    [
        .. assortment.Products.Select(product => new Core.Product(
            product.ProductId, product.IsConsumable ? ProductType.Consumable : ProductType.NonConsumable)),
        .. assortment.Subscriptions.Concat(assortment.LinkedSubscriptions.SelectMany(ids => ids))
            .Select(id => new Core.Product(id, ProductType.Subscription)),
    ];

    /// <summary>The catalogue as the studio writes it.</summary>
    public sealed class Config
    {
        public List<Assortment> Assortments { get; set => field = value.WithoutGaps(); } = [];

        public List<PriceList> PriceLists { get; set => field = value.WithoutGaps(); } = [];
    }
}
