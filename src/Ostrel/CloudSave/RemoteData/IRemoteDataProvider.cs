namespace Ostrel.CloudSave;

/// <summary>The copy in the platform's cloud. Answers come on the main thread, or not at all.</summary>
public interface IRemoteDataProvider
{
    bool IsInitialized { get; }

    /// <param name="onInitialize">Hears whether the copy can be reached.</param>
    void Initialize(Action<bool>? onInitialize);

    /// <param name="dataCallback">Takes the copy; an empty one when there is none.</param>
    void GetData(Action<CloudDataDictionary>? dataCallback);

    void SaveData(CloudDataDictionary dictionary);

    void ClearData();

    bool IsAuthenticated();

    /// <summary>Tells why a copy could not be read, and its text if it has one. Any thread may raise this.</summary>
    event Action<Exception, string>? OnExceptionRaised;
}

public static class RemoteDataProviderFactory
{
    public static IRemoteDataProvider Create(DeprecatedSerializer serializer) =>
        Helpers.IsRunOnIos ? new IosRemoteDataProvider(serializer)
        : Helpers.IsRunOnAndroid ? new AndroidRemoteDataProvider()
        : new MockRemoteDataProvider();
}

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
