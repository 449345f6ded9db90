/*
 * Remembers the last screen, the last game event and whether an interstitial is open, so that the
 * moment of leaving can be described. The handlers only record this; OnPaused turns it into events
 * for the Manager. InjectDependencies must come before the first pause or resume, since both are
 * sent through that Manager.
 */
using Engine;

namespace Ostrel.AnalyticsSystem;

/// <summary>Reports when the player leaves the app and comes back, and what he has left.</summary>
public sealed class AppFocusTracker : Component
{
    private const string GroupAutoTracker = PlaytimeTracker.GroupAutoTracker;

    private Manager manager = null!;
    private AppScreen screen;
    private GameEvent gameEvent;
    private bool isInterstitialScreen;

    public void InjectDependencies(Manager manager) => this.manager = manager;

    protected override void OnStarted()
    {
        screen = Analytics.CurrentAppScreen;
        // Note has two overloads; the event's own type picks the one for screens or for game
        // events.
        Analytics.OnShowScreen += Note;
        Analytics.OnGame += Note;
        EventManager.Instance.OnImpressionInterstitial += NoteInterstitial;
        EventManager.Instance.OnCloseFullScreenBanner += NoteClosedAd;
    }

    protected override void OnDestroyed()
    {
        // Mirrors OnStarted: a handler left behind would still be called after the tracker is
        // destroyed.
        Analytics.OnShowScreen -= Note;
        Analytics.OnGame -= Note;
        EventManager.Instance.OnImpressionInterstitial -= NoteInterstitial;
        EventManager.Instance.OnCloseFullScreenBanner -= NoteClosedAd;
    }

    protected override void OnPaused(bool isPaused)
    {
        if (!isPaused)
        {
            manager.SendEvent(GroupAutoTracker, "hv_app_resume");
            return;
        }
        manager.SendEvent(GroupAutoTracker, "hv_app_minimize");
        // An open interstitial is named instead of the last screen. Finish as the latest game
        // event gives the end name; Start, Win, Lose or no event yet (the field's default is
        // Start) give the other.
        var left = !isInterstitialScreen ? screen.GetAnalyticsName()
            : gameEvent == GameEvent.Finish ? "end_game_interstitial"
            : "start_game_interstitial";
        manager.SendEvent(GroupAutoTracker, "evt_sent_background", new Parameter("screen", left));
    }

    private void Note(AppScreen shown) => screen = shown;

    private void Note(GameEvent happened) => gameEvent = happened;

    private void NoteInterstitial() => isInterstitialScreen = true;

    private void NoteClosedAd() => isInterstitialScreen = false;
}
