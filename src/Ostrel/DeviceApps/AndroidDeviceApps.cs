/*
 * Forwards questions about other apps to PackageManager, and stops null or empty ids before they
 * start an app or open the store.
 */
namespace Ostrel.Android;

internal sealed class DeviceApps : IDeviceApps
{
    public string TestAppId => "com.ostrel.android.testapp";

    public bool IsInstalled(string bundleId) => PackageManager.IsAppInstalled(bundleId);

    public void OpenInNativeStore(string? bundleId)
    {
        if (!string.IsNullOrEmpty(bundleId))
        {
            PackageManager.LaunchStoreForApp(bundleId);
        }
    }

    /// <summary>
    /// An empty id gives false without reaching Java.
    /// </summary>
    public bool Run(string? bundleId) => !string.IsNullOrEmpty(bundleId) && PackageManager.LaunchApp(bundleId);
}
