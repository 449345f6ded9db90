namespace Ostrel;

/// <summary>The advertisements. A kind that is not set up has no wrapper. The module itself is not built yet.</summary>
public sealed class Ads : PersistentSingletonComponent<Ads>
{
    public AdsStats Stats { get; } = new(shouldRegisterEvents: true);

    public FooterAd? Footer { get; set; }

    public InterstitialAd? Interstitial { get; set; } = new();

    public MrecAd? Mrec { get; set; } = new();

    public RewardedAd? Rewarded { get; set; } = new();

    public void Initialize(
        AppDeclination appDeclination, IRemoteConfig remoteConfig, VipStatus? vipStatus, Inventory? inventory,
        CustomEventLib? customEvents, IAttManager attManager, OstrelConfig? config, IMediator<ICoreEvent> mediator,
        string applicationVersion) => throw new DisableModuleException();
}
