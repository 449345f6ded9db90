using System.Runtime.CompilerServices;

namespace Ostrel;

/// <summary>Listens to one client until it is released, and tells analytics, revenue and crash reports what its
/// advertisements do.</summary>
public abstract class AdListener<TClient> where TClient : class, IAdClient, IAdClientCallbacks
{
    private readonly string name;
    private readonly IMediator<ICoreEvent> mediator;

    /// <param name="name">What the log calls who listens.</param>
    /// <param name="client">Belongs to the listener from now on.</param>
    /// <param name="mediator">Hears of each load.</param>
    protected AdListener(string name, TClient client, IMediator<ICoreEvent> mediator)
    {
        (this.name, this.mediator, Client) = (name, mediator, client);
        client.OnAdLoaded += () => Hear(HandleOnAdLoaded);
        client.OnAdFailedToLoad += error => Hear(() => HandleOnAdFailedToLoad(error));
        client.OnAdOpening += () => Hear(HandleOnAdOpening);
        client.OnAdClicked += () => Hear(HandleOnAdClicked);
        client.OnAdImpressionRecorded += () => Hear(HandleOnAdImpressionRecorded);
        client.OnPaidEvent += (value, currency) => PaidEventHandler.TrySendEvent(value, currency);
    }

    public abstract AdvertisementType AdType { get; }

    public string AdUnitId => Client?.AdUnitId ?? "";

    public string AmazonAdUnitId => Client?.AmazonAdUnitId ?? "";

    public string MediationAdapterClassName => Client?.GetMediationAdapterClassName() ?? "";

    /// <summary>None once it is released.</summary>
    protected TClient? Client { get; private set; }

    protected abstract APaidEventHandler PaidEventHandler { get; }

    /// <summary>Destroys the client.</summary>
    protected void Release()
    {
        var released = Client;
        Client = null;
        if (released is not null)
        {
            Services.Tell(() => released.Destroy());
        }
    }

    /// <summary>Has the client do something; false when it is released or the network refuses.</summary>
    protected bool Tell(Action<TClient> call, [CallerArgumentExpression(nameof(call))] string name = "") =>
        Client is { } client && Services.Tell(() => call(client), name);

    /// <summary>As <see cref="Tell"/>, for an answer.</summary>
    protected T? Ask<T>(Func<TClient, T> question, [CallerArgumentExpression(nameof(question))] string name = "")
    {
        T? answer = default;
        Tell(client => answer = question(client), name);
        return answer;
    }

    /// <summary>Begins a load. One that the network refuses has failed before this returns.</summary>
    protected void LoadClient()
    {
        if (!Tell(client => client.LoadAd()))
        {
            Hear(() => HandleOnAdFailedToLoad("The network refuses"));
        }
    }

    /// <summary>Passes on what the client reports, unless it comes late: some of it is on its way when the client is
    /// released.</summary>
    protected void Hear(Action report)
    {
        if (Client is not null)
        {
            report();
        }
    }

    protected abstract void HandleOnAdLoaded();

    protected abstract void HandleOnAdFailedToLoad(string error);

    protected abstract void HandleOnAdOpening();

    protected virtual void HandleOnAdImpressionRecorded()
    {
        Log("Ad Impression Recorded.");
        Analytics.SendAdAnalytics(AdType, AdvertisementEvent.Impression);
    }

    /// <summary>Names the adapter that has served the loaded advertisement.</summary>
    protected void TellAdapter()
    {
        var adapter = MediationAdapterClassName;
        PaidEventHandler.TrySendEvent(adapter);
        mediator.Raise(new AdLoadedEvent(AdType, adapter));
    }

    protected void Log(string message) => Debug.Log($"{name}: {message}");

    private void HandleOnAdClicked()
    {
        Log("Ad Clicked.");
        Analytics.SendAdAnalytics(AdType, AdvertisementEvent.Click);
    }
}
