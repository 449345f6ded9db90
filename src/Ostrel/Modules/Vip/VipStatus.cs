/*
 * Works out a player's benefits by matching the configured subscriptions with the market's
 * purchases. Nothing of this is cached: flags, coin factor and bonus items are computed from Owned
 * at each read, so a new configuration or purchase shows at once. Initialize must come first,
 * since it sets the market, inventory, clock and preferences that the rest uses. The status turns
 * Ready when the market has started or failed, and the daily bonus can be collected only after
 * that, once per local calendar day.
 */
using Engine;

namespace Ostrel;

/// <summary>Turns the subscriptions that the market knows of into what they give. For the main thread.</summary>
public sealed class VipStatus : PersistentSingletonComponent<VipStatus>, IVipStatus
{
    public const string RemoteConfigKey = "VipConfig";

    private IMarket _market = null!;
    private IInventory _inventory = null!;
    private IOnlineTime _onlineTime = null!;
    private VipStatusPrefs _prefs = null!;
    private VipConfig? _config;

    public event Action<string>? OnVipGranted;
    public event Action? OnVipStatusReady;

    public ModuleStatus Status { get; private set; }

    public bool IsNoAds => Owned.Any(subscription => subscription.NoAds);

    public bool IsDoubleExp => Owned.Any(subscription => subscription.DoubleExp);

    /// <summary>
    /// Factors multiply and do not add up: 2 and 1.5 give 3. The seed of 1 is the result when
    /// nothing is owned.
    /// </summary>
    public float CoinsMultiplier =>
        Owned.Aggregate(1f, (product, subscription) => product * subscription.CoinsMultiplier);

    private List<SubscriptionConfig> Configured => _config?.Subscriptions ?? [];

    private IEnumerable<SubscriptionConfig> Owned => Configured.Where(IsOwned);

    public void Initialize(IRemoteConfig remoteConfig, IMarket? market, IInventory? inventory, IOnlineTime onlineTime)
    {
        // The arguments are checked before any handler is attached, so a failed start leaves
        // nothing subscribed to the market.
        _inventory = inventory ?? throw new ArgumentException("[VIPStatus] inventory is null");
        _market = market ?? throw new ArgumentException("[VIPStatus] market is null");
        _ = remoteConfig ?? throw new ArgumentException("[VIPStatus] remoteConfig is null");
        _onlineTime = onlineTime;
        market.OnPurchasedProductSuccess += OnProductOnPurchased;
        Status = ModuleStatus.Initializing;
        _prefs = new VipStatusPrefs();
        // Until one of these callbacks has run there is no configuration, and the player counts as
        // owning nothing, whatever the market lists.
        remoteConfig.Follow<VipConfig>(
            RemoteConfigKey, "VIP", config => _config = config, onMissing: () => _config = new VipConfig());
        // A market that is in Error already still gets both handlers, and the status becomes Ready
        // right below. If that market starts later, OnVipStatusReady is raised once more, so
        // listeners must bear repeated calls.
        if (market.Status != ModuleStatus.Ready)
        {
            market.OnMarketReady += HandleMarketReady;
            market.OnMarketError += HandleMarketError;
        }
        if (market.Status is ModuleStatus.Ready or ModuleStatus.Error)
        {
            BecomeReady();
        }
    }

    /// <summary>What the studio gives; none until it was read.</summary>
    public VipConfig? GetConfig() => _config;

    public List<string> GetSubscriptions() => IdsOf(Configured);

    public List<string> GetActiveSubscriptions() => IdsOf(Owned);

    public List<ItemConfig> GetDailyBonusItems()
    {
        var items = new List<ItemConfig>();
        foreach (var subscription in Owned)
        {
            items.AddItems(subscription.DailyBonus.Items);
        }
        return items;
    }

    /// <summary>
    /// Counts down to the next local midnight, not to 24 hours after the collection. Collected at
    /// 22:00 and asked at 23:00, 23 hours have passed since that day began, which leaves 3600
    /// seconds.
    /// </summary>
    public float GetDailyBonusTimeout() => GetVipDailyBonusStatus() == VipDailyBonusStatus.CollectedToday
        ? (float)(TimeSpan.FromDays(1) - SinceDayOfCollection()).TotalSeconds
        : 0;

