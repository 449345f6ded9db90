using Engine;
using Phone;

namespace Ostrel;

/// <summary>Hands every paid impression to those who report sums of them. The studio's remote values say who does, and
/// from which sum on.</summary>
public sealed class PaidEventsAggregatorController : IPaidEventsAggregatorController
{
    private readonly List<IPaidEventsAggregator> _aggregators = [];

    /// <param name="parent">Carries the sums that are reported when the app ends.</param>
    /// <param name="remoteConfig">Holds the thresholds.</param>
    public PaidEventsAggregatorController(SceneObject parent, IRemoteConfig remoteConfig)
    {
        var carrier = new SceneObject(nameof(PaidEventsAggregatorController), parent);
        _aggregators.Add(carrier.Add<FirebasePaidEventsAggregator>());
        remoteConfig.Follow<RemoteConfigData>(
            RemoteConfigData.KeyName, "LTV", UpdateThreshold, onMissing: () => UpdateThreshold(new RemoteConfigData()));
    }

    public IReadOnlyList<IPaidEventsAggregator> Aggregators => _aggregators;

    public void AggregateEvent(long valueMicros, string adType, string mediationAdapterClassName)
    {
        foreach (var aggregator in _aggregators)
        {
            try
            {
                aggregator.AggregateEvent(valueMicros, adType, mediationAdapterClassName);
            }
            catch (Exception exception)
            {
                Debug.LogException(exception);
            }
        }
    }

    private void UpdateThreshold(RemoteConfigData data)
    {
        var facebook = _aggregators.OfType<FacebookPaidEventsAggregator>().FirstOrDefault();
        if (data.ShouldSendToFacebookAsIap && facebook is null)
        {
            Debug.Log("[LTV] PaidEventsAggregatorController registering FacebookPaidEventsAggregator because settings "
                + "allow it");
            _aggregators.Add(new FacebookPaidEventsAggregator());
        }
        else if (!data.ShouldSendToFacebookAsIap && facebook is not null)
        {
            Debug.Log("[LTV] PaidEventsAggregatorController removing FacebookPaidEventsAggregator because settings do "
                + "not allow it");
            _aggregators.Remove(facebook);
        }
        if (data.ShouldSendInter25Event && !_aggregators.OfType<Inter25PaidEventsAggregator>().Any())
        {
            _aggregators.Add(new Inter25PaidEventsAggregator(
                (eventName, amount) => Services.Tell(() => FacebookSdk.LogAppEvent(eventName, (float)amount))));
        }
        _aggregators.ForEach(aggregator => aggregator.UpdateThreshold(data));
    }

    /// <summary>Thresholds are in units of the currency. A senseless one leaves the usual one in place.</summary>
    public sealed class RemoteConfigData
    {
        public const string KeyName = "ad_revenue_params";

        private const decimal GreatestThreshold = 1_000_000;

        public decimal Threshold { get; set => field = IsSensible(value) ? value : field; } = 0.1m;

        /// <summary>As if the player had bought something.</summary>
        public bool ShouldSendToFacebookAsIap;
        public decimal FacebookThreshold { get; set => field = IsSensible(value) ? value : field; } = 0.4m;

        /// <summary>Once started, this stays until the next launch.</summary>
        public bool ShouldSendInter25Event;
        public int Inter25MaxHours = 24;
        public int Inter25TriggerCount = 25;

        private static bool IsSensible(decimal threshold) => threshold is >= 0 and <= GreatestThreshold;
    }
}
