using Engine;
using Ostrel.CustomEvents;

namespace Ostrel;

/// <summary>
/// Advertising. It starts when the tracking question, the remote values and the subscriptions are settled and the
/// player may play; the wrappers exist from then on. What the player may get can change with every purchase: the units
/// are then built anew, and the wrappers stay.
/// </summary>
public sealed class Ads : PersistentSingletonComponent<Ads>, IModuleStatus
{
    public const string MediationCategoryCrashlyticsKey = "mediation_cat";

    private const int MillisecondsBetweenLooks = 100;

    private static readonly AppValue<Action<AdsPermissions>?> Reinitialized = new();

    /// <summary>Lets one build end before the next begins.</summary>
    private readonly SemaphoreSlim _semaphore = new(1);

    private AppDeclination _appDeclination = null!;
    private IRemoteConfig _remoteConfig = null!;
    private IVipStatus? _vipStatus;
    private IInventory? _inventory;
    private ICustomEventLib _customEvents = null!;
    private OstrelConfig? _libraryConfig;
    private IMediator<ICoreEvent> _mediator = null!;
    private PaidEventsSender? _paidEventsSender;
    private AdsConfig? _config;
    private AdsUi? _adsUi;

    /// <summary>Before the first build no second one is needed.</summary>
    private bool _hasBegunToBuild;

    /// <summary>The units were built anew, for a player who may get these. A wrapper that comes before the module hears
    /// of its first build too.</summary>
    public static event Action<AdsPermissions>? OnAdsReinitialized
    {
        add => Reinitialized.Value += value;
        remove => Reinitialized.Value -= value;
    }

    public AdsStats Stats { get; } = new(shouldRegisterEvents: true);

    public ModuleStatus Status { get; private set; }

    public FooterAd? Footer { get; private set; }

    public MrecAd? Mrec { get; private set; }

    public InterstitialAd? Interstitial { get; private set; }

    public RewardedAd? Rewarded { get; private set; }

    public AdsData.AdsMediationType MediationType { get; private set; }

    public AdsPermissions AdsPermissions => PermissionsHandler.GetAdsPermissions(_inventory, _vipStatus, _config);

    /// <summary>Owns the units; none before the start.</summary>
    public IMediation? Mediation { get; private set; }

    /// <summary>What the studio has set; none before the start.</summary>
    public AdsRemoteConfigData? RemoteData => _config?.RemoteData;

    /// <summary>None before the start.</summary>
    public BlockerActivator? Blocker => _adsUi?.Blocker;

    /// <summary>Those who report sums of what advertisements earn.</summary>
    public IReadOnlyList<IPaidEventsAggregator> PaidEventsAggregators => _paidEventsSender?.Aggregators ?? [];

    public string MediationVersionString => Mediation?.VersionString ?? "No Mediation";

    public string? MediationExtraVersionString => Mediation?.ExtraVersionString;

    public bool IsFooterVisible => Mediation?.FooterBanner is { CurrentlyVisible: true };

    public bool IsMrecVisible => Mediation?.MediumRect is { CurrentlyVisible: true };

    /// <summary>Begins the start and returns; later calls do nothing.</summary>
    /// <param name="appDeclination">The ids of the app's advertisements.</param>
    /// <param name="remoteConfig">What the studio sets instead.</param>
    /// <param name="vipStatus">None when the app has no subscriptions.</param>
    /// <param name="inventory">Tells of the items that free the player from advertisements.</param>
    /// <param name="customEvents">Counts the player's games, launches and days.</param>
    /// <param name="attManager">Has asked whether the player may be tracked.</param>
    /// <param name="config">What covers the game while an advertisement is on its way.</param>
    /// <param name="mediator">Carries the news of the units.</param>
    /// <param name="applicationVersion">For the reports.</param>
    public void Initialize(
        AppDeclination appDeclination, IRemoteConfig remoteConfig, IVipStatus? vipStatus, IInventory? inventory,
        ICustomEventLib customEvents, IAttManager attManager, OstrelConfig? config, IMediator<ICoreEvent> mediator,
        string applicationVersion)
    {
        if (Status != ModuleStatus.WaitingInitialization)
        {
            return;
        }
        Status = ModuleStatus.Initializing;
        (_appDeclination, _remoteConfig, _vipStatus) = (appDeclination, remoteConfig, vipStatus);
        (_inventory, _customEvents, _libraryConfig, _mediator) = (inventory, customEvents, config, mediator);
        MediationType = appDeclination.Ads.DefaultMediation;
        _ = new AdsCrashlyticsKeysHandler(mediator);
        _paidEventsSender = new PaidEventsSender(Object, remoteConfig, applicationVersion);
        StartAsync(attManager).FireAndForget(HandleInitializationException);
        Debug.LogBreadcrumb("Ads Init");
    }

