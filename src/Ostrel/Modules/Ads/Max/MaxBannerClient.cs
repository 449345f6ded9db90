/*
 * Keeps footer and medium rectangle advertisements of MAX on the display beside the game. The base
 * constructor subscribes to the news, then this class stops MAX's own refresh and creates the
 * view, so that loads come from LoadAd until someone, as MaxMediation may for the footer, starts
 * the refresh again. The two sealed classes choose the MAX object, the size and the bid format,
 * and are built through their Create methods. Destroy removes the view and then stops listening.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>An advertisement beside the game. It loads only when it is asked to, with a bid each time.</summary>
public abstract class MaxBannerClient : MaxAdClient, IBannerAdClient
{
    /// <summary>All but invisible.</summary>
    private static readonly Color BackgroundColor = new(0, 0, 0, 0.01f);

    protected MaxBannerClient(string name, MaxBanners ads, string adUnitId, string amazonAdUnitId)
        : base(name, ads, adUnitId, amazonAdUnitId)
    {
        // The same object that the base class holds, kept under its narrower type for the calls
        // that only banners have.
        Ads = ads;
        // Refresh is stopped before the view exists, so that MAX does not begin loading on its own
        // schedule. Each step has its own Tell, so a refusal of one does not skip the next.
        Services.Tell(() => ads.StopAutoRefresh(adUnitId));
        Services.Tell(() => ads.Create(adUnitId));
        Services.Tell(() => ads.SetBackgroundColor(adUnitId, BackgroundColor));
    }

    protected MaxBanners Ads { get; }

    protected sealed override string OpeningText => "Expanded";

    public override void Show()
    {
        LeaveBreadcrumb($"Show {GetMediationAdapterClassName()}");
        Ads.Show(AdUnitId);
    }

    public void Hide()
    {
        LeaveBreadcrumb("Hide");
        Ads.Hide(AdUnitId);
    }

    public void PutOnTop() => Ads.PutOnTop(AdUnitId);

    public void PutOnBottom() => Ads.PutOnBottom(AdUnitId);

    public abstract float GetHeightInPixels();

    public abstract float GetWidthInPixels();

    public override void Destroy()
    {
        Services.Tell(() => Ads.Destroy(AdUnitId));
        base.Destroy();
    }

    /// <summary>The breadcrumb names the network of the advertisement that goes.</summary>
    protected sealed override void HandleLoaded(string networkName)
    {
        // Has to come before the base call, which overwrites the adapter name. At the first load
        // the name is still empty.
        LeaveBreadcrumb($"Loaded {GetMediationAdapterClassName()}");
        base.HandleLoaded(networkName);
    }
}

public sealed class MaxFooterClient : MaxBannerClient
{
    private MaxFooterClient(string adUnitId, string amazonId)
        : base("FooterClient", MaxSdk.Instance.Banners, adUnitId, amazonId)
    {
    }

    protected override string LoadFailedText => "LoadFailed";

    public static IBannerAdClient Create(string adUnitId, string amazonId) => new MaxFooterClient(adUnitId, amazonId);

    /// <summary>
    /// MAX gives the adaptive height in dp, while callers expect pixels.
    /// </summary>
    public override float GetHeightInPixels() => Native.ConvertDpToPixels(MaxBanners.AdaptiveHeight);

    public override float GetWidthInPixels() => Game.Current.Display.Width;

    public override void Destroy()
    {
        LeaveBreadcrumb("Destroy");
        base.Destroy();
    }

    protected override AmazonAdRequest CreateBidRequest() => new(AmazonAdFormat.Banner, AmazonAdUnitId, 320, 50);
}

public sealed class MaxMrecClient : MaxBannerClient, IMrecAdClient
{
    private MaxMrecClient(string adUnitId, string amazonId)
        : base("MrecClient", MaxSdk.Instance.Mrecs, adUnitId, amazonId)
    {
    }

    protected override string LoadFailedText => "FailedToLoad";

    public static IMrecAdClient Create(string adUnitId, string amazonId) => new MaxMrecClient(adUnitId, amazonId);

    /// <summary>
    /// Places the card before showing it, so that it does not appear at its former position first.
    /// Here y counts in pixels from the top of the display: with a notch of 100, a y of 400 becomes
    /// 300 before it is converted to dp.
    /// </summary>
    public void Show(int x, int y)
    {
        SetPosition(x, y);
        Show();
    }

    /// <summary>MAX counts from below the notch.</summary>
    public void SetPosition(int x, int y) => Ads.PutAt(
        AdUnitId, Native.ConvertPixelsToDp(x), Native.ConvertPixelsToDp(y - DeviceNotchUtility.TopNotchHeight));

    /// <summary>
    /// The card is 300 by 250 dp, so at a density of 3 it covers 900 by 750 pixels.
    /// </summary>
    public override float GetHeightInPixels() => 250 * MaxSdk.ScreenDensity;

    public override float GetWidthInPixels() => 300 * MaxSdk.ScreenDensity;

    protected override AmazonAdRequest CreateBidRequest() => new(AmazonAdFormat.Banner, AmazonAdUnitId, 320, 250);
}
