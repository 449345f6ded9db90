/*
 * Translates between the store plugin's product kinds and the app's own, and puts a product's
 * details into one line of text. The two translations mirror each other, and both send every kind
 * that they do not name to Consumable.
 */
using Phone;

namespace Ostrel;

public enum ProductType
{
    /// <summary>May be bought again and again.</summary>
    Consumable = 0,

    /// <summary>
    /// The values lie apart from zero, so a ProductType that nobody has set reads as Consumable.
    /// </summary>
    NonConsumable = 10,
    Subscription = 20,
}

public static class ProductTypeHelper
{
    public static bool IsConsumable(this ProductType type) => type == ProductType.Consumable;
}

public static class ProductExtensions
{
    /// <summary>
    /// Never throws: a plugin kind without an arm here comes back as Consumable, so a new kind
    /// needs an arm in both directions.
    /// </summary>
    public static ProductType ToKtProductType(this StoreProductType type) => type switch
    {
        StoreProductType.NonConsumable => ProductType.NonConsumable,
        StoreProductType.Subscription => ProductType.Subscription,
        _ => ProductType.Consumable,
    };

    public static StoreProductType ToPluginProductType(this ProductType type) => type switch
    {
        ProductType.NonConsumable => StoreProductType.NonConsumable,
        ProductType.Subscription => StoreProductType.Subscription,
        _ => StoreProductType.Consumable,
    };

    /// <summary>For the log.</summary>
    public static string DumpInfo(this Core.Product product) => string.Join(", ",
        product.Title, product.Description, product.IsoCurrencyCode, product.LocalizedPrice,
        product.LocalizedPriceString);

    /// <inheritdoc cref="DumpInfo(Core.Product)"/>
    public static string DumpInfo(this StoreProduct product) => string.Join(", ",
        product.Title, product.Description, product.CurrencyCode, FormattableString.Invariant($"{product.Price}"),
        product.PriceText, product.TransactionId);
}
