namespace Ostrel;

/// <summary>What the plug-in tells of an advertisement, on a thread of its own.</summary>
public interface IKTAdEvents : IAdClientCallbacks
{
    event Action? OnAdClosed;
}

/// <summary>An advertisement of the plug-in. Without an id there is none behind it, and nothing happens.</summary>
public interface IKTAdClient : IKTAdEvents
{
    void Create(string adUnitId);

    void Load();

    void Show();

    void Destroy();

    /// <summary>Empty before the first load.</summary>
    string GetMediationAdapterClassName();
}

public interface IKTFooterClient : IKTAdClient
{
    void PutOnTop();

    void PutOnBottom();

    void Hide();

    float GetHeightInPixels();

    float GetWidthInPixels();
}

/// <summary>Places count in pixels from the display's upper left corner to the card's.</summary>
public interface IKTMrecClient : IKTFooterClient
{
    void Show(int x, int y);

    void SetPosition(int x, int y);
}

public interface IKTInterstitialClient : IKTAdClient
{
    bool IsLoaded();
}

public interface IKTRewardedClient : IKTInterstitialClient
{
    event Action? OnUserEarnedReward;
}
