using Engine;
using Phone;

namespace Ostrel;

/// <summary>
/// The bridge to the library's own Java class. The activity, the class, the tablet answer and the platform level are
/// asked once and kept.
/// </summary>
public static class NativeAndroid
{
    public const string PlayerClassName = "com.hollin.engine.EnginePlayer";
    public const string JavaClassName = "com.ostrel.NativeUtility";

    /// <summary>A device whose smaller side is longer than this is a tablet.</summary>
    private const float LongestPhoneSideInDp = 600;

    private static readonly AppValue<JavaObject> Activity = new(ReadActivity);
    private static readonly AppValue<JavaClass> Utility = new(() => new JavaClass(JavaClassName));
    private static readonly AppValue<bool> Tablet = new(
        () => Math.Min(GetScreenWidthInDP(), GetScreenHeightInDP()) > LongestPhoneSideInDp);
    private static readonly AppValue<int> OsVersion = new(() => Utility.Value.CallStatic<int>("GetDeviceOsVersion"));

    /// <summary>The running activity, which every Java bridge passes first.</summary>
    public static JavaObject EngineActivity => Activity.Value;

    private static Display Display => Game.Current.Display;

    public static bool IsTablet => Tablet.Value;
    public static bool IsPhone => !IsTablet;

    /// <summary>Empty when the phone does not tell it.</summary>
    public static string GetCountryCode() => Ask("GetCountryCode", guess: "");

    public static void OpenStore() => Utility.Value.CallStatic("OpenStore");

    public static void OpenUrl(string url, string? title) => Utility.Value.CallStatic("OpenUrl", url, title);

    public static float GetScreenWidthInDP() => Ask("GetScreenWidthInDP", Display.Width / Display.PixelsPerDp);

    public static float GetScreenHeightInDP() => Ask("GetScreenHeightInDP", Display.Height / Display.PixelsPerDp);

    public static int GetFooterAdDefaultHeightInDp() => IsTablet ? 90 : 50;

    /// <summary>The level of the Android platform.</summary>
    public static int GetDeviceOsVersion() => OsVersion.Value;

    /// <summary>The flags of the activity's window.</summary>
    public static int GetWindowFlags() => Utility.Value.CallStatic<int>("GetWindowFlags");

    public static void RemovePreferenceData(string prefs, string key) =>
        Utility.Value.CallStatic("RemovePreferenceData", prefs, key);

    public static bool HasPreferenceSavedDataForKey(string prefs, string key) =>
        Utility.Value.CallStatic<bool>("HasPreferenceSavedDataForKey", prefs, key);

    public static int GetPreferenceInt(string prefs, string key) =>
        Utility.Value.CallStatic<int>("GetPreferenceInt", prefs, key);

    public static bool GetPreferenceBool(string prefs, string key) =>
        Utility.Value.CallStatic<bool>("GetPreferenceBool", prefs, key);

    public static string GetPreferenceString(string prefs, string key) =>
        Utility.Value.CallStatic<string>("GetPreferenceString", prefs, key);

    /// <summary>For what the start cannot do without.</summary>
    private static T Ask<T>(string method, T guess)
    {
        Services.Tell(() => guess = Utility.Value.CallStatic<T>(method), method);
        return guess;
    }

    private static JavaObject ReadActivity()
    {
        using var player = new JavaClass(PlayerClassName);
        return player.GetStatic<JavaObject>("currentActivity");
    }
}
