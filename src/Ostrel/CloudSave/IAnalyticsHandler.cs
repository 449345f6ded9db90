namespace Ostrel.CloudSave;

/// <summary>Reports the progress that the one-time sync found.</summary>
public interface IAnalyticsHandler
{
    object[] GetAnalyticsData(CloudDataDictionary dictionary);

    /// <summary>Takes that data; null when nobody wants it.</summary>
    Action<object[]>? AnalyticsSendingMethod { get; set; }
}
