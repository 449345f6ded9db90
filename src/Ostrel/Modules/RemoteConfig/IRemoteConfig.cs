namespace Ostrel;

/// <summary>Values that the studio changes without an update of the app.</summary>
public interface IRemoteConfig
{
    /// <summary>Raised on the main thread after every attempt to fetch the values.</summary>
    event Action? OnConfigFetched;

    /// <summary>Fetches the values.</summary>
    Task BringOnlineAsync();

    /// <summary>The value of this key; empty when there is none.</summary>
    string GetString(string key);
}
