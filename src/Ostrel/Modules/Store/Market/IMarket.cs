using Engine;

namespace Ostrel;

/// <summary>
/// The platform's shop, where products cost real money. For the main thread.
/// <para>What a purchase brings is given once, whenever the app ends in between: see
/// <see cref="MarketMementoHolder"/>.</para>
/// </summary>
public interface IMarket : IModuleStatus, ICanRestorePurchases
{
    /// <summary>The products and their prices are known. Raised once.</summary>
    event Action? OnMarketReady;

    /// <summary>The market has not started; the text says why. It may still become ready later.</summary>
    event Action<string>? OnMarketError;

    /// <summary>The player has paid. All listeners hear it, in the order of subscription, before the store
    /// does.</summary>
    event Action<Purchase>? OnPurchasedProductSuccess;

    event Action<PurchaseFailReason>? OnPurchasedProductFailure;

    /// <summary>Whether a purchase was started and has neither succeeded nor failed. A start that was refused leaves it
    /// as it is and raises no event.</summary>
    bool IsPurchaseInProgress { get; }

    /// <summary>Those of the app's products that the store does not sell.</summary>
    List<Core.Product> UnavailableProducts { get; }

    List<string> AvailableProductNames { get; }

    /// <summary>Those that it sells, with their prices.</summary>
    List<Core.Product> AvailableProducts { get; }

    /// <summary>The purchases since the start, and the subscriptions of earlier runs that still last.</summary>
    IReadOnlyList<Purchase> Purchases { get; }

    /// <param name="component">Runs the market's time-out.</param>
    /// <param name="products">What the app sells.</param>
    void Initialize(Component component, IEnumerable<Core.Product> products);

    void PurchaseProduct(string productId);

    /// <summary>For testers: from now on the player has bought nothing. What he has got stays with him.</summary>
    void ResetPurchases();

    Core.Product? FindKtProductInfo(string productId);
}

public interface ICanRestorePurchases
{
    event Action<IReadOnlyList<Purchase>>? OnRestoreProductsSuccess;

    event Action<string>? OnRestoreProductsFailure;

    void RestorePurchasedProducts();
}
