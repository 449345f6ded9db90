using Engine;
using Phone;

namespace Ostrel;

/// <summary>Reports what impressions of advertisements have earned: each one at once, and sums of them
/// later.</summary>
public sealed class PaidEventsSender(SceneObject parent, IRemoteConfig remoteConfig, string applicationVersion)
{
    public const string AdRevenueEventName = "ad_revenue";
    public const string CustomAdImpressionEventName = "ad_impression_revenue";

    private static readonly Dictionary<AdsData.AdsMediationType, MediationNetwork> AppsFlyerMediationMap = new()
    {
        [AdsData.AdsMediationType.Admob] = MediationNetwork.GoogleAdMob,
        [AdsData.AdsMediationType.Max] = MediationNetwork.AppLovinMax,
    };

    private readonly PaidEventsAggregatorController _aggregatorController = new(parent, remoteConfig);

    /// <summary>None until there is a mediation.</summary>
    public AdsData.AdsMediationType MediationType { get; set; }

    public IReadOnlyList<IPaidEventsAggregator> Aggregators => _aggregatorController.Aggregators;

    private string AdPlatform => AdsConstants.AdPlatformMap.GetValueOrDefault(MediationType, "");

    /// <summary>Reports one paid impression.</summary>
    /// <param name="valueMicros">In millionths of the currency.</param>
    /// <param name="currency">The currency's code.</param>
    /// <param name="adType">The kind of advertisement, as the reports call it.</param>
    /// <param name="adUnitId">The id under which it was loaded.</param>
    /// <param name="mediationAdapterClassName">The network's adapter that served it.</param>
    /// <param name="impressionCount">How many of its kind were seen since the start.</param>
    public void SendLtvEvent(
        long valueMicros, string currency, string adType, string adUnitId, string mediationAdapterClassName,
        int impressionCount)
    {
        var revenue = valueMicros / (double)AdsConstants.DollarsToMicroDollars;
        AnalyticsParameter[] common =
        [
            new("ad_platform", AdPlatform), new("ad_unit_name", adUnitId), new("ad_format", adType),
            new("ad_source", mediationAdapterClassName), new("value", revenue),
        ];
        FirebaseAnalytics.Instance.LogEvent(AdRevenueEventName,
        [
            new("valuemicros", valueMicros), new("currency", currency), new("adunitid", adUnitId),
            new("network", mediationAdapterClassName), new("type", adType),
            new("count", (long)EventManager.Instance.SumOfAdsImpressions()), new("count_type", (long)impressionCount),
            new("version", applicationVersion), .. common,
        ]);
        if (AppsFlyerMediationMap.TryGetValue(MediationType, out var mediation))
        {
            Analytics.LogAppsFlyerAdRevenue(
                mediation, mediationAdapterClassName, revenue, currency, new OrderedDictionary<string, string>
                {
                    ["country"] = Native.CountryCode,
                    ["ad_unit"] = adUnitId,
                    ["ad_type"] = adType,
                    ["placement"] = "",
                    ["ecpm_payload"] = "encrypt",
                });
        }
        if (Native.IsAndroid)
        {
            FirebaseAnalytics.Instance.LogEvent(CustomAdImpressionEventName, [.. common, new("currency", currency)]);
        }
        _aggregatorController.AggregateEvent(valueMicros, adType, mediationAdapterClassName);
    }
}
