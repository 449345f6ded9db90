using Mahjong;

namespace SeedTester;

/// <summary>What a solver is doing. It never changes, so that the screen can read it at any time.</summary>
/// <param name="Search">What is searched.</param>
/// <param name="Seed">Is being measured.</param>
/// <param name="UniqueTilesAdjust">How many faces more than usual are dealt.</param>
/// <param name="Base">The base seed, once found.</param>
/// <param name="TargetGroup">0 when the level has none.</param>
/// <param name="Target">The target seed, once found.</param>
public sealed record SolverProgress(
    SolverState Search, int Seed, int UniqueTilesAdjust, SeedInformation? Base, int TargetGroup,
    SeedInformation? Target)
{
    /// <summary>Two lines, with the one in bold that is searched.</summary>
    public string SearchState
    {
        get
        {
            var baseLine = $"Base: {Base?.ToString() ?? "-"}";
            var targetLine = $"Target {TargetGroup}: {Target?.ToString() ?? "-"}";
            return Search == SolverState.SearchingForBase
                ? $"<b>{baseLine}</b>\n{(TargetGroup == 0 ? "NA" : targetLine)}"
                : $"{baseLine}\n{(TargetGroup == 0 ? "NA" : $"<b>{targetLine}</b>")}";
        }
    }
}
