/*
 * Builds the preferences-backed device copy; the serializer reads its legacy record.
 */
namespace Ostrel.CloudSave;

public static class LocalDataProviderFactory
{
    public static ILocalDataProvider Create(DeprecatedSerializer serializer) =>
        new DevicePrefsLocalDataProvider(serializer);
}
