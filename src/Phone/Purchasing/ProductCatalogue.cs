/*
 * Matches the products that the app registers with the entries of phone/products.json and builds a
 * StoreProduct for each, with its texts, price and picture. PurchasingService loads it when the
 * store opens and describes each distinct product id once; StoreController then keeps those
 * objects and writes receipts on them.
 */
using Engine;
using Kit;

namespace Phone;

/// <summary>What the store has to sell for the app.</summary>
[AssetPath("phone/products.json")]
internal sealed class ProductCatalogue
{
    public List<Entry> Products { get; init; } = [];

    /// <summary>The product with what the store knows of it.</summary>
    public StoreProduct Describe(ProductDefinition product)
    {
        // Id, type and availability must all match. A product registered as Consumable but listed
        // as Subscription is treated like an unknown one: it keeps only its id and type, and
        // IsAvailable stays false.
        var known = Products.Find(entry => entry.Id == product.Id && entry.Type == product.Type && entry.IsAvailable);
        return known is null
            ? new StoreProduct { Id = product.Id, Type = product.Type }
            : new StoreProduct
            {
                Id = product.Id,
                Type = product.Type,
                IsAvailable = true,
                Title = Words.Get(known.TitleKey),
                Description = Words.Get(known.DescriptionKey),
                PriceText = known.PriceText,
                Price = known.Price,
                CurrencyCode = known.CurrencyCode,
                Picture = known.Picture,
            };
    }

    internal sealed class Entry
    {
        public required string Id { get; init; }
        public required StoreProductType Type { get; init; }
        public required string TitleKey { get; init; }
        public required string DescriptionKey { get; init; }
        public required string PriceText { get; init; }
        public required decimal Price { get; init; }
        public required string CurrencyCode { get; init; }
        public required string Picture { get; init; }
        public bool IsAvailable { get; init; } = true;
    }
}
