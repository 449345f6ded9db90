namespace Ostrel;

/// <summary>Keeps a full-screen advertisement ready for the moments between two levels.</summary>
public static class InterstitialUnit
{
    /// <summary>What happens along the way, always on the main thread. The flag tells a fast advertisement, one that was
    /// only loaded when it was asked for.</summary>
    /// <param name="OnAdShown">Only a fast one calls it.</param>
    public readonly record struct CallbackActions(
        Action<bool>? OnAdShown = null, Action<bool>? OnAdClosed = null, Action? OnFastAdRequested = null,
        Action? OnFastAdLoaded = null, Action<FastInterstitialFailureCause, string?>? OnFastAdFailed = null);
}
