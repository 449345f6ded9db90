namespace Ostrel;

/// <summary>
/// One way to the networks that have advertisements, with a unit for each kind. The order of calls:
/// <see cref="Setup"/>, <see cref="InitializeAsync"/>, <see cref="RecreateAdUnitsAsync"/> now and after every change of
/// the permissions, and in the end <see cref="Cleanup"/>. All of it is for the main thread.
/// </summary>
public interface IMediation
{
    /// <summary>None before the first build, as with the other units. Afterwards a kind that is not allowed has an
    /// empty unit.</summary>
    IBannerUnit? FooterBanner { get; }

    IMrecUnit? MediumRect { get; }

    IInterstitialUnit? Interstitial { get; }

    IRewardedUnit? RewardedVideo { get; }

    /// <summary>Whether the service has started.</summary>
    bool IsInitialized { get; }

    /// <summary>For developers, as <see cref="ExtraVersionString"/>.</summary>
    string VersionString { get; }

    string ExtraVersionString { get; }

    /// <summary>Kept between launches. <see cref="UpdateTestDeviceStatus"/> tells the service.</summary>
    bool IsTestModeEnabled { get; set; }

    /// <summary>The times that hold when the studio sets none.</summary>
    ITimerData TimerData { get; }

    /// <param name="adsFactory">Builds the units.</param>
    /// <param name="config">With all times set.</param>
    /// <param name="paidEventsSender">Hears what advertisements earn.</param>
    /// <param name="onFullscreenAdsClosed">Runs whenever an advertisement gives the display back.</param>
    /// <param name="permissionResolver">Tells what the player may get now.</param>
    /// <param name="mediator">Carries the news of the units.</param>
    void Setup(
        AdsFactory adsFactory, AdsConfig config, PaidEventsSender paidEventsSender, Action onFullscreenAdsClosed,
        Func<AdsPermissions> permissionResolver, IMediator<ICoreEvent> mediator);

    /// <summary>Starts the service, and ends when units can be built.</summary>
    Task InitializeAsync();

    /// <summary>Builds the units that are missing, a frame apart, and leaves alone those that still fit.</summary>
    Task CreateAdUnitsAsync(AdsPermissions permissions);

    /// <summary>Brings the units in line with what the player may get now, and tells what that was.</summary>
    Task<AdsPermissions> RecreateAdUnitsAsync();

    /// <summary>Destroys the units.</summary>
    void Cleanup();

    /// <summary>Tells the service whether this is a test device.</summary>
    void UpdateTestDeviceStatus();

    /// <summary>Opens the service's own screen for developers.</summary>
    void OpenAdDebugger();

    /// <summary>Tells the service whether advertisements may be chosen for the player.</summary>
    void UpdateConsent();
}
