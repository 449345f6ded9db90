using Engine;

namespace Ostrel;

/// <summary>Knows the footer's height, in pixels: none for players who get no footer. Until advertising has started, it
/// assumes what it is told.</summary>
public sealed class BannerHeightSupplier : IBannerHeightSupplier
{
    public BannerHeightSupplier(int initialHeight)
    {
        FooterHeight = initialHeight;
        Ads.OnAdsReinitialized += Update;
    }

    public event Action<int>? OnFooterHeightChanged;

    public int FooterHeight
    {
        get;
        private set
        {
            field = value;
            Game.Current.Log.Guard(OnFooterHeightChanged, value);
        }
    }

    private void Update(AdsPermissions permissions) => FooterHeight =
        permissions.IsFooterAllowed ? (int)MathF.Round(Native.AdDefaultHeightInPx) : 0;
}
