namespace Phone;

/// <summary>How the studio's support service answers. Without a network it is out of reach.</summary>
public sealed class SupportSettings
{
    public SupportStart Start { get; set; } = SupportStart.Ready;
    public SupportOutcome Request { get; set; } = SupportOutcome.Sent;
}

/// <summary>How the way to the service ends.</summary>
public enum SupportStart
{
    Ready,

    /// <summary>It never does.</summary>
    Starting,
    Failed,
}

/// <summary>What becomes of a request.</summary>
public enum SupportOutcome
{
    Sent,
    Offline,

    /// <summary>The service does not take its address.</summary>
    Invalid,
}
