/*
 * Turns stored measurements into JSON and CSV reports without running a solver. The public methods
 * go through ReadLevels, which loads the levels and their seeds anew, so they don't depend on
 * Levels or Solvers from the last run. A level that fails to load is logged there and gets no
 * report. The two reports on wished seeds cover the whole journey, while the two on measured seeds
 * keep to rangeOfLevels.
 */
using System.Globalization;
using Engine;

namespace SeedTester;

/// <summary>What has been found so far, as tables.</summary>
public sealed partial class TesterController
{
    /// <summary>
    /// The first three columns are filled by the methods here and the other nine by
    /// SeedData.ToCsvLine, so the order must be changed in both places together.
    /// </summary>
    private const string SeedColumns =
        "DefaultUniqueTiles,SeedUniqueTiles,Difference,Seed,Success,Clearance,TilesLeft,OnLossClearance,"
        + "OnLossTilesLeft,UniquePaths,RepeatedPaths,MostRepeated";

    private static readonly (int, int) AllLevels = (1, int.MaxValue);

    /// <summary>Tells of each level that still lacks a wished seed what its seeds are like.</summary>
    public void GenerateReportForNotFound()
    {
        // With AdjustMinClearance set, a stored seed up to 10 points below the wished clearance
        // counts as found, so its level may be skipped here.
        foreach (var level in ReadLevels(AllLevels).Where(level => !level.AllSeedsFound))
        {
            var report = new LevelSolverReport { targetGroup = level.TargetGroup };
            foreach (var (uniqueTiles, seeds) in level.SeedData.Seeds)
            {
                // Describe needs at least one seed, since Min and Average throw on none.
                // LevelSeedData adds a list along with its first seed and refuses empty stored
                // ones.
                report.seedDataReports.Add(uniqueTiles, Describe(seeds));
            }
            TesterPersistence.WriteReport(
                $"{level.GlobalIndex}_{level.LevelBluePrint.levelHash}.json", JsonForm.Member.Write(report));
        }
    }

    /// <summary>Lists the chosen seeds.</summary>
    public void GenerateCsvFilesForFound()
    {
        List<string> bases = [$"Level,{SeedColumns}"];
        List<string> targets = [$"Level,TargetGroup,{SeedColumns}"];
        foreach (var level in ReadLevels(AllLevels))
        {
            var usual = level.DefaultUniqueTiles;
            // Without a base seed the row stops after the usual number of faces, as in "7,30,", so
            // the level stays listed.
            bases.Add($"{level.GlobalIndex},{usual}," + Row(level.BaseSeed?.uniqueTiles, level.GetBaseSeed()));
            if (level.HasTargetGroup)
            {
                targets.Add($"{level.GlobalIndex},{level.TargetGroup},{usual},"
                    + Row(level.TargetSeed?.uniqueTiles, level.GetTargetSeed()));
            }

            string Row(int? uniqueTiles, SeedData? seed) =>
                seed is null ? "" : $"{uniqueTiles},{uniqueTiles - usual},{seed.ToCsvLine()}";
        }
        TesterPersistence.WriteReport("FoundBase.csv", string.Join('\n', bases));
        TesterPersistence.WriteReport("FoundTarget.csv", string.Join('\n', targets));
    }

    /// <summary>Lists all measured seeds of the levels in range, a file for each.</summary>
    public void ExportAllSeedsToCsv()
    {
        foreach (var level in ReadLevels(rangeOfLevels))
        {
            var usual = level.DefaultUniqueTiles;
            var hash = level.LevelBluePrint.levelHash;
            var rows = level.SeedData.Seeds.SelectMany(table => table.Value.Select(seed =>
                $"{level.GlobalIndex},{usual},{table.Key},{table.Key - usual},{seed.ToCsvLine()},{hash}"));
            TesterPersistence.WriteReport(
                $"Seeds/{level.GlobalIndex}_{hash}.csv", string.Join('\n', rows.Prepend($"Level,{SeedColumns},Hash")));
        }
    }

    /// <summary>Lists which seeds of the levels in range belong to which group, a file for each number of
    /// faces.</summary>
    public void ListSeedsByGroup()
    {
        foreach (var level in ReadLevels(rangeOfLevels))
        {
            foreach (var (uniqueTiles, seeds) in level.SeedData.Seeds)
            {
                // A rate of 45 exceeds the bounds 1, 10 and 30, which gives group 5 - 3 = 2;
                // exactly 80 still falls into group 1.
                var groups = seeds.ToLookup(seed => Common.GroupOf(seed.SuccessRate), seed => seed.Seed);
                // The lookup yields an empty sequence for a group without seeds, so an array's
                // position is always its group number.
                TesterPersistence.WriteLevelGroupedDistributionsTable(
                    level.GlobalIndex, level.LevelBluePrint.levelHash, uniqueTiles,
                    [.. Common.GroupPercentageRanges.Select((_, group) => groups[(SeedGroup)group].ToArray())]);
            }
        }
    }

    private static SeedDataReport Describe(IReadOnlyCollection<SeedData> seeds)
    {
        var report = new SeedDataReport
        {
            minSuccessRate = seeds.Min(seed => seed.SuccessRate),
            maxSuccessRate = seeds.Max(seed => seed.SuccessRate),
            averageSuccessRate = (float)seeds.Average(seed => seed.SuccessRate),
            minClearance = seeds.Min(seed => seed.ClearanceOnLosses),
            maxClearance = seeds.Max(seed => seed.ClearanceOnLosses),
            averageClearance = seeds.Average(seed => seed.ClearanceOnLosses),
        };
        foreach (var group in seeds.GroupBy(seed => Common.GroupOf(seed.SuccessRate), seed => seed.ClearanceOnLosses))
        {
            // The cast precedes the division, which would otherwise drop the fraction: 3 of 8
            // seeds give 37.5, not 0.
            var share = (float)group.Count() / seeds.Count * 100;
            report.groupReports.Add($"Group {(int)group.Key}", new GroupReport
            {
                percentage = share.ToString("G7", CultureInfo.InvariantCulture) + "%",
                minClearance = group.Min(),
                maxClearance = group.Max(),
                averageClearance = group.Average(),
            });
        }
        return report;
    }
}
