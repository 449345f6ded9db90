namespace Ostrel;

/// <summary>What the app sells, for money and for coins. Once the library has started it,
/// <see cref="ServiceLocator{T}"/> holds it.</summary>
public interface IStore
{
    /// <summary>Buys a product with real money. The market tells how that ends.</summary>
    void Purchase(string productId);

    /// <summary>Buys an offer with coins; false when nothing was bought.</summary>
    bool Purchase(PriceEntry item);

    /// <summary>What is sold for money; none while there is no market.</summary>
    IEnumerable<Assortment>? Assortments { get; }

    /// <summary>What is sold for coins; none until the catalogue is known.</summary>
    IEnumerable<PriceList>? PriceLists { get; }

    bool HasMadeAtLeastOnePurchase { get; }
}
