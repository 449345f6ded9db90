namespace Phone;

public sealed class FacebookSettings
{
    public FacebookStart Start { get; set; }

    /// <summary>The event that the service refuses with an error; none when it is left out.</summary>
    public string? RefusedEvent { get; set; }
}

/// <summary>How the start of the social network's service ends.</summary>
public enum FacebookStart
{
    Success,
    Failure,

    /// <summary>It never answers.</summary>
    Silent,
}
