namespace SeedTester;

// What is told of a level whose seeds are not all found. The fields are stored under these names, in this order.

public sealed class LevelSolverReport
{
    public int targetGroup;

    /// <summary>By number of faces.</summary>
    public OrderedDictionary<int, SeedDataReport> seedDataReports = [];
}

public sealed class SeedDataReport
{
    /// <summary>By name of the group.</summary>
    public OrderedDictionary<string, GroupReport> groupReports = [];

    public float minSuccessRate;
    public float maxSuccessRate;
    public float averageSuccessRate;
    public float minClearance;
    public float maxClearance;
    public float averageClearance;
}

public sealed class GroupReport
{
    public string percentage = "";
    public float minClearance;
    public float maxClearance;
    public float averageClearance;
}
