using Engine;

namespace Ostrel;

/// <summary>Tells what all advertisements of a day have earned, once there were many interstitials among them, and
/// begins anew. It looks only when an impression is paid.</summary>
public sealed class Inter25PaidEventsAggregator(Action<string, decimal>? sendEvent) : IPaidEventsAggregator
{
    public const string EventName = "inter25_last24hr";

    private readonly AggregatorData _data = AggregatorData.Load();

    /// <summary>So many interstitials are needed.</summary>
    public int CountThreshold { get; set; } = 25;

    /// <summary>Within so many hours.</summary>
    public int HourThreshold { get; set; } = 24;

    public void UpdateThreshold(PaidEventsAggregatorController.RemoteConfigData data) =>
        (CountThreshold, HourThreshold) = (data.Inter25TriggerCount, data.Inter25MaxHours);

    public void ClearData() => _data.ClearData();

    public string PrintData() => string.Concat(_data.Data.Select(entry =>
        $"MicroDollars: {entry.MicroDollars}, RecordedTime: {entry.RecordedTime}, "
        + $"CountsAsEvent: {entry.CountsAsEvent}\n\n"));

    public string PrintThreshold() => $"Count: {CountThreshold} / Hours: {HourThreshold}";

    /// <inheritdoc/>
    /// <remarks>It goes on counting as if nothing had been sent.</remarks>
    public void ForceSend() => sendEvent?.Invoke(EventName, GetSum());

    public void AggregateEvent(long valueMicros, string adType, string mediationAdapterClassName)
    {
        var now = Game.Current.Clock.GetUtcNow();
        _data.Data.Add(new EventData(valueMicros, now.LocalDateTime, adType == "interstitial"));
        _data.Data.RemoveAll(entry =>
            (now.UtcDateTime - entry.RecordedTime.ToUniversalTime()).TotalHours > HourThreshold);
        if (_data.Data.Count(entry => entry.CountsAsEvent) < CountThreshold)
        {
            _data.SaveData();
            return;
        }
        var sum = GetSum();
        _data.ClearData();
        sendEvent?.Invoke(EventName, sum);
    }

    private decimal GetSum() =>
        _data.Data.Sum(entry => (decimal)entry.MicroDollars) * AdsConstants.MicroDollarsToDollars;
}
