/*
 * Reports views and clicks of the studio's other games to two receivers: the attribution service,
 * reached through Services.Tell, and the analytics manager, which gets events of one group.
 * Methods for a single picture or video first let FindStoreId check the ids and stay silent
 * without a usable one; those for the store page pass their id on unchecked. Clicks that lead to a
 * store go through OpenStore, which also works when the attribution service can't be told. Without
 * a manager the events are dropped, but the log lines are still written.
 */
using Ostrel.AnalyticsSystem;
using Phone;

namespace Ostrel;

/// <summary>How players meet the studio's other games.</summary>
public static partial class Analytics
{
    private const string CrossPromotionGroup = "cross_promotion";
    private const string UnknownSource = "Unknown";

    /// <summary>
    /// Read anew at each use, so campaign names follow the current AppDeclination.
    /// </summary>
    private static string AppIdentifier => AppDeclinationManager.AppDeclination?.BundleId ?? "";

    private static string StoreCampaign => AppIdentifier + "-store";

    public static void CrossPromotionResourceImpression(string? appId, string? trackId, CrossPromoMediaTypes media) =>
        CrossPromotionResourceImpression(appId, trackId, CampaignOf(media));

    /// <summary>A picture or a video of another game was seen.</summary>
    /// <param name="appId">The game's id.</param>
    /// <param name="trackId">Its number in the store of iOS.</param>
    /// <param name="mediaName">What showed it.</param>
    public static void CrossPromotionResourceImpression(string? appId, string? trackId, string? mediaName)
    {
        // Without an id that fits the platform, neither receiver is told, so their counts don't
        // drift apart here.
        if (FindStoreId(appId, trackId) is { } storeId)
        {
            // Settled once, so that the attribution service and the event carry the same name.
            var campaign = NameOrUnknown(mediaName);
            Services.Tell(() =>
                AttributionService.Instance.RecordCrossPromotionImpression(storeId, campaign, NoValues));
            SendResourceEvent("hv_cp_impression", "Impression", appId, trackId, campaign);
        }
    }

    public static void CrossPromotionResourceClick(
        string? appId, string? trackId, CrossPromoMediaTypes media, bool openStore) =>
        CrossPromotionResourceClick(appId, trackId, CampaignOf(media), openStore);

    /// <inheritdoc cref="CrossPromotionResourceImpression(string?, string?, string?)"/>
    /// <param name="openStore">Whether the click leads to the game's page in the store.</param>
    public static void CrossPromotionResourceClick(string? appId, string? trackId, string? mediaName, bool openStore)
    {
        if (FindStoreId(appId, trackId) is { } storeId)
        {
            var campaign = NameOrUnknown(mediaName);
            // Only a click that opens the store reaches the attribution service; the event below
            // is sent either way.
            if (openStore)
            {
                OpenStore(storeId, campaign, NoValues);
            }
            SendResourceEvent("hv_cp_click", "Click", appId, trackId, campaign);
        }
    }

    public static void CrossPromotionStoreImpression(string appId, string openedFrom)
    {
        Services.Tell(() => AttributionService.Instance.RecordCrossPromotionImpression(
            appId, StoreCampaign, OpenedFrom(openedFrom)));
        SendStoreEvent("hv_cp_store_app_impression", appId, openedFrom);
        Debug.Log($"Event hv_cp_store_app_impression: ID: {appId} Opened from {openedFrom}");
    }

    public static void CrossPromotionStoreClick(string appId, string openedFrom)
    {
        // Opens the store at every call, unlike a resource click, which leaves that to its
        // caller's flag.
        OpenStore(appId, StoreCampaign, OpenedFrom(openedFrom));
        SendStoreEvent("hv_cp_store_app_click", appId, openedFrom);
        Debug.Log($"Eventhv_cp_store_app_click: ID: {appId} Opened from {openedFrom}");
    }

    public static void CrossPromotionStoreShow(string openedFrom) => SendStoreShow("hv_cp_store_show", openedFrom);

    public static void CrossPromotionStoreShowNoAction(string openedFrom) =>
        SendStoreShow("hv_cp_store_show_no_action", openedFrom);

