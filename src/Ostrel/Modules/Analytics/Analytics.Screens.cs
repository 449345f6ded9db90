/*
 * Reports screens, games, rounds, the tutorial and the player's choices, mostly twice: once as an
 * event with parameters and once as a flattened event whose name itself carries the values.
 * SendBoth builds such pairs, and SendTutorial and most one-line methods end there. ShowScreen,
 * GameMode and RoundMode also store the current screen or mode, which SendAdAnalytics later reads,
 * so they must be called before advertisements are reported. Without a manager the events are
 * lost, but the stored values still change and the handlers of OnShowScreen and OnGame are still
 * called.
 */
using System.Globalization;
using Ostrel.AnalyticsSystem;
using Phone;

namespace Ostrel;

/// <summary>Screens, games and rounds, the tutorial, and what players choose or allow.</summary>
public static partial class Analytics
{
    private const string PurchaseGroup = "iap";
    private const string TutorialGroup = "tutorial";

    private enum TutorialAction
    {
        Open,
        Finish,
        Skip,
    }

    public static void ShowScreen(AppScreen screen)
    {
        // Stored before anything is sent, so that handlers which read CurrentAppScreen find the
        // new screen.
        CurrentAppScreen = screen;
        manager?.SendEvent(GameGroup, "hv_screen_show", Name("screen", screen));
        manager?.SendFlattenedEvent(GameGroup, $"hv_screen_{screen.GetAnalyticsName()}_show");
        Log.Guard(Running.Value.OnShowScreen, screen);
    }

    /// <summary>
    /// Sends "hv_game" with the event and score, then a second event named after the game event,
    /// which alone gets the extra values. Unlike GameMode, it raises OnGame and leaves the current
    /// mode untouched.
    /// </summary>
    public static void Game(GameEvent gameEvent, int score, params Parameter[]? extraParams)
    {
        // A caller may pass null for the whole array; it counts as no extra values.
        Parameter[] extra = extraParams ?? [];
        manager?.SendEvent(GameGroup, "hv_game", Name("event", gameEvent), new("score", score));
        // At a start the score is left out of this second event; otherwise it comes before the
        // extra values.
        manager?.SendEvent(GameGroup, "hv_game_" + gameEvent.GetAnalyticsName(),
            gameEvent == GameEvent.Start ? extra : [new("score", score), .. extra]);
        Log.Guard(Running.Value.OnGame, gameEvent);
    }

    /// <summary>
    /// The flattened name begins with "hv_game", not "hv_game_mode": modes and events named "a" and
    /// "b" give "hv_game_a_b". OnGame is not raised, so listeners depend on a call to Game.
    /// </summary>
    public static void GameMode(GameMode mode, GameEvent gameEvent, int score)
    {
        CurrentGameMode = mode;
        SendBoth(GameGroup, "hv_game_mode", "hv_game", [Name("mode", mode), Name("event", gameEvent)],
            new Parameter("score", score));
    }

    public static void Round(GameEvent gameEvent, int score) =>
        SendBoth(GameGroup, "hv_round", "hv_round", [Name("event", gameEvent)], new Parameter("score", score));

    /// <summary>
    /// Shares the flattened prefix "hv_round" with Round, but puts the mode before the event. It
    /// also changes the mode under which later advertisements are reported.
    /// </summary>
    public static void RoundMode(GameMode mode, GameEvent gameEvent, int score)
    {
        CurrentGameMode = mode;
        SendBoth(GameGroup, "hv_round_mode", "hv_round", [Name("mode", mode), Name("event", gameEvent)],
            new Parameter("score", score));
    }

    /// <summary>
    /// The date travels only as a parameter, so the flattened names do not multiply with the days.
    /// </summary>
    public static void DailyChallenge(GameMode mode, GameEvent gameEvent, string date) =>
        SendBoth(GameGroup, "hv_daily_challenge", "hv_daily_challenge", [Name("mode", mode), Name("event", gameEvent)],
            new Parameter("id", date));

