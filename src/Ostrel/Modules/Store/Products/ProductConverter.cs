using Phone;

namespace Ostrel;

/// <summary>Finds the app's products in what the store tells.</summary>
/// <param name="ostrelProducts">As the app has registered them.</param>
/// <param name="pluginProducts">As the store knows them.</param>
public sealed class ProductConverter(
    IReadOnlyList<Core.Product> ostrelProducts, IReadOnlyList<StoreProduct> pluginProducts)
{
    public IReadOnlyList<Core.Product> OstrelProducts => ostrelProducts;
    public IReadOnlyList<StoreProduct> PluginProducts => pluginProducts;

    public Core.Product? ResolveProductId(string? productId)
    {
        if (string.IsNullOrEmpty(productId))
        {
            Debug.LogError("[IAP] Tried to resolve a null product id.");
            return null;
        }
        return ostrelProducts.FirstOrDefault(product => product.ProductId == productId);
    }

    /// <summary>The app's own product, which now knows what the store knows.</summary>
    public Core.Product? PluginProductToKtProduct(StoreProduct storeProduct)
    {
        if (ResolveProductId(storeProduct.Id) is not { } product)
        {
            return null;
        }
        product.ProductType = storeProduct.Type.ToKtProductType();
        if (storeProduct.IsAvailable)
        {
            product.Fill(storeProduct);
        }
        return product;
    }
}