    /// <summary>
    /// The order matters: the stored date and the online time are compared only once the status is
    /// Ready and that time is available. With a collection at 22:00, 00:30 on the next day is 24.5
    /// hours after that day began, so the bonus is Available again.
    /// </summary>
    public VipDailyBonusStatus GetVipDailyBonusStatus() =>
        Status != ModuleStatus.Ready || !Owned.Any() || !_onlineTime.IsAvailable ? VipDailyBonusStatus.Unavailable
        : SinceDayOfCollection() < TimeSpan.FromDays(1) ? VipDailyBonusStatus.CollectedToday
        : VipDailyBonusStatus.Available;

    /// <summary>Whenever the app ends, the player has both the items and the date or neither.</summary>
    public void CollectDailyBonus()
    {
        // Also stops a second call on the same day, because the date stored below turns the status
        // to CollectedToday.
        if (GetVipDailyBonusStatus() != VipDailyBonusStatus.Available)
        {
            return;
        }
        Game.Preferences.ChangeTogether(() =>
        {
            foreach (var item in GetDailyBonusItems().WithoutFaults(RemoteConfigKey))
            {
                _inventory.AddItemConfig(item);
            }
            _prefs.SetDailyBonusCollectedDateTime(_onlineTime.NowUtc);
        });
    }

    /// <summary>Tells of the subscriptions among what was restored.</summary>
    public void OnProductPurchaseRestored(List<Purchase> purchases) => purchases.ForEach(OnProductOnPurchased);

    /// <summary>
    /// A missing id becomes an empty text, so the lists hold no null. Such an entry can appear
    /// among the configured ids but not among the active ones, since IsOwned turns it down.
    /// </summary>
    private static List<string> IdsOf(IEnumerable<SubscriptionConfig> subscriptions) =>
        subscriptions.Select(subscription => subscription.SubscriptionId ?? "").ToList();

    private void HandleMarketReady()
    {
        _market.OnMarketReady -= HandleMarketReady;
        BecomeReady();
    }

    /// <summary>Without a market there are no subscriptions, but the app has to wait for them no longer. It may still
    /// start later, and then the status is ready again.</summary>
    private void HandleMarketError(string reason)
    {
        // Only the error handler goes. The one for OnMarketReady stays, so that a later start of
        // the market is still noticed.
        _market.OnMarketError -= HandleMarketError;
        BecomeReady();
    }

    private void BecomeReady()
    {
        // Set before the event, so that listeners who ask for the bonus status already find the
        // module Ready.
        Status = ModuleStatus.Ready;
        Game.Log.Guard(OnVipStatusReady);
    }

    /// <summary>
    /// Other products pass without an event. A subscription counts only if the market's Purchases
    /// already contain it at this moment, because Owned looks there and not at the argument.
    /// </summary>
    private void OnProductOnPurchased(Purchase purchase)
    {
        if (Owned.Any(subscription => subscription.SubscriptionId == purchase.ProductId))
        {
            Game.Log.Guard(OnVipGranted, purchase.ProductId);
        }
    }

    private bool IsOwned(SubscriptionConfig subscription) => !string.IsNullOrEmpty(subscription.SubscriptionId)
        && _market.Purchases.Any(purchase => purchase.ProductId == subscription.SubscriptionId);

    /// <summary>The time since the midnight before the last collection, by the player's clock on the wall.</summary>
    private TimeSpan SinceDayOfCollection() =>
        ToLocal(_onlineTime.NowUtc) - ToLocal(_prefs.GetDailyBonusCollectedDateTime()).Date;

    /// <summary>
    /// The argument must not be of kind Local, which ConvertTimeFromUtc rejects with an exception.
    /// </summary>
    private static DateTime ToLocal(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(utc, Game.Clock.LocalTimeZone);
}

/// <summary>What the studio gives for which subscription.</summary>
public sealed class VipConfig
{
    public List<SubscriptionConfig> Subscriptions { get; set => field = value.WithoutGaps(); } = [];
}

public sealed class SubscriptionConfig
{
    /// <summary>Its product in the market.</summary>
    public string? SubscriptionId;

    public bool NoAds;
    public bool DoubleExp;
    public float CoinsMultiplier = 1;

    /// <summary>
    /// An assigned null turns into an empty bonus, because GetDailyBonusItems reads Items without a
    /// check.
    /// </summary>
    public DailyBonusConfig DailyBonus { get; set => field = value ?? new DailyBonusConfig(); } = new();
}

public sealed class DailyBonusConfig
{
    public List<ItemConfig> Items { get; set => field = value.WithoutGaps(); } = [];
}
