namespace Ostrel;

/// <summary>What the attribution service knows of how the player came here.</summary>
public sealed class AppsFlyerConversionData
{
    public string campaign = "";
    public string media_source = "";
}
