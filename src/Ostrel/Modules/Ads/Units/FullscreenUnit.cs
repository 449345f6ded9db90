namespace Ostrel;

/// <summary>Keeps one advertisement ready that covers the display: it loads at once, and the next one after each close.
/// While none is ready, it may have a fast one loaded on the spot.</summary>
public abstract class FullscreenUnit : IAdMediationUnit, APaidEventHandler.IPaidEventsSender
{
    private readonly CtorData data;
    private readonly APaidEventHandler paidEventHandler;
    private FullscreenAd? ad;
    private bool isDestroyed;

    protected FullscreenUnit(AdvertisementType adType, Func<int> impressionCount, CtorData data)
    {
        (AdType, this.data) = (adType, data);
        paidEventHandler = new FullscreenAdPaidEventHandler(
            data.PaidEventsSender, this, () => AdUnitId, impressionCount);
        AdTimersHandler = new AdTimersHandler(
            GetType().Name, refreshTimeInSeconds: 0, data.TryAgainTimeInSeconds, RequestAd);
        Debug.Log($"{GetType().Name}: CREATED");
        RequestAd();
    }

    public AdvertisementType AdType { get; }

    public string AdUnitId => ad?.AdUnitId ?? "";

    public string AmazonAdUnitId => ad?.AmazonAdUnitId ?? "";

    public string MediationAdapterClassName => ad?.MediationAdapterClassName ?? "";

    public bool IsLoaded => !isDestroyed && ad?.IsLoaded == true;

    public bool CanShowFastAd => !isDestroyed && data.FastClientCreator is not null;

    public string FastAdUnitId { get; private set; } = "";

    public string LastFastAdAdapterName { get; private set; } = "";

    public AdTimersHandler AdTimersHandler { get; }

    /// <summary>Who has shown an advertisement that still covers the display hears of its end all the same.</summary>
    public void DestroyAdUnit()
    {
        isDestroyed = true;
        AdTimersHandler.CleanupTimers();
        if (ad is { IsShown: false })
        {
            ad.Destroy();
        }
    }

    protected bool ShowAd(RewardedUnit.CallbackActions callbacks)
    {
        if (IsLoaded)
        {
            ad!.Show(callbacks);
            return true;
        }
        return CanShowFastAd && LoadAndShowAd(callbacks);
    }

    /// <summary>Shows a fast advertisement, whether a regular one is ready or not.</summary>
    protected bool LoadAndShowAd(RewardedUnit.CallbackActions callbacks)
    {
        if (!CanShowFastAd)
        {
            Debug.LogError($"{GetType().Name}: Fast {AdType.GetAnalyticsName()} doesn't have an id set.");
            return false;
        }
        var fastAd = new FastAd(AdType, paidEventHandler, data);
        if (TestDevice.Instance.IsEnabled)
        {
            Action noteId = () => FastAdUnitId = fastAd.AdUnitId;
            Action noteAdapter = () => LastFastAdAdapterName = fastAd.MediationAdapterClassName;
            callbacks = callbacks with
            {
                OnFastAdRequested = noteId + callbacks.OnFastAdRequested,
                OnFastAdLoaded = noteAdapter + callbacks.OnFastAdLoaded,
            };
        }
        fastAd.Show(callbacks);
        return true;
    }

    private void RequestAd()
    {
        if (ad is { IsShown: true })
        {
            // Its close asks again.
            return;
        }
        ad?.Destroy();
        ad = null;
        IFullscreenAdClient client = null!;
        if (!Services.Tell(() => client = data.ClientCreator()))
        {
            AdTimersHandler.OnAdFailedToLoad("The network refuses");
            return;
        }
        ad = new FullscreenAd(AdType, client, paidEventHandler, data);
        ad.Loaded += HandleOnAdLoaded;
        ad.FailedToLoad += AdTimersHandler.OnAdFailedToLoad;
        ad.Closed += HandleOnAdClosed;
        AdTimersHandler.OnAdRequested(client);
        ad.Load();
    }

    private void HandleOnAdLoaded()
    {
        AdTimersHandler.OnAdLoaded();
        ad!.Accept();
    }

    private void HandleOnAdClosed()
    {
        if (isDestroyed)
        {
            ad!.Destroy();
        }
        else
        {
            RequestAd();
        }
    }

    /// <param name="ClientCreator">Makes the client of one load.</param>
    /// <param name="FastClientCreator">The same for fast advertisements; none when they are switched off.</param>
    /// <param name="PaidEventsSender">Hears what the advertisements earn.</param>
    /// <param name="Mediator">Hears of each load.</param>
    /// <param name="TryAgainTimeInSeconds">A failed load is repeated after this time; never when it is not above
    /// 0.</param>
    /// <param name="DefaultOnCloseAction">Runs after every close, before the caller hears of it.</param>
    public readonly record struct CtorData(
        Func<IFullscreenAdClient> ClientCreator, Func<IFullscreenAdClient>? FastClientCreator,
        PaidEventsSender PaidEventsSender, IMediator<ICoreEvent> Mediator, float TryAgainTimeInSeconds,
        Action? DefaultOnCloseAction);
}
