/*
 * Lets testers show an interstitial and logs what becomes of it. The forced fast one uses
 * CallbackActions directly, while Show goes through the game's own path and puts its own check in
 * place of the closing callback, to tell a real closing from a show that never opened.
 */
using System.Text;

namespace Ostrel;

internal sealed class InterstitialAdDebugPageData() : FullscreenAdDebugPageData<InterstitialUnit.CallbackActions>(
    "Interstitial", "Interstitial", "STATUS: Interstitial Ad not initialized", HVAdType.Interstitial)
{
    protected override InterstitialUnit.CallbackActions CallbackActions { get; } = new(
        OnAdShown: isFast => Debug.Log($"Shown a {Speed(isFast)} interstitial"),
        OnAdClosed: isFast => Debug.Log($"{Speed(isFast)} interstitial ad closed"),
        OnFastAdRequested: () => Debug.Log("Fast interstitial ad was requested"),
        OnFastAdFailed: (cause, error) => Debug.Log($"Error loading fast ad: cause={cause}, error={error}"));

    protected override IAdMediationUnit? Unit => AdsDebugPage.Mediation?.Interstitial;

    protected override void Show()
    {
        // Count, loading state and permission are noted before Show, because OnAdClosed needs them
        // as they were at the press.
        var seen = Hub.ShowFullScreenBanner;
        var isLoaded = Unit is { IsLoaded: true };
        // The comparison with true turns a missing interstitial into not allowed.
        var isAllowed = Ads.UnsafeInstance?.Interstitial?.IsAllowedToShowInterstitial(1) is true;
        Ads.UnsafeInstance?.Interstitial?.Show(1, new InterstitialAd.CallbackActions(
            CallbackActions.OnAdShown, OnAdClosed, CallbackActions.OnFastAdFailed, CallbackActions.OnFastAdRequested));

        // It comes also when there was nothing to close.
        void OnAdClosed(bool isFast)
        {
            // With 3 before the press, a count of 4 means that something opened, and 3 that
            // nothing did.
            if (Hub.ShowFullScreenBanner > seen)
            {
                CallbackActions.OnAdClosed!(isFast);
            }
            else
            {
                // A ban or limit is named first, even when nothing was loaded either.
                Debug.Log("No interstitial was shown: " + (!isAllowed ? "a ban or the limits in AdsConfig forbid it now"
                    : isLoaded ? "it does not open"
                    : "there is none"));
            }
        }
    }

    protected override string GetFiredEvents() => new StringBuilder()
        .AppendValue("desiredImpressionInterstitial", Hub.DesiredImpressionInterstitial)
        .AppendValue("impressionInterstitial", Hub.ImpressionInterstitial)
        .AppendValue("clickInterstitial", Hub.ClickInterstitial).ToString();
}
