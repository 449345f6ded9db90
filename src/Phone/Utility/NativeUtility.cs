/*
 * Answers the app's static calls about the phone from the device settings, the display and the
 * stored preferences. The preferences are one stored dictionary of named stores, each mapping keys
 * to strings. Every lookup goes through Find, which reads that dictionary anew, and the typed
 * getters turn its string or null into a value.
 */
using System.Globalization;
using Engine;

namespace Phone;

/// <summary>The library's own questions to the phone.</summary>
[JavaName("com.ostrel.NativeUtility")]
internal static class NativeUtility
{
    public static string GetCountryCode() => Device.Current.Settings.Country;

    /// <summary>
    /// Pixels divided by the density: 1080 pixels at 3 per dp give 360.
    /// </summary>
    public static float GetScreenWidthInDP() => Game.Current.Display.Width / Game.Current.Display.PixelsPerDp;

    public static float GetScreenHeightInDP() => Game.Current.Display.Height / Game.Current.Display.PixelsPerDp;

    public static int GetDeviceOsVersion() => Device.Current.Settings.PlatformLevel;

    public static int GetWindowFlags() => EnginePlayer.currentActivity.getWindow().Flags;

    public static void OpenUrl(string? url, string? title) => LinkOpener.Open(url);

    public static void OpenStore() =>
        Device.Current.Screen.Show(new PhoneCard(PhoneCardKind.StorePage, Game.Current.App.ProductName));

    public static bool HasPreferenceSavedDataForKey(string preferences, string key) =>
        Find(preferences, key) is not null;

    /// <summary>
    /// A missing key, text that is no number and a number too large for an int all give 0;
    /// HasPreferenceSavedDataForKey tells a stored 0 from a missing key.
    /// </summary>
    public static int GetPreferenceInt(string preferences, string key) =>
        int.TryParse(Find(preferences, key), CultureInfo.InvariantCulture, out var value) ? value : 0;

    /// <summary>
    /// Only the exact lower-case text counts, so "True" and "1" give false.
    /// </summary>
    public static bool GetPreferenceBool(string preferences, string key) => Find(preferences, key) == "true";

    public static string GetPreferenceString(string preferences, string key) => Find(preferences, key) ?? "";

    /// <summary>
    /// Writes the stores back only when an entry was really removed; an unknown store or key leaves
    /// the storage untouched.
    /// </summary>
    public static void RemovePreferenceData(string preferences, string key)
    {
        var stores = ReadStores();
        if (stores.TryGetValue(preferences, out var entries) && entries.Remove(key))
        {
            Device.Current.Storage.Write(StoreName, stores);
        }
    }

    /// <summary>The app's preference stores on the Java side, by name.</summary>
    private const string StoreName = "preferences";

    private static Dictionary<string, Dictionary<string, string>> ReadStores() =>
        Device.Current.Storage.Read<Dictionary<string, Dictionary<string, string>>>(StoreName);

    /// <summary>
    /// Null means that either the store or the key in it is missing.
    /// </summary>
    private static string? Find(string preferences, string key) =>
        ReadStores().GetValueOrDefault(preferences)?.GetValueOrDefault(key);
}
