namespace Ostrel;

/// <summary>The advertisements. A kind that is not set up has no wrapper.</summary>
public sealed class Ads : PersistentSingletonComponent<Ads>, IModuleStatus
{
    public AdsStats Stats { get; } = new();

    public InterstitialAd? Interstitial { get; set; } = new();

    public RewardedAd? Rewarded { get; set; } = new();

    public ModuleStatus Status { get; private set; }
}
