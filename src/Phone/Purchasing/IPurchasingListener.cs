namespace Phone;

/// <summary>Hears from the store, on the main thread.</summary>
public interface IPurchasingListener
{
    void OnInitialized(StoreController controller, StoreExtensions extensions);

    void OnInitializeFailed(StartFailureReason reason);

    void OnInitializeFailed(StartFailureReason reason, string message);

    /// <summary>The player has paid for this product, just now or in an earlier run of the app. True tells the store
    /// that he has got what he paid for; otherwise the next start of the app hears of it again.</summary>
    bool ProcessPurchase(StoreProduct product);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailure failure);
}
