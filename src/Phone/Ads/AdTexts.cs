namespace Phone;

/// <summary>What the simulated advertisements speak of.</summary>
internal static class AdTexts
{
    public const string Name = "Saltwind Ferries";
    public const string LineKey = "ma_phone_ad_line";
}
