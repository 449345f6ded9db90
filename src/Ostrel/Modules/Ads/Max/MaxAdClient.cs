/*
 * Turns the news that MAX sends for one kind of advertisement into the events of a single client,
 * and starts its loads. LoadAd first asks Amazon for a bid if there is a slot; whatever the bidder
 * answers, RequestAdWith attaches it and then asks MAX. Hear sorts the incoming news, lets the
 * subclass hooks run and raises the matching event. The constructor subscribes to the shared
 * MaxAds object, so a client must be destroyed when it is replaced, or it goes on hearing news
 * meant for its successor.
 */
using Phone;

namespace Ostrel;

/// <summary>One advertisement of MAX. The service tells of each kind as a whole, and a client takes all that is said of
/// its kind for its own.</summary>
public abstract class MaxAdClient : IAdClient, IAdClientCallbacks
{
    private readonly string _name;
    private readonly MaxAds _ads;
    /// <summary>
    /// Empty until the first load succeeds, then the network of the latest loaded advertisement.
    /// </summary>
    private string _adapterName = "";
    /// <summary>
    /// Keeps a bid that answers late from starting a load for a client that is already gone.
    /// </summary>
    private bool _isDestroyed;

    /// <param name="name">What breadcrumbs call the client.</param>
    /// <param name="ads">Its kind.</param>
    /// <param name="adUnitId">Its id.</param>
    /// <param name="amazonAdUnitId">The slot that bids for it first; empty for none.</param>
    protected MaxAdClient(string name, MaxAds ads, string adUnitId, string amazonAdUnitId)
    {
        (_name, _ads, AdUnitId, AmazonAdUnitId) = (name, ads, adUnitId, amazonAdUnitId);
        ads.Happened += Hear;
    }

    public event Action? OnAdLoaded;

    public event Action<string>? OnAdFailedToLoad;

    public event Action<long, string>? OnPaidEvent;

    public event Action? OnAdOpening;

    public event Action? OnAdClicked;

    /// <summary>Comes with the news that the impression was paid.</summary>
    public event Action? OnAdImpressionRecorded;

    public string AdUnitId { get; }

    public string AmazonAdUnitId { get; }

    protected virtual string LoadRequestText => "Load Request";

    protected virtual string LoadFailedText => "Load Failed";

    protected virtual string OpeningText => "Displayed";

    public string GetMediationAdapterClassName() => _adapterName;

    public virtual void LoadAd()
    {
        // Without a slot, or in the editor, there is nobody to bid, so MAX is asked directly.
        if (string.IsNullOrEmpty(AmazonAdUnitId) || Native.IsEditor)
        {
            RequestAd();
            return;
        }
        var bid = CreateBidRequest();
        AmazonConsentSetter.FillConsent(bid);
        // Both the bid and its error lead on to a request, because MAX receives either one as a
        // parameter. If the bidder cannot even be called, the request goes out without a bid, so
        // trouble there does not cost the load.
        if (!Services.Tell(() => bid.Load(
            response => RequestAdWith("amazon_ad_response", response),
            error => RequestAdWith("amazon_ad_error", error))))
        {
            RequestAd();
        }
    }

    public abstract void Show();

    public virtual void Destroy()
    {
        _isDestroyed = true;
        _ads.Happened -= Hear;
    }

    protected abstract AmazonAdRequest CreateBidRequest();

    /// <summary>Asks MAX at once.</summary>
    protected void RequestAd()
    {
        LeaveBreadcrumb(LoadRequestText);
        // A refused call is reported as a failed load, so that listeners waiting for a result
        // still get one.
        if (!Services.Tell(() => _ads.Load(AdUnitId)))
        {
            OnAdFailedToLoad?.Invoke("MAX refuses");
        }
    }

    protected void LeaveBreadcrumb(string what) => Debug.LogBreadcrumb($"{_name} Ad {what}");

    protected virtual void HandleLoaded(string networkName) => _adapterName = networkName;

    /// <summary>Hears what only some kinds tell.</summary>
    protected virtual void HandleOther(MaxNews news)
    {
    }

    private void RequestAdWith(string key, object bid)
    {
        if (!_isDestroyed)
        {
            // The parameter has to be set before the load that is to use it. The result of Tell is
            // ignored, so the load goes ahead even if the parameter was refused.
            Services.Tell(() => _ads.SetLocalExtraParameter(AdUnitId, key, bid));
            RequestAd();
        }
    }

    private void Hear(MaxNews news)
    {
        switch (news.What)
        {
            case AdEvent.Loaded:
                // Runs before the event, so that listeners who ask for the adapter name already
                // get the new network.
                HandleLoaded(news.NetworkName);
                OnAdLoaded?.Invoke();
                break;
            case AdEvent.FailedToLoad:
                LeaveBreadcrumb($"{LoadFailedText}: {news.Failure}");
                OnAdFailedToLoad?.Invoke(news.Failure);
                break;
            case AdEvent.Opened:
                LeaveBreadcrumb(OpeningText);
                OnAdOpening?.Invoke();
                break;
            case AdEvent.Clicked:
                LeaveBreadcrumb("Clicked");
                OnAdClicked?.Invoke();
                break;
            case AdEvent.Paid:
                HandlePaid(news);
                break;
            default:
                HandleOther(news);
                break;
        }
    }

    /// <summary>Runs on the phone's thread.</summary>
    private void HandlePaid(MaxNews news)
    {
        LeaveBreadcrumb("Paid");
        // NaN, infinite and negative revenues all count as 0, which keeps the cast to long below
        // meaningful: both -0.5 and NaN are sent as 0.
        var revenue = double.IsFinite(news.Revenue) ? Math.Max(0, news.Revenue) : 0;
        // Listeners get whole micro-dollars on the main thread, with any fraction cut off, whereas
        // the analytics call below gets plain dollars and runs on the current thread.
        OnPaidEvent.InvokeOnMainThread((long)(revenue * (double)AdsConstants.DollarsToMicroDollars), "USD");
        Analytics.SendAdImpression("AppLovin", news.NetworkName, news.AdUnitId, news.AdFormat, revenue, "USD");
        OnAdImpressionRecorded.InvokeOnMainThread();
    }
}
