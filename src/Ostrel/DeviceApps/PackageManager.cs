/*
 * Calls static methods of one Java class, handing over the engine's activity and the bundle id.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>The bridge to Android's list of apps and its store.</summary>
public static class PackageManager
{
    private static readonly AppValue<JavaClass> NativeJavaObject =
        new(() => new JavaClass("com.hollin.android.nativeplugins.NativePackageManager"));

    public static bool IsAppInstalled(string bundleId) =>
        NativeJavaObject.Value.CallStatic<bool>("isPackageInstalled", NativeAndroid.EngineActivity, bundleId);

    /// <summary>
    /// Yields no result, so a caller cannot tell whether the store opened.
    /// </summary>
    public static void LaunchStoreForApp(string bundleId) =>
        NativeJavaObject.Value.CallStatic("launchStoreForApp", NativeAndroid.EngineActivity, bundleId);

    /// <summary>
    /// The Java method's answer travels through DeviceApps.Run to the debug page, which shows a
    /// notice on false.
    /// </summary>
    public static bool LaunchApp(string bundleId) =>
        NativeJavaObject.Value.CallStatic<bool>("launchApp", NativeAndroid.EngineActivity, bundleId);
}
