namespace Ostrel;

/// <summary>Knows the footer's height, in pixels: none for players who get no footer. Until advertising has started, it
/// assumes what it is told.</summary>
public sealed class BannerHeightSupplier : IBannerHeightSupplier
{
    private const int MillisecondsBetweenLooks = 50;

    public BannerHeightSupplier(int initialHeight)
    {
        FooterHeight = initialHeight;
        WaitForAdsModule().FireAndForget();
    }

    public event Action<int>? OnFooterHeightChanged;

    public int FooterHeight
    {
        get;
        private set
        {
            field = value;
            OnFooterHeightChanged?.Invoke(value);
        }
    }

    private async Task WaitForAdsModule()
    {
        await Polling.Until(() => Ads.UnsafeInstance?.Footer is not null, MillisecondsBetweenLooks);
        var ads = Ads.Instance;
        Update(ads.AdsPermissions);
        ads.OnAdsReinitialized += Update;
    }

    private void Update(AdsPermissions permissions) => FooterHeight =
        permissions.IsFooterAllowed ? (int)MathF.Round(Native.AdDefaultHeightInPx) : 0;
}
