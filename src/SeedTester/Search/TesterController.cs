using Engine;
using Mahjong;
using Ostrel;

namespace SeedTester;

/// <summary>Finds seeds for the levels of the journey: runs a solver for each that still lacks some, a few at a time.
/// </summary>
public sealed partial class TesterController(ClassifierInputConfig classifierInputConfig)
{
    private IReadOnlyList<TargetSeedsLevelData> _targetSeedsResult = [];
    private IReadOnlyList<LevelSolver> _listSolvers = [];
    private IReadOnlyList<Task> _listOfTasks = [];

    /// <summary>How many solvers run at once.</summary>
    public int maxConcurrentFiles = Environment.ProcessorCount;

    /// <summary>How many faces more or fewer than usual a search may deal.</summary>
    public int maxUniqueTileAdjustments = 2;

    public int attemptsPerSeed = 5000;

    /// <summary>How many seeds are measured with each number of faces.</summary>
    public int totalSeeds = 400;

    /// <summary>The first and the last level to be solved, counted from 1.</summary>
    public (int First, int Last) rangeOfLevels = (1, int.MaxValue);

    /// <summary>Whether a search ends with the wished seeds. Otherwise all seeds are measured.</summary>
    public bool breakOnSeedsFound = true;

    /// <summary>Writes a single game of each level instead of measuring seeds.</summary>
    public bool writePlayValidator;

    public bool writeSeedComparisonSheet;

    /// <summary>Whether the simulated player follows the first of his rules that finds something. Otherwise he takes
    /// any of the tiles that they all find good.</summary>
    public bool deterministicAI = true;

    /// <summary>Whether a search that is stopped writes what it has measured.</summary>
    public bool keepOnCancel;

    /// <summary>The levels of the last run, also those that lacked nothing.</summary>
    public IReadOnlyList<TargetSeedsLevelData> Levels => _targetSeedsResult;

    public IReadOnlyList<LevelSolver> Solvers => _listSolvers;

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
        if (writePlayValidator && totalSeeds <= LevelSolver.SeedOfRecordedPlay)
        {
            Debug.LogError($"The recorded game is one of seed {LevelSolver.SeedOfRecordedPlay}: it takes more seeds");
            return;
        }
        _targetSeedsResult = [.. ReadLevels(rangeOfLevels)];
        _listSolvers =
        [
            .. _targetSeedsResult
                .Where(level => !breakOnSeedsFound || writePlayValidator || !level.AllSeedsFound)
                .Select(level => new LevelSolver(this, level)),
        ];
        var workers = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, maxConcurrentFiles);
        var mainThread = TaskScheduler.FromCurrentSynchronizationContext();
        _listOfTasks =
        [
            .. _listSolvers.Select(solver => Task.Factory
                .StartNew(solver.Run, solver.CancellationToken, TaskCreationOptions.None, workers.ConcurrentScheduler)
                .ContinueWith(_ => solver.WriteDataToFile(), mainThread)),
        ];
    }

    public void Cancel()
    {
        foreach (var solver in _listSolvers)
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
                blueprint, wishes, maxUniqueTileAdjustments,
                TesterPersistence.TryToReadLevelSeedJson(blueprint.levelHash));
        }
        catch (Exception exception)
        {
            Debug.LogError($"Level {number} (levels/{map.levelID}.json) is left out: {exception.Message}");
            return null;
        }
    }
}
