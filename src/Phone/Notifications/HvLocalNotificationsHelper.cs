namespace Phone;

/// <summary>Tells what the player lets the app send.</summary>
[JavaName("com.ostrel.HvLocalNotificationsHelper")]
internal static class HvLocalNotificationsHelper
{
    public static bool AreNotificationEnabled() => true;

    public static bool ShouldShowRequestPermissionRationale() => false;

    public static object[] GetSavedNotificationIntents() => [];
}
