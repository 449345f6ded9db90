/*
 * Drives the plug-in's footer and mrec through one shared class, which forwards each call by
 * method name to the Java object that the inherited Create has stored. The two sealed classes
 * differ only in the Java class they name and in the followsActivity flag handed to its
 * Initialize. Until Create has succeeded, the calls do nothing and both sizes read 0.
 */
using Phone;

namespace Ostrel;

/// <param name="className">The plug-in's class.</param>
/// <param name="followsActivity">Whether the plug-in rests it while the app does.</param>
public abstract class AKTAdmobBannerClient(string className, bool followsActivity)
    : KTAdmobClient(AdCallback, nameof(AKTAdmobBannerClient), "Banner"), IKTMrecClient
{
    public void PutOnTop() => NativeAd?.Call("SetPositionTop");

    public void PutOnBottom() => NativeAd?.Call("SetPositionBottom");

    public void SetPosition(int x, int y) => NativeAd?.Call("SetPosition", x, y);

    public void Show(int x, int y) => NativeAd?.Call("Show", x, y);

    public void Hide() => NativeAd?.Call("Hide");

    public float GetHeightInPixels() => NativeAd?.Call<float>("GetHeightInPixels") ?? 0;

    public float GetWidthInPixels() => NativeAd?.Call<float>("GetWidthInPixels") ?? 0;

    /// <summary>
    /// Reached through Create, which has already turned away an empty id. NativeAd is assigned only
    /// after this returns, so a callback raised during Initialize would still find it null.
    /// </summary>
    protected sealed override JavaObject CreateNativeAd(string adUnitId)
    {
        var banner = new JavaObject(className);
        banner.Call("Initialize", NativeAndroid.EngineActivity, adUnitId, this, followsActivity);
        return banner;
    }
}

public sealed class KTAdmobFooterClient()
    : AKTAdmobBannerClient("com.hollin.android.admobmediation.KTAdmobFooter", followsActivity: true);

public sealed class KTAdmobMrecClient()
    : AKTAdmobBannerClient("com.hollin.android.admobmediation.KTAdmobMrec", followsActivity: false);
