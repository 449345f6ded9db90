namespace Phone;

/// <summary>How the phone treats one kind of an app's notifications. It has no badge, light or vibration, belongs to no
/// group and respects do-not-disturb.</summary>
public sealed record NotificationChannel(
    string Id, string Name, string Description, ChannelImportance Importance, LockScreenVisibility Visibility);

public enum ChannelImportance
{
    Low = 2,
    Default = 3,
    High = 4,
}

/// <summary>What a locked phone shows of a notification.</summary>
public enum LockScreenVisibility
{
    Secret = -1,
    Private = 0,
    Public = 1,
}
