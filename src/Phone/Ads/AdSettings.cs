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
