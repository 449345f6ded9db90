namespace Ostrel;

/// <summary>What a player has from the subscriptions that he owns.</summary>
public interface IVipStatus : IModuleStatus
{
    /// <summary>This subscription was just bought.</summary>
    event Action<string>? OnVipGranted;

    /// <summary>The subscriptions are known, as far as the market has started.</summary>
    event Action? OnVipStatusReady;

    bool IsNoAds { get; }

    bool IsDoubleExp { get; }

    /// <summary>The factors of all subscriptions together; 1 without any.</summary>
    float CoinsMultiplier { get; }

    /// <summary>Those that can be owned, by their product ids.</summary>
    List<string> GetSubscriptions();

    /// <summary>Those that the player owns.</summary>
    List<string> GetActiveSubscriptions();

    List<ItemConfig> GetDailyBonusItems();

    /// <summary>Seconds until the bonus can be collected again; 0 unless it was collected today.</summary>
    float GetDailyBonusTimeout();

    VipDailyBonusStatus GetVipDailyBonusStatus();

    /// <summary>Grants the daily bonus when it is available.</summary>
    void CollectDailyBonus();
}

public enum VipDailyBonusStatus
{
    Available = 0,
    Unavailable = 1,
    CollectedToday = 2,
}
