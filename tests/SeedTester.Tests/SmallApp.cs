using System.Globalization;
using Engine;

namespace SeedTesterTests;

/// <summary>An app whose journey has four of the levels that ship.</summary>
internal sealed class SmallApp : IDisposable
{
    /// <summary>The first level has no target group, the second one that it soon reaches, the third a fixed deal, the
    /// last one that is too hard for its few faces.</summary>
    private const string Groups = "1,0\n2,1\n3,0\n4,5\n";

    private static readonly string Journey = $$"""
        {
          "themes": [
            {
              "atlases": [{ "pictures": {
                "tile-00": "0.svg", "tile-01": "1.svg", "tile-02": "2.svg", "tile-03": "3.svg", "tile-04": "4.svg",
                "tile-05": "5.svg", "tile-06": "6.svg"
              } }],
              "levelsInJourney": [
                {{Level("garden-gate", 4)}},
                {{Level("jewel", 7)}},
                {{Level("small-diamond", 4)}},
                {{Level("two-hills", 2)}}
              ],
              "levelSeeds": [
                {{Seeds("", 2, (501, 4), (502, 4))}},
                {{Seeds("", 2, (503, 7), (504, 7))}},
                {{Seeds("", 2, (-1, -1), (-1, -1))}},
                {{Seeds("HARD", 3, (505, 2), (506, 2))}}
              ]
            }
          ]
        }

        """;

    private readonly TestFolder assets = new();

    /// <param name="groups">The wished group of each level.</param>
    /// <param name="damaged">A level whose file cannot be read.</param>
    public SmallApp(string groups = Groups, string? damaged = null)
    {
        foreach (var file in new[]
        {
            "tiles.json", "levels/garden-gate.json", "levels/jewel.json", "levels/small-diamond.json",
            "levels/two-hills.json",
        })
        {
            Write(file, File.ReadAllText(Path.Combine(AssetStore.FindFolder(), file)));
        }
        Write("seeds/classifier.json", """
            {
              "progressionCurveFile": "seeds/level-groups.csv", "minClearanceOnLoss": 50,
              "shouldAdjustMinClearanceIfNotFound": true, "uniqueTilesAdjConstraints": [0, 0, 0, 0, 0, 0]
            }
            """);
        Write("seeds/level-groups.csv", groups);
        Write("journeys/classic.json", Journey);
        if (damaged is not null)
        {
            Write($"levels/{damaged}.json", "{");
        }
        App = new TestGame(change: setup => setup with { App = setup.App with { AssetFolder = assets.Path } });
    }

    public TestGame App { get; }

    public string[] JourneyLines => File.ReadAllLines(Path.Combine(assets.Path, "journeys/classic.json"));

    /// <summary>The files of the tester, by folder and name.</summary>
    public string PathOf(string file) => Path.Combine(App.DataFolder, "MahjongTester/Output", file);

    /// <summary>The line of a level's seeds, each with its number of faces.</summary>
    public static string Seeds(string badge, int tries, (int Id, int Faces) baseSeed, (int Id, int Faces) target) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $$"""{ "tries": {{tries}}, "badge": "{{badge}}","""
            + $$""" "baseSeed": { "seedId": {{baseSeed.Id}}, "uniqueTiles": {{baseSeed.Faces}} },"""
            + $$""" "targetSeed": { "seedId": {{target.Id}}, "uniqueTiles": {{target.Faces}} } }""");

    public void Dispose()
    {
        App.Dispose();
        assets.Dispose();
    }

    private static string Level(string id, int faces) => $$"""
        { "levelID": "{{id}}", "tileSettings": {
          "uniqueTilesCount": {{faces}},
          "selectedTileScriptables": [{{string.Join(", ", Enumerable.Range(0, faces))}}] } }
        """;

    private void Write(string file, string text)
    {
        var path = Path.Combine(assets.Path, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
