namespace Phone;

/// <summary>The other apps on the phone and in its store.</summary>
[JavaName("com.hollin.android.nativeplugins.NativePackageManager")]
internal static class NativePackageManager
{
    public static bool isPackageInstalled(Activity activity, string? id) =>
        id is not null && Device.Current.Settings.Apps.InstalledApps.Contains(id);

    public static void launchStoreForApp(Activity activity, string id) =>
        Device.Current.Screen.Show(new PhoneCard(PhoneCardKind.StorePage, id));

    /// <summary>Returns whether the app is there to come to the front.</summary>
    public static bool launchApp(Activity activity, string id)
    {
        var isThere = isPackageInstalled(activity, id);
        if (isThere)
        {
            Device.Current.Screen.Show(new PhoneCard(PhoneCardKind.App, id));
        }
        return isThere;
    }
}
