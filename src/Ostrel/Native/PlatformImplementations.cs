/*
 * Maps names to factories, so that a facade can ask for its platform implementation by string and
 * receive it as an interface; NativeUtilsFactory does so for INativeUtils.
 */
namespace Ostrel;

/// <summary>
/// The platform's side of the library's facades, by the names under which this build registers them.
/// </summary>
internal static class PlatformImplementations
{
    /// <summary>
    /// Holds functions and not objects: nothing is built until Create asks, and a second request
    /// builds a second instance, so a caller that wants one shared object must keep it.
    /// </summary>
    private static readonly Dictionary<string, Func<object>> Registered = new()
    {
        ["OstrelCore.Utilities.Android.NativeUtils, com.hollin.ostrelcore.nativeutils.android"] =
            () => new NativeUtils(),
        ["OstrelCore.Popups.Android.NativePopups, com.hollin.ostrelcore.nativepopups.android"] =
            () => new Android.NativePopups(),
        ["OstrelCore.DeviceApps.Android.DeviceApps, com.hollin.ostrelcore.deviceapps.android"] =
            () => new Android.DeviceApps(),
        ["Haptics.Implementations.Android.Vibrator, com.hollin.haptics.android"] =
            () => new Android.Vibrator(),
    };

    /// <summary>
    /// A known name with a T that the object does not implement fails at the cast, not with the
    /// message below.
    /// </summary>
    public static T Create<T>(string name) => Registered.TryGetValue(name, out var create)
        ? (T)create()
        : throw new InvalidOperationException($"This build registers nothing as \"{name}\"");
}
