namespace Phone;

/// <summary>The plug-in's strip or card.</summary>
internal abstract class KTAdmobBanner(AdKind kind)
{
    private PhoneBanner banner = null!;

    /// <param name="activity">The app.</param>
    /// <param name="adUnitId">Which of the app's advertisements it is.</param>
    /// <param name="callback">Hears what becomes of it.</param>
    /// <param name="followsActivity">Whether it rests while the app does.</param>
    public void Initialize(Activity activity, string adUnitId, JavaProxy callback, bool followsActivity) =>
        banner = new PhoneBanner(kind, what => callback.Tell(banner, what));

    public void SetPositionTop() => banner.PutOnTop();

    public void SetPositionBottom() => banner.PutOnBottom();

    public void SetPosition(int x, int y) => banner.PutAt(x, y);

    public void Load() => banner.Load();

    public void Show() => banner.Show();

    public void Show(int x, int y)
    {
        SetPosition(x, y);
        Show();
    }

    public void Hide() => banner.Hide();

    public void Destroy() => banner.Destroy();

    public float GetHeightInPixels() => banner.Size.Y;

    public float GetWidthInPixels() => banner.Size.X;

    public string? GetMediationAdapterClassName() => banner.Terms?.Adapter;
}

[JavaName("com.hollin.android.admobmediation.KTAdmobFooter")]
internal sealed class KTAdmobFooter() : KTAdmobBanner(AdKind.Footer);

[JavaName("com.hollin.android.admobmediation.KTAdmobMrec")]
internal sealed class KTAdmobMrec() : KTAdmobBanner(AdKind.Mrec);
