using Engine;
using Phone;

namespace Ostrel;

/// <summary>The permission to send reminders, which newer Android phones ask the player for.</summary>
public static class AndroidLocalNotificationUtils
{
    public const string PermissionPostNotifications = "android.permission.POST_NOTIFICATIONS";

    /// <summary>Earlier versions of the game kept the answer under this key.</summary>
    private const string PermissionStatusPrefsKey = "NotificationPermissionStatus";

    private const int Android12 = 32;

    private static readonly AppValue<bool> BelowAndroid13 = new(() => NativeAndroid.GetDeviceOsVersion() <= Android12);

    public enum ResponseType
    {
        /// <summary>The question was dismissed. Android cannot tell that from a refusal for good.</summary>
        SwipedAway = 0,
        Accepted = 1,
        Denied = 2,
    }

    public static bool IsBelowAndroid13 => BelowAndroid13.Value;

    public static PermissionStatus PermissionStatus
    {
        get
        {
            if (IsBelowAndroid13)
            {
                return HvLocalNotificationsHelper.AreNotificationsEnabled
                    ? PermissionStatus.Allowed
                    : PermissionStatus.Denied;
            }
            return PermissionService.Instance.IsGranted(PermissionPostNotifications) ? PermissionStatus.Allowed
                : HvLocalNotificationsHelper.ShouldShowRequestPermissionRationale ? PermissionStatus.Denied
                : PermissionStatus.NotRequested;
        }
    }

    /// <param name="onResponseGiven">Runs on the phone's thread.</param>
    public static void RequestPermission(Action<ResponseType> onResponseGiven) => PermissionService.Instance.Ask(
        PermissionPostNotifications,
        answer => onResponseGiven(answer switch
        {
            PermissionAnswer.Granted => ResponseType.Accepted,
            PermissionAnswer.Denied => ResponseType.Denied,
            _ => ResponseType.SwipedAway,
        }));

    public static void ClearSavedStatus() => Game.Current.Preferences.Delete(PermissionStatusPrefsKey);
}
