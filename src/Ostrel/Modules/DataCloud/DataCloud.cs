namespace Ostrel;

/// <summary>Keeps the library's records in the platform's cloud: not built yet.</summary>
public sealed class DataCloud : Module<DataCloud>
{
    /// <summary>Whether the app's configuration wants the platform's cloud.</summary>
    public static bool NativeCloudEnabled => AppDeclinationManager.AppDeclination switch
    {
        AppDeclinationAndroid android => android.GoogleDriveEnabled,
        AppDeclinationIOS ios => ios.iCloudEnabled,
        _ => false,
    };

    public void Initialize() => throw new DisableModuleException();
}
