/*
 * Connects the game's advertisements to the AdMob plug-in. Setup gives the factory the methods
 * that build each kind of client. InitializeAsync then passes on the consent, starts Amazon's part
 * and last the plug-in itself, whose callback completes the task behind both IsInitialized and the
 * returned wait. Later changes of consent or test mode are sent by the two update methods.
 */
namespace Ostrel;

/// <summary>Advertisements of AdMob, through the studio's plug-in, in which Amazon bids too.</summary>
public sealed class AdmobMediation : AMediation
{
    /// <summary>
    /// Code that awaits the start is resumed on its own, not inside the plug-in's callback, where
    /// it would hold up the plug-in's thread.
    /// </summary>
    private readonly TaskCompletionSource started = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>Units are built afterwards.</summary>
    public override bool IsInitialized => started.Task.IsCompleted;

    public override string VersionString => $"Admob Implementation v{Plugin.ImplementationVersion}";

    public override string ExtraVersionString => $"SDK Version v{Plugin.Version}";

    public override ITimerData TimerData { get; } = new DefaultTimerData(FooterRefresh: 15);

    protected override string TestModePrefsKey => "AdmobTestMode";

    private static KTAdmobMediation Plugin => KTAdmobMediation.Instance;

    /// <summary>
    /// Read anew at each use, so every call to the plug-in carries the present answer.
    /// </summary>
    private static bool IsConsentGiven => ConsentManager.Instance.Ads.IsConsentGiven;

    public override void Setup(
        AdsFactory adsFactory, AdsConfig config, PaidEventsSender paidEventsSender, Action onFullscreenAdsClosed,
        Func<AdsPermissions> permissionResolver, IMediator<ICoreEvent> mediator)
    {
        base.Setup(adsFactory, config, paidEventsSender, onFullscreenAdsClosed, permissionResolver, mediator);
        // The order counts, as these are positional: footer, mrec, interstitial normal and fast,
        // rewarded normal and fast. The fast ones take one id, the others two.
        adsFactory.AppendClientData(new FactoryClientData(
            AdmobFooterClient.Create, AdmobMrecClient.Create, AdmobInterstitialClient.CreateNormal,
            AdmobInterstitialClient.CreateFast, AdmobRewardedClient.CreateNormal, AdmobRewardedClient.CreateFast));
    }

    /// <inheritdoc/>
    /// <remarks>It never ends when the plug-in never starts.</remarks>
    public override Task InitializeAsync()
    {
        // Comes before both starts, so that the consent is sent before any part begins its work.
        // It sends nothing for opt-in users, but Initialize below gets the consent values in
        // either case.
        UpdateConsent();
        var amazon = Config.Amazon;
        Services.Tell(() => Plugin.InitializeAmazonAps(
            amazon.AppId, amazon.FooterUnitId, amazon.InterstitialUnitId, Native.IsPhone, amazon.ContentUrl,
            amazon.IsTestModeEnabled));
        // TrySetResult lets the callback come more than once; SetResult would throw the second
        // time.
        Plugin.Initialize(ConsentUtilities.IsOptInUser, IsConsentGiven, () => started.TrySetResult());
        return started.Task;
    }

    public override void UpdateTestDeviceStatus()
    {
        Debug.Log($"Update Admob test mode status: {IsTestModeEnabled}");
        // Sends the value whether true or false, so the same call also turns test mode off.
        Services.Tell(() => Plugin.EnableTestMode(IsTestModeEnabled));
    }

    public override void OpenAdDebugger() => Plugin.OpenAdInspector(
        error => NativePopups.Notify($"Ad Inspector failed to show.\n\n{error}"));

    /// <inheritdoc/>
    /// <remarks>Europeans answer the phone's own form, which the plug-in reads by itself.</remarks>
    public override void UpdateConsent()
    {
        if (!ConsentManager.Instance.IsOptInUser)
        {
            Services.Tell(() => Plugin.UpdateConsentStatus(ConsentUtilities.IsOptInUser, IsConsentGiven));
        }
    }
}
