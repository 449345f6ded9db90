/*
 * Answers any dictionary with an empty array and leaves the sending method uncalled.
 */
namespace Ostrel.CloudSave;

/// <summary>Reports nothing.</summary>
public sealed class EmptyAnalyticsRetriever : IAnalyticsHandler
{
    public Action<object[]>? AnalyticsSendingMethod { get; set; }

    public object[] GetAnalyticsData(CloudDataDictionary dictionary) => [];
}
