namespace Ostrel;

/// <summary>What the custom events ask about advertisements.</summary>
public interface ICustomEventLibDataProvider
{
    /// <summary>Shown interstitials for each one that was wanted.</summary>
    float InterstitialRatio { get; }

    float AllAdsRatio { get; }

    /// <summary>Revenue so far, in millionths.</summary>
    long CumulativeLtv { get; }
}
