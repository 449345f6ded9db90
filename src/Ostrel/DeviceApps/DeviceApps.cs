using Engine;
using Phone;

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

/// <summary>What <see cref="DeviceApps"/> asks of a platform.</summary>
public interface IDeviceApps
{
    bool IsInstalled(string bundleId);

    void OpenInNativeStore(string? bundleId);

    /// <summary>Returns whether the app came up.</summary>
    bool Run(string? bundleId);

    string TestAppId { get; }
}

/// <summary>The bridge to Android's list of apps and its store.</summary>
public static class PackageManager
{
    private static readonly AppValue<JavaClass> NativeJavaObject =
        new(() => new JavaClass("com.hollin.android.nativeplugins.NativePackageManager"));

    public static bool IsAppInstalled(string bundleId) =>
        NativeJavaObject.Value.CallStatic<bool>("isPackageInstalled", NativeAndroid.EngineActivity, bundleId);

    public static void LaunchStoreForApp(string bundleId) =>
        NativeJavaObject.Value.CallStatic("launchStoreForApp", NativeAndroid.EngineActivity, bundleId);

    public static bool LaunchApp(string bundleId) =>
        NativeJavaObject.Value.CallStatic<bool>("launchApp", NativeAndroid.EngineActivity, bundleId);
}
