using System.Globalization;
using System.Text;
using System.Text.Json;
using Engine;
using Ostrel;

namespace SeedTester;

/// <summary>The files of the seed tester. They lie in one folder tree within the app's data.</summary>
public static class TesterPersistence
{
    private const char CsvSeparator = ';';

    public static string ReportFolder => PathOf("Reports");
    public static string GroupFolder => PathOf("Target Groups");
    public static string PlayFolder => PathOf("Play Validators");

    public static void WriteLevelSeedJson(LevelSeedData table, string levelHash) =>
        Write(PathOfTable(levelHash), JsonForm.Member.Write(table));

    /// <summary>What earlier searches have measured; none when there is nothing that can be used.</summary>
    public static LevelSeedData? TryToReadLevelSeedJson(string levelHash, int levelNumber)
    {
        var path = PathOfTable(levelHash);
        if (!File.Exists(path))
        {
            return null;
        }
        try
        {
            return JsonForm.Member.Read<LevelSeedData>(SafeFile.ReadAllText(path))
                ?? throw new JsonException("null is no table");
        }
        catch (JsonException exception)
        {
            Debug.LogError($"The seeds of level {levelNumber} are damaged and now lie at {SafeFile.SetAside(path)}: "
                + exception.Message);
            return null;
        }
    }

    /// <summary>The success rates of a level's first table, for comparing them by eye.</summary>
    public static void WriteSeedComparisonSheet(LevelSeedData table, int levelNumber)
    {
        var now = Game.Current.Clock.GetLocalNow();
        var name = string.Create(
            CultureInfo.InvariantCulture,
            $"{levelNumber}  [{now.Month}-{now.Day}-{now.Year}]  ({now.Hour}-{now.Minute}).txt");
        var seeds = table.Seeds.Values.First();
        var mean = seeds.Average(seed => seed.SuccessRate);
        Write(
            PathOf("SeedComparison", name),
            string.Join('\n', seeds.Select(seed => $"{seed.Seed} : {seed.SuccessRate}"))
            + string.Create(CultureInfo.InvariantCulture, $"\n----------\n{mean:G15}"));
    }

    /// <summary>Lists the seeds of each group in a column of its own.</summary>
    /// <param name="levelNumber">The level's number.</param>
    /// <param name="levelHash">The level's hash.</param>
    /// <param name="uniqueTiles">How many faces the seeds were dealt with.</param>
    /// <param name="groups">The seeds of group 0, those of group 1, and so on.</param>
    public static void WriteLevelGroupedDistributionsTable(
        int levelNumber, string levelHash, int uniqueTiles, IReadOnlyList<IReadOnlyList<int>> groups)
    {
        var rows = Enumerable.Range(0, groups.Max(seeds => seeds.Count))
            .Select(row => groups.Select(seeds => row < seeds.Count ? $"{seeds[row]}" : ""))
            .Prepend(groups.Select((_, group) => $"Group {group}"))
            .Select(columns => string.Concat(columns.Select(column => column + CsvSeparator)));
        Write(
            Path.Combine(GroupFolder, $"{levelNumber} , {levelHash} , {uniqueTiles}.csv"),
            string.Join('\n', rows.Prepend($"SEP={CsvSeparator}")));
    }

    /// <summary>Writes a game that the solver has played, with all in the file's name that it takes to deal the same
    /// board.</summary>
    public static void WriteSolvedLevelPlay(
        string levelHash, int seed, int uniqueTiles, IEnumerable<int> plays) => Write(
        Path.Combine(PlayFolder, $"{levelHash},{seed},{uniqueTiles}.txt"), string.Join('\n', plays));

    /// <summary>Writes a recorded board, a line for each tile: its unique id and face, then what lies on it, with the
    /// number of rays that have hit that.</summary>
    /// <returns>Where it lies.</returns>
    public static string WriteLevelBlueprint(string levelHash, IReadOnlyCollection<TesterTile> tiles)
    {
        var faces = tiles.DistinctBy(tile => tile.sharedId).Count();
        var path = PathOf("Level Blueprints", $"{levelHash}_{faces}.txt");
        Write(path, string.Join('\n', tiles.Select(tile => $"{tile.uniqueId},{tile.sharedId}|"
            + string.Join(',', tile.blockedBy.Select(blocker => $"{blocker.tile.uniqueId};{blocker.contacts}")))));
        return path;
    }

    /// <summary>The recorded boards of a folder, by the names of their files.</summary>
    public static IReadOnlyList<string> GetLevelBlueprints(string folder) =>
        [.. Directory.GetFiles(folder, "*.txt*").Order(StringComparer.Ordinal).Select(File.ReadAllText)];

    /// <summary>The target group of each level by its number. Each line of the asset holds both, with a comma between
    /// them.</summary>
    public static IReadOnlyDictionary<int, int> ParseTargetLevelGroups(string asset)
    {
        var groups = new Dictionary<int, int>();
        foreach (var (index, line) in Game.Current.Assets.Text(asset).Split('\n').Index())
        {
            if (string.IsNullOrWhiteSpace(line))
            {
                continue;
            }
            if (line.Split(',') is not [var number, var group] || !int.TryParse(number, out var level)
                || !int.TryParse(group, out var wished) || wished < 0
                || wished >= Common.GroupPercentageRanges.Count || !groups.TryAdd(level, wished))
            {
                throw new AssetException($"{asset}, line {index + 1} is no new level with a group from 0 to 5: {line}");
            }
        }
        return groups;
    }

    /// <summary>Makes way for new reports: old ones may tell of levels that are solved by now, or gone.</summary>
    public static void DeleteReports()
    {
        foreach (var folder in new[] { ReportFolder, GroupFolder }.Where(Directory.Exists))
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    public static void WriteReport(string name, string text) => Write(Path.Combine(ReportFolder, name), text);

    /// <summary>Writes a text whole, with a line end after it.</summary>
    private static void Write(string path, string text) => SafeFile.Write(path, Encoding.UTF8.GetBytes(text + "\n"));

    private static string PathOfTable(string levelHash) =>
        PathOf("Automatic Distributions", $"{levelHash}.json");

    private static string PathOf(params ReadOnlySpan<string> names) =>
        Path.Combine([Game.Current.App.DataFolder, "MahjongTester", "Output", .. names]);
}
