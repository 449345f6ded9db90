using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Chooses the seed from which a level is dealt.</summary>
public sealed class SeedSystem
{
    public const string SeedSystemDataCacheKey = "seed-system";
    public const string SeedSystemRcKey = "Mahjong_Seed_System";

    /// <summary>Random seeds stay below this.</summary>
    public const int LevelSeedLimit = 999999;

    public SeedSystemConfig config = new();

    /// <summary>The last seed that was dealt.</summary>
    public int currentSeed;

    /// <summary>How many tile kinds belong to it, before the difficulty.</summary>
    public int currentUniqueTiles;

    /// <summary>Developers' switch: <see cref="currentSeed"/> deals every level.</summary>
    public bool OverrideSeed { get; set; }

    /// <summary>Developers' switch: <see cref="currentUniqueTiles"/> holds for every level.</summary>
    public bool OverrideTiles { get; set; }

    /// <summary>Developers' switch: the chosen seeds also deal levels that were won before.</summary>
    public bool EnabledOnAlreadyCompletedLevels { get; set; }

    public bool SeedSystemEnabled => config.Enabled;

    /// <summary>The deal for the next board. A random one is drawn anew by every call.</summary>
    /// <param name="level">The level that is dealt.</param>
    /// <param name="attempt">How often the level was started again, which decides between its chosen seeds; none when
    /// they don't count.</param>
    public SeedInformation DetermineLevelSeedAndUniqueTiles(Level level, int? attempt)
    {
        if (OverrideSeed || OverrideTiles)
        {
            return new SeedInformation(
                OverrideTiles ? currentUniqueTiles : level.tileSettings.uniqueTilesCount, currentSeed);
        }
        var chosen = SeedSystemEnabled && attempt is { } number
            ? level.seedDistribution?.GetLevelSeedAndUniqueTiles(number)
            : null;
        chosen = chosen is { IsSet: true } ? chosen : null;
        currentSeed = chosen?.seedId ?? Game.Current.Random.Next(LevelSeedLimit);
        currentUniqueTiles = chosen?.uniqueTiles ?? level.tileSettings.uniqueTilesCount;
        return new SeedInformation(currentUniqueTiles, currentSeed);
    }

    public void Load()
    {
        if (RecordStore.Read<SeedSystem>(SeedSystemDataCacheKey, JsonForm.Field) is { } stored)
        {
            UpdateData(stored);
        }
        RemoteConfig.Instance.Follow<SeedSystemConfig>(SeedSystemRcKey, "NOTAG", remote => config = remote);
    }

    /// <summary>Writes the record; the caller flushes the preferences.</summary>
    public void Save() => RecordStore.Write(SeedSystemDataCacheKey, this, JsonForm.Field);

    public void UpdateData(SeedSystem stored)
    {
        config = stored.config;
        currentSeed = stored.currentSeed;
        currentUniqueTiles = stored.currentUniqueTiles;
    }
}
