namespace Ostrel;

/// <summary>Gives the custom events what is known of advertisements: nothing while their module does not
/// exist.</summary>
public sealed class CustomEventsDataProvider : ICustomEventLibDataProvider
{
    private static AdsStats? Stats => Ads.UnsafeInstance?.Stats;

    public float InterstitialRatio => Stats?.GetSuccessShowRatioOfAdType(HVAdType.Interstitial) ?? 0;

    public float AllAdsRatio => Stats?.GetSuccessShowRatioOfAllAds() ?? 0;

    public long CumulativeLtv => Stats?.CumulativeLtv ?? 0;
}
