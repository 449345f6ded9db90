namespace Ostrel;

/// <summary>The strip at the display's lower or upper edge. While it is shown, a new advertisement comes every few
/// seconds.</summary>
public sealed class FooterUnit : ABannerUnit<IBannerAdClient>
{
    private const int MinimumRefreshTimeInSeconds = 10;

    private float currentRefreshTime;

    private FooterUnit(CtorData data) : base(nameof(FooterUnit), data, hasRefreshTimer: true)
    {
    }

    public override AdvertisementType AdType => AdvertisementType.Banner;

    protected override int ImpressionCount => EventManager.Instance.ImpressionBanner;

    private AdTimer? RefreshTimer => AdTimersHandler.RefreshTimer;

    public static IBannerUnit Create(CtorData data) => new FooterUnit(data);

    public override bool SetVisibility(bool setToVisible)
    {
        var hasChanged = base.SetVisibility(setToVisible);
        if (CurrentlyVisible)
        {
            ResumeTimer();
        }
        else if (RefreshTimer?.Pause() == true)
        {
            Log($"PAUSED Refresh Timer ({RefreshTimer.RemainingTimeInSeconds}s)");
        }
        return hasChanged;
    }

    protected override void EmitShowImpression() => EventManager.Instance.EmitImpressionBanner();

    protected override void HandleOnAdOpening() => EventManager.Instance.EmitClickBanner();

    /// <summary>The time until the next one counts from the request, so that a slow network shows no fewer; but each
    /// stays for a while.</summary>
    protected override void HandleOnAdLoaded()
    {
        base.HandleOnAdLoaded();
        var left = RefreshTimeInSeconds - AdTimersHandler.GetSecondsSince(LoadingState.Requested);
        currentRefreshTime = (float)Math.Ceiling(Math.Max(MinimumRefreshTimeInSeconds, left));
        RefreshTimer?.Stop();
        if (CurrentlyVisible)
        {
            RefreshTimer?.Start(currentRefreshTime);
        }
    }

    private void ResumeTimer()
    {
        if (AdTimersHandler is { LoadingState: LoadingState.Requested } or { TryAgainTimer.IsRunning: true })
        {
            return;
        }
        if (RefreshTimer is { IsIdle: true })
        {
            RefreshTimer.Start(currentRefreshTime);
        }
        else
        {
            RefreshTimer?.Resume();
        }
    }
}
