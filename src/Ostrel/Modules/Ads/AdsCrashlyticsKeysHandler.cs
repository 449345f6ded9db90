namespace Ostrel;

/// <summary>Notes for crash reports which network has served the last advertisement of each kind.</summary>
public sealed class AdsCrashlyticsKeysHandler
{
    private static readonly Dictionary<AdvertisementType, string> _adTypeToKey = new()
    {
        [AdvertisementType.Banner] = "kt-last-footer",
        [AdvertisementType.MediumRect] = "kt-last-mrec",
        [AdvertisementType.Interstitial] = "kt-last-interstitial",
        [AdvertisementType.FastInterstitial] = "kt-last-fast-interstitial",
        [AdvertisementType.Rewarded] = "kt-last-rewarded",
        [AdvertisementType.FastRewarded] = "kt-last-fast-rewarded",
    };

    /// <summary>Follows the bus for as long as that lives.</summary>
    public AdsCrashlyticsKeysHandler(IMediator<ICoreEvent> mediator) => mediator.Subscribe<AdLoadedEvent>(LogCustomKey);

    private static void LogCustomKey(AdLoadedEvent loaded) => FirebaseCrashlytics.Instance
        .SetCustomKeyAsync(_adTypeToKey[loaded.AdType], loaded.AdapterClassName.StripNamespace()).FireAndForget();
}
