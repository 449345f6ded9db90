using Engine;

namespace Phone;

/// <summary>Those beside the app's own screens. What is asked of one that does not exist is ignored.</summary>
public sealed class MaxBanners : MaxAds
{
    private static readonly TimeSpan TimeBetweenRefreshes = TimeSpan.FromSeconds(15);

    private readonly Dictionary<string, PhoneBanner> banners = [];
    private readonly Dictionary<string, ITimer> refreshes = [];

    internal MaxBanners(MaxSdk sdk, AdKind kind, string format) : base(sdk, kind, format)
    {
    }

    /// <summary>How high a strip over the whole width is, in dp.</summary>
    public static float AdaptiveHeight => PhoneBanner.FooterHeightInDp;

    /// <summary>Creates one at the lower edge of the display, hidden and with nothing loaded.</summary>
    public void Create(string adUnitId)
    {
        Ask(adUnitId, nameof(Create))?.Destroy();
        PhoneBanner created = null!;
        banners[adUnitId] = created = new PhoneBanner(Kind, what => Tell(what, adUnitId, created));
    }

    /// <summary>Fills what an advertisement leaves free.</summary>
    public void SetBackgroundColor(string adUnitId, Color color) => Ask(adUnitId, nameof(SetBackgroundColor), color);

    public void Show(string adUnitId) => Ask(adUnitId, nameof(Show))?.Show();

    public void Hide(string adUnitId) => Ask(adUnitId, nameof(Hide))?.Hide();

    public void PutOnTop(string adUnitId) => Ask(adUnitId, nameof(PutOnTop))?.PutOnTop();

    public void PutOnBottom(string adUnitId) => Ask(adUnitId, nameof(PutOnBottom))?.PutOnBottom();

    /// <param name="adUnitId">Which one.</param>
    /// <param name="x">Dp from the display's left edge.</param>
    /// <param name="y">Dp from the lower end of what a camera takes away at the top.</param>
    public void PutAt(string adUnitId, float x, float y)
    {
        var display = Game.Current.Display;
        var top = display.Height - display.SafeArea.YMax;
        Ask(adUnitId, nameof(PutAt), x, y)?.PutAt(x * display.PixelsPerDp, top + y * display.PixelsPerDp);
    }

    /// <summary>From now on the service itself loads the next advertisement now and then, while the banner is on
    /// display.</summary>
    public void StartAutoRefresh(string adUnitId)
    {
        if (Ask(adUnitId, nameof(StartAutoRefresh)) is { } banner)
        {
            EndRefreshes(adUnitId);
            refreshes[adUnitId] = Game.Current.Clock.CreateTimer(
                _ => Refresh(banner), state: null, TimeBetweenRefreshes, TimeBetweenRefreshes);
        }
    }

    public void StopAutoRefresh(string adUnitId)
    {
        Ask(adUnitId, nameof(StopAutoRefresh));
        EndRefreshes(adUnitId);
    }

    public void Destroy(string adUnitId)
    {
        Ask(adUnitId, nameof(Destroy))?.Destroy();
        banners.Remove(adUnitId);
        EndRefreshes(adUnitId);
    }

    private protected override PhoneAd? Find(string adUnitId) => banners.GetValueOrDefault(adUnitId);

    private static void Refresh(PhoneBanner banner)
    {
        if (Device.Current.Screen.FindBanner(banner.Kind) == banner)
        {
            banner.Load();
        }
    }

    private PhoneBanner? Ask(string adUnitId, string call, params object?[] more)
    {
        Hear(call, [adUnitId, .. more]);
        return banners.GetValueOrDefault(adUnitId);
    }

    private void EndRefreshes(string adUnitId)
    {
        if (refreshes.Remove(adUnitId, out var timer))
        {
            timer.Dispose();
        }
    }
}
