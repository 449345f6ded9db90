namespace Phone;

/// <summary>With what the social network's service starts. It holds secrets.</summary>
public sealed class FacebookOptions
{
    public required string AppId { get; init; }
    public required string ClientToken { get; init; }

    /// <summary>Keeps the player's session for the network's web pages.</summary>
    public bool Cookie { get; init; } = true;

    /// <summary>Asks at the start whether the player is logged in.</summary>
    public bool Status { get; init; } = true;

    /// <summary>Draws the network's own elements in web pages.</summary>
    public bool Xfbml { get; init; }

    /// <summary>Asks only once before requests go to the same friend.</summary>
    public bool FrictionlessRequests { get; init; } = true;

    public bool Logging { get; init; }
    public string? AuthResponse { get; init; }
    public string Locale { get; init; } = "en_US";

    /// <summary>Without the secrets.</summary>
    public override string ToString() => $"(cookie {Cookie}, status {Status}, XFBML {Xfbml}, "
        + $"frictionless requests {FrictionlessRequests}, logging {Logging}, locale {Locale})";
}
