/*
 * Adds to the shared client what covers the whole screen: a loaded check, and a Show that reports
 * a close when no Java object exists, so that code waiting for the end is not left waiting. The
 * interstitial and the rewarded client supply their class names and callback interfaces; the
 * rewarded one also passes on the earned reward.
 */
using Phone;

namespace Ostrel;

/// <inheritdoc/>
/// <param name="className">The plug-in's class.</param>
public abstract class KTAdmobFullscreenClient(string className, string interfaceName, string logTag, string kind)
    : KTAdmobClient(interfaceName, logTag, kind), IKTInterstitialClient
{
    /// <summary>
    /// Without a Java object the comparison is null == true, which gives false.
    /// </summary>
    public bool IsLoaded() => NativeAd?.Call<bool>("IsLoaded") == true;

    /// <summary>Always ends with a close, even when there is nothing to show.</summary>
    public sealed override void Show()
    {
        if (NativeAd is null)
        {
            onAdClosed();
        }
        // After the close above this does nothing, because NativeAd is still null unless a
        // subscriber has called Create.
        base.Show();
    }

    protected sealed override JavaObject CreateNativeAd(string adUnitId) =>
        new(className, NativeAndroid.EngineActivity, adUnitId, this);
}

public sealed class KTAdmobInterstitialClient() : KTAdmobFullscreenClient(
    "com.hollin.android.admobmediation.KTAdmobInterstitial", AdCallback, "Ads Interstitial", "Interstitial");

public sealed class KTAdmobRewardedClient() : KTAdmobFullscreenClient(
    "com.hollin.android.admobmediation.KTAdmobRewarded", "com.hollin.android.admobmediation.IKTRewardAdCallback",
    "Ads Rewarded", "Rewarded"), IKTRewardedClient
{
    public event Action? OnUserEarnedReward;

    public override void Destroy()
    {
        // Only the class that declares an event can clear it, so the base's Destroy cannot do this
        // one.
        OnUserEarnedReward = null;
        base.Destroy();
    }

    public void onUserEarnedReward()
    {
        Log("onOnUserEarnedReward Callback");
        OnUserEarnedReward?.Invoke();
    }
}
