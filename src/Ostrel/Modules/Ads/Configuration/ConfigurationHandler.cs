/*
 * Merges the app's declaration and the remote settings into one AdsConfig for the given mediation,
 * deciding each id by itself, so that one can be replaced remotely while the rest stay.
 */
namespace Ostrel;

public static class ConfigurationHandler
{
    /// <summary>What is set remotely counts before the app's own configuration.</summary>
    public static AdsConfig FillConfig(
        AppDeclination declination, AdsRemoteConfigData remoteData, AdsData.AdsMediationType mediationType)
    {
        // Without ids for this mediation there is nothing to fall back on, so it fails before a
        // configuration is built.
        var mediation = declination.Ads.For(mediationType)
            ?? throw new InvalidOperationException($"The app has no ids for the mediation {mediationType}");
        var (own, remote) = (mediation.AdUnitIds, remoteData.AdUnits);
        var (ownAmazon, remoteAmazon) = (mediation.Amazon.AdUnitIds, remoteData.AmazonAdUnits);
        // The ?? passes over null only. With an own footer id "a", a remote null gives "a", a
        // remote "b" gives "b", and a remote empty string stays empty. RemoteData is the caller's
        // object, not a copy.
        return new AdsConfig
        {
            SdkKey = mediation.MediationKey,
            RemoteData = remoteData,
            ShowFooterOnInitialize = declination.Ads.ShowFooterWhenReady,
            FooterUnitId = remote.Footer ?? own.Footer,
            MrecUnitId = remote.Mrec ?? own.Mrec,
            InterstitialUnitId = remote.Interstitial ?? own.Interstitial,
            FastInterstitialUnitId = remote.FastInterstitial ?? own.FastInterstitial,
            RewardedUnitId = remote.Rewarded ?? own.Rewarded,
            FastRewardedUnitId = remote.FastRewarded ?? own.FastRewarded,
            Amazon = new AdsConfig.AmazonConfig
            {
                IsTestModeEnabled = mediation.Amazon.IsTestModeEnabled,
                AppId = mediation.Amazon.AppId,
                ContentUrl = (declination as AppDeclinationIOS)?.AmazonContentUrl,
                FooterUnitId = remoteAmazon.Footer ?? ownAmazon.Footer,
                MrecUnitId = remoteAmazon.Mrec ?? ownAmazon.Mrec,
                InterstitialUnitId = remoteAmazon.Interstitial ?? ownAmazon.Interstitial,
                RewardedUnitId = remoteAmazon.Rewarded ?? ownAmazon.Rewarded,
            },
        };
    }
}
