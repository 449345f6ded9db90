namespace Phone;

public sealed class RemoteConfigSettings
{
    /// <summary>What the studio's server holds for the app: a text by its key, most of them JSON. The file may hold that
    /// JSON as it is. The app fetches them every eight hours, a debug device at each start; every debug build is
    /// one.</summary>
    public Dictionary<string, string> RemoteValues { get; } = [];

    /// <summary>How fetching them ends. Without a network it fails.</summary>
    public RemoteConfigOutcome Fetch { get; set; }
}

public enum RemoteConfigOutcome
{
    Success,
    FetchError,

    /// <summary>The server wants to be left alone for a while.</summary>
    Throttled,

    ActivationError,

    /// <summary>Succeeds after a while.</summary>
    Slow,

    /// <summary>The server never answers.</summary>
    Silent,
}