    /// <summary>
    /// The invariant culture keeps the text of a number the same whatever the phone's language.
    /// </summary>
    public static void UseTheme(ThemeItem item, int value) =>
        UseTheme(item, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// The user property holds the choice itself, while the flattened event has it in its name:
    /// item "a" with value 2 sets "hv_theme_a" to "2" and sends "hv_theme_a_2".
    /// </summary>
    public static void UseTheme(ThemeItem item, string itemName)
    {
        var property = "hv_theme_" + item.GetAnalyticsName();
        manager?.SetUserProperty(property, itemName);
        manager?.SendFlattenedEvent(GameGroup, $"{property}_{itemName}");
    }

    public static void InAppPurchase(GameItem item, InAppPurchaseEvent iapEvent) =>
        SendBoth(PurchaseGroup, "hv_iap", "hv_iap", [Name("item", item), Name("event", iapEvent)]);

    public static void ItemUsed(GameItem item) =>
        SendBoth(PurchaseGroup, "hv_item_use", "hv_item_use", [Name("item", item)]);

    /// <summary>
    /// The action comes first because SendBoth builds the name in the order of the values: action,
    /// then source.
    /// </summary>
    public static void TutorialOpen(TutorialSource source) =>
        SendTutorial(Name("action", TutorialAction.Open), Name("source", source));

    public static void TutorialFinish() => SendTutorial(Name("action", TutorialAction.Finish));

    public static void TutorialSkip(TutorialScreen screen) =>
        SendTutorial(Name("action", TutorialAction.Skip), Name("screen", screen));

    public static void GSendTutorialBeginEvent() => manager?.SendEvent(GameGroup, "tutorial_begin");

    public static void GSendTutorialCompleteEvent() => manager?.SendEvent(GameGroup, "tutorial_complete");

    public static void NotificationPermissionAllowed() =>
        SendNotificationPermissionEvent("hv_notification_permission_granted", granted: true);

    public static void NotificationPermissionDenied() =>
        SendNotificationPermissionEvent("hv_notification_permission_not_granted", granted: false);

    /// <param name="openNumber">How often a notification has called the player back so far.</param>
    public static void AppOpenedByNotification(int openNumber)
    {
        manager?.SetUserProperty("hv_open_app_by_notif", openNumber.ToString(CultureInfo.InvariantCulture));
        manager?.SendFlattenedEvent("application", "hv_app_opened_by_notification");
    }

    /// <summary>
    /// The property is set either way, as "True" or "False", but only switching off sends an event.
    /// </summary>
    public static void ExtraRoll(bool isEnabled)
    {
        manager?.SetUserProperty("hv_extra_roll_enabled", isEnabled.ToString());
        if (!isEnabled)
        {
            manager?.SendFlattenedEvent("options", "hv_extra_roll_disable");
        }
    }

    /// <summary>The player has chosen another icon for the app.</summary>
    public static void SendAnalyticForIcon(string iconName)
    {
        var name = "app_icon_" + iconName;
        manager?.SendEvent(GameGroup, name);
        // Goes to the attribution service even without a manager. NoValues is one shared
        // dictionary, also used for advertisement revenue, so it must stay empty.
        Services.Tell(() => AttributionService.Instance.SendEvent(name, NoValues));
    }

    private static void SendNotificationPermissionEvent(string eventId, bool granted)
    {
        manager?.SetUserProperty("hv_notif_permission", granted.ToString());
        manager?.SendFlattenedEvent("application", eventId);
    }

    private static void SendTutorial(params Parameter[] parameters) =>
        SendBoth(TutorialGroup, "hv_tutorial", "hv_tutorial", parameters);

    /// <summary>Sends an event, and another one whose name carries the first values.</summary>
    /// <param name="group">The group of both.</param>
    /// <param name="eventId">The event's name.</param>
    /// <param name="flattened">How the other name begins.</param>
    /// <param name="named">The values that it carries.</param>
    /// <param name="others">Those that only the event itself has.</param>
    private static void SendBoth(
        string group, string eventId, string flattened, Parameter[] named, params Parameter[] others)
    {
        // The event gets both lists, the named values first.
        manager?.SendEvent(group, eventId, [.. named, .. others]);
        // Reads StringValue, so the named parameters must hold texts, as those made by Name do.
        // The prefix "hv_iap" with "a" and "b" gives "hv_iap_a_b".
        manager?.SendFlattenedEvent(group, string.Join('_', [flattened, .. named.Select(value => value.StringValue)]));
    }
}
