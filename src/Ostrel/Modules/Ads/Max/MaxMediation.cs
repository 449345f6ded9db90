using Phone;

namespace Ostrel;

/// <summary>Advertisements of MAX, with bids of Amazon before them. It has no fast ones.</summary>
public sealed class MaxMediation : AMediation
{
    private static MaxSdk Sdk => MaxSdk.Instance;

    /// <summary>Units can be built before: MAX keeps their requests until it has started.</summary>
    public override bool IsInitialized => Sdk.IsInitialized;

    public override string VersionString => $"Applovin Max v{MaxSdk.Version}";

    public override string ExtraVersionString => "Amazon APS v1.9.0";

    public override ITimerData TimerData { get; } = new DefaultTimerData(FooterRefresh: 0);

    protected override string TestModePrefsKey => "MaxTestMode";

    private bool HasAmazon => !string.IsNullOrEmpty(Config.Amazon.AppId) && !Native.IsEditor;

    public override void Setup(
        AdsFactory adsFactory, AdsConfig config, PaidEventsSender paidEventsSender, Action onFullscreenAdsClosed,
        Func<AdsPermissions> permissionResolver, IMediator<ICoreEvent> mediator)
    {
        base.Setup(adsFactory, config, paidEventsSender, onFullscreenAdsClosed, permissionResolver, mediator);
        Services.Tell(() => Sdk.SetSdkKey(config.SdkKey));
        Services.Tell(() => Sdk.SetCreativeDebuggerEnabled(TestDevice.Instance.IsEnabled));
        adsFactory.AppendClientData(new FactoryClientData(
            MaxFooterClient.Create, MaxMrecClient.Create, MaxInterstitialClient.Create,
            EmptyInterstitialClient.CreateFast, MaxRewardedClient.Create, EmptyRewardedClient.CreateFast));
    }

    public override Task InitializeAsync()
    {
        if (HasAmazon)
        {
            Services.Tell(() => AmazonAds.Initialize(Config.Amazon.AppId));
            Services.Tell(() => AmazonAds.EnableLogging(TestDevice.Instance.IsEnabled));
            Services.Tell(() => AmazonAds.SetMediation(MediationNetwork.AppLovinMax));
        }
        UpdateConsent();
        Services.Tell(() => Sdk.SetVerboseLogging(TestDevice.Instance.IsEnabled));
        Sdk.Initialize();
        return Task.CompletedTask;
    }

    /// <inheritdoc/>
    /// <remarks>MAX itself brings the next footer, unless the studio has set a time for it.</remarks>
    public override async Task CreateAdUnitsAsync(AdsPermissions permissions)
    {
        await base.CreateAdUnitsAsync(permissions);
        if (!string.IsNullOrEmpty(Config.FooterUnitId) && Config.RemoteData.Timers.FooterRefresh <= 0)
        {
            Services.Tell(() => Sdk.Banners.StartAutoRefresh(Config.FooterUnitId));
        }
    }

    public override void UpdateTestDeviceStatus()
    {
        Debug.Log($"Update Max test mode status: {IsTestModeEnabled}");
        if (HasAmazon)
        {
            Services.Tell(() => AmazonAds.EnableTesting(IsTestModeEnabled));
        }
    }

    public override void OpenAdDebugger() => Sdk.ShowMediationDebugger();

    public override void UpdateConsent()
    {
        var isGiven = ConsentManager.Instance.Ads.IsConsentGiven;
        Services.Tell(() => Sdk.SetHasUserConsent(isGiven));
        Services.Tell(() => Sdk.SetIsAgeRestrictedUser(false));
        Services.Tell(() => Sdk.SetDoNotSell(!isGiven));
    }
}

/// <summary>Tells the bidder what the player has allowed, in the form that the law of the United States asks
/// for.</summary>
public static class AmazonConsentSetter
{
    public const string UsPrivacyKey = "us_privacy";

    /// <summary>Version 1, the player was told, and has not opted out.</summary>
    public const string UsPrivacyOptInValue = "1YNN";

    public const string UsPrivacyOptOutValue = "1YYN";

    public static void FillConsent(AmazonAdRequest request)
    {
        if (ConsentUtilities.IsAmericanUser)
        {
            request.PutCustomTarget(
                UsPrivacyKey,
                ConsentManager.Instance.Ads.IsConsentGiven ? UsPrivacyOptInValue : UsPrivacyOptOutValue);
        }
    }
}
