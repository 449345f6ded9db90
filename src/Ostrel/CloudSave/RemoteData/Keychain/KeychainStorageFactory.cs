/*
 * Creates the storage behind Keychain, a new one per call.
 */
namespace Ostrel.CloudSave;

public static class KeychainStorageFactory
{
    public static IKeychainStorage CreateClient() => new MockKeychainStorage();
}
