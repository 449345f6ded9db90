/*
 * Times the seed solver on the game's own levels. The controller first searches seeds for all of
 * them, and its list then supplies the blueprints for the single measurements. TimeGame plays
 * games in groups through GroupSolver, while TimeSingleGame plays them one by one on a simulated
 * board. Table.Time gives milliseconds, which both turn into microseconds a game.
 */
using Engine;
using SeedTester;
using Testing;

namespace Bench;

/// <summary>How fast the seed solver plays: game by game, all games of a deal at once, and through all
/// levels.</summary>
internal static class SeedsBenchmark
{
    private const int GamesOfDeal = 5000;

    public static void Measure(Table table)
    {
        using var app = new TestGame();
        var controller = new TesterController(
            Game.Current.Assets.Get<ClassifierInputConfig>(), new SolverSettings());
        var search = Table.Time(() => SolveAll(app, controller));
        table.Add("Find seeds for all levels, on all cores", [search], limit: 10_000);
        var levels = controller.Levels.Select(level => level.LevelBluePrint).ToArray();
        var medium = levels.Where(level => level.levelTotalTiles is >= 60 and <= 90).ToArray();
        // Average throws on an empty list, and medium[0] is read below, so at least one level must
        // have 60 to 90 tiles.
        table.AddNumber("Microseconds a game, 60 to 90 tiles", medium.Average(level => TimeGame(level)), most: 0.1);
        foreach (var level in new[] { medium[0], levels.MaxBy(level => level.levelTotalTiles)! })
        {
            // A million microseconds divided by those of one game: 0.1 would mean ten million
            // games a second.
            table.AddNumber($"Games a second, {level.levelTotalTiles} tiles, one by one", 1e6 / TimeSingleGame(level));
            table.AddNumber($"Games a second, {level.levelTotalTiles} tiles, in groups", 1e6 / TimeGame(level));
        }

        var slowest = levels.MaxBy(level => TimeGame(level))!;
        var solver = CreateSolver(slowest);
        var slow = Table.Time(() => Play(solver, deals: 400));
        table.Add("400 deals of the slowest level, on one core", [slow], limit: 4000);
        // Subtracting a call with one game removes what a call allocates in any case. What is left
        // comes from the other 4999 games. The solver has already played 400 deals by then.
        var allocated = CountBytes(solver, GamesOfDeal) - CountBytes(solver, games: 1);
        table.AddNumber("Bytes that its games allocate", allocated, most: 0);
    }

    private static void SolveAll(TestGame app, TesterController controller)
    {
        controller.Run();
        // Polls every 5 milliseconds and keeps the game's frames going while the search runs.
        while (controller.IsRunning)
        {
            Thread.Sleep(5);
            app.Frame();
        }
        // For some levels no deal is hard enough.
        _ = app.Errors;
    }

    private static GroupSolver CreateSolver(LevelBlueprint level) => new(level, new RandomGenerator(), true);

    private static void Play(GroupSolver solver, int deals)
    {
        // Seeds count up from zero, so repeated runs play the same deals.
        for (var seed = 0; seed < deals; seed++)
        {
            solver.Measure(seed, GamesOfDeal, useHardAI: false);
        }
    }

    /// <summary>Microseconds.</summary>
    private static double TimeGame(LevelBlueprint level)
    {
        const int deals = 20;
        var solver = CreateSolver(level);
        // 20 deals of 5000 are 100,000 games: 10 milliseconds make 10 * 1000 / 100,000 = 0.1
        // microseconds.
        return Table.Time(() => Play(solver, deals)) * 1000 / (deals * GamesOfDeal);
    }

    private static double TimeSingleGame(LevelBlueprint level)
    {
        const int games = 1000;
        var random = new RandomGenerator();
        return 1000.0 / games * Table.Time(() =>
        {
            for (var game = 0; game < games; game++)
            {
                // Dealing and setting up the board happen anew for each game and are part of its
                // time.
                var board = new SimulatedBoard(level, level.Deal(seed: 0));
                new SimulatedPlayer(board, random, deterministicAI: true).ResolveLevel_Simple(useHardAI: false);
            }
        });
    }

    /// <summary>
    /// Counts what the calling thread allocates, not what other threads do.
    /// </summary>
    private static long CountBytes(GroupSolver solver, int games)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        solver.Measure(seed: 0, games, useHardAI: false);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
