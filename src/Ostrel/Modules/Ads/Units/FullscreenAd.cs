using Engine;

namespace Ostrel;

/// <summary>One advertisement that covers the display, from its loading to its close. Interstitials and videos, and the
/// fast ones of both, are reported a little differently.</summary>
internal sealed class FullscreenAd : AdListener<IFullscreenAdClient>
{
    private const double SecondsToOpen = 10;

    /// <summary>The game may be back a little earlier than the news of the end.</summary>
    private const double SecondsToEnd = 1;

    private readonly FullscreenUnit.CtorData data;
    private RewardedUnit.CallbackActions callbacks;
    private bool hasEarnedReward;
    private bool hasOpened;

    /// <summary>For so many seconds nothing has shown that it is there.</summary>
    private float silence;

    public FullscreenAd(
        AdvertisementType adType, IFullscreenAdClient client, APaidEventHandler paidEventHandler,
        FullscreenUnit.CtorData data) : base($"{adType}Unit", client, data.Mediator)
    {
        (AdType, PaidEventHandler, this.data) = (adType, paidEventHandler, data);
        client.OnAdClosed += () => Hear(HandleOnAdClosed);
        if (client is IRewardedAdClient video)
        {
            video.OnUserEarnedReward += () => hasEarnedReward = true;
        }
    }

    public event Action? Loaded;

    public event Action<string>? FailedToLoad;

    /// <summary>Comes before the last reports, so that the next advertisement loads early.</summary>
    public event Action? Closed;

    public override AdvertisementType AdType { get; }

    /// <summary>Can be shown. That a network has the next one ready already does not count.</summary>
    public bool IsLoaded => !IsShown && Ask(client => client.IsLoaded());

    /// <summary>From the call on until the close.</summary>
    public bool IsShown { get; private set; }

    protected override APaidEventHandler PaidEventHandler { get; }

    private bool IsFast => AdType is AdvertisementType.FastInterstitial or AdvertisementType.FastRewarded;

    private bool IsVideo => AdType is AdvertisementType.Rewarded or AdvertisementType.FastRewarded;

    public void Load() => LoadClient();

    public void Show(RewardedUnit.CallbackActions callbackActions)
    {
        Log("SHOW");
        (callbacks, hasEarnedReward, hasOpened, IsShown) = (callbackActions, false, false, true);
        if (MediationAdapterClassName is { Length: > 0 } adapter)
        {
            // A fast advertisement that loaded later has taken the place of this name.
            PaidEventHandler.TrySendEvent(adapter);
        }
        if (Tell(client => client.Show()))
        {
            Game.Current.Routines.Start(owner: null, WatchForEnd());
        }
        else
        {
            HandleOnAdClosed();
        }
    }

    /// <summary>Readies the reports for an advertisement that is going to be shown.</summary>
    public void Accept()
    {
        if (IsVideo)
        {
            EventManager.Instance.EmitRewardedVideoReady();
        }
        TellAdapter();
    }

    public void Destroy() => Release();

    protected override void HandleOnAdLoaded()
    {
        Log($"RECEIVED from ({MediationAdapterClassName})");
        Loaded?.Invoke();
    }

    protected override void HandleOnAdFailedToLoad(string error) => FailedToLoad?.Invoke(error);

    protected override void HandleOnAdOpening()
    {
        Log("HandleOnAdOpened");
        (hasOpened, silence) = (true, 0);
        if (AdType != AdvertisementType.Interstitial)
        {
            callbacks.OnAdShown?.Invoke(IsFast);
        }
        Analytics.SendAdAnalytics(AdType, AdvertisementEvent.Show);
        var hub = EventManager.Instance;
        switch (AdType)
        {
            case AdvertisementType.Interstitial:
                hub.EmitImpressionInterstitial();
                hub.EmitShowInterstitial();
                break;
            case AdvertisementType.FastInterstitial:
                hub.EmitShowInterstitial();
                break;
            case AdvertisementType.Rewarded:
                hub.EmitImpressionRewardedVideo();
                break;
            case AdvertisementType.FastRewarded:
                hub.EmitImpressionFastRewardedVideo();
                break;
        }
    }

    protected override void HandleOnAdImpressionRecorded()
    {
        base.HandleOnAdImpressionRecorded();
        if (AdType == AdvertisementType.FastInterstitial)
        {
            EventManager.Instance.EmitImpressionInterstitial();
        }
    }

    /// <summary>Ends an advertisement whose network never does: one that does not open, and one that has left the
    /// player in the game again, which a tap there shows. What the network says later is not heard.</summary>
    private IEnumerator<Wait?> WatchForEnd()
    {
        var game = Game.Current;
        var isPlayerBack = false;
        for (silence = 0; IsShown; silence += game.Time.UnscaledDelta)
        {
            if (hasOpened && game.IsPaused)
            {
                // It covers the app.
                (silence, isPlayerBack) = (0, false);
            }
            else
            {
                isPlayerBack |= hasOpened && game.Input.Touches.Count > 0;
            }
            if (hasOpened ? silence > SecondsToEnd && isPlayerBack : silence > SecondsToOpen)
            {
                Log("The network does not tell its end");
                HandleOnAdClosed();
            }
            yield return null;
        }
    }

    private void HandleOnAdClosed()
    {
        if (!IsShown)
        {
            // Some networks report the close of one to all.
            return;
        }
        IsShown = false;
        data.DefaultOnCloseAction?.Invoke();
        Log("HandleOnAdClosed");
        callbacks.OnAdClosed?.Invoke(IsFast);
        if (IsVideo)
        {
            SettleReward();
        }
        Closed?.Invoke();
        Analytics.SendAdAnalytics(AdType, AdvertisementEvent.Close);
        if (!IsVideo)
        {
            EventManager.Instance.EmitCloseInterstitial();
        }
    }

    private void SettleReward()
    {
        if (hasEarnedReward)
        {
            Log("REWARD USER");
            callbacks.OnRewardUser?.Invoke();
            EventManager.Instance.EmitRewardUser();
        }
        else
        {
            Log("USER CANCELLED. Do NOT Reward User");
            callbacks.OnAdCancelled?.Invoke();
            EventManager.Instance.EmitRewardCancelled();
        }
    }
}
