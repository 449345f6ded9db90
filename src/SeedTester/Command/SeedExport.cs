using System.Text;
using System.Text.RegularExpressions;
using Engine;
using Mahjong;
using Ostrel;

namespace SeedTester;

/// <summary>Puts the chosen seeds into the journey that ships, and changes nothing else in its file. Where no new seed
/// fits a level keeps the old one, so that none turns easy by accident.</summary>
internal static partial class SeedExport
{
    private const string Journey = "journeys/classic.json";

    private static readonly SeedInformation None = new();

    /// <summary>Returns how many levels have other seeds now.</summary>
    public static int Run(TesterController controller)
    {
        var assets = Game.Current.Assets;
        var solved = controller.ReadLevels(controller.rangeOfLevels).ToDictionary(level => level.GlobalIndex);
        var levels = assets.Get<MainJourney>().themes
            .SelectMany(theme => theme.levelSeeds.Select((seeds, index) =>
                (Old: seeds, MostFaces: theme.CountFaces(theme.levelsInJourney[index].tileSettings))))
            .ToArray();
        var (number, changed) = (0, 0);
        var text = SeedsOfLevel().Replace(assets.Text(Journey), seeds =>
        {
            var (old, mostFaces) = levels[number++];
            if (old.baseSeed.seedId == None.seedId || !solved.TryGetValue(number, out var level))
            {
                // Nobody asks for it, or its deal is fixed or has jokers, which no seed foresees.
                return seeds.Value;
            }
            var baseSeed = Choose(level, level.BaseSeed, level.GetBaseSeed(), mostFaces) ?? old.baseSeed;
            var targetSeed = level.HasTargetGroup
                ? Choose(level, level.TargetSeed, level.GetTargetSeed(), mostFaces) ?? old.targetSeed
                : None;
            var line = $"\"baseSeed\": {Write(baseSeed)}, \"targetSeed\": {Write(targetSeed)}";
            changed += line == seeds.Value ? 0 : 1;
            return line;
        });
        if (number != levels.Length)
        {
            throw new AssetException(
                $"{Journey} has {levels.Length} levels, but only {number} lines with seeds as they are written here");
        }
        SafeFile.Write(assets.PathOf(Journey), Encoding.UTF8.GetBytes(text));
        return changed;
    }

    private static SeedInformation? Choose(
        TargetSeedsLevelData level, SeedInformation? chosen, SeedData? measured, int mostFaces)
    {
        if (chosen is null || measured is null)
        {
            return null;
        }
        var fault = chosen.uniqueTiles > mostFaces ? $"the level has pictures for {mostFaces} faces"
            : !measured.HasBeenWon ? "no simulated game has won it"
            : null;
        if (fault is not null)
        {
            Debug.LogWarning($"Level {level.GlobalIndex} keeps its seed, as {chosen} is refused: {fault}");
            return null;
        }
        return chosen;
    }

    private static string Write(SeedInformation seed) =>
        $"{{ \"seedId\": {seed.seedId}, \"uniqueTiles\": {seed.uniqueTiles} }}";

    [GeneratedRegex("""
        "baseSeed": \{[^}]*\}, "targetSeed": \{[^}]*\}
        """)]
    private static partial Regex SeedsOfLevel();
}
