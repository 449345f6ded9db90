namespace Phone;

/// <summary>What the advertising service tells of a full-screen advertisement.</summary>
public enum AdEvent
{
    Opened,

    /// <summary>The player has watched to the end.</summary>
    RewardEarned,
    Closed,

    /// <summary>Nothing opened, since the phone has no network.</summary>
    NoInternet,
    TimedOut,
    Failed,
}
