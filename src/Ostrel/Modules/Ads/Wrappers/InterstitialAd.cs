using Engine;
using Ostrel.CustomEvents;

namespace Ostrel;

/// <summary>Shows full-screen advertisements between two levels, not too often. Whatever becomes of one, the caller
/// hears once that it is over.</summary>
public sealed class InterstitialAd : IAdWrapper, IAdCanBeBanned
{
    private const string Name = "interstitial";

    private IInterstitialUnit? _interstitialUnit;
    private CustomInterstitialShowEvents _customInterstitialShowEvents = null!;
    private AdsConfig _adsConfig = null!;
    private bool _hasFastInterstitials;
    private AdsUi? _adsUi;
    private ICustomEventLib _customEvents = null!;
    private DateTimeOffset _interstitialLastShowTime;

    public event Action? OnAdShown;

    public event Action? OnAdHidden;

    public HVAdType AdType => HVAdType.Interstitial;

    public string AdUnitId => _interstitialUnit?.AdUnitId ?? "";

    public string AmazonAdUnitId => _interstitialUnit?.AmazonAdUnitId ?? "";

    private static DateTimeOffset Now => Game.Current.Clock.GetUtcNow();

    public void Initialize(
        IInterstitialUnit? interstitialAdUnit, ICustomEventLib customEvents, AdsConfig adsConfig,
        bool hasFastInterstitials, AdsUi? adsUi)
    {
        _interstitialUnit = interstitialAdUnit;
        _customEvents = customEvents;
        _adsConfig = adsConfig;
        _hasFastInterstitials = hasFastInterstitials;
        _adsUi = adsUi;
        _customInterstitialShowEvents = new CustomInterstitialShowEvents(adsConfig.RemoteData.InterstitialEvents);
        _interstitialLastShowTime = DateTimeOffset.MinValue;
    }

    public bool Show(string eventName, Action? onClose) => Show(eventName, OnlyClose(onClose));

    /// <summary>Runs the action when the advertisement closes, or at once when there is none; the answer tells
    /// which.</summary>
    public bool Show(InterstitialShowEvent eventName, Action? onClose) => Show(eventName, OnlyClose(onClose));

    public bool Show(float probability, Action? onClose) => Show(probability, OnlyClose(onClose));

    /// <summary>For events without a moment of their own: the studio's remote values say how likely an advertisement
    /// is, or after how many events it comes.</summary>
    public bool Show(string eventName, CallbackActions actions)
    {
        if (_adsConfig.RemoteData.GetInterstitialProbability(eventName) is { } probability)
        {
            return Show(probability, actions);
        }
        if (_customInterstitialShowEvents.RegisterEvent(eventName))
        {
            return Show(1, actions);
        }
        actions.OnAdClosed?.Invoke(false);
        return false;
    }

    public bool Show(InterstitialShowEvent eventName, CallbackActions actions) =>
        Show(_adsConfig.RemoteData.GetInterstitialProbability(eventName), actions);

    public bool Show(float probability, CallbackActions actions)
    {
        if (IsAllowedToShowInterstitial(probability))
        {
            EventManager.Instance.EmitDesiredImpressionInterstitial();
            return ShowInterstitialInternal(actions);
        }
        new Showing(this, actions).Close(false);
        return false;
    }

    public bool IsAllowedToShowInterstitial(float probability)
    {
        var remote = _adsConfig.RemoteData;
        return AdVisibilityBanManager.CanBeShown(this)
            && IsBelowProbability(probability)
            && _customEvents.TotalStartGame >= remote.MinGamesStartedSinceInstall
            && _customEvents.NumDaysSinceInstallation >= remote.MinDaysSinceInstall
            && _customEvents.NumSessionsPlayedSinceInstallation >= remote.MinAppLaunchesSinceInstall
            && HasRested(remote.MinSecondsBetweenInterstitials);
    }

