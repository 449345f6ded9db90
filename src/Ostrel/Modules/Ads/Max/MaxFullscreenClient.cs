/*
 * Takes full-screen advertisements of MAX from loading to closing. The static Create methods build
 * a client and start its first load, which may wait for an Amazon bid; later loads go straight to
 * MAX. News of a closed advertisement and of one that failed to show both end in OnAdClosed, so
 * whoever waits for the end can go on. The rewarded client adds an event of its own for the earned
 * reward.
 */
using Phone;

namespace Ostrel;

/// <summary>An advertisement that fills the display. It is loading as soon as it is created.</summary>
public abstract class MaxFullscreenClient : MaxAdClient, IFullscreenAdClient
{
    /// <summary>
    /// The same object as in the base class, under the type that knows IsReady and Show.
    /// </summary>
    private readonly MaxVideos _ads;
    /// <summary>
    /// True from the first LoadAd on, whether or not that load succeeded.
    /// </summary>
    private bool _requestPassed;

    protected MaxFullscreenClient(string name, MaxVideos ads, string adUnitId, string amazonAdUnitId)
        : base(name, ads, adUnitId, amazonAdUnitId) => _ads = ads;

    /// <summary>Comes too when it could not be shown.</summary>
    public event Action? OnAdClosed;

    public bool IsLoaded() => _ads.IsReady(AdUnitId);

    /// <summary>Only the first request waits for a bid.</summary>
    public sealed override void LoadAd()
    {
        if (_requestPassed)
        {
            RequestAd();
            return;
        }
        // Set before the base call, so a second LoadAd goes straight to MAX even while the first
        // bid is still pending.
        _requestPassed = true;
        base.LoadAd();
    }

    public sealed override void Show()
    {
        LeaveBreadcrumb($"Show {GetMediationAdapterClassName()}");
        _ads.Show(AdUnitId);
    }

    protected abstract string DescribeDisplayFailure(string failure);

    protected sealed override void HandleLoaded(string networkName)
    {
        base.HandleLoaded(networkName);
        // Names the network that has just arrived, whereas MaxBannerClient names the one that
        // goes.
        LeaveBreadcrumb($"Loaded {networkName}");
    }

    protected override void HandleOther(MaxNews news)
    {
        // Other kinds of news are dropped here without a breadcrumb.
        if (news.What is AdEvent.Closed or AdEvent.FailedToShow)
        {
            LeaveBreadcrumb(news.What == AdEvent.Closed ? "Hidden" : DescribeDisplayFailure(news.Failure));
            OnAdClosed?.Invoke();
        }
    }
}

public sealed class MaxInterstitialClient : MaxFullscreenClient
{
    private MaxInterstitialClient(string adUnitId, string amazonId)
        : base("InterstitialClient", MaxSdk.Instance.Interstitials, adUnitId, amazonId)
    {
    }

    public static IFullscreenAdClient Create(string adUnitId, string amazonId)
    {
        var client = new MaxInterstitialClient(adUnitId, amazonId);
        // Called once construction is complete, because loading uses members that subclasses
        // override, such as CreateBidRequest.
        client.LoadAd();
        return client;
    }

    protected override AmazonAdRequest CreateBidRequest() => new(AmazonAdFormat.Interstitial, AmazonAdUnitId);

    protected override string DescribeDisplayFailure(string failure) => "Display Failed";
}

public sealed class MaxRewardedClient : MaxFullscreenClient, IRewardedAdClient
{
    private MaxRewardedClient(string adUnitId, string amazonId)
        : base("RewardedClient", MaxSdk.Instance.RewardedVideos, adUnitId, amazonId)
    {
    }

    public event Action? OnUserEarnedReward;

    protected override string LoadRequestText => "Load request";

    public static IRewardedAdClient Create(string adUnitId, string amazonId)
    {
        var client = new MaxRewardedClient(adUnitId, amazonId);
        client.LoadAd();
        return client;
    }

    protected override AmazonAdRequest CreateBidRequest() => new(AmazonAdFormat.Video, AmazonAdUnitId, 320, 480);

    protected override string DescribeDisplayFailure(string failure) => $"Failed to display {failure}";

    protected override void HandleOther(MaxNews news)
    {
        // Reward and closing are separate news: a player who leaves early causes OnAdClosed
        // without OnUserEarnedReward.
        if (news.What == AdEvent.RewardEarned)
        {
            LeaveBreadcrumb("Reward Received");
            OnUserEarnedReward?.Invoke();
        }
        // Needed for every other piece of news; without it a closed rewarded video would never
        // raise OnAdClosed.
        base.HandleOther(news);
    }
}
