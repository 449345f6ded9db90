namespace Ostrel;

/// <summary>What is known of all advertisements shown so far: none can be shown yet.</summary>
public sealed class AdsStats
{
    public long CumulativeLtv { get; set; }

    public float GetSuccessShowRatioOfAdType(HVAdType adType) => 0;

    public float GetSuccessShowRatioOfAllAds() => 0;
}
