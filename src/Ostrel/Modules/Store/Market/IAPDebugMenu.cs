/*
 * Builds a debug page that shows the state of the market and lets a tester buy, restore and reset.
 * AddRows adds what works without a ready market and so allows for a missing one, while
 * AddServiceRows lists single products and needs the market. Most rows take functions, so they
 * read the market when asked and not when the page is built. A restore is followed by subscribing
 * two static handlers, which unsubscribe themselves at the first answer and show a popup.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Shows what the market sells and has sold, and tries it.</summary>
public sealed class IAPDebugMenu : ServiceDebugMenuPage
{
    private const string NoMarket = "MarketManager is NULL";

    public override string PageTitle => "IAP";

    /// <summary>
    /// A missing market also counts as not ready, because the pattern fails on null.
    /// </summary>
    protected override bool IsServiceReady => Market is { Status: ModuleStatus.Ready };

    private static IMarket? Market => MarketManager.Instance?.Market;

    private static IMarketStatistics? Revenue => Statistics.Instance?.MarketStatistics;

    protected override void AddRows()
    {
        AddText("Status", () => Market is { } market ? $"{market.GetType().Name} is {market.Status}" : NoMarket);
        // The sum is divided by 100 and written as US currency: 1234 shows as $12.34. Without
        // statistics the text is null.
        AddText("Cumulative IAP Revenue",
            () => (Revenue?.CumulativeIapRevenue / 100f)?.ToString("C", MarketManager.UsCultureInfo));
        AddText("Last Currency Iso Symbol", () => Revenue?.IsoCurrencySymbol);
        AddText("Inventory", GetInventoryInfo);
        AddButton("Rebuild Page", RebuildPage);
        if (!Native.IsIos)
        {
            AddButton("Apply Non Consumable Purchases", () => StoreModule.Instance?.ApplyPurchasedNonConsumables());
        }
        AddButton("Reset Purchases", () => Market?.ResetPurchases());
        AddButton("Restore Purchased Products", RestorePurchasedProducts);
    }

    protected override void AddServiceRows()
    {
        var market = Market!;
        // The ids are read once, while the rows are built. Products that become available later
        // need Rebuild Page.
        foreach (var id in market.AvailableProductNames)
        {
            AddText(id, () => GetNativeProductInfo(id));
            AddButton($"Purchase {id}", () => market.PurchaseProduct(id));
        }
        foreach (var product in market.UnavailableProducts)
        {
            // No purchase button here, since the store does not sell these.
            AddText(product.ProductId, $"{product.ProductType} - Unavailable".ToRed());
        }
        AddLongText("Purchases", () =>
            List(market.Purchases.Select(purchase => $"{purchase.ProductId} {"Purchased".ToGreen()}")));
        AddText("Time Now", () => $"{Game.Clock.GetLocalNow().DateTime}");
        AddLongText("Available Products", () => Dump(market.AvailableProducts));
        AddLongText("Unavailable Products", () => Dump(market.UnavailableProducts));
        AddLongText("Lifetime Purchases", () => List(MarketManager.Instance!.MarketMementoHolder.LifetimePurchases
            .Select(entry => $"Bought: {entry.Item1.ProductId} \n |---- on: {entry.Item2}")));

        // Looks the id up among the configured products, and says so in yellow when it is not
        // there.
        string GetNativeProductInfo(string id) => market.FindKtProductInfo(id) is { } product
            ? $"{product.ProductType} {product.CurrencySymbol}{product.LocalizedPrice}"
            : "is not Native".ToYellow();
    }

    private static string GetInventoryInfo()
    {
        if (Market is not { } market)
        {
            return NoMarket;
        }
        // Five available products, two unavailable and one purchase give "Products 5 Invalid 2
        // Purchased 1"; the middle part is left out when nothing is unavailable.
        var invalid = market.UnavailableProducts.Count;
        return $"Products {market.AvailableProducts.Count} {(invalid > 0 ? $"Invalid {invalid}".ToRed() : "")} "
            + $"Purchased {market.Purchases.Count}";
    }

    private static string Dump(IEnumerable<Core.Product> products) =>
        List(products.Select(product => $" - {product.DumpInfo()}"));

    /// <summary>
    /// An empty sequence shows as "None" instead of a blank row.
    /// </summary>
    private static string List(IEnumerable<string> lines) => string.Join('\n', lines.DefaultIfEmpty("None"));

    private static void RestorePurchasedProducts()
    {
        if (Market is { } market)
        {
            // The last restore may never have been answered.
            StopListening(market);
            // Must come before the restore call, so that an answer given at once is heard.
            market.OnRestoreProductsSuccess += TellOfSuccess;
            market.OnRestoreProductsFailure += TellOfFailure;
            market.RestorePurchasedProducts();
        }
    }

    private static void StopListening(IMarket market)
    {
        // Removing a handler that is not subscribed does nothing, so this may be called at any
        // time. The handlers are static, so it also removes those that another page instance
        // added.
        market.OnRestoreProductsSuccess -= TellOfSuccess;
        market.OnRestoreProductsFailure -= TellOfFailure;
    }

    private static void TellOfSuccess(IReadOnlyList<Purchase> purchases)
    {
        // Both handlers go, whichever was called, so a later restore started elsewhere opens no
        // popup.
        StopListening(Market!);
        var ids = string.Join('\n', purchases.Select(purchase => purchase.ProductId));
        NativePopups.Notify("Restored Products", ids, "Close", null);
    }

    private static void TellOfFailure(string error)
    {
        StopListening(Market!);
        NativePopups.Notify("Error restoring products: " + error);
    }
}
