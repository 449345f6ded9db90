using Phone;

namespace Ostrel;

/// <summary>A narrow advertisement at the lower edge of the display.</summary>
public sealed class FooterAd
{
    public void Show()
    {
        if (AdVisibilityBanManager.CanBeShown(HVAdType.Banner))
        {
            AdNetwork.ShowBanner();
        }
    }

    public void Hide() => AdNetwork.HideBanner();
}
