namespace Ostrel;

/// <summary>Keeps a full-screen advertisement ready for the moments between two levels.</summary>
public sealed class InterstitialUnit
    : FullscreenUnit, IInterstitialUnit, IFastAdHandler<InterstitialUnit.CallbackActions>
{
    private InterstitialUnit(CtorData data) : base(
        AdvertisementType.Interstitial, () => EventManager.Instance.ImpressionInterstitial, data)
    {
    }

    public static IInterstitialUnit Create(CtorData data) => new InterstitialUnit(data);

    public bool Show(CallbackActions callbacks) => ShowAd(callbacks.ToGeneral());

    public bool ShowFastAd(CallbackActions callbacks) => LoadAndShowAd(callbacks.ToGeneral());

    /// <summary>What happens along the way, always on the main thread. The flag tells a fast advertisement, one that
    /// was only loaded when it was asked for.</summary>
    /// <param name="OnAdShown">Only a fast one calls it.</param>
    public readonly record struct CallbackActions(
        Action<bool>? OnAdShown = null, Action<bool>? OnAdClosed = null, Action? OnFastAdRequested = null,
        Action? OnFastAdLoaded = null, Action<FastInterstitialFailureCause, string?>? OnFastAdFailed = null)
    {
        /// <summary>The same as for a video, which calls a few more.</summary>
        internal RewardedUnit.CallbackActions ToGeneral()
        {
            var onFailed = OnFastAdFailed;
            return new RewardedUnit.CallbackActions(
                OnAdShown: OnAdShown, OnAdClosed: OnAdClosed, OnFastAdRequested: OnFastAdRequested,
                OnFastAdLoaded: OnFastAdLoaded,
                OnFastAdFailed: (cause, error) => onFailed?.Invoke((FastInterstitialFailureCause)cause, error));
        }
    }
}
