/*
 * Checks how a product from the phone's store is turned into the library's own: where the currency
 * sign goes, how amounts are cut and how failure numbers are mapped.
 */
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class ProductTests
{
    [Theory]
    [InlineData("4,99 €", "EUR", "{0} €")]
    [InlineData("4,99\u00A0€", "EUR", "{0} €")]
    [InlineData("$4.99", "USD", "${0}")]
    [InlineData("US$4.99", "USD", "{0}$")]
    [InlineData("EUR 4,99", "EUR", "EUR {0}")]
    [InlineData("$", "USD", "${0}")]
    [InlineData("4.99", "USD", "{0}")]
    [InlineData("$4.99", "", "{0}")]
    public void Prices_are_written_as_the_store_writes_its_own(string text, string currency, string form)
    {
        var product = Offer(text, 4.99m, currency);
        // The digits come from the library's own formatting, so only the sign and its place are
        // tested. In "US$4.99" the sign is not at the very start, and it ends up behind the
        // number.
        Assert.Equal(
            form.Replace("{0}", CurrencyUtilities.FormatCurrency(7.5m, currency)),
            product.Formatter!.FormatPriceAsLocalizedString(7.5f));
    }

    [Fact]
    public void Amounts_are_cut_to_two_decimals()
    {
        // The float 4.99f lies slightly below 4.99 and is cut to 4.98, while the price itself is a
        // decimal and stays exact. Half of it, 2.495, becomes 2.49.
        var formatter = Offer("$4.99", 4.99m, "USD").Formatter!;
        Assert.Equal(
            ("$4.99", "$4.98", "$2.49"),
            (formatter.FormatPriceAsLocalizedString(), formatter.FormatPriceAsLocalizedString(4.99f),
                formatter.FormatPriceAsLocalizedStringWithFactor(0.5f)));
    }

    /// <summary>
    /// C# lets any number be cast to an enum, so 9 and -1 get as far as the mapping and must not
    /// throw there.
    /// </summary>
    [Theory]
    [InlineData(6, PurchaseFailReason.DuplicateTransaction)]
    [InlineData(9, PurchaseFailReason.Unknown)]
    [InlineData(-1, PurchaseFailReason.Unknown)]
    public void A_reason_that_nobody_knows_is_unknown(int number, PurchaseFailReason reason) =>
        Assert.Equal(reason, ((PurchaseFailureReason)number).ToKtPurchaseFailReason());

    private static Ostrel.Core.Product Offer(string text, decimal price, string currency) => Ostrel.Core.Product
        .FromPluginProduct(new StoreProduct { PriceText = text, Price = price, CurrencyCode = currency });
}