    /// <summary>Draws a number of at least 0.001: a probability below that never wins.</summary>
    public static bool IsBelowProbability(float probability)
    {
        const float lowest = 0.001f;
        return lowest + Game.Current.Random.NextSingle() * (1 - lowest) <= probability;
    }

    /// <summary>A last one that lies in the future doesn't count: the clock was set back.</summary>
    private bool HasRested(float seconds) =>
        Now < _interstitialLastShowTime || (Now - _interstitialLastShowTime).TotalSeconds >= seconds;

    private static CallbackActions OnlyClose(Action? onClose) => new(OnAdClosed: _ => onClose?.Invoke());

    private bool ShowInterstitialInternal(CallbackActions actions)
    {
        var showing = new Showing(this, actions);
        if (_interstitialUnit?.Show(showing.ToUnitActions()) != true)
        {
            Debug.Log("[INTER]: Invoke onClose from not show");
            showing.Close(false);
            return false;
        }
        _interstitialLastShowTime = Now;
        showing.Begin();
        return true;
    }

    /// <param name="OnAdShown">Only a fast advertisement calls it, one that was only loaded when it was asked for; the
    /// flag tells it here and below.</param>
    /// <param name="OnAdClosed">Runs once for each call of <see cref="Show(float, CallbackActions)"/>, also when
    /// nothing is shown.</param>
    public readonly record struct CallbackActions(
        Action<bool>? OnAdShown = null, Action<bool>? OnAdClosed = null,
        Action<FastInterstitialFailureCause, string?>? OnFastAdFailed = null, Action? OnFastAdRequested = null);

    /// <summary>One request. Its advertisement may close, fail late, or be given up by the player, or more than one of
    /// these: the game hears of the first.</summary>
    private sealed class Showing(InterstitialAd ad, CallbackActions actions)
    {
        /// <summary>Whether the game knows that there is an advertisement.</summary>
        private bool _hasBegun;

        private bool _hasEnded;
        private bool _isClosed;

        public InterstitialUnit.CallbackActions ToUnitActions() => new(
            OnAdShown: OnShown,
            OnAdClosed: End,
            OnFastAdRequested: ad._hasFastInterstitials ? () => ad._adsUi?.ShowLoadingScreen() : null,
            OnFastAdFailed: ad._hasFastInterstitials ? OnFailed : null);

        /// <summary>The unit has accepted the request. The advertisement may have failed by now: then nobody
        /// waits.</summary>
        public void Begin()
        {
            _hasBegun = true;
            ad.OnAdShown.InvokeGuarded(Name, nameof(OnAdShown));
            if (_hasEnded)
            {
                End(false);
            }
            else
            {
                ad._adsUi?.ShowBlocker(onTap: () => End(false));
            }
        }

        /// <summary>Tells the caller, whether there was an advertisement or not.</summary>
        public void Close(bool isFast)
        {
            _isClosed = true;
            InvokeGuarded(nameof(actions.OnAdClosed), () => actions.OnAdClosed?.Invoke(isFast));
        }

        private void End(bool isFast)
        {
            _hasEnded = true;
            if (_hasBegun && !_isClosed)
            {
                // Some end without ever opening.
                ad._adsUi?.HideLoadingScreen();
                ad._adsUi?.HideBlocker();
                Close(isFast);
                ad.OnAdHidden.InvokeGuarded(Name, nameof(OnAdHidden));
            }
        }

        private void OnShown(bool isFast)
        {
            InvokeGuarded(nameof(actions.OnAdShown), () => actions.OnAdShown?.Invoke(isFast));
            ad._adsUi?.HideLoadingScreen();
        }

        private void OnFailed(FastInterstitialFailureCause cause, string? error)
        {
            InvokeGuarded(nameof(actions.OnFastAdFailed), () => actions.OnFastAdFailed?.Invoke(cause, error));
            End(false);
        }

        private static void InvokeGuarded(string member, Action callback) =>
            callback.InvokeGuarded(Name, $"{nameof(actions)}.{member}");
    }
}