    /// <summary>For the game to call when the display turns.</summary>
    public void ChangeOrientation() => Rebuild();

    public void AddVisibilityBanOnAds(AdVisibilityBan ban)
    {
        AdVisibilityBanManager.AddBan(HVAdType.Banner, ban);
        AdVisibilityBanManager.AddBan(HVAdType.MediumRect, ban);
    }

    public void RemoveVisibilityBanOnAds(AdVisibilityBan ban)
    {
        AdVisibilityBanManager.RemoveBan(HVAdType.Banner, ban);
        AdVisibilityBanManager.RemoveBan(HVAdType.MediumRect, ban);
    }

    public void AddSettingsBanOnAds() => AddVisibilityBanOnAds(AdVisibilityBanManager.SettingsAdVisibilityBan);

    public void RemoveSettingsBanOnAds() => RemoveVisibilityBanOnAds(AdVisibilityBanManager.SettingsAdVisibilityBan);

    protected override void OnAwake() => Analytics.CumulativeAdRevenue = () => Stats.CumulativeLtv;

    protected override void OnPaused(bool isPaused)
    {
        if (isPaused)
        {
            AdVisibilityBanManager.AddBan(HVAdType.Banner, AdVisibilityBanManager.AppLostFocusBan);
        }
        else
        {
            StartRoutine(LiftBan());
        }

        static IEnumerator<Wait?> LiftBan()
        {
            yield return Yielders.EndOfFrame;
            if (!Game.IsPaused)
            {
                AdVisibilityBanManager.RemoveBan(HVAdType.Banner, AdVisibilityBanManager.AppLostFocusBan);
            }
        }
    }

    private async Task StartAsync(IAttManager attManager)
    {
        await Polling.Until(
            () => attManager.IsAttAnswered && _remoteConfig.Status > Ostrel.Status.Fetching
                && _vipStatus is null or { Status: ModuleStatus.Ready }
                && OstrelInitializer.Instance is { CanProceedToGameplay: true },
            MillisecondsBetweenLooks);
        const string key = AdsRemoteConfigData.RemoteConfigKey;
        var remote = await _remoteConfig.DeserializeAsync<AdsRemoteConfigData>(key, "ADS")
            ?? RemoteConfigDefaults.Instance?.Read<AdsRemoteConfigData>(key) ?? new AdsRemoteConfigData();
        if (remote.MediationType != AdsData.AdsMediationType.None)
        {
            MediationType = remote.MediationType;
        }
        _config = ConfigurationHandler.FillConfig(_appDeclination, remote, MediationType);
        FollowPermissions();
        await SetUpMediationAsync(remote);
        _hasBegunToBuild = true;
        await ReinitializeAdsAsync();
        Status = ModuleStatus.Ready;
    }

    private async Task SetUpMediationAsync(AdsRemoteConfigData remote)
    {
        Mediation = MediationType == AdsData.AdsMediationType.Max ? new MaxMediation() : new AdmobMediation();
        remote.Timers = remote.Timers.Resolve(Mediation.TimerData);
        var factory = new AdsFactory(new FactoryUnitData(
            FooterUnit.Create, MrecUnit.Create, InterstitialUnit.Create, RewardedUnit.Create));
        Mediation.Setup(
            factory, _config!, _paidEventsSender!, ResetAudioSettings, () => AdsPermissions, _mediator);
        _paidEventsSender!.MediationType = MediationType;
        var category = MediationType.ToString().ToLowerInvariant();
        await FirebaseCrashlytics.Instance.SetCustomKeyAsync(MediationCategoryCrashlyticsKey, category);
        await FirebaseAnalytics.Instance.SetUserPropertyAsync(MediationCategoryCrashlyticsKey, category);
        await Mediation.InitializeAsync();
    }

    private void HandleInitializationException(Exception exception)
    {
        Debug.LogException(exception);
        FirebaseCrashlytics.Instance.LogExceptionAsync(exception).FireAndForget();
        Status = ModuleStatus.Error;
    }

