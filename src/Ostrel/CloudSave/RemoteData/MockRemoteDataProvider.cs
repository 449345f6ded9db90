namespace Ostrel.CloudSave;

/// <summary>For platforms without a cloud: it agrees to everything, stores nothing and never answers a
/// question.</summary>
public sealed class MockRemoteDataProvider : IRemoteDataProvider
{
    public event Action<Exception, string>? OnExceptionRaised
    {
        add { }
        remove { }
    }

    public bool IsInitialized => true;

    public void Initialize(Action<bool>? onInitialize) => onInitialize?.Invoke(true);

    public void GetData(Action<CloudDataDictionary>? dataCallback)
    {
    }

    public void SaveData(CloudDataDictionary dictionary)
    {
    }

    public void ClearData()
    {
    }

    public bool IsAuthenticated() => true;
}
