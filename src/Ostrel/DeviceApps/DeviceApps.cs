using Engine;

namespace Ostrel;

/// <summary>The other apps on the device, by their ids.</summary>
public static class DeviceApps
{
    private static readonly AppValue<IDeviceApps> Implementation = new(DeviceAppsFactory.CreateInstance);

    /// <summary>The studio's test app; a device that has it is a test device.</summary>
    public static string TestAppId => Implementation.Value.TestAppId;

    public static bool IsInstalled(string bundleId) => Implementation.Value.IsInstalled(bundleId);

    public static void OpenInNativeStore(string? bundleId) => Implementation.Value.OpenInNativeStore(bundleId);

    /// <inheritdoc cref="IDeviceApps.Run"/>
    public static bool Run(string? bundleId) => Implementation.Value.Run(bundleId);
}

internal static class DeviceAppsFactory
{
    public static IDeviceApps CreateInstance() => PlatformImplementations.Create<IDeviceApps>(
        "OstrelCore.DeviceApps.Android.DeviceApps, com.hollin.ostrelcore.deviceapps.android");
}
