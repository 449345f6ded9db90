namespace Ostrel;

/// <summary>Whether the player lets the app send him reminders.</summary>
public enum PermissionStatus
{
    NotRequested = 0,
    Allowed = 1,
    Denied = 2,
}
