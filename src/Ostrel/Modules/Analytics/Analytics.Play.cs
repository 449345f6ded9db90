/*
 * Reports journeys, power-ups, rewarded videos, shop visits and sharing as events of the game
 * group. The public methods hand their values to the manager, either directly or through
 * SendRewarded and SendPurchase, which keep the two ends of one action alike in all but the
 * event's name. Nothing here pairs a start with its end, so callers must report both. While there
 * is no manager, before Initialize or after Dispose, a call does nothing and its event is not kept
 * for later.
 */
using Ostrel.AnalyticsSystem;

namespace Ostrel;

/// <summary>What players do beside the levels themselves: journeys, power-ups, videos, the shop, sharing.</summary>
public static partial class Analytics
{
    /// <summary>
    /// With a single value the type Parameter is spelled out, since a bare new(...) would be
    /// matched against the parameter array itself and not compile.
    /// </summary>
    public static void SendJourneyStartEvent(string journeyId) =>
        manager?.SendEvent(GameGroup, "hv_journey_start", new Parameter("journey_id", journeyId));

    public static void SendJourneyEndEvent(string journeyId) =>
        manager?.SendEvent(GameGroup, "hv_journey_end", new Parameter("journey_id", journeyId));

    /// <summary>
    /// Takes one power-up as it stands, while SendRewarded joins several under the same key. Digits
    /// sends the level as text, so 12 goes out as "12".
    /// </summary>
    public static void SendUsePowerUpEvent(string journeyId, int levelIndex, string powerUp) =>
        manager?.SendEvent(GameGroup, "hv_use_power_up",
            new("journey_id", journeyId), Digits("level_index", levelIndex), new("powerup", powerUp));

    /// <param name="journeyId">The journey's id.</param>
    /// <param name="levelIndex">The level's number, counted from 1.</param>
    /// <param name="theme">The title of the level's theme.</param>
    /// <param name="origin">The screen that offered the video.</param>
    /// <param name="powerUps">What the player gets for watching.</param>
    /// <param name="isFastRewarded">Whether the video was only loaded when it was asked for.</param>
    public static void SendRewardedStartEvent(
        string journeyId, int levelIndex, string theme, string origin, string[] powerUps, bool isFastRewarded) =>
        SendRewarded("hv_rewarded_start", journeyId, levelIndex, theme, origin, powerUps, isFastRewarded);

    /// <inheritdoc cref="SendRewardedStartEvent"/>
    public static void SendRewardedEndEvent(
        string journeyId, int levelIndex, string theme, string origin, string[] powerUps, bool isFastRewarded) =>
        SendRewarded("hv_rewarded_end", journeyId, levelIndex, theme, origin, powerUps, isFastRewarded);

    public static void SendIapOpenEvent(string journeyId, int levelIndex, string theme, string origin) =>
        manager?.SendEvent(GameGroup, "hv_iap_open", new("journey_id", journeyId), Digits("level_index", levelIndex),
            new("theme", theme), new("origin", origin));

    public static void SendIapStartEvent(
        string journeyId, int levelIndex, string theme, string origin, string productId) =>
        SendPurchase("hv_iap_start", journeyId, levelIndex, theme, origin, productId);

    /// <summary>
    /// Carries the product but no price: the amount is reported by SendAppsFlyerPurchaseEvent,
    /// which needs a call of its own.
    /// </summary>
    public static void SendIapPurchasedEvent(
        string journeyId, int levelIndex, string theme, string origin, string productId) =>
        SendPurchase("hv_iap_purchased", journeyId, levelIndex, theme, origin, productId);

    /// <summary>
    /// Keeps no record of earlier purchases, so the caller must know that this is the first.
    /// </summary>
    public static void SendFirstPurchaseEvent(string journeyId, int levelIndex, string productId, string origin) =>
        manager?.SendEvent(GameGroup, "hv_first_purchase", new("journey_id", journeyId),
            Digits("level_index", levelIndex), new("origin", origin), new("product_id", productId));

    public static void SendSharingStart(string origin) =>
        manager?.SendEvent(GameGroup, "hv_share_start", new Parameter("origin", origin));

    public static void SendSharingEnd(string origin) =>
        manager?.SendEvent(GameGroup, "hv_share_end", new Parameter("origin", origin));

    /// <summary>
    /// The power-ups become one text: "a" and "b" are sent as "a, b". The arguments are evaluated
    /// only when there is a manager, so a null array goes unnoticed before the start and throws
    /// after it.
    /// </summary>
    private static void SendRewarded(
        string name, string journeyId, int levelIndex, string theme, string origin, string[] powerUps,
        bool isFastRewarded) =>
        manager?.SendEvent(GameGroup, name, new("journey_id", journeyId), Digits("level_index", levelIndex),
            new("theme", theme), new("origin", origin), new("powerup", string.Join(", ", powerUps)),
            new("type", isFastRewarded ? "fast" : "normal"));

    /// <summary>
    /// Both steps of a purchase get their keys here, so a key added or renamed changes the two
    /// events together.
    /// </summary>
    private static void SendPurchase(
        string name, string journeyId, int levelIndex, string theme, string origin, string productId) =>
        manager?.SendEvent(GameGroup, name, new("journey_id", journeyId), Digits("level_index", levelIndex),
            new("theme", theme), new("origin", origin), new("product_id", productId));
}
