namespace SeedTester;

/// <summary>How thoroughly each level is searched.</summary>
public sealed record SolverSettings
{
    /// <summary>How many seeds are measured with each number of faces.</summary>
    public int totalSeeds { get; init; } = 400;

    /// <summary>How many games of each seed are played.</summary>
    public int attemptsPerSeed { get; init; } = 5000;

    /// <summary>How many faces more or fewer than usual a search may deal.</summary>
    public int maxUniqueTileAdjustments { get; init; } = 2;

    /// <summary>Whether a search ends with the wished seeds. Otherwise all seeds are measured.</summary>
    public bool breakOnSeedsFound { get; init; } = true;

    /// <summary>Whether the simulated player follows the first of his rules that finds something. Otherwise he takes
    /// any of the tiles that they all find good.</summary>
    public bool deterministicAI { get; init; } = true;

    /// <summary>Writes a single game of each level instead of measuring seeds.</summary>
    public bool writePlayValidator { get; init; }

    public bool writeSeedComparisonSheet { get; init; }

    /// <summary>Whether a search that is stopped writes what it has measured.</summary>
    public bool keepOnCancel { get; init; }
}
