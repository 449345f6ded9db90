using System.Net;
using Engine;
using Phone;

namespace Ostrel;

/// <summary>Questions about the device, and the few native actions that have no module of their own.</summary>
public static class Native
{
    private static readonly AppValue<INativeUtils> Utils = new(NativeUtilsFactory.CreateImplementation);
    private static readonly AppValue<INativeUtilsSupplier?> Supplier = new();

    /// <summary>Kept from the first conversion on, also when the display turns.</summary>
    private static readonly AppValue<float> DpToPxScalingFactor = new(() => ScreenWidthInPixels / ScreenWidthInDp);
    private static readonly AppValue<float> PxToDpScalingFactor = new(() => ScreenWidthInDp / ScreenWidthInPixels);

    public static bool IsIos => Device.Current.Settings.Platform == Platform.Ios;
    public static bool IsAndroid => Device.Current.Settings.Platform == Platform.Android;
    public static bool IsEditor => Device.Current.Settings.Platform == Platform.Editor;

    public static bool IsPhone => Utils.Value.IsPhone;
    public static bool IsTablet => Utils.Value.IsTablet;

    /// <summary>Two upper-case letters.</summary>
    public static string CountryCode => Utils.Value.CountryCode;

    public static string DeviceModel => Utils.Value.DeviceModel;
    public static float ScreenWidthInDp => Utils.Value.ScreenWidthInDp;
    public static float ScreenHeightInDp => Utils.Value.ScreenHeightInDp;

    public static NetworkKind NetworkKind => Device.Current.Settings.Network.Kind;

    /// <summary>Whether the device has any network; what lies behind it is not asked.</summary>
    public static bool IsNetworkAvailable => Device.Current.Settings.Network.IsOnline;

    public static float AdDefaultHeightInDp =>
        Supplier.Value?.AdDefaultHeightInDp ?? Utils.Value.FooterAdDefaultHeightInDp;

    public static float AdDefaultHeightInPx => ConvertDpToPixels(AdDefaultHeightInDp);

    private static float ScreenWidthInPixels => Game.Current.Display.Width;

    public static float ConvertDpToPixels(float valueInDp) => DpToPxScalingFactor.Value * valueInDp;

    public static float ConvertPixelsToDp(float valueInPixels) => PxToDpScalingFactor.Value * valueInPixels;

    public static void InjectSupplier(INativeUtilsSupplier supplier) => Supplier.Value = supplier;

    /// <summary>Returns whether a composer opened.</summary>
    public static bool OpenNativeEmailComposer(string recipient, string subject, string body) =>
        Utils.Value.OpenEmailComposer(recipient, subject, body, EscapeURL);

    public static void OpenUrl(string url, string? title = null) => Utils.Value.OpenUrl(url, title);

    /// <summary>Escapes a text for use in a link; blanks become "%20".</summary>
    public static string EscapeURL(string text) => WebUtility.UrlEncode(text).Replace("+", "%20");
}

/// <summary>
/// The platform's side of the library's facades, by the names under which this build registers them.
/// </summary>
internal static class PlatformImplementations
{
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

    public static T Create<T>(string name) => Registered.TryGetValue(name, out var create)
        ? (T)create()
        : throw new InvalidOperationException($"This build registers nothing as \"{name}\"");
}

/// <summary>Asks for the permission to track, which only iOS knows: in this build the button never shows.</summary>
public sealed class AtTrackingPopupButton : Component
{
    public LocalizationString alertTitle = new();
    public LocalizationString alertMessage = new();
    public LocalizationString buttonText = new();

    protected override void OnStarted() => Object.SetActive(false);
}

/// <summary>The choice of app icons that iOS offers; in this build there is none.</summary>
public static class AlternateIosAppIconManager
{
    public static bool SupportsAlternateIcons => false;
    public static string AppIconName => "";
    public static string AlternateIconName => "";

    public static void SetAlternateIconName(string iconName) { }

    public static void ResetToDefaultIcon() { }
}
