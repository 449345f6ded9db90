using Phone;

namespace Ostrel.Core;

/// <summary>A product as the market sells it. What the store knows of it is empty until the market has asked, and stays
/// so when the store does not sell it.</summary>
public sealed class Product
{
    public Product()
    {
    }

    public Product(string productId, ProductType productType)
    {
        (ProductId, ProductType) = (productId, productType);
        Formatter = new CurrencyFormatter(this);
    }

    /// <summary>One that needs no other prices than this.</summary>
    public Product(
        string productId, ProductType productType, string title, string description, string localizedPriceString)
    {
        (ProductId, ProductType) = (productId, productType);
        (Title, Description, LocalizedPriceString) = (title, description, localizedPriceString);
    }

    public string ProductId { get; set; } = "";
    public ProductType ProductType { get; set; }
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";

    /// <summary>The store's own text, such as "$4.99".</summary>
    public string LocalizedPriceString { get; set; } = "";

    public decimal LocalizedPrice { get; set; }
    public string IsoCurrencyCode { get; set; } = "";
    public string CurrencySymbol { get; set; } = "";

    /// <summary>Writes prices as the store does. The products of the app have one.</summary>
    public CurrencyFormatter? Formatter { get; set; }

    public bool IsSubscription => ProductType == ProductType.Subscription;

    /// <summary>A product without id and type, for its price.</summary>
    public static Product FromPluginProduct(StoreProduct storeProduct)
    {
        var product = new Product();
        product.Formatter = new CurrencyFormatter(product);
        product.Fill(storeProduct);
        return product;
    }

    /// <summary>Takes over what the store knows.</summary>
    internal void Fill(StoreProduct storeProduct)
    {
        Title = storeProduct.Title;
        Description = storeProduct.Description;
        LocalizedPriceString = storeProduct.PriceText;
        LocalizedPrice = storeProduct.Price;
        IsoCurrencyCode = storeProduct.CurrencyCode;
        CurrencySymbol = CurrencyUtilities.GetCurrencySymbol(IsoCurrencyCode);
        Formatter?.CreateFormat();
    }
}
