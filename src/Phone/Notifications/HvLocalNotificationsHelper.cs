namespace Phone;

/// <summary>Tells what the player lets the app send.</summary>
[JavaName("com.ostrel.HvLocalNotificationsHelper")]
internal static class HvLocalNotificationsHelper
{
    public static bool AreNotificationEnabled() => NotificationService.Instance.AreEnabled;

    /// <summary>Whether the player has said no, and may be asked once more.</summary>
    public static bool ShouldShowRequestPermissionRationale() =>
        PermissionService.Instance.Find(PermissionService.PostNotifications) == PermissionAnswer.Denied;

    public static object[] GetSavedNotificationIntents() => [.. NotificationService.Instance.Planned];
}
