namespace Ostrel;

/// <summary>What the plug-in tells of an advertisement, on a thread of its own.</summary>
public interface IKTAdEvents
{
    event Action? OnAdLoaded;

    /// <summary>Tells the reason.</summary>
    event Action<string>? OnAdFailedToLoad;

    /// <summary>Tells what an impression has earned, in millionths of the currency, and the currency's code.</summary>
    event Action<long, string>? OnPaidEvent;

    event Action? OnAdClosed;

    event Action? OnAdOpening;

    event Action? OnAdClicked;

    event Action? OnAdImpressionRecorded;
}

public interface IKTFooterClient : IKTAdEvents
{
    void Create(string adUnitId);

    void PutOnTop();

    void PutOnBottom();

    void SetPosition(int x, int y);

    void Load();

    void Show();

    void Hide();

    void Destroy();

    float GetHeightInPixels();

    float GetWidthInPixels();

    string GetMediationAdapterClassName();
}

public interface IKTMrecClient : IKTFooterClient
{
    void Show(int x, int y);
}

public interface IKTInterstitialClient : IKTAdEvents
{
    void Create(string adUnitId);

    void Load();

    bool IsLoaded();

    void Show();

    void Destroy();

    string GetMediationAdapterClassName();
}

public interface IKTRewardedClient : IKTInterstitialClient
{
    event Action? OnUserEarnedReward;
}
