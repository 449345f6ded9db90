using Ostrel;

namespace Mahjong;

/// <summary>Decides what comes between two levels: a full-screen advertisement, or the offer of power-ups in its
/// place.</summary>
public sealed class InterstitialMediator : SingletonComponent<InterstitialMediator>
{
    public bool WillShowInterstitial => Ads.UnsafeInstance?.Interstitial is not null;

    /// <summary>Runs the completion once the advertisement has closed, or at once when there is none.</summary>
    /// <param name="onComplete">What the screen does next.</param>
    /// <param name="showEvent">The moment in the game.</param>
    /// <param name="ignoreBooster">Whether the advertisement comes before any offer.</param>
    public void ShowInterstitial(Action onComplete, InterstitialShowEvent showEvent, bool ignoreBooster)
    {
        var hasAd = WillShowInterstitial;
        var isOffered = !(ignoreBooster && hasAd) && GameManager.Get!.CheckIfWillShowBooster();
        if (hasAd && !isOffered)
        {
            Ads.Instance!.Interstitial!.Show(showEvent, onComplete);
            return;
        }
        onComplete();
    }
}
