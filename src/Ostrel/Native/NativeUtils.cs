/*
 * Answers the device questions behind Native for Android: sizes, country and tablet answers come
 * from NativeAndroid, the model from the engine's settings. Native gets its instance through
 * NativeUtilsFactory, which asks PlatformImplementations for it by name, and sees it as
 * INativeUtils. A height from an injected INativeUtilsSupplier takes precedence over
 * FooterAdDefaultHeightInDp.
 */
using Phone;

namespace Ostrel;

/// <summary>What <see cref="Native"/> asks of a platform.</summary>
public interface INativeUtils
{
    string CountryCode { get; }
    string DeviceModel { get; }
    float ScreenWidthInDp { get; }
    float ScreenHeightInDp { get; }
    /// <summary>
    /// On Android this is 90 for a tablet and 50 for a phone.
    /// </summary>
    int FooterAdDefaultHeightInDp { get; }
    bool IsPhone { get; }
    bool IsTablet { get; }

    /// <summary>Returns whether a composer opened.</summary>
    bool OpenEmailComposer(string recipient, string subject, string body, Func<string, string> escapeUrl);

    void OpenUrl(string url, string? title);
}

/// <summary>Knows the height of the footer ad better than the platform does.</summary>
public interface INativeUtilsSupplier
{
    float AdDefaultHeightInDp { get; }
}

/// <summary>The Android side of <see cref="Native"/>.</summary>
internal sealed class NativeUtils : INativeUtils
{
    public string PlatformName => "Android";
    public string CountryCode => NativeAndroid.GetCountryCode();
    public string DeviceModel => Device.Current.Settings.Model;
    public float ScreenWidthInDp => NativeAndroid.GetScreenWidthInDP();
    public float ScreenHeightInDp => NativeAndroid.GetScreenHeightInDP();
    public int FooterAdDefaultHeightInDp => NativeAndroid.GetFooterAdDefaultHeightInDp();
    public bool IsPhone => NativeAndroid.IsPhone;
    public bool IsTablet => NativeAndroid.IsTablet;

    /// <summary>
    /// Escaping keeps the texts from breaking the link: with Native.EscapeURL the subject "A &amp;
    /// B" becomes "A%20%26%20B", so its "&amp;" cannot begin a new parameter.
    /// </summary>
    public bool OpenEmailComposer(string recipient, string subject, string body, Func<string, string> escapeUrl) =>
        LinkOpener.Open($"mailto:{escapeUrl(recipient)}?subject={escapeUrl(subject)}&body={escapeUrl(body)}");

    public void OpenUrl(string url, string? title) => NativeAndroid.OpenUrl(url, title);
}

internal static class NativeUtilsFactory
{
    /// <summary>
    /// The name must match a key of PlatformImplementations letter for letter, or Create throws.
    /// </summary>
    public static INativeUtils CreateImplementation() => PlatformImplementations.Create<INativeUtils>(
        "OstrelCore.Utilities.Android.NativeUtils, com.hollin.ostrelcore.nativeutils.android");
}
