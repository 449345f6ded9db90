/*
 * Picks the provider by platform, asking for iOS first; only that one takes the serializer.
 */
namespace Ostrel.CloudSave;

public static class RemoteDataProviderFactory
{
    public static IRemoteDataProvider Create(DeprecatedSerializer serializer) =>
        Helpers.IsRunOnIos ? new IosRemoteDataProvider(serializer)
        : Helpers.IsRunOnAndroid ? new AndroidRemoteDataProvider()
        : new MockRemoteDataProvider();
}
