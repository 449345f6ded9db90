namespace Ostrel;

/// <summary>Writes prices in the form in which the store writes the product's own.</summary>
public sealed class CurrencyFormatter(Core.Product product)
{
    private const string Amount = "{0}";

    private string _currencyFormat = Amount;

    /// <summary>Learns the form from the store's price text; without a currency sign in it there is none.</summary>
    public void CreateFormat()
    {
        if (string.IsNullOrEmpty(product.CurrencySymbol))
        {
            return;
        }
        var text = product.LocalizedPriceString;
        if (text.Contains(product.CurrencySymbol, StringComparison.Ordinal))
        {
            _currencyFormat = FindStringAndCreateFormat(text, product.CurrencySymbol);
        }
        else if (text.Contains(product.IsoCurrencyCode, StringComparison.Ordinal))
        {
            _currencyFormat = FindStringAndCreateFormat(text, product.IsoCurrencyCode);
        }
    }

    public string FormatPriceAsLocalizedString() => Format(product.LocalizedPrice);

    /// <summary>Amounts are cut, and the nearest number to 4.99 lies below it: it shows 4.98.</summary>
    public string FormatPriceAsLocalizedString(float price) => Format((decimal)(double)price);

    /// <summary>The product's price times so much.</summary>
    public string FormatPriceAsLocalizedStringWithFactor(float factor) =>
        Format(product.LocalizedPrice * (decimal)factor);

    private static string FindStringAndCreateFormat(string text, string sign)
    {
        var start = text.IndexOf(sign, StringComparison.Ordinal);
        var neighbour = start > 0 ? start - 1 : sign.Length;
        var blank = neighbour < text.Length && char.IsWhiteSpace(text[neighbour]) ? " " : "";
        return start > 0 ? Amount + blank + sign : sign + blank + Amount;
    }

    private string Format(decimal amount) =>
        _currencyFormat.Replace(Amount, CurrencyUtilities.FormatCurrency(amount, product.IsoCurrencyCode));
}
