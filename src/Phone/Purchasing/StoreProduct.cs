namespace Phone;

/// <summary>A product as the store knows it. One that the store does not offer has neither title nor price.</summary>
public sealed class StoreProduct
{
    public string Id { get; init; } = "";

    public StoreProductType Type { get; init; }

    /// <summary>The id under which the store itself keeps it; the same here.</summary>
    public string StoreSpecificId => Id;

    public bool IsAvailable { get; init; }

    public string Title { get; init; } = "";

    public string Description { get; init; } = "";

    /// <summary>What the player sees, such as "$4.99".</summary>
    public string PriceText { get; init; } = "";

    public decimal Price { get; init; }

    /// <summary>Three letters.</summary>
    public string CurrencyCode { get; init; } = "";

    /// <summary>A part of the kit that stands for it.</summary>
    public string Picture { get; init; } = "";

    /// <summary>The purchase of which the store speaks or has spoken last.</summary>
    public string TransactionId { get; set; } = "";

    /// <summary>Proves that the player owns it. What can be used up is owned only until he has got it.</summary>
    public string Receipt { get; set; } = "";

    public bool HasReceipt => Receipt.Length > 0;
}
