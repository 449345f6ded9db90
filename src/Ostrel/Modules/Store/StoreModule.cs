using Engine;

namespace Ostrel;

/// <summary>What the app sells, for money and for coins. Once the library has started it,
/// <see cref="ServiceLocator{T}"/> holds it.</summary>
public interface IStore
{
    /// <summary>Buys a product with real money. The market tells how that ends.</summary>
    void Purchase(string productId);

    /// <summary>Buys an offer with coins; false when nothing was bought.</summary>
    bool Purchase(PriceEntry item);

    /// <summary>What is sold for money; none while there is no market.</summary>
    IEnumerable<Assortment>? Assortments { get; }

    /// <summary>What is sold for coins; none until the catalogue is known.</summary>
    IEnumerable<PriceList>? PriceLists { get; }

    bool HasMadeAtLeastOnePurchase { get; }
}

/// <summary>Keeps the store's catalogue, which the studio balances, starts the market with it, and puts into the
/// inventory what the player buys.</summary>
public sealed class StoreModule : Module<StoreModule>, IStore, IMarketConsumableRegister
{
    public const string RemoteConfigKey = "StoreConfig";

    private static readonly AppValue<Func<IReadOnlyList<StoreSystem.Product>>> Own = new(() => () => []);

    private IInventory _inventory = null!;
    private Config? _config;
    private bool _nativeMarketEnabled;
    private IMarket? _market;
    private IReadOnlyList<StoreSystem.Product> _ownProducts = [];

    /// <summary>Lists what the app itself can deliver, and what that holds where the catalogue does not say. Whoever has
    /// paid for one of these gets it, whatever has become of the catalogue, which alone decides what is sold.</summary>
    public static Func<IReadOnlyList<StoreSystem.Product>> ListOwnProducts
    {
        get => Own.Value;
        set => Own.Value = value;
    }

    public IEnumerable<Assortment>? Assortments => _market is null ? null : _config?.Assortments;

    public IEnumerable<PriceList>? PriceLists => _config?.PriceLists;

    public bool HasMadeAtLeastOnePurchase =>
        Status == ModuleStatus.Ready && _market is { Status: ModuleStatus.Ready, Purchases.Count: > 0 };

    private IEnumerable<StoreSystem.Product> Products =>
        (_config?.Assortments ?? []).SelectMany(assortment => assortment.Products);

    public void Initialize(IInventory inventory, IRemoteConfig remoteConfig, bool nativeMarketEnabled)
    {
        Status = ModuleStatus.Initializing;
        (_inventory, _nativeMarketEnabled) = (inventory, nativeMarketEnabled);
        remoteConfig.AfterFirstFetch(() => remoteConfig.Follow<Config>(
            RemoteConfigKey, "STOR", Apply, onMissing: () => Apply(new Config()), owner: this));

        void Apply(Config config)
        {
            // The market keeps the products with which it has started.
            _config = config;
            InitializeMarket();
            Status = ModuleStatus.Ready;
        }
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
        _market.OnPurchasedProductSuccess += OnPurchasedProduct;
        _market.OnRestoreProductsSuccess += OnRestoredProducts;
        _market.OnMarketReady += OnMarketReady;
        _ownProducts = ListOwnProducts();
        // Where both name a product, the store takes the first.
        var own = new Assortment { Products = [.. _ownProducts] };
        manager.Initialize([.. _config.Assortments.Append(own).SelectMany(ListProducts)]);
    }

    public void Purchase(string productId)
    {
        if (_market is null)
        {
            Debug.LogWarning($"[STORE] Trying to purchase `{productId}, but market is disabled.");
            return;
        }
        if (FindOwnProduct(productId) is not null && FindProduct(productId) is null)
        {
            Debug.LogWarning($"[STORE] `{productId}` is no longer sold.");
            return;
        }
        _market.PurchaseProduct(productId);
    }

    public bool Purchase(PriceEntry item)
    {
        if (item is not { ItemId.Length: > 0 } || !CanTake(item) || !_inventory.SpendCoins(item.Price))
        {
            return false;
        }
        _inventory.AddItem(item.ItemId, item.Count);
        return true;
    }

    public bool ApplyConsumable(string productId)
    {
        var items = GetItemConfigs(productId);
        ApplyItemConfig(items);
        return items.Count > 0;
    }

    public StoreSystem.Product? FindProduct(string productId) =>
        Products.FirstOrDefault(product => product.ProductId == productId);

    /// <summary>Grants what the player owns for good. The inventory's caps keep it from growing with each
    /// start.</summary>
    public void ApplyPurchasedNonConsumables()
    {
        foreach (var purchase in _market?.Purchases ?? [])
        {
            if (_market!.FindKtProductInfo(purchase.ProductId) is { ProductType: ProductType.NonConsumable })
            {
                ApplyNonConsumable(purchase.ProductId);
            }
        }
    }

    public void ApplyNonConsumable(string productId) => ApplyItemConfig(GetItemConfigs(productId));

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

    private void OnPurchasedProduct(Purchase purchase)
    {
        switch (_market!.FindKtProductInfo(purchase.ProductId)?.ProductType)
        {
            case ProductType.Consumable:
                ApplyConsumable(purchase.ProductId);
                break;
            case ProductType.NonConsumable:
                ApplyNonConsumable(purchase.ProductId);
                break;
        }
    }

    /// <summary>Grants everything at once, or nothing when the market does not know one of the products.</summary>
    private void OnRestoredProducts(IReadOnlyList<Purchase> restoredPurchases)
    {
        if (restoredPurchases.All(purchase => _market!.FindKtProductInfo(purchase.ProductId) is not null))
        {
            var items = restoredPurchases.SelectMany(purchase => GetItemConfigs(purchase.ProductId));
            _inventory.AddItemConfigs(items.WithoutFaults(RemoteConfigKey));
        }
    }

    private void OnMarketReady() => ApplyPurchasedNonConsumables();

    private List<ItemConfig> GetItemConfigs(string productId) =>
        (FindProduct(productId) ?? FindOwnProduct(productId))?.Items ?? [];

    private StoreSystem.Product? FindOwnProduct(string productId) =>
        _ownProducts.FirstOrDefault(product => product.ProductId == productId);

    private void ApplyItemConfig(IEnumerable<ItemConfig> configs)
    {
        foreach (var config in configs.WithoutFaults(RemoteConfigKey))
        {
            _inventory.AddItemConfig(config);
        }
    }

    /// <summary>Whether the player gets anything for his coins. What a hook grants is not known before.</summary>
    private bool CanTake(PriceEntry item) => _inventory.IsHook(item.ItemId)
        || (item.Count > 0 && _inventory.GetItemsCount(item.ItemId) < _inventory.GetItemsCapacity(item.ItemId));

    /// <summary>The catalogue as the studio writes it.</summary>
    public sealed class Config
    {
        public List<Assortment> Assortments { get; set => field = value.WithoutGaps(); } = [];

        public List<PriceList> PriceLists { get; set => field = value.WithoutGaps(); } = [];
    }
}
