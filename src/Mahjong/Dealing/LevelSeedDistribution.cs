namespace Mahjong;

/// <summary>The deals that were chosen for a level: one for the first tries, one for all later ones.</summary>
public sealed class LevelSeedDistribution
{
    /// <summary>How many attempts get the target seed.</summary>
    public int tries;

    /// <summary>"HARD", "SUPER HARD" or nothing.</summary>
    public string badge = "";

    public SeedInformation baseSeed = new();
    public SeedInformation targetSeed = new();

    /// <param name="attemptNumber">0 for the first attempt.</param>
    public SeedInformation GetLevelSeedAndUniqueTiles(int attemptNumber) =>
        attemptNumber < tries && targetSeed.IsSet ? targetSeed : baseSeed;
}
