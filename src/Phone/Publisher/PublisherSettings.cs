namespace Phone;

/// <summary>How the publisher of the game answers, and what its part of the phone tells the app.</summary>
public sealed class PublisherSettings
{
    /// <summary>How the server answers that collects the game's events.</summary>
    public ServerTerms Events { get; } = new();

    /// <summary>How the server answers that counts what happens in the publisher's library.</summary>
    public ServerTerms Metrics { get; } = new();

    /// <summary>What the publisher has assigned to the player: texts by their names.</summary>
    public Dictionary<string, string> UserProperties { get; } = [];

    public AdvertisingIdOutcome AdvertisingId { get; set; }
}

public sealed class ServerTerms
{
    private const double LongestDelay = 3600;

    public ServerOutcome Outcome { get; set; }

    /// <summary>How long an answer takes.</summary>
    public double Seconds { get; set => field = Math.Clamp(value, 0, LongestDelay); }
}

/// <summary>What a server makes of a request that is in order.</summary>
public enum ServerOutcome
{
    Success,

    /// <summary>Success, but the answer is empty.</summary>
    Empty,

    /// <summary>Success, but the answer is no JSON.</summary>
    NoJson,

    /// <summary>The server names another address.</summary>
    Redirect,

    BadRequest,
    Unavailable,

    /// <summary>The connection breaks before the request arrives.</summary>
    NoConnection,
}

/// <summary>What the phone tells of the id by which advertisers know it.</summary>
public enum AdvertisingIdOutcome
{
    Enabled,

    /// <summary>The player does not want to be tracked.</summary>
    Disabled,

    /// <summary>The phone answers with an error.</summary>
    Exception,

    /// <summary>Tracking is allowed, but the id consists of zeros.</summary>
    ZeroId,

    /// <summary>The call itself fails.</summary>
    Throws,
}
