namespace Phone;

/// <summary>A message that the phone shows for the app at its time. The phone's Java side hands it out by these
/// names.</summary>
public readonly record struct Notification
{
    /// <summary>The phone's own number for it.</summary>
    public int Id { get; init; }

    /// <summary>Milliseconds since 1970 began, in UTC.</summary>
    public required long FireTime { get; init; }

    public required string Title { get; init; }
    public required string Body { get; init; }
    public required string SmallIcon { get; init; }
    public required string LargeIcon { get; init; }
}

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
