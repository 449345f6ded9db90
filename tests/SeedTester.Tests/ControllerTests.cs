/*
 * Runs whole solves through TesterController on a small four-level journey and checks what reaches
 * the disk, the error list and the journey's own file. Solve builds a controller, starts it and
 * steps the app until the search has ended; the tests then export, report, or solve again in the
 * same folder to see stored results taken up. Levels are numbered from 1 but indexed from 0, so
 * Levels[3] is level 4. A SmallApp must exist before a controller is made, because NewController
 * takes its configuration from Game.Current.
 */
using Engine;
using SeedTester;

namespace SeedTesterTests;

/// <summary>From the levels of a journey to files, and to its chosen deals.</summary>
public sealed class ControllerTests
{
    [Fact]
    public void All_levels_are_solved_written_and_exported()
    {
        using var small = new SmallApp();
        var before = small.JourneyLines;
        var controller = Solve(small);
        Assert.Equal(
            "Completed, Completed, Completed, Warning",
            string.Join(", ", controller.Solvers.Select(solver => solver.ButtonState)));
        // Level 4 wants group 5 and has only two faces, so its search ends without a target. That
        // gives the one Warning above and the one error here.
        Assert.Contains("(4) Could not find the targets", Assert.Single(small.App.Errors).Text);

        // The export touches the levels in the range and no others: with (1, 1) a single line of
        // the journey differs from before.
        controller.rangeOfLevels = (1, 1);
        SeedExport.Run(controller);
        Assert.Single(small.JourneyLines.Except(before));
        controller.rangeOfLevels = (1, 4);
        SeedExport.Run(controller);
        var (easy, hard) = (controller.Levels[1].BaseSeed!, controller.Levels[1].TargetSeed!);
        // Level 1 has no target group, so its old target 502 becomes -1. Level 4 gets base seed 0
        // but keeps target 506, since none was found. Tries and badge stay. Level 3 with its -1
        // seeds keeps its line and so drops out of the comparison.
        Assert.Equal(
            [
                SmallApp.Seeds("", 2, (0, 4), (-1, -1)),
                SmallApp.Seeds("", 2, (easy.seedId, 7), (hard.seedId, 7)),
                SmallApp.Seeds("HARD", 3, (0, 2), (506, 2)),
            ],
            small.JourneyLines.Zip(before).Where(line => line.First != line.Second)
                .Select(line => line.First.Trim(' ', ',')));
    }

    [Fact]
    public void A_second_run_goes_on_where_the_first_has_ended()
    {
        using var small = new SmallApp();
        Solve(small, seeds: 3);
        var controller = Solve(small, seeds: 5);
        // Levels 1 and 3 want no target and were finished by the first run, so the new controller
        // makes no solver for them.
        Assert.DoesNotContain(controller.Solvers, solver => solver.GlobalIndex is 1 or 3);
        // totalSeeds counts the stored seeds too: three from the first run and two new ones give 0
        // to 4, with no gap and no repeat.
        Assert.Equal(Enumerable.Range(0, 5), controller.Levels[3].SeedData.SeedsWith(2).Select(seed => seed.Seed));

        // Two searches at once would share what they know of a level.
        controller = NewController(seeds: 6);
        // Run returns while the search is still going on, so the second call meets a running
        // controller. It must leave the solvers as they are and report an error.
        controller.Run();
        var solvers = controller.Solvers;
        controller.Run();
        Assert.Same(solvers, controller.Solvers);
        Assert.Equal("The levels are being solved already", small.App.Errors[^1].Text);
        // The search has to end before the app and its folders are disposed.
        small.App.RunUntil(() => !controller.IsRunning);
    }

    [Fact]
    public void Reports_list_what_was_found_and_what_is_missing()
    {
        using var small = new SmallApp();
        var controller = Solve(small, seeds: 1);
        // A report left from earlier, which the new run must clear away.
        TesterPersistence.WriteReport("1_old.json", "");
        new SeedsCommand(small.App.Game, Options.Parse(["report"]), new ProgressLines()).Run();
        Assert.False(File.Exists(small.PathOf("Reports/1_old.json")));
        var hash = controller.Levels[3].LevelBluePrint.levelHash;
        Assert.StartsWith(
            """{"targetGroup":5,"seedDataReports":{"2":{"groupReports":{"Group 0":{"percentage":"100%",""",
            File.ReadAllText(small.PathOf($"Reports/4_{hash}.json")));
        Assert.Equal(["Level", "1", "2", "3", "4"], Columns("FoundBase.csv", count: 1));
        Assert.Equal("4,2,2,0,0,100,100,0,100,0", Columns("FoundBase.csv", count: 10)[4]);
        // Levels 1 and 3 have group 0, which asks for no target, and get no row.
        Assert.Equal(["Level,TargetGroup,DefaultUniqueTiles", "2,1,7", "4,5,2"], Columns("FoundTarget.csv", count: 3));
        Assert.Equal("4,2,2,0,0,100", Columns($"Seeds/4_{hash}.csv", count: 6)[1]);
        // One seed was played per number of faces. Seed 0 is won every time and so stands in the
        // column of Group 0.
        Assert.Equal(
            ["SEP=;", "Group 0;Group 1;Group 2;Group 3;Group 4;Group 5;", "0;;;;;;"],
            File.ReadLines(small.PathOf($"Target Groups/4 , {hash} , 2.csv")));
        Assert.NotEmpty(small.App.Errors);

        string[] Columns(string file, int count) => File.ReadLines(small.PathOf($"Reports/{file}"))
            .Select(line => string.Join(',', line.Split(',').Take(count))).ToArray();
    }

