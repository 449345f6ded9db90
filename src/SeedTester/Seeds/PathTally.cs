namespace SeedTester;

/// <summary>Sums up the games of one seed, path by path.</summary>
/// <param name="totalTiles">How many tiles the level has.</param>
internal struct PathTally(int totalTiles)
{
    private int attempts;
    private int successes;
    private int paths;
    private int mostRepeated;
    private double clearance;
    private double clearanceOnLosses;
    private long tilesLeft;

    /// <param name="playCount">How many tiles were played on this path.</param>
    /// <param name="games">How many games took it.</param>
    public void Add(int playCount, int games)
    {
        var played = (float)(playCount * 100) / totalTiles;
        attempts += games;
        paths++;
        mostRepeated = Math.Max(mostRepeated, games);
        clearance += (double)played * games;
        if (playCount == totalTiles)
        {
            successes += games;
            return;
        }
        clearanceOnLosses += (double)played * games;
        tilesLeft += (long)(totalTiles - playCount) * games;
    }

    public readonly SeedData Compile(int seed)
    {
        var losses = attempts - successes;
        return new SeedData
        {
            Seed = seed,
            SuccessRate = (int)(successes * 100L / attempts),
            ClearanceOnLosses = losses == 0 ? 100 : (float)(clearanceOnLosses / losses),
            TilesLeftOnLosses = losses == 0 ? 0 : (float)((double)tilesLeft / losses),
            ClearanceTotal = (float)(clearance / attempts),
            TilesLeftTotal = (float)((double)tilesLeft / attempts),
            uniquePaths = paths,
            repeatedPaths = attempts - paths,
            mostRepeatedPath = mostRepeated,
        };
    }
}
