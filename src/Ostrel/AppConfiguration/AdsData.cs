/*
 * Holds the advertisement settings and the ids for two mediation services, each with its own set
 * and a nested set for Amazon. Callers pass a mediation type, such as the default one, to the
 * lookup method and get that service's ids. Id strings start empty and nested objects exist from
 * the start.
 */
namespace Ostrel;

/// <summary>How the game shows advertisements.</summary>
public sealed class AdsData
{
    public enum AdsMediationType
    {
        None = 0,
        Admob = 1,
        Max = 2,
    }

    public string RemoveAdsProductId = "";
    public bool ShowFooterWhenReady = true;
    public bool StartWithZeroHeightFooter;
    public AdsMediationType DefaultMediation = AdsMediationType.Admob;
    public MediationData Admob = new();
    public MediationData Max = new();

    /// <summary>
    /// Returns the field's own object, so changes to it show here too. None, or a number outside
    /// the enumeration, gives null: a caller must check.
    /// </summary>
    public MediationData? For(AdsMediationType mediation) => mediation switch
    {
        AdsMediationType.Admob => Admob,
        AdsMediationType.Max => Max,
        _ => null,
    };
}

/// <summary>The ids under which one mediation service knows the game's advertisements.</summary>
public sealed class MediationData
{
    public string MediationKey = "";
    public AdUnitIdsSet AdUnitIds = new();
    public AmazonData Amazon = new();

    public sealed class AmazonData
    {
        public string AppId = "";
        public bool IsTestModeEnabled;
        public AdUnitIdsSet AdUnitIds = new();
    }

    /// <summary>One id for each place where advertisements appear.</summary>
    public sealed class AdUnitIdsSet
    {
        public string Footer = "";
        public string Mrec = "";
        public string Interstitial = "";
        public string FastInterstitial = "";
        public string Rewarded = "";
        public string FastRewarded = "";
    }
}
