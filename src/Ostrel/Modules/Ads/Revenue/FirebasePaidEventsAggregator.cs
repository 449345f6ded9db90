/*
 * Adds up paid impressions as a total, by kind and by network, and logs them as one analytics
 * event. AggregateEvent updates all three sums, then saves them or, at the threshold, calls
 * ForceSend, which clears memory and storage before it logs. OnCreated brings back what an earlier
 * run saved, and the quit and pause hooks send what is left below the threshold.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>Tells the studio's analytics what advertisements have earned, with the shares of kinds and networks. The
/// rest is told when the app ends.</summary>
public sealed class FirebasePaidEventsAggregator : Component, IPaidEventsAggregator
{
    public const string EventName = "ad_revenue_agg";
    public const string TotalParameterKey = "valuemicros";

    private PaidData _data = new();

    /// <summary>In micros. Until the first one comes, every impression is told at once.</summary>
    public decimal Threshold { get; private set; }

    public void UpdateThreshold(PaidEventsAggregatorController.RemoteConfigData data)
    {
        Threshold = data.Threshold * AdsConstants.DollarsToMicroDollars;
        Debug.LogFormat(
            "[LTV] {0} updated threshold to ${1:#.##} or micro${2}", GetType().Name, data.Threshold, Threshold);
    }

    public void ClearData() => _data = new PaidData();

    public string PrintData() => DataCache.Serialize(_data, prettyJson: true);

    public string PrintThreshold() => AdsConstants.PrintMicros(Threshold);

    public void AggregateEvent(long valueMicros, string adType, string mediationAdapterClassName)
    {
        _data.TotalMicros += valueMicros;
        // Each impression counts once in either map, so each map adds up to what the total gained:
        // 300 for "banner" and 200 for "rewarded_video" make 500, and the adapters that served
        // them share the same 500.
        Add(_data.PerNetwork, mediationAdapterClassName.StripNamespace());
        Add(_data.PerType, adType);
        if (_data.TotalMicros >= Threshold)
        {
            ForceSend();
        }
        else
        {
            DataCache.SaveData(PaidData.PrefsKey, _data);
        }

        // A key that is not there yet counts as 0, so the first impression creates its entry.
        void Add(OrderedDictionary<string, long> sums, string key) =>
            sums[key] = sums.GetValueOrDefault(key) + valueMicros;
    }

    public void ForceSend()
    {
        if (_data.TotalMicros == 0)
        {
            return;
        }
        // ClearData puts a new object in the field and does not empty the old one, so this
        // reference keeps the sums for the event.
        var sent = _data;
        ClearData();
        DataCache.RemoveData(PaidData.PrefsKey);
        FirebaseAnalytics.Instance.LogEvent(EventName,
        [
            new(TotalParameterKey, sent.TotalMicros),
            .. sent.PerType.Concat(sent.PerNetwork).Select(sum => new AnalyticsParameter(sum.Key, sum.Value)),
        ]);
    }

    /// <summary>
    /// Sums from storage replace the empty ones; with nothing stored, the present object stays.
    /// </summary>
    protected override void OnCreated() => _data = DataCache.LoadDataOrNone<PaidData>(PaidData.PrefsKey) ?? _data;

    protected override void OnQuit()
    {
        if (Native.IsAndroid)
        {
            ForceSend();
        }
    }

    protected override void OnPaused(bool isPaused)
    {
        // iOS can end a suspended app without a quit call, so the rest goes out on the way to the
        // background; coming back sends nothing.
        if (isPaused && Native.IsIos)
        {
            ForceSend();
        }
    }

    public sealed class PaidData
    {
        public const string PrefsKey = "ad_revenue_agg";

        public long TotalMicros;

        /// <summary>
        /// A null from stored data turns into an empty map, which Add and the Concat in ForceSend
        /// rely on.
        /// </summary>
        public OrderedDictionary<string, long> PerType { get; set => field = value ?? []; } = [];

        /// <summary>By the adapters' short names.</summary>
        public OrderedDictionary<string, long> PerNetwork { get; set => field = value ?? []; } = [];
    }
}
