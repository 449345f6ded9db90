namespace Ostrel;

/// <summary>What the player's country asks of the app. A code in small letters is no country.</summary>
public static class ConsentUtilities
{
    public const string UsaCountryCode = "US";

    public static readonly IReadOnlyList<string> EuropeanEconomicAreaCountries =
    [
        "AT", "BE", "BG", "HR", "CY", "CZ", "DK", "EE", "FI", "FR", "DE", "GR", "HU", "IE", "IT", "LV", "LT", "LU",
        "MT", "NL", "PL", "PT", "RO", "SK", "SI", "ES", "SE", "IS", "LI", "NO",
    ];

    /// <summary>Those outside the area that follow its rules.</summary>
    public static readonly IReadOnlyList<string> ExtraEeaCountries = ["GB", "CH"];

    /// <summary>Where players say yes or no to ads of their own on the first screen.</summary>
    public static readonly IReadOnlyList<string> OptInCountries = ["BR", "CA"];

    public static bool IsEuropeanUser =>
        EuropeanEconomicAreaCountries.Concat(ExtraEeaCountries).Contains(Native.CountryCode);

    public static bool IsOptInUser => OptInCountries.Contains(Native.CountryCode);

    public static bool IsAmericanUser => Native.CountryCode == UsaCountryCode;
}
