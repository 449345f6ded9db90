namespace Phone;

/// <summary>How the store answers. Offline nothing can be bought or restored, but the store opens.</summary>
public sealed class PurchasingSettings
{
    private const double LongestDelay = 3600;

    /// <summary>Whether the store refuses the app's products at once.</summary>
    public bool RefusesStart { get; set; }

    /// <summary>Real seconds until the store answers a start; the app waits for 10.</summary>
    public double StartSeconds { get; set => field = Math.Clamp(value, 0, LongestDelay); }

    /// <summary>Why the store does not open; it does when this is left out.</summary>
    public StartFailureReason? StartFailure { get; set; }

    /// <summary>How every purchase ends, without a question; the player decides when this is left out.</summary>
    public PurchaseFailureReason? PurchaseFailure { get; set; }

    /// <summary>What the store says about a failure, if anything.</summary>
    public string FailureMessage { get; set; } = "";

    /// <summary>Whether restoring earlier purchases fails.</summary>
    public bool RefusesRestore { get; set; }

    /// <summary>Whether the subscriptions that were bought so far have ended.</summary>
    public bool EndsSubscriptions { get; set; }
}
