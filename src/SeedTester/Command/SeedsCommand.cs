/*
 * Carries out the parsed command with a TesterController that is set up from the options. Reports,
 * hashes and exports are done in one pass, while solve and play start the controller and then step
 * the game in a loop on this thread until the controller stops running. The result of Run decides
 * the exit code, so it is false when a search was stopped, had no levels or had a failing solver.
 */
using Engine;

namespace SeedTester;

/// <summary>Does what the command line asks for, without a window.</summary>
internal sealed class SeedsCommand(Game game, Options options, ProgressLines lines)
{
    private static readonly TimeSpan TimeBetweenFrames = TimeSpan.FromMilliseconds(20);

    private readonly TesterController controller = new(game.Assets.Get<ClassifierInputConfig>(), new SolverSettings
    {
        totalSeeds = options.Seeds,
        attemptsPerSeed = options.Attempts,
        breakOnSeedsFound = !options.TriesAll,
        keepOnCancel = options.KeepsOnCancel,
        writeSeedComparisonSheet = options.WritesSheets,
        writePlayValidator = options.Command == "play",
    })
    {
        rangeOfLevels = options.Levels,
        maxConcurrentFiles = options.Cores,
    };

    /// <summary>Returns whether all of it was done.</summary>
    public bool Run()
    {
        switch (options.Command)
        {
            case "report":
                // Goes first, because it deletes the report folders whole.
                TesterPersistence.DeleteReports();
                controller.GenerateReportForNotFound();
                controller.GenerateCsvFilesForFound();
                controller.ExportAllSeedsToCsv();
                controller.ListSeedsByGroup();
                Console.WriteLine($"The tables lie in {TesterPersistence.ReportFolder}");
                Console.WriteLine($"The seeds of each group lie in {TesterPersistence.GroupFolder}");
                return true;
            case "hashes":
                LogHashes();
                return true;
            case "export":
                Console.WriteLine($"{SeedExport.Run(controller)} levels have other seeds now");
                return true;
            case "play":
                var isDone = Solve();
                if (isDone)
                {
                    Console.WriteLine($"The games lie in {TesterPersistence.PlayFolder}");
                }
                return isDone;
            // Reached by solve alone, as Parse lets no other name through. The table is printed
            // even after a stopped or failed search.
            default:
                isDone = Solve();
                TellOfGroups();
                return isDone;
        }
    }

    private bool Solve()
    {
        var isStopped = false;
        Console.CancelKeyPress += (_, press) =>
        {
            // Setting Cancel keeps the process alive after Ctrl+C, so that the loop below can go
            // on until the controller has stopped.
            press.Cancel = isStopped = true;
            controller.Cancel();
        };
        controller.Run();
        while (controller.IsRunning)
        {
            lines.Show(controller);
            Thread.Sleep(TimeBetweenFrames);
            game.Step(TimeBetweenFrames.TotalSeconds);
        }
        // Draws once more, as solvers may have finished during the last step.
        lines.Show(controller);
        // A range without any levels counts as not done, so that a mistyped one does not look like
        // success.
        return !isStopped && controller.Levels.Count > 0 && !controller.Solvers.Any(solver => solver.hasFailed);
    }

    private void LogHashes()
    {
        foreach (var level in controller.ReadLevels(options.Levels))
        {
            Console.WriteLine($"{level.GlobalIndex}: {level.LevelBluePrint.levelHash}");
        }
    }

    private void TellOfGroups()
    {
        Console.WriteLine("Seeds    wished   found");
        // Every level counts as wanting a base seed, but only those with a target group enter the
        // rows below.
        Tell("base", controller.Levels.Count, controller.Levels.Count(level => level.BaseSeed is not null));
        foreach (var group in controller.Levels.Where(level => level.HasTargetGroup)
            .GroupBy(level => level.TargetGroup).OrderBy(group => group.Key))
        {
            Tell($"group {group.Key}", group.Count(), group.Count(level => level.TargetSeed is not null));
        }

        static void Tell(string name, int wished, int found) => Console.WriteLine($"{name,-8}{wished,7}{found,8}");
    }
}
