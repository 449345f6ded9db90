using System.Text;
using Engine;

namespace Ostrel;

/// <summary>The part of the <see cref="EventManager"/> that custom events and attribution need.</summary>
public interface IEventManager
{
    event Action<string, int> GameRoundFinished;
    event Action<string> GameRoundStarted;
    event Action GameEnded;

    void EmitGameRoundFinished(string mode, int score);

    event Action<AppsFlyerConversionData> OnConversionDataReceived;
}

/// <summary>
/// The hub for what several services want to hear without knowing each other: advertisements, game rounds, purchases,
/// attribution, and popups that wait for a calm moment. Raising calls the subscribers at once, in the order in which
/// they came; do it on the main thread. Events of advertisements are counted since the start, and a count already holds
/// the event that its subscribers hear.
/// </summary>
public sealed class EventManager : IEventManager
{
    private static readonly AppValue<EventManager> Hub = new(() => new EventManager());

    private readonly UserDistractionsHandler distractions = new();

    private EventManager()
    {
    }

    public static EventManager Instance => Hub.Value;

    private static Log Log => Game.Current.Log;

    /// <summary>A full-screen advertisement opened.</summary>
    public event Action? OnShowFullScreenBanner;
    public event Action? OnCloseFullScreenBanner;
    public event Action? OnRewardedVideoReady;
    /// <summary>A rewarded video closed and earned its reward.</summary>
    public event Action? OnRewardUser;
    /// <summary>A rewarded video closed without its reward.</summary>
    public event Action? OnRewardCancelled;
    /// <summary>The game asked for an interstitial and the request was accepted.</summary>
    public event Action? OnDesiredImpressionInterstitial;
    public event Action? OnDesiredImpressionRewardedVideo;
    public event Action? OnImpressionInterstitial;
    public event Action? OnImpressionRewardedVideo;
    public event Action? OnImpressionFastRewardedVideo;
    public event Action? OnImpressionBanner;
    public event Action? OnImpressionMrec;
    public event Action? OnClickInterstitial;
    public event Action? OnClickBanner;
    public event Action? OnClickMrec;

    /// <summary>An impression was paid: kind of advertisement, millionths of the currency, currency, adapter.</summary>
    public event Action<HVAdType, long, string, string>? OnAdPaidEvent;

    /// <summary>A round was finished: mode and score.</summary>
    public event Action<string, int>? GameRoundFinished;

    /// <summary>A round began: mode.</summary>
    public event Action<string>? GameRoundStarted;

    public event Action? GameEnded;

    /// <summary>Sound settings should be restored after a full-screen advertisement.</summary>
    public event Action? OnAudioSettingsReset;

    public event Action<Purchase>? OnProductPurchased;

    /// <summary>An attribution event was sent: network and campaign.</summary>
    public event Action<string, string>? OnAttributionEventSent;

    public event Action<AppsFlyerConversionData>? OnConversionDataReceived;

    public int ShowFullScreenBanner { get; set; }
    public int CloseFullScreenBanner { get; set; }
    public int RewardedVideoReady { get; set; }
    public int RewardUser { get; set; }
    public int RewardCancelled { get; set; }
    public int DesiredImpressionInterstitial { get; set; }
    public int DesiredImpressionRewardedVideo { get; set; }
    public int ImpressionInterstitial { get; set; }
    public int ImpressionRewardedVideo { get; set; }
    public int ImpressionFastRewardedVideo { get; set; }
    public int ImpressionBanner { get; set; }
    public int ImpressionMrec { get; set; }
    public int ClickInterstitial { get; set; }
    public int ClickBanner { get; set; }
    public int ClickMrec { get; set; }

    public int AllRewardedVideoImpressions => ImpressionRewardedVideo + ImpressionFastRewardedVideo;

    public int SumOfAdsImpressions() =>
        ImpressionBanner + ImpressionInterstitial + ImpressionMrec + AllRewardedVideoImpressions;

    public void EmitShowInterstitial()
    {
        ShowFullScreenBanner++;
        Log.Guard(OnShowFullScreenBanner);
    }

    public void EmitCloseInterstitial()
    {
        CloseFullScreenBanner++;
        Log.Guard(OnCloseFullScreenBanner);
    }

    public void EmitRewardedVideoReady()
    {
        RewardedVideoReady++;
        Log.Guard(OnRewardedVideoReady);
    }

    public void EmitRewardUser()
    {
        RewardUser++;
        Log.Guard(OnRewardUser);
    }

    public void EmitRewardCancelled()
    {
        RewardCancelled++;
        Log.Guard(OnRewardCancelled);
    }

    public void EmitDesiredImpressionInterstitial()
    {
        DesiredImpressionInterstitial++;
        Log.Guard(OnDesiredImpressionInterstitial);
    }

    public void EmitDesiredImpressionRewardedVideo()
    {
        DesiredImpressionRewardedVideo++;
        Log.Guard(OnDesiredImpressionRewardedVideo);
    }

    public void EmitImpressionInterstitial()
    {
        ImpressionInterstitial++;
        Log.Guard(OnImpressionInterstitial);
    }

    public void EmitImpressionRewardedVideo()
    {
        ImpressionRewardedVideo++;
        Log.Guard(OnImpressionRewardedVideo);
    }

    public void EmitImpressionFastRewardedVideo()
    {
        ImpressionFastRewardedVideo++;
        Log.Guard(OnImpressionFastRewardedVideo);
    }

    public void EmitImpressionBanner()
    {
        ImpressionBanner++;
        Log.Guard(OnImpressionBanner);
    }

    public void EmitImpressionMrec()
    {
        ImpressionMrec++;
        Log.Guard(OnImpressionMrec);
    }

    public void EmitClickInterstitial()
    {
        ClickInterstitial++;
        Log.Guard(OnClickInterstitial);
    }

    public void EmitClickBanner()
    {
        ClickBanner++;
        Log.Guard(OnClickBanner);
    }

    public void EmitClickMrec()
    {
        ClickMrec++;
        Log.Guard(OnClickMrec);
    }

    public void EmitAdPaidEvent(HVAdType adType, long value, string currency, string adapterName) =>
        Log.Guard(OnAdPaidEvent, hear => hear(adType, value, currency, adapterName));

    public void EmitGameRoundStarted(string mode) => Log.Guard(GameRoundStarted, mode);

    public void EmitGameRoundFinished(string mode, int score) =>
        Log.Guard(GameRoundFinished, hear => hear(mode, score));

    public void EmitGameEnded() => Log.Guard(GameEnded);

    public void EmitAudioSettingsReset() => Log.Guard(OnAudioSettingsReset);

    public void EmitOnProductPurchased(Purchase purchase) => Log.Guard(OnProductPurchased, purchase);

    public void EmitAttributionEventSent(string network, string campaign) =>
        Log.Guard(OnAttributionEventSent, hear => hear(network, campaign));

    public void EmitOnConversionDataReceived(AppsFlyerConversionData data) => Log.Guard(OnConversionDataReceived, data);

    /// <summary>Queues a popup for a calm moment; the action returns whether it has shown it.</summary>
    public void EnqueueDistraction(Func<bool> action, uint priority) =>
        distractions.EnqueueDistraction(action, priority);

    public void DequeueDistraction(Func<bool> action) => distractions.DequeueDistraction(action);

    /// <summary>Now is a calm moment: at most one popup shows.</summary>
    public void EmitOnCanDistractUser() => distractions.DistractUser();

    /// <summary>The popups that wait, the next one first, for developers.</summary>
    public string LogOfDistractions() => distractions.LogOfDistractions(new StringBuilder());
}