    public static void CrossPromotionMoreGamesButtonClicked(string? appId, string? openedFrom)
    {
        // An event needs the game's id, so without one the click is ignored; a missing source is
        // merely replaced by a fixed name.
        if (!string.IsNullOrEmpty(appId))
        {
            var source = NameOrUnknown(openedFrom);
            SendStoreEvent("hv_cp_more_games_button_click", appId, source);
            Debug.Log($"Eventhv_cp_more_games_button_click: ID: {appId} Opened from {source}");
        }
    }

    /// <summary>The attribution service leads the player there and counts him. Without it he gets there all the
    /// same.</summary>
    private static void OpenStore(string storeId, string campaign, IReadOnlyDictionary<string, string> values)
    {
        // Tell's answer decides: on false the store is opened directly, and the campaign and
        // values go unused. Opening it on true as well would send the player there twice.
        if (!Services.Tell(() => AttributionService.Instance.AttributeAndOpenStore(storeId, campaign, values)))
        {
            DeviceApps.OpenInNativeStore(storeId);
        }
    }

    /// <summary>By what the store of this platform knows the game; none when nothing is to be reported.</summary>
    private static string? FindStoreId(string? appId, string? trackId)
    {
        // On iOS both ids are needed: the track id finds the store page, while the app id still
        // goes into the event. App id "a" without a track id thus gives null on iOS and "a"
        // elsewhere, where the track id is ignored.
        var storeId = Native.IsIos ? trackId : appId;
        return string.IsNullOrEmpty(appId) || string.IsNullOrEmpty(storeId) ? null : storeId;
    }

    /// <summary>
    /// Replaces null and empty names only; one made of blanks passes unchanged.
    /// </summary>
    private static string NameOrUnknown(string? name) => string.IsNullOrEmpty(name) ? UnknownSource : name;

    /// <summary>
    /// Joins this app's own identifier, not the promoted game's, with the place: for "com.a.b" a
    /// banner gives "com.a.b-banner". A media type without a case of its own falls to the last arm
    /// and is still reported.
    /// </summary>
    private static string CampaignOf(CrossPromoMediaTypes media) => media switch
    {
        CrossPromoMediaTypes.VideoPopup => AppIdentifier + "-video",
        CrossPromoMediaTypes.Banner => AppIdentifier + "-banner",
        CrossPromoMediaTypes.Icon => AppIdentifier + "-icon",
        CrossPromoMediaTypes.Text => AppIdentifier + "-text",
        CrossPromoMediaTypes.SettingsButtonIcon => AppIdentifier + "-settings-button-icon",
        CrossPromoMediaTypes.MoreGamesPanelIcons => AppIdentifier + "-more-games-panel-icons",
        CrossPromoMediaTypes.MiniStorePainelIcons => "",
        _ => AppIdentifier + "-unknown",
    };

    private static Dictionary<string, string> OpenedFrom(string place) => new() { ["opened_from"] = place };

    private static void SendResourceEvent(
        string eventId, string what, string? appId, string? trackId, string campaign)
    {
        // One value goes out under two keys. On iOS the track id is put in front, making four
        // parameters instead of three.
        Parameter[] app = [new("appID", appId), new("media", campaign), new("compaign", campaign)];
        manager?.SendEvent(CrossPromotionGroup, eventId, Native.IsIos ? [new("trackID", trackId), .. app] : app);
        Debug.Log($"Dispatch {eventId} {what} for: {appId} in media {campaign}");
    }

    private static void SendStoreEvent(string eventId, string appId, string openedFrom) => manager?.SendEvent(
        CrossPromotionGroup, eventId, new("appID", appId), new("opened_from", openedFrom));

    private static void SendStoreShow(string eventId, string openedFrom)
    {
        // The store page as a whole was shown, so no game's id goes along.
        manager?.SendEvent(CrossPromotionGroup, eventId, new Parameter("opened_from", openedFrom));
        Debug.Log($"Event{eventId}: Opened from {openedFrom}");
    }
}
