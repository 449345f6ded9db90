namespace Phone;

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
