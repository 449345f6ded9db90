/*
 * Wraps one advertisement of the plug-in and repeats its callbacks as events on the main thread.
 * The constructor creates the advertisement for its unit id and connects the callbacks, each of
 * which leaves a breadcrumb and then passes its event on. Derived classes add the calls and events
 * of their kind, on the same plug-in object. Destroy ends it by dropping the listeners and then
 * the plug-in object.
 */
namespace Ostrel;

/// <summary>One advertisement of AdMob. What the plug-in tells on its own thread is passed on to those who listen at
/// that moment.</summary>
public abstract class AdmobAdClient : IAdClient, IAdClientCallbacks
{
    private readonly string _name;
    /// <summary>
    /// Derived classes keep the same object under a narrower type, but leave destroying it to this
    /// class.
    /// </summary>
    private readonly IKTAdClient _client;

    /// <param name="name">What breadcrumbs call it.</param>
    /// <param name="client">Belongs to it from now on.</param>
    /// <param name="adUnitId">Its id.</param>
    /// <param name="amazonAdUnitId">The slot that bids for it inside the plug-in; empty for none.</param>
    protected AdmobAdClient(string name, IKTAdClient client, string adUnitId, string amazonAdUnitId)
    {
        (_name, _client, AdUnitId, AmazonAdUnitId) = (name, client, adUnitId, amazonAdUnitId);
        client.Create(adUnitId);
        client.OnAdLoaded += () =>
        {
            // Written straight from the callback, so breadcrumbs keep the order of the plug-in's
            // calls even if listeners hear of them later.
            LeaveBreadcrumb($"Loaded {GetMediationAdapterClassName()}");
            OnAdLoaded.InvokeOnMainThread();
        };
        client.OnAdFailedToLoad += message =>
        {
            LeaveBreadcrumb($"FailedToLoad: {message}");
            OnAdFailedToLoad.InvokeOnMainThread(message);
        };
        client.OnAdOpening += () =>
        {
            LeaveBreadcrumb("Opening");
            OnAdOpening.InvokeOnMainThread();
        };
        client.OnPaidEvent += (value, currency) =>
        {
            LeaveBreadcrumb("Paid");
            OnPaidEvent.InvokeOnMainThread(value, currency);
        };
        client.OnAdClicked += () =>
        {
            LeaveBreadcrumb("Clicked");
            OnAdClicked.InvokeOnMainThread();
        };
        client.OnAdImpressionRecorded += () =>
        {
            LeaveBreadcrumb("ImpressionRecorded");
            OnAdImpressionRecorded.InvokeOnMainThread();
        };
    }

    /// <summary>
    /// Only the class that declares an event can clear it, so a derived class with events of its
    /// own has to override Destroy.
    /// </summary>
    public event Action? OnAdLoaded;
    public event Action<string>? OnAdFailedToLoad;
    public event Action<long, string>? OnPaidEvent;
    public event Action? OnAdOpening;
    public event Action? OnAdClicked;
    public event Action? OnAdImpressionRecorded;

    public string AdUnitId { get; }

    public string AmazonAdUnitId { get; }

    public string GetMediationAdapterClassName() => _client.GetMediationAdapterClassName();

    public void LoadAd()
    {
        LeaveBreadcrumb("Load request");
        _client.Load();
    }

    public void Show()
    {
        LeaveBreadcrumb($"Show {GetMediationAdapterClassName()}");
        _client.Show();
    }

    public virtual void Destroy()
    {
        LeaveBreadcrumb("Destroy");
        // Cuts off callbacks that still come from the plug-in. A call already handed to the main
        // thread holds the old delegate, which this does not change.
        OnAdLoaded = OnAdOpening = OnAdClicked = OnAdImpressionRecorded = null;
        OnAdFailedToLoad = null;
        OnPaidEvent = null;
        _client.Destroy();
    }

    /// <summary>
    /// Hide on a footer, for example, gives "FooterClient Ad Hide".
    /// </summary>
    protected void LeaveBreadcrumb(string what) => Debug.LogBreadcrumb($"{_name} Ad {what}");
}
