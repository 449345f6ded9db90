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

    public MediationData? For(AdsMediationType mediation) => mediation switch
    {
        AdsMediationType.Admob => Admob,
        AdsMediationType.Max => Max,
        _ => null,
    };
}
