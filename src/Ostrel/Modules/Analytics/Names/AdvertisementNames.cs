/*
 * Names the kinds of ads, what can happen to them and where cross-promotion appears; an attribute
 * gives some members a snake-case name.
 */
namespace Ostrel;

public enum AdvertisementType
{
    Banner,
    Interstitial,
    [AanalyticsName("fast_interstitial")] FastInterstitial,
    [AanalyticsName("medium_rect")] MediumRect,
    Rewarded,
    [AanalyticsName("fast_rewarded")] FastRewarded,
}

public enum AdvertisementEvent
{
    Click,
    Show,
    Close,
    Impression,
}

/// <summary>Where another game of the studio is shown.</summary>
public enum CrossPromoMediaTypes
{
    /// <summary>
    /// Comes first, so it is the enum's default value.
    /// </summary>
    Unknown,
    VideoPopup,
    Banner,
    Icon,
    Text,
    SettingsButtonIcon,
    MoreGamesPanelIcons,
    MiniStorePainelIcons,
}
