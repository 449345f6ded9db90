/*
 * Builds a debug page for the store from two sets of rows. The first shows the status and can
 * start the market even while there is no store module; the second lists every assortment and
 * price list with buttons that buy. Every row gets its data from the running StoreModule. The
 * second set uses the module without a null check, so it must be built only while IsServiceReady
 * holds.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Lists what the app sells, and buys it.</summary>
public sealed class StoreDebugMenu : ServiceDebugMenuPage
{
    public override string PageTitle => "Store";

    protected override bool IsServiceReady => Store is { Status: ModuleStatus.Ready };

    private static StoreModule? Store => StoreModule.Instance;

    protected override void AddRows()
    {
        // Does nothing when there is a market already or no catalogue yet, because
        // InitializeMarket returns early in both cases.
        AddButton("Initialize Market", () => Store?.InitializeMarket());
        AddText("Status", GetStatus);
    }

    protected override void AddServiceRows()
    {
        // The list is null while the store has no market, even if the catalogue has arrived; the
        // page then shows price lists only.
        foreach (var assortment in Store!.Assortments ?? [])
        {
            AddAssortment(assortment);
        }
        foreach (var priceList in Store.PriceLists ?? [])
        {
            AddText(priceList.PriceListId, $"Items {$"{priceList.Items.Count}".ToCyan()}");
            foreach (var item in priceList.Items)
            {
                var price = $"Price {item.Price}".ToYellow();
                // Spends the player's coins. The result is dropped, so a refusal, for lack of
                // coins or of room, shows nothing here.
                AddButton(
                    $"{"Buy".ToGreen()} {$"{item.Count}".ToCyan()} {item.ItemId} {price}", () => Store.Purchase(item));
            }
        }
    }

    private static string GetStatus()
    {
        return Store is not { } store ? "Instance is NULL".ToYellow()
            : $"Assortments {Count(store.Assortments)} PriceLists {Count(store.PriceLists)} "
                + $"Coins {$"{Inventory.Instance?.GetCoins()}".ToYellow()}";

        // Tells a list that is missing from one that is empty: null gives NULL, an empty list
        // gives 0.
        static string Count<T>(IEnumerable<T>? list) => list is null ? "NULL".ToYellow() : $"{list.Count()}".ToCyan();
    }

    private void AddAssortment(Assortment assortment)
    {
        AddText(assortment.AssortmentId, $"Products {$"{assortment.Products.Count}".ToCyan()}");
        foreach (var product in assortment.Products)
        {
            AddPurchase(product.ProductId, product.ProductId);
            foreach (var item in product.Items)
            {
                // An item with a time is shown by its seconds, and its count is then left out;
                // only zero seconds bring up the count.
                AddText($" - {item.ItemId}", item.Seconds != 0
                    ? $"Seconds {$"{item.Seconds}".ToCyan()}"
                    : $"Count {$"{item.Count}".ToCyan()}");
            }
        }
        assortment.Subscriptions.ForEach(AddSubscription);
        foreach (var group in assortment.LinkedSubscriptions)
        {
            AddText("Linked Subscriptions", $"{group.Count}");
            group.ForEach(AddSubscription);
        }
    }

    private void AddSubscription(string id) => AddPurchase($"subscription {id}", id);

    private void AddPurchase(string name, string productId) =>
        AddButton($"{"Buy".ToGreen()} {name}", () => Store?.Purchase(productId));
}
