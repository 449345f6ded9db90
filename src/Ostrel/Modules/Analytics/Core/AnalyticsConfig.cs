namespace Ostrel.AnalyticsSystem;

/// <summary>Which services are told anything. The switches for their use may change at any time.</summary>
public sealed class AnalyticsConfig
{
    public bool InitializeFacebookProvider { get; set; } = true;

    public bool UseFacebookProvider { get; set; } = true;

    public bool InitializeFirebaseProvider { get; set; } = true;

    public bool UseFirebaseProvider { get; set; } = true;
}
