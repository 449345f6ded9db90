/*
 * Stands in for the real status with values that are simply stored and handed back. Nothing is
 * derived: the flags, the factor and the bonus status do not follow from the subscriptions, so
 * each has to be set separately.
 */
namespace Ostrel;

/// <summary>A status that tests and tools set by hand. It is ready at once and does not tell of changes.</summary>
public sealed class VipStatusFake : IVipStatus
{
    private List<string> subscriptions = [];
    private List<ItemConfig> dailyBonusItems = [];
    private VipDailyBonusStatus dailyBonusStatus;

    /// <summary>
    /// Handlers are dropped on purpose, as nothing here raises the event.
    /// </summary>
    public event Action<string>? OnVipGranted
    {
        add { }
        remove { }
    }

    public event Action? OnVipStatusReady
    {
        add { }
        remove { }
    }

    public ModuleStatus Status { get; set; } = ModuleStatus.Ready;

    public bool IsNoAds { get; set; }

    public bool IsDoubleExp { get; set; }

    /// <summary>
    /// Starts at 0, so set it before coins are multiplied: 100 coins times 0 are 0.
    /// </summary>
    public float CoinsMultiplier { get; set; }

    /// <summary>
    /// Keeps the caller's own list, and both getters return it, so every subscription counts as
    /// active.
    /// </summary>
    public void SetSubscriptions(List<string> ids) => subscriptions = ids;

    public void SetDailyBonusItems(List<ItemConfig> items) => dailyBonusItems = items;

    public void SetDailyBonusStatus(VipDailyBonusStatus status) => dailyBonusStatus = status;

    public List<string> GetSubscriptions() => subscriptions;

    public List<string> GetActiveSubscriptions() => subscriptions;

    public List<ItemConfig> GetDailyBonusItems() => dailyBonusItems;

    public float GetDailyBonusTimeout() => 0;

    public VipDailyBonusStatus GetVipDailyBonusStatus() => dailyBonusStatus;

    public void CollectDailyBonus()
    {
    }
}
