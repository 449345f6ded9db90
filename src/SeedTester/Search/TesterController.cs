using Engine;
using Mahjong;
using Ostrel;

namespace SeedTester;

/// <summary>Finds seeds for the levels of the journey: runs a solver for each that still lacks some, a few at a time.
/// </summary>
public sealed partial class TesterController(ClassifierInputConfig classifierInputConfig, SolverSettings settings)
{
    private IReadOnlyList<Task> _listOfTasks = [];

    /// <summary>How many solvers run at once.</summary>
    public int maxConcurrentFiles = Environment.ProcessorCount;

    /// <summary>The first and the last level to be solved, counted from 1.</summary>
    public (int First, int Last) rangeOfLevels = (1, int.MaxValue);

    /// <summary>The levels of the last run, also those that lacked nothing.</summary>
    public IReadOnlyList<TargetSeedsLevelData> Levels { get; private set; } = [];

    /// <summary>How many seeds are measured with each number of faces.</summary>
    public int TotalSeeds => settings.totalSeeds;

    public IReadOnlyList<LevelSolver> Solvers { get; private set; } = [];

    public bool IsRunning => _listOfTasks.Any(task => !task.IsCompleted);

    /// <summary>Starts a solver for each level that lacks a wished seed. The results are written on this thread, as
    /// soon as each has ended.</summary>
    public void Run()
    {
        if (IsRunning)
        {
            Debug.LogError("The levels are being solved already");
            return;
        }
        if (settings.writePlayValidator && settings.totalSeeds <= LevelSolver.SeedOfRecordedPlay)
        {
            Debug.LogError($"The recorded game is one of seed {LevelSolver.SeedOfRecordedPlay}: it takes more seeds");
            return;
        }
        Levels = [.. ReadLevels(rangeOfLevels)];
        if (Levels.Count == 0)
        {
            Debug.LogError("There is no such level that can be solved");
        }
        Solvers =
        [
            .. Levels
                .Where(level => !settings.breakOnSeedsFound || settings.writePlayValidator || !level.AllSeedsFound)
                .Select(level => new LevelSolver(settings, level)),
        ];
        var workers = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, maxConcurrentFiles);
        var mainThread = TaskScheduler.FromCurrentSynchronizationContext();
        _listOfTasks =
        [
            .. Solvers.Select(solver => Task.Factory
                .StartNew(solver.Run, solver.CancellationToken, TaskCreationOptions.None, workers.ConcurrentScheduler)
                .ContinueWith(_ => solver.WriteDataToFile(), mainThread)),
        ];
    }

    public void Cancel()
    {
        foreach (var solver in Solvers)
        {
            solver.Cancel();
        }
    }

    /// <summary>The levels of a range with what is known of their seeds. What cannot be solved is reported and left
    /// out.</summary>
    internal IEnumerable<TargetSeedsLevelData> ReadLevels((int First, int Last) range)
    {
        var groups = TesterPersistence.ParseTargetLevelGroups(classifierInputConfig.progressionCurveFile);
        var number = 0;
        foreach (var theme in classifierInputConfig.mainJourney.themes)
        {
            for (var index = 0; index < theme.levelsInJourney.Count; index++)
            {
                number++;
                if (number >= range.First && number <= range.Last
                    && ReadLevel(theme, index, number, groups) is { } level)
                {
                    yield return level;
                }
            }
        }
    }

    private TargetSeedsLevelData? ReadLevel(
        BaseJourneyTheme theme, int index, int number, IReadOnlyDictionary<int, int> groups)
    {
        var map = theme.levelsInJourney[index];
        try
        {
            var blueprint = new LevelBlueprint(Level.CreateLevelFromMap(Level.Load(map.levelID), map), number - 1);
            var wishes = new TargetGroupAttributes(
                groups.TryGetValue(number, out var group)
                    ? group
                    : throw new InvalidDataException($"{classifierInputConfig.progressionCurveFile} lacks its group"),
                classifierInputConfig.minClearanceOnLoss, classifierInputConfig.shouldAdjustMinClearanceIfNotFound,
                classifierInputConfig.uniqueTilesAdjConstraints);
            return new TargetSeedsLevelData(
                blueprint, wishes, settings.maxUniqueTileAdjustments,
                TesterPersistence.TryToReadLevelSeedJson(blueprint.levelHash, number));
        }
        catch (Exception exception)
        {
            Debug.LogError($"Level {number} (levels/{map.levelID}.json) is left out: {exception.Message}");
            return null;
        }
    }
}
