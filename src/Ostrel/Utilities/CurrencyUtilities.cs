/*
 * Gives the sign of a currency and the text of an amount as two separate strings, which the caller
 * joins. Signs come from a fixed table, while number formats come from the cultures that the
 * system knows, through a map from currency to culture that is built on first use and then shared.
 * The table of signs heeds the case of a code and the map of cultures does not: "usd" finds a
 * culture, but as a sign it comes back as "usd".
 */
using System.Globalization;

namespace Ostrel;

/// <summary>Signs and number formats of the world's currencies, by ISO 4217 code.</summary>
public static class CurrencyUtilities
{
    /// <summary>Signs written from right to left end in a mark that keeps the following number in its place.</summary>
    public static readonly IReadOnlyDictionary<string, string> Currencies = new Dictionary<string, string>
    {
        ["AED"] = "د.إ.\u200F",
        ["AFN"] = "؋ ",
        ["ALL"] = "Lek",
        ["AMD"] = "դր.",
        ["ARS"] = "$",
        ["AUD"] = "$",
        ["AZN"] = "man.",
        ["BAM"] = "KM",
        ["BDT"] = "৳",
        ["BGN"] = "лв.",
        ["BHD"] = "د.ب.\u200F ",
        ["BND"] = "$",
        ["BOB"] = "$b",
        ["BRL"] = "R$",
        ["BYR"] = "р.",
        ["BZD"] = "BZ$",
        ["CAD"] = "$",
        ["CHF"] = "fr.",
        ["CLP"] = "$",
        ["CNY"] = "¥",
        ["COP"] = "$",
        ["CRC"] = "₡",
        ["CSD"] = "Din.",
        ["CZK"] = "Kč",
        ["DKK"] = "kr.",
        ["DOP"] = "RD$",
        ["DZD"] = "DZD",
        ["EEK"] = "kr",
        ["EGP"] = "ج.م.\u200F ",
        ["ETB"] = "ETB",
        ["EUR"] = "€",
        ["GBP"] = "£",
        ["GEL"] = "Lari",
        ["GTQ"] = "Q",
        ["HKD"] = "HK$",
        ["HNL"] = "L.",
        ["HRK"] = "kn",
        ["HUF"] = "Ft",
        ["IDR"] = "Rp",
        ["ILS"] = "₪",
        ["INR"] = "₹",
        ["IQD"] = "د.ع.\u200F ",
        ["IRR"] = "ريال ",
        ["ISK"] = "kr.",
        ["JMD"] = "J$",
        ["JOD"] = "د.ا.\u200F ",
        ["JPY"] = "¥",
        ["KES"] = "S",
        ["KGS"] = "сом",
        ["KHR"] = "៛",
        ["KRW"] = "₩",
        ["KWD"] = "د.ك.\u200F ",
        ["KZT"] = "Т",
        ["LAK"] = "₭",
        ["LBP"] = "ل.ل.\u200F ",
        ["LKR"] = "රු.",
        ["LTL"] = "Lt",
        ["LVL"] = "Ls",
        ["LYD"] = "د.ل.\u200F ",
        ["MAD"] = "د.م.\u200F ",
        ["MKD"] = "ден.",
        ["MNT"] = "₮",
        ["MOP"] = "MOP",
        ["MVR"] = "ރ.",
        ["MXN"] = "$",
        ["MYR"] = "RM",
        ["NIO"] = "N",
        ["NOK"] = "kr",
        ["NPR"] = "रु",
        ["NZD"] = "$",
        ["OMR"] = "ر.ع.\u200F ",
        ["PAB"] = "B/",
        ["PEN"] = "S/",
        ["PHP"] = "₱",
        ["PKR"] = "Rs",
        ["PLN"] = "zł",
        ["PYG"] = "Gs",
        ["QAR"] = "ر.ق.\u200F ",
        ["RON"] = "lei",
        ["RSD"] = "Din.",
        ["RUB"] = "р.",
        ["RWF"] = "RWF",
        ["SAR"] = "ر.س.\u200F ",
        ["SEK"] = "kr",
        ["SGD"] = "$",
        ["SYP"] = "ل.س.\u200F ",
        ["THB"] = "฿",
        ["TJS"] = "т.р.",
        ["TMT"] = "m.",
        ["TND"] = "د.ت.\u200F ",
        ["TRY"] = "TL",
        ["TTD"] = "TT$",
        ["TWD"] = "NT$",
        ["UAH"] = "₴",
        ["USD"] = "$",
        ["UYU"] = "$U",
        ["UZS"] = "so'm",
        ["VEF"] = "Bs. F.",
        ["VND"] = "₫",
        ["XOF"] = "XOF",
        ["YER"] = "ر.ي.\u200F ",
        ["ZAR"] = "R",
        ["ZWL"] = "Z$",
    };

    /// <summary>
    /// Lazy, because it asks for the region of each specific culture, and that work is done only
    /// once. Grouping accepts a null key but a dictionary does not, so cultures without a currency
    /// must be dropped before the last step. Groups keep the order of GetCultures, so where many
    /// cultures share a currency, as with EUR, the one listed first decides separators and digit
    /// grouping.
    /// </summary>
    private static readonly Lazy<Dictionary<string, CultureInfo>> CulturesOfCurrencies = new(() => CultureInfo
        .GetCultures(CultureTypes.SpecificCultures)
        .GroupBy(CurrencyOf, StringComparer.OrdinalIgnoreCase)
        .Where(cultures => cultures.Key is not null)
        .ToDictionary(cultures => cultures.Key!, cultures => cultures.First(), StringComparer.OrdinalIgnoreCase));

    /// <summary>One culture for each currency: the first that pays with it.</summary>
    public static IReadOnlyDictionary<string, CultureInfo> IsoCurrenciesToACultureMap => CulturesOfCurrencies.Value;

    /// <summary>The sign of a currency; a code without one is its own sign.</summary>
    public static string GetCurrencySymbol(string? code) =>
        string.IsNullOrEmpty(code) ? "" : Currencies.GetValueOrDefault(code, code);

    /// <summary>The amount without a sign, cut to two decimals.</summary>
    public static string FormatCurrency(decimal amount, string? code)
    {
        // Truncate cuts towards zero: 1.239 becomes 123.9, then 123, then 1.23, and -1.239 becomes
        // -1.23. This has to come before the formatting, since "N2" alone would round to 1.24. The
        // multiplication throws an OverflowException for amounts within a factor of 100 of the
        // decimal limit.
        var cut = decimal.Truncate(amount * 100) / 100;
        // With a known currency there are always two decimals and the culture's grouping, so
        // 1234.5 may read "1,234.50". Without one the plain invariant text has neither: "1234.5".
        return !string.IsNullOrEmpty(code) && IsoCurrenciesToACultureMap.TryGetValue(code, out var culture)
            ? cut.ToString("N2", culture)
            : cut.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>None for a culture without a region, of which Windows may have some.</summary>
    private static string? CurrencyOf(CultureInfo culture)
    {
        // The failure is caught for each culture by itself; if it got out, building the whole map
        // would fail, and Lazy would throw the same exception again at each later use.
        try
        {
            return new RegionInfo(culture.Name).ISOCurrencySymbol;
        }
        catch (ArgumentException)
        {
            // Null puts the culture into the group that the map leaves out.
            return null;
        }
    }
}
