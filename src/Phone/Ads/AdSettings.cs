namespace Phone;

public sealed class AdSettings
{
    private const double LongestDelay = 3600;

    public AdTerms Footer { get; } = new() { Revenue = 0.0004 };
    public AdTerms Mrec { get; } = new() { Revenue = 0.0012 };
    public AdTerms Interstitial { get; } = new() { Revenue = 0.008 };
    public AdTerms Rewarded { get; } = new() { Revenue = 0.015 };

    /// <summary>Whether the service that finds advertisements ever starts.</summary>
    public bool Starts { get; set; } = true;

    public double StartSeconds { get; set => field = Math.Clamp(value, 0, LongestDelay); } = 0.3;

    /// <summary>Whether the bidder that is asked before the networks has an offer.</summary>
    public bool WinsBids { get; set; } = true;

    /// <summary>Whether developers can open the screen that tells of the networks.</summary>
    public bool OpensInspector { get; set; } = true;

    public AdTerms this[AdKind kind] => kind switch
    {
        AdKind.Footer => Footer,
        AdKind.Mrec => Mrec,
        AdKind.Interstitial => Interstitial,
        _ => Rewarded,
    };
}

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

/// <summary>What becomes of an advertisement that the app asks for.</summary>
public enum AdOutcome
{
    Fill,
    NoFill,

    /// <summary>The app hears nothing for as long as this is set.</summary>
    NoAnswer,

    /// <summary>It loads, but there is nothing to see when the app wants to show it.</summary>
    FailsToShow,

    /// <summary>It loads, and then the app hears nothing of it.</summary>
    NeverOpens,

    /// <summary>It opens, but the app does not hear of its end.</summary>
    NeverEnds,
}
