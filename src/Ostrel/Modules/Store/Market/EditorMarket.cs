using System.Globalization;
using Engine;

namespace Ostrel;

/// <summary>A market without a store: it has all products but no prices, and every purchase succeeds at once.</summary>
public sealed class EditorMarket : IMarket
{
    private readonly List<Purchase> purchases = [];

    public event Action? OnMarketReady;

    public event Action<string>? OnMarketError
    {
        add { }
        remove { }
    }

    public event Action<Purchase>? OnPurchasedProductSuccess;

    public event Action<PurchaseFailReason>? OnPurchasedProductFailure
    {
        add { }
        remove { }
    }

    public event Action<IReadOnlyList<Purchase>>? OnRestoreProductsSuccess
    {
        add { }
        remove { }
    }

    public event Action<string>? OnRestoreProductsFailure
    {
        add { }
        remove { }
    }

    public ModuleStatus Status { get; private set; }

    public bool IsPurchaseInProgress => false;

    public List<Core.Product> UnavailableProducts { get; } = [];

    public List<string> AvailableProductNames => AvailableProducts.ConvertAll(product => product.ProductId);

    public List<Core.Product> AvailableProducts { get; private set; } = [];

    public IReadOnlyList<Purchase> Purchases => purchases;

    /// <summary>Grants what is bought, after all listeners have heard of it. Where the store module listens to this
    /// market it stays empty, or each purchase would bring twice as much.</summary>
    public IMarketConsumableRegister? ConsumableRegister { private get; set; }

    public void Initialize(Component component, IEnumerable<Core.Product> products)
    {
        Status = ModuleStatus.Ready;
        AvailableProducts = [.. products];
        Game.Current.Log.Guard(OnMarketReady);
    }

    public void PurchaseProduct(string productId)
    {
        var purchase = new Purchase
        {
            ProductId = productId,
            TransactionId = Game.Current.Time.Frame.ToString(CultureInfo.InvariantCulture),
        };
        purchases.Add(purchase);
        Game.Current.Log.Guard(OnPurchasedProductSuccess, purchase);
        ConsumableRegister?.ApplyConsumable(productId);
    }

    public void ResetPurchases() => purchases.Clear();

    public Core.Product? FindKtProductInfo(string productId) =>
        AvailableProducts.Find(product => product.ProductId == productId);

    public void RestorePurchasedProducts()
    {
    }
}

public interface IMarketConsumableRegister
{
    /// <summary>Grants the items of a product; false when it has none.</summary>
    bool ApplyConsumable(string productId);
}
