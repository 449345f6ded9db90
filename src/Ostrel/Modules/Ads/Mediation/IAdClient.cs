namespace Ostrel;

/// <summary>One advertisement of one network. The units drive it on the main thread.</summary>
public interface IAdClient
{
    string AdUnitId { get; }

    string AmazonAdUnitId { get; }

    /// <summary>The adapter of the loaded advertisement; empty when the network names none.</summary>
    string GetMediationAdapterClassName();

    /// <summary>Ends with <see cref="IAdClientCallbacks.OnAdLoaded"/> or
    /// <see cref="IAdClientCallbacks.OnAdFailedToLoad"/>.</summary>
    void LoadAd();

    void Show();

    /// <summary>Nothing is expected of it afterwards.</summary>
    void Destroy();
}

/// <summary>What becomes of an advertisement. Clients tell it on the main thread.</summary>
public interface IAdClientCallbacks
{
    event Action? OnAdLoaded;

    /// <summary>Tells the reason.</summary>
    event Action<string>? OnAdFailedToLoad;

    /// <summary>Tells what an impression has earned, in millionths of the currency, and the currency's code.</summary>
    event Action<long, string>? OnPaidEvent;

    event Action? OnAdOpening;

    event Action? OnAdClicked;

    event Action? OnAdImpressionRecorded;
}

public interface IBannerAdClient : IAdClient, IAdClientCallbacks
{
    void PutOnTop();

    void PutOnBottom();

    void Hide();

    float GetHeightInPixels();

    float GetWidthInPixels();
}

/// <summary>Places count in pixels from the display's upper left corner to the card's.</summary>
public interface IMrecAdClient : IBannerAdClient
{
    void Show(int x, int y);

    void SetPosition(int x, int y);
}

public interface IFullscreenAdClient : IAdClient, IAdClientCallbacks
{
    event Action? OnAdClosed;

    bool IsLoaded();
}

public interface IRewardedAdClient : IFullscreenAdClient
{
    event Action? OnUserEarnedReward;
}
