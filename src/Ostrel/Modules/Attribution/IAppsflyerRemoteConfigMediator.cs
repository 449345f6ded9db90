namespace Ostrel;

/// <summary>Holds the remote values back until the studio's server can choose them by the campaign that brought the
/// player.</summary>
public interface IAppsflyerRemoteConfigMediator
{
    /// <summary>Whether the values are being fetched.</summary>
    bool CanProceedToGameplay { get; }

    /// <summary>Sets the values that hold meanwhile; does not wait for the others.</summary>
    Task InitializeRemoteConfigAsync(IRemoteConfig remoteConfig, IFirebaseAnalytics analytics, IEventManager eventManager);
}
