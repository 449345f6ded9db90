namespace Phone;

/// <summary>What the store tells of a newer version.</summary>
/// <param name="Availability">Whether there is one.</param>
/// <param name="Version">Its number.</param>
/// <param name="Priority">How urgent it is, from 0 to 5.</param>
public sealed record UpdateInfo(UpdateAvailability Availability, int Version, int Priority);

/// <summary>Why the store does not do what the app has asked of it.</summary>
public enum UpdateError
{
    None = 0,
    NoNetwork,
    Refused,
    NothingDownloaded,

    /// <summary>The player does not want to restart the app now.</summary>
    Declined,
}