    /// <summary>The market does not tell of the end of a subscription: that counts from the next build on. It may start
    /// late, and only then know of the subscriptions.</summary>
    private void FollowPermissions()
    {
        _vipStatus?.OnVipGranted += _ => OnVipChanged();
        _vipStatus?.OnVipStatusReady += OnVipChanged;
        if (_inventory is not null)
        {
            _inventory.OnItemsAdded += OnItemsChanged;
            _inventory.OnItemsRemoved += OnItemsChanged;
            _inventory.OnTempItemsAdded += OnTempItemsChanged;
            _inventory.OnTempItemsRemoved += OnTempItemsChanged;
        }

        void OnVipChanged()
        {
            if (_vipStatus.IsNoAds)
            {
                Rebuild();
            }
        }

        void OnItemsChanged(IReadOnlyList<Item> items) => RebuildFor(items.Select(item => item.ItemId));

        void OnTempItemsChanged(IReadOnlyList<TempItem> items) => RebuildFor(items.Select(item => item.ItemId));

        void RebuildFor(IEnumerable<string> itemIds)
        {
            if (InventoryAdsExtension.IsAnyNoAdsItem(itemIds))
            {
                Rebuild();
            }
        }
    }

    private void Rebuild()
    {
        if (_hasBegunToBuild)
        {
            ReinitializeAdsAsync().FireAndForget();
        }
    }

    private async Task ReinitializeAdsAsync()
    {
        await _semaphore.WaitAsync();
        try
        {
            Footer?.Cleanup();
            Mrec?.Cleanup();
            var permissions = await Mediation!.RecreateAdUnitsAsync();
            SetupWrappers(Mediation, _config!);
            if (_config!.ShowFooterOnInitialize)
            {
                Footer!.Show();
            }
            Game.Log.Guard(Reinitialized.Value, permissions);
            Debug.Log("Ads reinitialized");
        }
        finally
        {
            _semaphore.Release();
        }
    }

    private void SetupWrappers(IMediation mediation, AdsConfig config)
    {
        var hasFastInterstitials = !string.IsNullOrEmpty(config.FastInterstitialUnitId);
        var hasFastRewarded = !string.IsNullOrEmpty(config.FastRewardedUnitId);
        if (_libraryConfig is { Prefabs: var prefabs })
        {
            _adsUi ??= new AdsUi(
                hasFastInterstitials || hasFastRewarded ? prefabs.OstrelLoadingScreen : null,
                prefabs.FullscreenAdInteractionBlocker);
        }
        if (Footer is null)
        {
            (Footer, Mrec) = (new FooterAd(), new MrecAd());
            (Interstitial, Rewarded) = (new InterstitialAd(), new RewardedAd());
            SetDefaultAdBans(Mrec, Interstitial, Rewarded);
        }
        Footer.Initialize(mediation.FooterBanner!);
        Interstitial!.Initialize(mediation.Interstitial, _customEvents, config, hasFastInterstitials, _adsUi);
        Rewarded!.Initialize(mediation.RewardedVideo!, hasFastRewarded, _adsUi);
        Mrec!.Initialize(mediation.MediumRect!);
        if (mediation.IsTestModeEnabled)
        {
            mediation.UpdateTestDeviceStatus();
        }
    }

    /// <summary>No two advertisements at once: the larger one hides the smaller.</summary>
    private void SetDefaultAdBans(MrecAd mrec, params IAdWrapper[] fullscreen)
    {
        mrec.OnAdShown += () =>
            AdVisibilityBanManager.AddBan(HVAdType.Banner, AdVisibilityBanManager.MRecAdVisibilityBan);
        mrec.OnAdHidden += () =>
            AdVisibilityBanManager.RemoveBan(HVAdType.Banner, AdVisibilityBanManager.MRecAdVisibilityBan);
        foreach (var ad in fullscreen)
        {
            ad.OnAdShown += () => AddVisibilityBanOnAds(AdVisibilityBanManager.FullscreenAdVisibilityBan);
            ad.OnAdHidden += () => RemoveVisibilityBanOnAds(AdVisibilityBanManager.FullscreenAdVisibilityBan);
        }
    }

    /// <summary>Some advertisements leave the phone's sound changed.</summary>
    private void ResetAudioSettings()
    {
        if (_appDeclination.ResetAudioSettingsAfterFullScreenAds)
        {
            EventManager.Instance.EmitAudioSettingsReset();
        }
    }
}
