namespace Ostrel;

/// <summary>Starts the studio's services on the phone, one after the other.</summary>
public interface IFirebaseCore
{
    /// <summary>Whether the phone has been checked for what the services need, whatever was found.</summary>
    bool IsReady { get; }

    /// <summary>Whether the remote values are on their way. The game may begin with older ones.</summary>
    bool CanProceedToGameplay { get; }

    Task InitializeAsync();
}
