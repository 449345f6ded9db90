using Engine;

namespace Ostrel;

/// <summary>Who wants which kind of ad out of sight. A kind may be shown while nobody bans it.</summary>
public static class AdVisibilityBanManager
{
    private static readonly AppValue<HashSet<(HVAdType Type, AdVisibilityBan Ban)>> Bans = new(() => []);

    /// <summary>False when this ban was there already.</summary>
    public static bool AddBan(HVAdType adType, AdVisibilityBan ban) => Bans.Value.Add((adType, ban));

    /// <summary>False when there was no such ban.</summary>
    public static bool RemoveBan(HVAdType adType, AdVisibilityBan ban) => Bans.Value.Remove((adType, ban));

    public static bool CanBeShown(HVAdType adType) => !Bans.Value.Any(entry => entry.Type == adType);
}
