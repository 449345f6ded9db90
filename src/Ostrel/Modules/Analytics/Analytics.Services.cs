using System.Globalization;
using Ostrel.AnalyticsSystem;
using Phone;

namespace Ostrel;

/// <summary>What the library's own modules report: advertisements, attribution, consent, the first cloud
/// sync.</summary>
public static partial class Analytics
{
    /// <summary>What the stores leave the studio of a price.</summary>
    private const float NetRevenueMultiplier = 0.7f;

    private const int SecondsBetweenLooks = 1;

    private static readonly CultureInfo UsCultureInfo = CultureInfo.GetCultureInfo("en-US");

    private static readonly Dictionary<string, string> NoValues = [];

    /// <summary>Something happened to an advertisement on the current screen.</summary>
    public static void SendAdAnalytics(AdvertisementType type, AdvertisementEvent eventType) =>
        Advertisement(type, eventType, CurrentAppScreen, CurrentGameMode);

    public static void Advertisement(
        AdvertisementType ads, AdvertisementEvent adsEvent, AppScreen screen, GameMode mode)
    {
        var group = ads == AdvertisementType.Rewarded ? "ads_rewarded" : "ads";
        manager?.SendEvent(group, "hv_ads",
            Name("type", ads), Name("event", adsEvent), Name("screen", screen), Name("mode", mode));
        var flattened = $"hv_ads_{ads.GetAnalyticsName()}_{adsEvent.GetAnalyticsName()}";
        manager?.SendFlattenedEvent(group, flattened);
        var place = screen.GetAnalyticsName() + (screen == AppScreen.Game ? "_" + mode.GetAnalyticsName() : "");
        manager?.SendFlattenedEvent(group, $"{flattened}_{place}");
    }

    /// <summary>An advertisement was seen and paid. This goes past the start and the switched-off groups.</summary>
    public static void SendAdImpression(
        string adPlatform, string adSource, string adUnit, string adFormat, double revenue, string currency) =>
        FirebaseAnalytics.Instance.LogEvent("ad_impression",
        [
            new("ad_platform", adPlatform), new("ad_source", adSource), new("ad_unit_name", adUnit),
            new("ad_format", adFormat), new("value", revenue), new("currency", currency),
        ]);

    /// <summary>How the player came to the game.</summary>
    public static void SendAppsFlyerCampaignEvent(IReadOnlyDictionary<string, string> paramDict) =>
        SendOrCacheEvent("appsflyer", "hv_attribution",
            [.. paramDict.Select(entry => new Parameter(entry.Key, entry.Value))]);

    public static void LogAppsFlyerAdRevenue(
        MediationNetwork mediationType, string adNetwork, double eventRevenue, string revenueCurrency,
        IReadOnlyDictionary<string, string>? additionalParameters) =>
        Services.Tell(() => AttributionService.Instance.LogAdRevenue(
            adNetwork, mediationType, eventRevenue, revenueCurrency, additionalParameters ?? NoValues));

    /// <param name="currency">The currency that the player has paid in.</param>
    /// <param name="amountString">The price, written as in the United States.</param>
    /// <param name="productId">What was bought.</param>
    public static void SendAppsFlyerPurchaseEvent(string currency, string amountString, string productId)
    {
        var revenue = float.Parse(amountString, UsCultureInfo) * NetRevenueMultiplier;
        var values = new OrderedDictionary<string, string>
        {
            ["af_currency"] = currency,
            ["af_revenue"] = revenue.ToString("G7", UsCultureInfo),
            ["af_quantity"] = "1",
            ["af_content_id"] = productId,
        };
        Services.Tell(() => AttributionService.Instance.SendEvent("af_purchase", values));
    }

    /// <summary>Start hook: every answer about targeted ads is reported.</summary>
    public static void ListenToConsent()
    {
        ConsentManager.Instance.OnFirstAnswer += SendConsentAnalytic;
        ConsentManager.Instance.OnLaterAnswer += SendConsentSettingsAnalytic;
    }

    /// <summary>The player's first answer about targeted ads.</summary>
    public static void SendConsentAnalytic(bool isConsentGiven) => SendConsent("hv_targeted_ads", isConsentGiven);

    /// <summary>Any later answer.</summary>
    public static void SendConsentSettingsAnalytic(bool isConsentGiven) =>
        SendConsent("hv_targeted_ads_settings", isConsentGiven);

    /// <summary>What the cloud held when this installation first met it. The event waits for the start.</summary>
    /// <param name="parameters">The levels of both modes, then hints, shuffles and undos.</param>
    public static void SendFirstTimeCloudSync(params (string Name, int Value)[] parameters) =>
        SendFirstTimeCloudSyncAsync(parameters).FireAndForget();

    private static async Task SendFirstTimeCloudSyncAsync((string Name, int Value)[] parameters)
    {
        const int levels = 2;
        if (parameters.Length == 0)
        {
            return;
        }
        do
        {
            await Engine.Game.Current.Delay(SecondsBetweenLooks);
        }
        while (!ManagerExists);
        manager?.SendEvent("cloud_data", "hv_cloud_sync_first_open",
        [
            .. parameters.Take(levels).Select(pair => Digits(pair.Name, pair.Value)),
            .. parameters.Skip(levels).Select(pair => new Parameter(pair.Name, pair.Value)),
        ]);
    }

    private static void SendConsent(string eventName, bool isConsentGiven) => SendOrCacheEvent(
        "consent", eventName, new Parameter("type", isConsentGiven ? "consent" : "no_consent"));
}
