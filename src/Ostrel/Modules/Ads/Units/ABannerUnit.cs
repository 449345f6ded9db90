using System.Numerics;

namespace Ostrel;

/// <summary>Keeps one advertisement that lies beside the game. It loads at once and stays hidden until it is
/// wanted.</summary>
public abstract class ABannerUnit<TClient> : AdListener<TClient>, IBannerUnit, APaidEventHandler.IPaidEventsSender
    where TClient : class, IBannerAdClient
{
    /// <param name="name">What the log calls the unit.</param>
    /// <param name="data">What the unit works with.</param>
    /// <param name="hasRefreshTimer">Whether the next advertisement comes after a time, not at other moments.</param>
    protected ABannerUnit(string name, CtorData data, bool hasRefreshTimer) : base(name, data.Client, data.Mediator)
    {
        RefreshTimeInSeconds = data.RefreshTimeInSeconds;
        PaidEventHandler = new BannerAdPaidEventHandler(data.PaidEventsSender, this, AdUnitId, () => ImpressionCount);
        AdTimersHandler = new AdTimersHandler(
            name, hasRefreshTimer ? RefreshTimeInSeconds : 0, data.TryAgainTimeInSeconds, RequestAd);
        RequestAd();
        Tell(client => client.Hide());
        Log("CREATED");
    }

    public bool CurrentlyVisible { get; private set; }

    /// <summary>Stays true from the first load on: the last advertisement remains when the next one fails.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>Of the first advertisement: all of a unit have one size.</summary>
    public Vector2 AdSizeInPixels { get; private set; }

    public Vector2 AdSizeInDp => AdSizeInPixels * Native.ConvertPixelsToDp(1);

    public AdTimersHandler AdTimersHandler { get; }

    protected float RefreshTimeInSeconds { get; }

    protected sealed override APaidEventHandler PaidEventHandler { get; }

    /// <summary>How many of its kind were seen since the start.</summary>
    protected abstract int ImpressionCount { get; }

    public void SetPositionToTop() => Tell(client => client.PutOnTop());

    public void SetPositionToBottom() => Tell(client => client.PutOnBottom());

    public virtual bool SetVisibility(bool setToVisible)
    {
        var changes = CurrentlyVisible != setToVisible
            && (setToVisible ? Tell(client => client.Show()) : Tell(client => client.Hide()));
        if (!changes)
        {
            return false;
        }
        CurrentlyVisible = setToVisible;
        if (setToVisible)
        {
            Analytics.SendAdAnalytics(AdType, AdvertisementEvent.Show);
            EmitShowImpression();
        }
        return true;
    }

    public void DestroyAdUnit()
    {
        AdTimersHandler.CleanupTimers();
        Tell(client => client.Hide());
        Release();
        (CurrentlyVisible, IsLoaded) = (false, false);
    }

    protected void RequestAd()
    {
        AdTimersHandler.OnAdRequested(Client!);
        LoadClient();
    }

    protected abstract void EmitShowImpression();

    protected override void HandleOnAdLoaded()
    {
        Log($"RECEIVED from ({MediationAdapterClassName})");
        AdTimersHandler.OnAdLoaded();
        if (!IsLoaded)
        {
            IsLoaded = true;
            AdSizeInPixels = new Vector2(
                Ask(client => client.GetWidthInPixels()), Ask(client => client.GetHeightInPixels()));
        }
        TellAdapter();
    }

    protected sealed override void HandleOnAdFailedToLoad(string error) => AdTimersHandler.OnAdFailedToLoad(error);

    /// <param name="Client">Serves every load of the unit.</param>
    /// <param name="PaidEventsSender">Hears what the advertisements earn.</param>
    /// <param name="Mediator">Hears of each load.</param>
    /// <param name="RefreshTimeInSeconds">How old an advertisement gets before the next one takes its place.</param>
    /// <param name="TryAgainTimeInSeconds">A failed load is repeated after this time; never when it is not above
    /// 0.</param>
    public readonly record struct CtorData(
        TClient Client, PaidEventsSender PaidEventsSender, IMediator<ICoreEvent> Mediator, float RefreshTimeInSeconds,
        float TryAgainTimeInSeconds);
}
