namespace Ostrel;

/// <summary>What has become of the player's account in the platform's cloud.</summary>
public enum AccountStatus
{
    Unknown = 0,
    LoggedIn = 1,
    LoggedOut = 2,
    LoggedInAnotherAccount = 3,
    LoggedOutFromCurrentAccount = 4,
}
