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
