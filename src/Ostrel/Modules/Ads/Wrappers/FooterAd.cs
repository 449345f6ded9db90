namespace Ostrel;

/// <summary>A narrow advertisement at the lower edge of the display.</summary>
public sealed class FooterAd() : ABannerAd(HVAdType.Banner, "footer")
{
    private IBannerUnit _bannerUnit = null!;

    protected override IBannerUnit Unit => _bannerUnit;

    public void Initialize(IBannerUnit footerBannerAdUnit)
    {
        _bannerUnit = footerBannerAdUnit;
        Initialize();
    }
}
