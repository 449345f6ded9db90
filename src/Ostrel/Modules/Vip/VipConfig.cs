/*
 * Describes as plain data what each subscription gives. The defaults stand for one that gives
 * nothing extra: both flags off, a coin factor of 1, which changes no product, and an empty daily
 * bonus.
 */
namespace Ostrel;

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

    public DailyBonusConfig DailyBonus { get; set => field = value ?? new DailyBonusConfig(); } = new();
}

public sealed class DailyBonusConfig
{
    public List<ItemConfig> Items { get; set => field = value.WithoutGaps(); } = [];
}
