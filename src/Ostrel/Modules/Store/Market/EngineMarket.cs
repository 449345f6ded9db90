/*
 * Runs purchases through the platform's purchasing service and reports the results as events.
 * Initialize registers the products and starts a time-out; the service answers through
 * OnInitialized, which sorts the products into the available and unavailable lists, or through
 * OnInitializeFailed. PurchaseProduct then marks one product as being bought, and ProcessPurchase
 * or OnPurchaseFailed settles it. Restored transactions also come in through ProcessPurchase,
 * where _isRestoring and _productBeingBought decide whether they are gathered for the restore
 * event or told as new purchases.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>The market over the platform's purchasing service.</summary>
public sealed class EngineMarket : IMarket, IPurchasingListener
{
    /// <summary>
    /// In seconds. MarketManager also passes it as the limit for the online services, which are
    /// awaited before the market starts, so the two waits follow each other.
    /// </summary>
    public const float TimeoutDuration = 10;

    private const string NoController = "[IAP] Store Controller has not been initialized.";

    private readonly List<Purchase> _purchases = [];
    /// <summary>
    /// Gathered by Take while a restore runs. Listeners get this very list, and the next restore
    /// empties it, so whoever needs the purchases for longer must copy them.
    /// </summary>
    private readonly List<Purchase> _restoredPurchases = [];
    private StoreController? _storeController;
    private StoreExtensions? _extensions;
    private ProductConverter? _productConverter;
    /// <summary>
    /// True from the request to the store until OnTransactionsRestored; Take reads it to tell
    /// restored transactions from new ones.
    /// </summary>
    private bool _isRestoring;

    /// <summary>The product whose purchase is in progress.</summary>
    private string? _productBeingBought;

    public event Action? OnMarketReady;
    public event Action<string>? OnMarketError;
    public event Action<Purchase>? OnPurchasedProductSuccess;
    public event Action<PurchaseFailReason>? OnPurchasedProductFailure;
    public event Action<IReadOnlyList<Purchase>>? OnRestoreProductsSuccess;
    public event Action<string>? OnRestoreProductsFailure;

    /// <summary>A restore was asked for.</summary>
    public event Action? OnRestoreStarted;

    public ModuleStatus Status { get; private set; }

    /// <summary>
    /// Null until Initialize. The list is a copy but the products are the caller's own objects, and
    /// ProductConverter later writes the store's prices into them.
    /// </summary>
    public List<Core.Product>? ConfiguredProducts { get; private set; }

    public bool IsPurchaseInProgress => _productBeingBought is not null;

    public List<Core.Product> UnavailableProducts { get; } = [];

    /// <summary>
    /// Holds product ids, not titles, in the same order as AvailableProducts, because Sort adds to
    /// both together.
    /// </summary>
    public List<string> AvailableProductNames { get; } = [];

    public List<Core.Product> AvailableProducts { get; } = [];

    /// <summary>
    /// A live view: it changes with later purchases and is emptied by ResetPurchases.
    /// </summary>
    public IReadOnlyList<Purchase> Purchases => _purchases;

    public static bool IsGoogleStoreSelected => PurchasingService.Instance.Store == StoreKind.GooglePlay;

    public static bool IsAppleStoreSelected =>
        PurchasingService.Instance.Store is StoreKind.AppleAppStore or StoreKind.MacAppStore;

    /// <summary>Whether a transaction was dealt with before, so that the store only wants an answer.</summary>
    public Func<Purchase, bool> IsKnown { get; set; } = _ => false;

    private static Log Log => Game.Current.Log;

    public void Initialize(Component component, IEnumerable<Core.Product> products)
    {
        // The start is tried once. After a failure Status is Error, so another call returns here
        // without doing anything.
        if (Status != ModuleStatus.WaitingInitialization)
        {
            return;
        }
        Debug.Log("[IAP] Initializing Engine Market");
        Status = ModuleStatus.Initializing;
        ConfiguredProducts = [.. products];
        // The clock starts before the service does, so a service that never answers still ends in
        // an error.
        component.StartRoutine(WatchTime());
        try
        {
            // Products with an empty id are not registered with the store, though they stay in
            // ConfiguredProducts.
            PurchasingService.Instance.Start(
                this,
                [.. ConfiguredProducts.Where(product => !string.IsNullOrEmpty(product.ProductId)).Select(product =>
                    new ProductDefinition(product.ProductId, product.ProductType.ToPluginProductType()))]);
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
            Fail(exception.Message);
        }
    }

    public void OnInitialized(StoreController controller, StoreExtensions extensions)
    {
        (_storeController, _extensions) = (controller, extensions);
        // ConfiguredProducts is set by then, since Initialize fills it before it hands this
        // listener to the service.
        _productConverter = new ProductConverter(ConfiguredProducts!, controller.Products);
        Debug.Log("[IAP] Looping products available in store");
        // The lists must be filled before Status turns Ready and the event goes out, because
        // listeners read products and prices from them. An answer after the time-out takes the
        // same path, so Status can go from Error to Ready.
        HandleRetrievedProducts(_productConverter);
        Status = ModuleStatus.Ready;
        Log.Guard(OnMarketReady, "A listener failed when the market was ready");
    }

    public void OnInitializeFailed(StartFailureReason reason) => OnInitializeFailed(reason, "");

    public void OnInitializeFailed(StartFailureReason reason, string message)
    {
        // With the message "no network" the error text ends in ", message: no network"; with an
        // empty one it stops after the reason.
        var detail = string.IsNullOrEmpty(message) ? "" : ", message: " + message;
        Debug.LogWarningFormat(
            "[IAP] {0} failed to initialize. Reason: {1}{2}", nameof(EngineMarket), reason, detail);
        Fail($"Reason: {reason}{detail}");
    }

    /// <summary>
    /// Each refusal only logs a warning: no event is raised and a purchase in progress stays as it
    /// is. The checks run from the cheapest to the lookup in the store, which needs the controller.
    /// </summary>
    public void PurchaseProduct(string productId)
    {
        if (string.IsNullOrEmpty(productId))
        {
            Debug.LogWarning("[IAP] Tried to start a purchase with null product id.");
        }
        else if (IsPurchaseInProgress)
        {
            Debug.LogWarning("[IAP] Another purchase is already in progress.");
        }
        else if (_storeController is null)
        {
            Debug.LogWarning(NoController);
        }
        else if (_storeController.Find(productId) is not { } product)
        {
            Debug.LogWarning($"[IAP] No product with id `{productId}` found in the store configuration.");
        }
        else
        {
            // Marked before the store is asked, so that an answer arriving within the call already
            // finds the product in progress.
            _productBeingBought = productId;
            _storeController.Purchase(product);
        }
    }

    public void ResetPurchases()
    {
        if (_storeController is null)
        {
            Debug.LogWarning(NoController);
            return;
        }
        // Clears this session's list and the store's memory only. The log in MarketMementoHolder
        // is untouched, so transactions in it are still known.
        _purchases.Clear();
        _storeController.ForgetPurchases();
    }

    /// <summary>The store hears that the player has got what he paid for once the disk holds it.</summary>
    public bool ProcessPurchase(StoreProduct product)
    {
        Debug.Log($"[IAP] Successfully purchased `{product.Id}`");
        // Take runs inside one joint change, so what the listeners save is written together, and
        // the result of that write becomes the answer to the store.
        var isOnDisk = Game.Current.Preferences.ChangeTogether(() => Take(product));
        // Must follow Take, which compares the product with _productBeingBought; clearing it
        // earlier would make a purchase during a restore look restored.
        EndPurchaseOf(product);
        return isOnDisk;
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailure failure) =>
        OnPurchaseFailed(product, failure.Reason);

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason)
    {
        Debug.LogFormat("[IAP] Purchase failed for product `{0}`, reason: {1}", product.Id, reason);
        Debug.LogFormat("[IAP] Store specific error code: {0}", _extensions?.LastErrorCode);
        if (_extensions?.LastPurchaseFailure is { } failure)
        {
            Debug.Log("[IAP] Purchase failure description message: " + failure.Message);
        }
        // The store already holds this transaction for the player, so the product is handed out
        // here as a success, in one joint change like an ordinary purchase.
        if (reason == PurchaseFailureReason.DuplicateTransaction)
        {
            Game.Current.Preferences.ChangeTogether(() => CheckAndroidDuplicateTransaction(product));
        }
        Log.Guard(
            OnPurchasedProductFailure, reason.ToKtPurchaseFailReason(), "A listener failed when a purchase had failed");
        // Comes after the event, so listeners still see the purchase of this product as in
        // progress, and one that starts another from there is refused.
        EndPurchaseOf(product);
    }

    public void RestorePurchasedProducts()
    {
        Log.Guard(OnRestoreStarted, "A listener failed when a restore began");
        // Purchases of an earlier restore must not be reported again with this one.
        _restoredPurchases.Clear();
        if (IsGoogleStoreSelected && _extensions is not null)
        {
            _isRestoring = true;
            _extensions.RestoreTransactions(OnTransactionsRestored);
        }
    }

    /// <summary>
    /// Searches all configured products, sold by the store or not. Gives null for an unknown id and
    /// before Initialize.
    /// </summary>
    public Core.Product? FindKtProductInfo(string productId) =>
        ConfiguredProducts?.Find(product => product.ProductId == productId);

    private IEnumerator<Wait?> WatchTime()
    {
        yield return Wait.Seconds(TimeoutDuration);
        // Does nothing when the service has answered in time, since Status is then Ready or Error.
        if (Status == ModuleStatus.Initializing)
        {
            Debug.Log("[IAP] Market initialization timed out.");
            Fail("Market failed to initialize in given time.");
        }
    }

    private void Fail(string reason)
    {
        // Set before the event, so that a listener which reads Status finds Error.
        Status = ModuleStatus.Error;
        Log.Guard(OnMarketError, reason, "A listener failed when the market had failed");
    }

    private void HandleRetrievedProducts(ProductConverter converter)
    {
        var report = new System.Text.StringBuilder("[IAP] Retrieved Products:");
        foreach (var storeProduct in converter.PluginProducts)
        {
            // Besides finding the app's product, the converter copies the store's type and, if it
            // is available, its prices into it. Store products that the app has not configured are
            // skipped.
            if (converter.PluginProductToKtProduct(storeProduct) is { } product)
            {
                report.AppendLine(Sort(storeProduct, product));
            }
        }
        Debug.Log(report);
    }

    /// <summary>Puts a product where it belongs and says what was found.</summary>
    private string Sort(StoreProduct storeProduct, Core.Product product)
    {
        var description = $"{storeProduct.Id} - {storeProduct.DumpInfo()}";
        if (!storeProduct.IsAvailable)
        {
            UnavailableProducts.Add(product);
            return "Unavailable: " + description;
        }
        AvailableProducts.Add(product);
        AvailableProductNames.Add(product.ProductId);
        var found = $"Available: {description}{Environment.NewLine}";
        if (!storeProduct.HasReceipt)
        {
            return found + "No receipt for " + description;
        }
        // The converter has just set the type from the store's, so this follows the store and not
        // what the app configured. A subscription found here joins Purchases without a success
        // event.
        if (product.IsSubscription)
        {
            _purchases.Add(Purchase.From(storeProduct));
            return $"{found}[IAP] Ongoing subscription found: {storeProduct.Id}. Processing.";
        }
        Debug.LogWarning($"[IAP] Product {storeProduct.Id} has a receipt but is not a subscription.");
        return found + "Has receipt but is not subscription: " + description;
    }

    /// <summary>
    /// A transaction ends in one of three ways: gathered for the restore event, told as a new
    /// purchase, or, when IsKnown recognises it, passed over so that the store merely gets its
    /// answer. The product being bought counts as new even while a restore runs.
    /// </summary>
    private void Take(StoreProduct product)
    {
        var purchase = Purchase.From(product);
        // What can be used up is never restored: it was bought and has not been delivered before.
        if (_isRestoring && product.Id != _productBeingBought && product.Type != StoreProductType.Consumable)
        {
            _restoredPurchases.Add(purchase);
            // Subscriptions also count as owned in Purchases; other restored products appear only
            // in the restore event.
            if (product.Type == StoreProductType.Subscription)
            {
                AddUnlessOwned(purchase);
            }
        }
        else if (!IsKnown(purchase))
        {
            // Added before the event, so listeners already find the purchase in Purchases.
            _purchases.Add(purchase);
            TellOfSuccess(purchase);
        }
    }

    /// <summary>The player has paid for it before: now he gets it.</summary>
    private void CheckAndroidDuplicateTransaction(StoreProduct product)
    {
        var purchase = Purchase.From(product);
        // The event goes out even if Purchases already holds the product; only the second entry is
        // avoided.
        AddUnlessOwned(purchase);
        TellOfSuccess(purchase);
        FirebaseCrashlytics.Instance.LogAsync($"Enabled product {product.Id} from a duplicate transaction.")
            .FireAndForget();
    }

    private void OnTransactionsRestored(bool isSuccess, string error)
    {
        // Switched off before listeners are told, so a purchase that comes from now on is treated
        // as new.
        _isRestoring = false;
        Debug.LogFormat(
            "[IAP] Transactions restored result: {0}{1}", isSuccess, error.Length > 0 ? ", error: " + error : "");
        const string failure = "A listener failed after a restore";
        if (isSuccess)
        {
            // One joint change, so that everything the listeners save for the restored products is
            // written together.
            Game.Current.Preferences.ChangeTogether(
                () => Log.Guard(OnRestoreProductsSuccess, _restoredPurchases, failure));
        }
        else
        {
            Log.Guard(OnRestoreProductsFailure, error, failure);
        }
    }

    private void AddUnlessOwned(Purchase purchase)
    {
        // Compares product ids, not transactions: a renewed subscription with a new transaction id
        // adds no second entry.
        if (!_purchases.Exists(known => known.ProductId == purchase.ProductId))
        {
            _purchases.Add(purchase);
        }
    }

    private void TellOfSuccess(Purchase purchase) =>
        Log.Guard(OnPurchasedProductSuccess, purchase, "A listener failed when a product was bought");

    /// <summary>A purchase of another product goes on: this one came from an earlier run or from a restore.</summary>
    private void EndPurchaseOf(StoreProduct product)
    {
        // While "gems" is being bought, a late answer for "pass" leaves the mark on "gems"; only
        // an answer for "gems" clears it.
        if (_productBeingBought == product.Id)
        {
            _productBeingBought = null;
        }
    }
}
