/*
 * Holds the factors between dollars and millionths of a dollar and the mediations' names for
 * revenue reports; the two factors are each other's inverse, so neither can change without the
 * other.
 */
namespace Ostrel;

public static class AdsConstants
{
    public const decimal DollarsToMicroDollars = 1_000_000;
    public const decimal MicroDollarsToDollars = 0.000001m;

    /// <summary>What the reports of revenue call the mediations.</summary>
    public static readonly IReadOnlyDictionary<AdsData.AdsMediationType, string> AdPlatformMap =
        new Dictionary<AdsData.AdsMediationType, string>
        {
            [AdsData.AdsMediationType.Admob] = "AdMob",
            [AdsData.AdsMediationType.Max] = "Max",
        };

    /// <summary>For developers.</summary>
    public static string PrintMicros(decimal micros) => $"{micros:#} (${micros * MicroDollarsToDollars:0.00})";
}
