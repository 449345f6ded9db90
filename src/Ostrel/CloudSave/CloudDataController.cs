namespace Ostrel.CloudSave;

/// <summary>Stands between the game's records and <see cref="CloudData"/>. It tells the game that the cloud's copy has
/// won when that suits the game, and confirms it once the game's records are saved.</summary>
public abstract class CloudDataController
{
    protected CloudDataController()
    {
        CloudData.Instance.OnLocalDataUpdateRequired += BroadcastUpdate;
        CloudData.Instance.OnExceptionRaisedEvent += OnExceptionRaised;
    }

    /// <summary>Whether the game cannot take an update now. It begins so.</summary>
    protected bool MustWaitBeforeBroadcasting { get; set; } = true;

    /// <summary>Whether an update waits for the game.</summary>
    protected bool MustBroadcastUpdate { get; set; }

    /// <summary>The cloud's copy cannot be read. Any thread may call this.</summary>
    protected abstract void OnExceptionRaised(Exception exception, string text);

    protected abstract void BroadcastUpdate();

    protected virtual void UnblockUpdate()
    {
    }

    protected virtual void BlockUpdate()
    {
    }

    protected void PushToCloud(object data)
    {
        CloudData.Instance.Set(CloudData.Instance.LatestCloudDataVersionKey, data);
        CloudData.Instance.Save();
    }
}

/// <summary>Reports the progress that the one-time sync found.</summary>
public interface IAnalyticsHandler
{
    object[] GetAnalyticsData(CloudDataDictionary dictionary);

    /// <summary>Takes that data; null when it is not wanted.</summary>
    Action<object[]>? AnalyticsSendingMethod { get; set; }
}

/// <summary>Reports nothing.</summary>
public sealed class EmptyAnalyticsRetriever : IAnalyticsHandler
{
    public Action<object[]>? AnalyticsSendingMethod { get; set; }

    public object[] GetAnalyticsData(CloudDataDictionary dictionary) => [];
}
