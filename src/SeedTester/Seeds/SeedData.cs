using System.Globalization;

namespace SeedTester;

/// <summary>How the simulated games of one seed ended. The fields are stored under these names, in this
/// order.</summary>
public sealed class SeedData
{
    public int Seed;

    /// <summary>How many games of a hundred played every tile, rounded down.</summary>
    public int SuccessRate;

    /// <summary>Percentage of the tiles that lost games played, on average; 100 when none was lost.</summary>
    public float ClearanceOnLosses;

    public float TilesLeftOnLosses;
    public float ClearanceTotal;
    public float TilesLeftTotal;

    /// <summary>How many different sequences of plays there were.</summary>
    public int uniquePaths;

    /// <summary>Games that repeated an earlier sequence.</summary>
    public int repeatedPaths;

    /// <summary>Games that took the most frequent one.</summary>
    public int mostRepeatedPath;

    /// <summary>Whether some game was won, however few.</summary>
    internal bool HasBeenWon => SuccessRate > 0 || ClearanceTotal > ClearanceOnLosses;

    /// <param name="range">Success rates from above the first to the second; a first of 0 counts too.</param>
    /// <param name="minClearance">How much of the board lost games must have cleared.</param>
    public bool FulfillsTargetCriteria((int Low, int High) range, int minClearance) =>
        (SuccessRate > range.Low || range.Low == 0) && SuccessRate <= range.High && ClearanceOnLosses >= minClearance;

    public string ToCsvLine() => string.Create(
        CultureInfo.InvariantCulture,
        $"{Seed},{SuccessRate},{ClearanceTotal:G7},{TilesLeftTotal:G7},{ClearanceOnLosses:G7},{TilesLeftOnLosses:G7},"
        + $"{uniquePaths},{repeatedPaths},{mostRepeatedPath}");
}
