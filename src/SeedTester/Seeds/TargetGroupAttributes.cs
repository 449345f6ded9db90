namespace SeedTester;

/// <summary>Which seeds a level wishes for.</summary>
/// <param name="TargetGroup">How hard the level's target seed is to be, from 1 to 5; 0 for none.</param>
/// <param name="MinClearancePercentage">How much of the board lost games must clear.</param>
/// <param name="AdjustMinClearance">Whether stored seeds may miss that a little when no other fits.</param>
/// <param name="UniqueTilesConstraints">For each group, 0 being that of the base seed, how many faces more (or fewer,
/// when negative) than usual its seeds must have at least; 0 for any number.</param>
public sealed record TargetGroupAttributes(
    int TargetGroup, int MinClearancePercentage, bool AdjustMinClearance, IReadOnlyList<int> UniqueTilesConstraints)
{
    public int UniqueTilesConstraintForBase => UniqueTilesConstraints[0];
    public int UniqueTilesConstraintForTarget => UniqueTilesConstraints[TargetGroup];
    public (int Low, int High) BasePercentagesRange => Common.RangeOf(0);
    public (int Low, int High) TargetPercentagesRange => Common.RangeOf(TargetGroup);
}
