/*
 * Passes the app's calls for an interstitial or rewarded advertisement on to a PhoneVideo, whose
 * events go back to the app's callback through AdmobCallback.Tell. The two subclasses differ only
 * in the kind they hand to the base constructor.
 */
namespace Phone;

/// <summary>One of the plug-in's advertisements that fill the display.</summary>
internal abstract class KTAdmobVideo
{
    private readonly PhoneVideo video;

    /// <summary>
    /// The lambda reads the field when an event arrives, not when it is made, so it can refer to
    /// the video that is still being constructed here.
    /// </summary>
    protected KTAdmobVideo(AdKind kind, JavaProxy callback) =>
        video = new PhoneVideo(kind, what => callback.Tell(video!, what));

    public void Load() => video.Load();

    public bool IsLoaded() => video.IsLoaded;

    public bool Show() => video.Show();

    public void Destroy() => video.Destroy();

    public string? GetMediationAdapterClassName() => video.Terms?.Adapter;
}

[JavaName("com.hollin.android.admobmediation.KTAdmobInterstitial")]
internal sealed class KTAdmobInterstitial : KTAdmobVideo
{
    public KTAdmobInterstitial(Activity activity, string adUnitId, JavaProxy callback)
        : base(AdKind.Interstitial, callback)
    {
    }
}

[JavaName("com.hollin.android.admobmediation.KTAdmobRewarded")]
internal sealed class KTAdmobRewarded : KTAdmobVideo
{
    public KTAdmobRewarded(Activity activity, string adUnitId, JavaProxy callback) : base(AdKind.Rewarded, callback)
    {
    }
}
