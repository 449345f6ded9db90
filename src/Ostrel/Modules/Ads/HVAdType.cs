/*
 * Tells the kinds of advertisement apart for visibility bans and debug pages.
 */
namespace Ostrel;

public enum HVAdType
{
    Interstitial = 0,
    RewardedVideo = 1,
    MediumRect = 2,
    Banner = 3,
}
