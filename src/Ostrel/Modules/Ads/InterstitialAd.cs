using Phone;

namespace Ostrel;

/// <summary>Shows full-screen advertisements between two levels.</summary>
public sealed class InterstitialAd
{
    /// <summary>Runs the action when the advertisement closes, or at once when there is none; the answer tells
    /// which.</summary>
    public bool Show(InterstitialShowEvent eventName, Action? onClose)
    {
        var isShown = AdVisibilityBanManager.CanBeShown(HVAdType.Interstitial) && AdNetwork.ShowInterstitial(happened =>
        {
            if (happened == AdEvent.Closed)
            {
                onClose.InvokeOnMainThread();
            }
        });
        if (!isShown)
        {
            onClose?.Invoke();
        }
        return isShown;
    }
}
