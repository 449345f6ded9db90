using Engine;

namespace Ostrel;

/// <summary>Who wants which kind of ad out of sight. A kind may be shown while no ban stands. For the main
/// thread.</summary>
public static class AdVisibilityBanManager
{
    public static readonly AdVisibilityBan MRecAdVisibilityBan = new("MRec is shown.");
    public static readonly AdVisibilityBan SettingsAdVisibilityBan = new("App in settings.");
    public static readonly AdVisibilityBan FullscreenAdVisibilityBan = new("Another fullscreen ad playing");
    public static readonly AdVisibilityBan AppLostFocusBan = new("Application has lost focus.");

    private static readonly AppValue<State> Running = new(() => new State());

    /// <summary>Raised when the ban is in force already.</summary>
    public static event Action<HVAdType, AdVisibilityBan>? OnVisibilityBanAdded
    {
        add => Running.Value.OnAdded += value;
        remove => Running.Value.OnAdded -= value;
    }

    /// <summary>Raised when the ban is gone already.</summary>
    public static event Action<HVAdType, AdVisibilityBan>? OnVisibilityBanRemoved
    {
        add => Running.Value.OnRemoved += value;
        remove => Running.Value.OnRemoved -= value;
    }

    /// <summary>False when this ban was there already.</summary>
    public static bool AddBan(HVAdType adType, AdVisibilityBan ban)
    {
        var state = Running.Value;
        if (!state.BansOf(adType).Add(ban))
        {
            return false;
        }
        Game.Current.Log.Guard(state.OnAdded, hear => hear(adType, ban));
        return true;
    }

    /// <summary>False when there was no such ban.</summary>
    public static bool RemoveBan(HVAdType adType, AdVisibilityBan ban)
    {
        var state = Running.Value;
        if (!state.BansOf(adType).Remove(ban))
        {
            return false;
        }
        Game.Current.Log.Guard(state.OnRemoved, hear => hear(adType, ban));
        return true;
    }

    public static void RemoveAllBans(HVAdType adType)
    {
        foreach (var ban in GetBans(adType).ToArray())
        {
            RemoveBan(adType, ban);
        }
    }

    /// <summary>The bans that are in force.</summary>
    public static IReadOnlyCollection<AdVisibilityBan> GetBans(HVAdType adType) => Running.Value.BansOf(adType);

    public static bool CanBeShown(HVAdType adType) => GetBans(adType).Count == 0;

    public static bool CanBeShown(IAdCanBeBanned ad) => CanBeShown(ad.AdType);

    public static void LogBanReasonsForType(HVAdType adType) => Debug.Log(
        "[HvAds] Not showing ad because : "
        + string.Join("\n", GetBans(adType).Select(ban => ban.BanReason)));

    private sealed class State
    {
        public Action<HVAdType, AdVisibilityBan>? OnAdded;
        public Action<HVAdType, AdVisibilityBan>? OnRemoved;

        private readonly Dictionary<HVAdType, HashSet<AdVisibilityBan>> banMap = [];

        public HashSet<AdVisibilityBan> BansOf(HVAdType adType) =>
            banMap.TryGetValue(adType, out var bans) ? bans : banMap[adType] = [];
    }
}

/// <summary>A reason not to show ads. Two bans with the same reason are two bans: the screen that adds one keeps it, to
/// remove it.</summary>
public sealed class AdVisibilityBan(string banReason)
{
    public string BanReason => banReason;

    public override string ToString() => $"Ban: {banReason}";
}

public interface IAdCanBeBanned
{
    HVAdType AdType { get; }
}
