/*
 * Adds up paid impressions and reports the total as one purchase when it reaches the threshold.
 * AggregateEvent either saves the new total or leaves it to ForceSend, which empties memory and
 * storage before it reports. The saved total is loaded when the object is made, so a sum below the
 * threshold outlives a restart.
 */
using Phone;

namespace Ostrel;

/// <summary>Tells the social network what advertisements have earned, as if the player had bought something for
/// it.</summary>
public sealed class FacebookPaidEventsAggregator : IPaidEventsAggregator
{
    private static readonly Dictionary<string, object> Source = new() { ["source"] = "aggregated_ad_revenue" };

    private PaidData _data = DataCache.LoadDataOrNone<PaidData>(PaidData.PrefsKey) ?? new PaidData();

    /// <summary>In micros.</summary>
    public decimal Threshold { get; private set; }

    public void UpdateThreshold(PaidEventsAggregatorController.RemoteConfigData data)
    {
        Threshold = data.FacebookThreshold * AdsConstants.DollarsToMicroDollars;
        Debug.LogFormat(
            "[LTV] {0} updated threshold to ${1:#.##} or micro${2}", GetType().Name, data.FacebookThreshold, Threshold);
    }

    public void ClearData() => _data = new PaidData();

    public string PrintData() => DataCache.Serialize(_data, prettyJson: true);

    public string PrintThreshold() => AdsConstants.PrintMicros(Threshold);

    public void AggregateEvent(long valueMicros, string adType, string mediationAdapterClassName)
    {
        _data.TotalMicros += valueMicros;
        // A total equal to the threshold is sent too: at 50,000 micros, 30,000 is saved and 20,000
        // more sends 50,000. Before UpdateThreshold runs the threshold is 0, so any positive sum
        // goes at once.
        if (_data.TotalMicros >= Threshold)
        {
            ForceSend();
        }
        else
        {
            DataCache.SaveData(PaidData.PrefsKey, _data);
        }
    }

    public void ForceSend()
    {
        if (_data.TotalMicros == 0)
        {
            return;
        }
        // Read first, because ClearData replaces the object that holds it.
        var sum = _data.TotalMicros * AdsConstants.MicroDollarsToDollars;
        ClearData();
        DataCache.RemoveData(PaidData.PrefsKey);
        // The network counts in dollars, whatever the impressions were paid in.
        Services.Tell(() => FacebookSdk.LogPurchase(sum, "USD", Source));
    }

    public sealed class PaidData
    {
        public const string PrefsKey = "fb_ad_revenue_agg";

        public long TotalMicros;
    }
}
