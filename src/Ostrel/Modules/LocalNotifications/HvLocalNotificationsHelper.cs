using Engine;
using Phone;

namespace Ostrel;

/// <summary>Asks an Android phone about the messages that the app leaves there for later.</summary>
public static class HvLocalNotificationsHelper
{
    private static readonly AppValue<JavaClass> _helperClass =
        new(() => new JavaClass("com.ostrel.HvLocalNotificationsHelper"));

    public static bool AreNotificationsEnabled => _helperClass.Value.CallStatic<bool>("AreNotificationEnabled");

    /// <summary>Whether the player should first read what they are for.</summary>
    public static bool ShouldShowRequestPermissionRationale =>
        _helperClass.Value.CallStatic<bool>("ShouldShowRequestPermissionRationale");

    /// <summary>The messages that wait for their time.</summary>
    public static JavaObject[] GetSavedNotificationIntents() =>
        _helperClass.Value.CallStatic<JavaObject[]>("GetSavedNotificationIntents");
}
