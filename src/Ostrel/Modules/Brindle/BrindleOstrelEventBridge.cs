/*
 * Subscribes to EventManager when constructed and turns each event into one or two messages on the
 * publisher's bus. It does not unsubscribe, so a second instance on the same EventManager would
 * raise each message twice. The round and advertisement handlers share one time stamp, which each
 * of them moves on, so their order decides the spans they report.
 */
using System.Globalization;
using Engine;

namespace Ostrel;

/// <summary>Tells the publisher's adapters of what the library's hub knows: purchases, campaigns, rounds and
/// advertisements. It lives as long as the app.</summary>
public sealed class BrindleOstrelEventBridge
{
    /// <summary>
    /// Turns millionths of a currency unit into thousandths: 2,500 micros, or 0.0025, become 2.5.
    /// The decimal type keeps the product exact until the cast to double.
    /// </summary>
    private const decimal ThousandthsPerMillionth = 0.001m;

    private readonly IMediator<IBrindleEvent> _mediator;
    private DateTimeOffset _lastUserEngagementTime = Game.Current.Clock.GetUtcNow();

    public BrindleOstrelEventBridge(IMediator<IBrindleEvent> mediator, EventManager eventManager)
    {
        _mediator = mediator;
        eventManager.OnProductPurchased += OnProductPurchased;
        eventManager.OnAttributionEventSent += OnAttributionEventSent;
        eventManager.GameRoundStarted += OnGameRoundStarted;
        eventManager.GameRoundFinished += OnGameRoundFinished;
        eventManager.OnAdPaidEvent += OnAdPaidEvent;
    }

    /// <summary>
    /// The price goes out as a number and as text; the invariant culture keeps the text at "4.99"
    /// where a device might write "4,99".
    /// </summary>
    private void OnProductPurchased(Purchase purchase) => _mediator.Raise(new BrindleGeneralInAppPurchase(
        InAppPurchaseEventId: purchase.TransactionId, purchase.LocalCurrency,
        purchase.LocalPrice.ToString(CultureInfo.InvariantCulture), GetProductFamily(purchase), purchase.ProductId,
        ProductSubFamily: "store", (double)purchase.LocalPrice, purchase.Receipt, purchase.StoreId,
        purchase.SignedReceipt, purchase.TransactionId));

    private void OnAttributionEventSent(string network, string campaign) =>
        _mediator.Raise(new BrindleGeneralAttribution(network, campaign));

    private void OnGameRoundStarted(string mode) =>
        _mediator.Raise(new BrindleGeneralMatchStart(mode, GetAndUpdateUserEngagementTime()));

    private void OnGameRoundFinished(string mode, int score) =>
        _mediator.Raise(new BrindleGeneralMatchEnd(mode, score, GetAndUpdateUserEngagementTime()));

    /// <summary>
    /// Each paid advertisement raises two messages: one by type, with the value in thousandths and
    /// no currency, then one on revenue, with the untouched micros and their currency.
    /// </summary>
    private void OnAdPaidEvent(HVAdType adType, long valueMicros, string currency, string adapterName)
    {
        var value = (double)(valueMicros * ThousandthsPerMillionth);
        if (adType == HVAdType.RewardedVideo)
        {
            _mediator.Raise(new BrindleGeneralRewardedVideo("default", adapterName, value));
        }
        else
        {
            var type = adType switch
            {
                HVAdType.Interstitial => "interstitial",
                HVAdType.MediumRect => "native",
                _ => "banner",
            };
            _mediator.Raise(new BrindleGeneralInterstitial(type, adapterName, value));
        }
        var mediation = AdsConstants.AdPlatformMap.GetValueOrDefault(Ads.UnsafeInstance?.MediationType ?? default, "");
        _mediator.Raise(new BrindleGeneralAdRevenue(
            adType.ToString(), currency, valueMicros, adapterName, mediation, GetAndUpdateUserEngagementTime()));
    }

    /// <summary>How long ago the last round began or ended, or the last advertisement was paid for. A player who sets
    /// the date back has taken no time.</summary>
    private long GetAndUpdateUserEngagementTime()
    {
        var now = Game.Current.Clock.GetUtcNow();
        var milliseconds = (long)(now - _lastUserEngagementTime).TotalMilliseconds;
        // Moves even when the clock was set back, so the next span counts from the new time. With
        // a round begun at 10 s, an advertisement paid at 25 s and the end at 40 s, the last two
        // report 15,000 each, not 15,000 and 30,000.
        _lastUserEngagementTime = now;
        return Math.Max(0, milliseconds);
    }

    private static string GetProductFamily(Purchase purchase)
    {
        // A purchase of an earlier launch can arrive before there is a store.
        if (ServiceLocator<IStore>.Instance?.Assortments is not { } assortments)
        {
            return "assortments were null";
        }
        foreach (var assortment in assortments)
        {
            // Products are looked up before subscriptions, and the first assortment that knows the
            // id decides. One item makes "coins", whatever the item is; three make a "pack".
            if (assortment.Products.Find(product => product.ProductId == purchase.ProductId) is { } product)
            {
                return product.Items.Count == 1 ? "coins" : "pack";
            }
            if (assortment.LinkedSubscriptions.Append(assortment.Subscriptions)
                .Any(subscriptions => subscriptions.Contains(purchase.ProductId)))
            {
                return "subscription";
            }
        }
        // Reached when no assortment knows the id. The exception is logged, not thrown, so the
        // purchase message still goes out with "unknown".
        FirebaseCrashlytics.Instance.LogExceptionAsync(new Exception(
            $"(EventError): No product with product id {purchase.ProductId} was found in assortments")).FireAndForget();
        return "unknown";
    }
}