    [Theory]
    [InlineData("[null]")]
    [InlineData("[]")]
    public void What_cannot_be_solved_is_named_and_the_other_levels_go_on(string seeds)
    {
        using var small = new SmallApp(groups: "1,0\n2,0\n3,0\n", damaged: "jewel");
        // The first solve serves to learn the hash that names the table, and it already reports
        // levels 2 and 4 once.
        var hash = Solve(small).Levels[0].LevelBluePrint.levelHash;
        var table = small.PathOf($"Automatic Distributions/{hash}.json");
        File.WriteAllText(table, """{"defaultUniqueTiles":4,"seedData":{"4":""" + seeds + "}}");
        var controller = Solve(small);
        Assert.Equal([1, 3], controller.Levels.Select(level => level.GlobalIndex));
        // Errors of both solves add up in the same app: two from the first, then the damaged table
        // and the same two again.
        Assert.Collection(
            small.App.Errors.Select(error => error.Text),
            error => Assert.StartsWith("Level 2 (levels/jewel.json) is left out: The file", error),
            error => Assert.Equal(
                "Level 4 (levels/two-hills.json) is left out: seeds/level-groups.csv lacks its group", error),
            error => Assert.Matches($"^The seeds of level 1 are damaged and now lie at .*{hash}.json.damaged:", error),
            error => Assert.StartsWith("Level 2", error),
            error => Assert.StartsWith("Level 4", error));
        // The damaged table was moved aside, and a new one starts again from seed 0 under the old
        // name.
        Assert.StartsWith("""{"defaultUniqueTiles":4,"seedData":{"4":[{"Seed":0,""", File.ReadAllText(table));
    }

    [Fact]
    public void A_disk_that_takes_nothing_is_told_of_level_by_level()
    {
        // With group 0 throughout, no missing target adds an error of its own.
        using var small = new SmallApp(groups: "1,0\n2,0\n3,0\n4,0\n");
        Directory.CreateDirectory(small.PathOf(""));
        File.WriteAllText(small.PathOf("Automatic Distributions"), "a file in place of the folder");
        Solve(small);
        // Sorting keeps the order in which levels end out of the check, and the split cuts off the
        // system's own message.
        Assert.Equal(
            ["The seeds of level 1", "The seeds of level 2", "The seeds of level 3", "The seeds of level 4"],
            small.App.Errors.Select(error => error.Text.Split(" could not")[0]).Order());
    }

    /// <summary>A file stands in place of the folder that the last ones write to.</summary>
    [Theory]
    [InlineData("solve --levels 1", true)]
    [InlineData("solve --levels 5", false, "There is no such level that can be solved")]
    [InlineData("play --seeds 8", false, "The recorded game is one of seed 8: it takes more seeds")]
    [InlineData("play --levels 1", false, "Level 1 could not be played: ", "Play Validators")]
    [InlineData("solve --levels 1", false, "The seeds of level 1 could not be written: ", "Automatic Distributions")]
    public void A_command_tells_whether_all_was_done(
        string arguments, bool isDone, string error = "", string blocked = "other")
    {
        using var small = new SmallApp();
        Directory.CreateDirectory(small.PathOf(""));
        // An empty file with a folder's name keeps that folder from being made, so what is written
        // there fails. The default name is for cases in which nothing is to be blocked.
        File.WriteAllText(small.PathOf(blocked), "");
        var options = Options.Parse(arguments.Split(' '));
        Assert.Equal(isDone, new SeedsCommand(small.App.Game, options, new ProgressLines()).Run());
        Assert.StartsWith(error, string.Concat(small.App.Errors.Select(message => message.Text)));
    }

    [Fact]
    public void An_export_wants_to_be_told_the_levels()
    {
        Assert.Contains("--levels", Assert.Throws<ArgumentException>(() => Options.Parse(["export"])).Message);
        // A single number stands for a range that starts and ends with it.
        Assert.Equal((2, 2), Options.Parse(["export", "--levels", "2"]).Levels);
    }

    private static TesterController Solve(SmallApp small, int seeds = 100)
    {
        var controller = NewController(seeds);
        controller.Run();
        small.App.RunUntil(() => !controller.IsRunning);
        return controller;
    }

    private static TesterController NewController(int seeds) =>
        new(Game.Current.Assets.Get<ClassifierInputConfig>(), new SolverSettings { totalSeeds = seeds });
}
