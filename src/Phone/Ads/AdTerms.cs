namespace Phone;

/// <summary>What the networks have for one kind of advertisement.</summary>
public sealed class AdTerms
{
    private const double LongestDelay = 3600;

    public AdOutcome Outcome { get; set; }

    /// <summary>How long the app waits for an advertisement, or for the news that there is none.</summary>
    public double LoadSeconds { get; set => field = Math.Clamp(value, 0, LongestDelay); } = 0.5;

    /// <summary>What the app earns each time that it is shown.</summary>
    public double Revenue { get; set; }

    public string Currency { get; set; } = "USD";

    /// <summary>The class that brings the network's advertisement, with its package.</summary>
    public string Adapter { get; set; } = "com.simulated.ads.SimulatedAdapter";
}
