namespace Ostrel;

public interface IPaidEventsAggregatorController
{
    /// <summary>Adds a paid impression to the sums.</summary>
    /// <param name="valueMicros">In millionths of its currency, whichever that is.</param>
    /// <param name="adType">The kind of advertisement, as the reports call it.</param>
    /// <param name="mediationAdapterClassName">The network's adapter that served it.</param>
    void AggregateEvent(long valueMicros, string adType, string mediationAdapterClassName);
}

/// <summary>Adds up paid impressions and reports the sum once there is enough of it. Whatever is reported is forgotten
/// first: an error may lose a report, never repeat it.</summary>
public interface IPaidEventsAggregator : IPaidEventsAggregatorController
{
    void UpdateThreshold(PaidEventsAggregatorController.RemoteConfigData data);

    /// <summary>Forgets the sum until the next launch.</summary>
    void ClearData();

    /// <summary>Reports the sum now, unless there is none.</summary>
    void ForceSend();

    /// <summary>For developers.</summary>
    string PrintData();

    /// <summary>For developers: when it reports.</summary>
    string PrintThreshold();
}
