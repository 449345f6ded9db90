/*
 * Holds one advertisement unit of each kind and keeps them in step with the configuration and with
 * what the player may see. Setup must come first, because creating units relies on the fields it
 * stores; it also starts listening for consent changes. CreateAdUnitsAsync asks the factory about
 * each kind and swaps in what it returns, while RecreateAdUnitsAsync first resolves the
 * permissions again and destroys what is no longer allowed. Cleanup ends the listening and
 * destroys the units. Subclasses supply the calls to the actual service.
 */
using Engine;

namespace Ostrel;

/// <summary>What all mediations have in common: which units there are, test mode and consent.</summary>
public abstract class AMediation : IMediation
{
    private AdsFactory _adsFactory = null!;
    private PaidEventsSender _paidEventsSender = null!;
    private IMediator<ICoreEvent> _mediator = null!;
    private Action _onFullscreenAdsClosed = null!;
    private Func<AdsPermissions> _permissionResolver = null!;

    /// <summary>
    /// Null until the factory has supplied a unit, so users of these four properties must expect
    /// null.
    /// </summary>
    public IBannerUnit? FooterBanner { get; private set; }

    public IMrecUnit? MediumRect { get; private set; }

    public IInterstitialUnit? Interstitial { get; private set; }

    public IRewardedUnit? RewardedVideo { get; private set; }

    public abstract bool IsInitialized { get; }

    public abstract string VersionString { get; }

    public abstract string ExtraVersionString { get; }

    public abstract ITimerData TimerData { get; }

    /// <summary>
    /// Test mode is on when anything is stored under the key; the stored text is just the key
    /// itself. The setter only saves the choice, and MaxMediation passes it on in
    /// UpdateTestDeviceStatus.
    /// </summary>
    public bool IsTestModeEnabled
    {
        get => DataCache.HasData(TestModePrefsKey);
        set
        {
            if (value)
            {
                DataCache.SaveString(TestModePrefsKey, TestModePrefsKey, storeId: true);
            }
            else
            {
                DataCache.RemoveData(TestModePrefsKey);
            }
        }
    }

    /// <summary>
    /// Null until Setup has run.
    /// </summary>
    protected AdsConfig Config { get; private set; } = null!;

    /// <summary>Under which key the test mode is kept.</summary>
    protected abstract string TestModePrefsKey { get; }

    /// <inheritdoc/>
    /// <remarks>From now on the service hears of every change of the consent.</remarks>
    public virtual void Setup(
        AdsFactory adsFactory, AdsConfig config, PaidEventsSender paidEventsSender, Action onFullscreenAdsClosed,
        Func<AdsPermissions> permissionResolver, IMediator<ICoreEvent> mediator)
    {
        _adsFactory = adsFactory;
        Config = config;
        _paidEventsSender = paidEventsSender;
        _onFullscreenAdsClosed = onFullscreenAdsClosed;
        _permissionResolver = permissionResolver;
        _mediator = mediator;
        // Cleanup takes this back. Calling Setup twice without a Cleanup between would make each
        // change arrive twice.
        ConsentManager.Instance.OnAdsConsentChanged += FollowConsent;
    }

    public abstract Task InitializeAsync();

    public virtual async Task CreateAdUnitsAsync(AdsPermissions permissions)
    {
        var timers = Config.RemoteData.Timers;
        var amazon = Config.Amazon;
        // The factory compares the present unit's type and id with the wanted ones and the
        // permission. On false the unit stays untouched; on the first run type and id are null.
        if (_adsFactory.ShouldCreateNewFooter(
            FooterBanner?.GetType(), permissions.IsFooterAllowed, FooterBanner?.AdUnitId, Config.FooterUnitId,
            amazon.FooterUnitId, _paidEventsSender, _mediator, timers.FooterRefresh, timers.FooterTryAgain,
            out var footer))
        {
            FooterBanner = Replace(FooterBanner, footer);
            // Gives way between kinds, so that the units are not all built in one go. Other code
            // can run here and see the footer already replaced while the later kinds are still the
            // old ones.
            await Task.Yield();
        }
        if (_adsFactory.ShouldCreateNewMrec(
            MediumRect?.GetType(), permissions.IsMrecAllowed, MediumRect?.AdUnitId, Config.MrecUnitId,
            amazon.MrecUnitId, _paidEventsSender, _mediator, timers.MrecRefresh, timers.MrecTryAgain, out var mrec))
        {
            MediumRect = Replace(MediumRect, mrec);
            await Task.Yield();
        }
        if (_adsFactory.ShouldCreateNewInterstitial(
            Interstitial?.GetType(), permissions.IsInterstitialAllowed, Interstitial?.AdUnitId,
            Config.InterstitialUnitId, amazon.InterstitialUnitId, _paidEventsSender, Config.FastInterstitialUnitId,
            _mediator, timers.InterstitialTryAgain, _onFullscreenAdsClosed, out var interstitial))
        {
            Interstitial = Replace(Interstitial, interstitial);
            await Task.Yield();
        }
        if (_adsFactory.ShouldCreateNewRewarded(
            RewardedVideo?.GetType(), permissions.IsRewardedAllowed, RewardedVideo?.AdUnitId, Config.RewardedUnitId,
            amazon.RewardedUnitId, _paidEventsSender, _mediator, timers.RewardedTryAgain, Config.FastRewardedUnitId,
            _onFullscreenAdsClosed, out var rewarded))
        {
            // The last kind needs no pause after it.
            RewardedVideo = Replace(RewardedVideo, rewarded);
        }
    }

    public async Task<AdsPermissions> RecreateAdUnitsAsync()
    {
        // Asked afresh on each call, and returned so that the caller knows which permissions were
        // applied.
        var permissions = _permissionResolver();
        // Runs before the first await, so forbidden units are gone at once even though building
        // the others takes longer.
        DestroyAdUnitsIfRequired(permissions);
        await CreateAdUnitsAsync(permissions);
        return permissions;
    }

    public void Cleanup()
    {
        ConsentManager.Instance.OnAdsConsentChanged -= FollowConsent;
        // Default permissions allow nothing, so all four units are destroyed.
        DestroyAdUnitsIfRequired(default);
    }

    public abstract void UpdateTestDeviceStatus();

    public abstract void OpenAdDebugger();

    /// <summary>
    /// Comes on the main thread after a change of consent. MaxMediation also calls it itself, just
    /// before it starts the service.
    /// </summary>
    public abstract void UpdateConsent();

    private static T? Replace<T>(T? old, T? successor) where T : class, IAdMediationUnit
    {
        // The old unit goes before its successor takes over the property, so two units of a kind
        // are not kept side by side. There is no old one on the first run.
        old?.DestroyAdUnit();
        return successor;
    }

    /// <summary>Does without the units that the player may not get, at once. Their successors follow.</summary>
    private void DestroyAdUnitsIfRequired(AdsPermissions permissions)
    {
        Destroy(FooterBanner, permissions.IsFooterAllowed);
        Destroy(MediumRect, permissions.IsMrecAllowed);
        Destroy(Interstitial, permissions.IsInterstitialAllowed);
        Destroy(RewardedVideo, permissions.IsRewardedAllowed);

        // Leaves the unit in its property. Replace may later call DestroyAdUnit on the same unit,
        // so that method has to bear a second call.
        static void Destroy(IAdMediationUnit? unit, bool isAllowed)
        {
            if (!isAllowed)
            {
                unit?.DestroyAdUnit();
            }
        }
    }

    /// <summary>Any thread may tell of a change.</summary>
    private void FollowConsent() => ThreadManager.Instance.RunOnMainThread(UpdateConsent);
}
