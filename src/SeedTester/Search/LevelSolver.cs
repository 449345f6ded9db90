using Mahjong;
using Ostrel;

namespace SeedTester;

/// <summary>Searches the seeds of one level: measures seed after seed until it knows a kind deal and one as hard as the
/// level is meant to be, and changes the number of faces where there is none.</summary>
public sealed class LevelSolver
{
    internal const int SeedOfRecordedPlay = 8;

    /// <summary>A search for a base seed never goes down to a single face.</summary>
    private const int FewestToTakeFrom = 3;

    private readonly SolverSettings _settings;
    private readonly TargetSeedsLevelData _targetSeedLevelData;
    private readonly CancellationTokenSource _cancellationTokenSource = new();
    private readonly RandomGenerator random = new();
    private SolverState solverState;
    private volatile SolverButtonState _buttonState;
    private volatile SolverProgress _progress;

    public LevelSolver(SolverSettings settings, TargetSeedsLevelData targetSeedLevelData)
    {
        (_settings, _targetSeedLevelData) = (settings, targetSeedLevelData);
        _progress = Describe(seed: 0);
    }

    public CancellationToken CancellationToken => _cancellationTokenSource.Token;

    /// <summary>Whether the run ended with results worth writing.</summary>
    public bool taskCompleted { get; private set; }

    /// <summary>Whether an error has ended the run or kept its results from being written.</summary>
    public bool hasFailed { get; private set; }

    /// <summary>The level's number, counted from 1.</summary>
    public int GlobalIndex => _targetSeedLevelData.GlobalIndex;

    public string LevelBlueprintName => ActiveLevelBlueprint.levelHash;
    public LevelBlueprint ActiveLevelBlueprint => _targetSeedLevelData.LevelBluePrint;

    /// <summary>Any thread may look at it.</summary>
    public SolverProgress Progress => _progress;

    /// <inheritdoc cref="Progress"/>
    public SolverButtonState ButtonState => IsFinished || !CancellationToken.IsCancellationRequested
        ? _buttonState
        : SolverButtonState.Canceled;

    private bool IsFinished => _buttonState is SolverButtonState.Completed or SolverButtonState.Warning;

    /// <summary>Runs on a thread of its own.</summary>
    public void Run()
    {
        try
        {
            Search();
        }
        catch (OperationCanceledException)
        {
            Debug.Log($"The search for seeds of level {GlobalIndex} was stopped");
            taskCompleted = _settings.keepOnCancel && _targetSeedLevelData.SeedData.Seeds.Count > 0;
            throw;
        }
        catch (Exception exception)
        {
            Debug.LogException(new InvalidOperationException(
                $"Level {GlobalIndex} could not be played: {exception.Message}", exception));
            _buttonState = SolverButtonState.Warning;
            hasFailed = true;
            throw;
        }
    }

    public void Cancel() => _cancellationTokenSource.Cancel();

    /// <summary>Runs on the main thread, however the run has ended.</summary>
    public void WriteDataToFile()
    {
        if (!taskCompleted)
        {
            return;
        }
        try
        {
            Debug.Log($"Level {GlobalIndex} ( {LevelBlueprintName} ) Completed");
            TesterPersistence.WriteLevelSeedJson(_targetSeedLevelData.SeedData, LevelBlueprintName);
            if (_settings.writeSeedComparisonSheet)
            {
                TesterPersistence.WriteSeedComparisonSheet(_targetSeedLevelData.SeedData, GlobalIndex);
            }
        }
        catch (Exception exception)
        {
            Debug.LogError($"The seeds of level {GlobalIndex} could not be written: {exception.Message}");
            hasFailed = true;
        }
    }

    private void Search()
    {
        var games = new GroupSolver(ActiveLevelBlueprint, random, _settings.deterministicAI);
        var passes = new HashSet<(SolverState, int)>();
        while (true)
        {
            CancellationToken.ThrowIfCancellationRequested();
            solverState = _targetSeedLevelData.BaseSeed is not null
                ? SolverState.SearchingForTarget
                : SolverState.SearchingForBase;
            _buttonState = solverState == SolverState.SearchingForTarget
                ? SolverButtonState.InProgressSearchingForTarget
                : SolverButtonState.InProgressSearchingForBase;
            if (!AdjustUniqueTilesDueToConstraints())
            {
                break;
            }
            if (_settings.writePlayValidator)
            {
                RecordPlay();
                return;
            }
            var uniqueTiles = ActiveLevelBlueprint.CurrentUniqueTiles;
            var firstSeed = _targetSeedLevelData.SeedData.SeedsWith(uniqueTiles).Count;
            // What comes back with nothing left to measure would do so for ever.
            if (!passes.Add((solverState, uniqueTiles)) && firstSeed >= _settings.totalSeeds)
            {
                break;
            }
            if (MeasureUntilFound(games, firstSeed))
            {
                if (_targetSeedLevelData.AllSeedsFound)
                {
                    taskCompleted = true;
                    _buttonState = SolverButtonState.Completed;
                    return;
                }
                continue;
            }
            var delta = ShouldAdjustUniqueTiles();
            if (delta == 0)
            {
                break;
            }
            ActiveLevelBlueprint.AdjustUniqueTiles(delta);
        }
        StopTaskBecauseOfUniqueTilesLimit();
    }

    /// <summary>Returns whether a wished seed has ended the search before all seeds were measured.</summary>
    private bool MeasureUntilFound(GroupSolver games, int firstSeed)
    {
        var level = _targetSeedLevelData;
        for (var seed = firstSeed; seed < _settings.totalSeeds; seed++)
        {
            CancellationToken.ThrowIfCancellationRequested();
            _progress = Describe(seed);
            level.AddSeed(
                ActiveLevelBlueprint.CurrentUniqueTiles, games.Measure(seed, _settings.attemptsPerSeed, UsesHardAI));
            var isFound = level.AllSeedsFound
                || (solverState == SolverState.SearchingForBase && level.BaseSeed is not null);
            if (isFound && _settings.breakOnSeedsFound)
            {
                _progress = Describe(seed);
                return true;
            }
        }
        return false;
    }

    private bool UsesHardAI =>
        solverState == SolverState.SearchingForTarget && _targetSeedLevelData.TargetGroup >= (int)SeedGroup.Four;

    /// <summary>Returns whether the constraints leave a number of faces that can be dealt.</summary>
    private bool AdjustUniqueTilesDueToConstraints()
    {
        var blueprint = ActiveLevelBlueprint;
        var wishes = _targetSeedLevelData.CurrentTargetGroupAttributes;
        var adjust = blueprint.levelUniqueTilesAdjust;
        if (solverState == SolverState.SearchingForBase && wishes.UniqueTilesConstraintForBase < 0)
        {
            adjust = Math.Min(adjust, wishes.UniqueTilesConstraintForBase);
        }
        else if (solverState == SolverState.SearchingForTarget && _targetSeedLevelData.HasTargetGroupAndIsNotFound
            && wishes.UniqueTilesConstraintForTarget > 0)
        {
            adjust = Math.Max(adjust, wishes.UniqueTilesConstraintForTarget);
        }
        var uniqueTiles = blueprint.levelUniqueTiles + adjust;
        if (uniqueTiles < 1 || uniqueTiles > blueprint.MostUniqueTiles)
        {
            return false;
        }
        blueprint.ForceUniqueTiles(adjust);
        return true;
    }

    /// <summary>By how many faces the next pass differs from this one; 0 ends the search.</summary>
    private int ShouldAdjustUniqueTiles()
    {
        var level = _targetSeedLevelData;
        var blueprint = ActiveLevelBlueprint;
        var wishes = level.CurrentTargetGroupAttributes;
        var uniqueTiles = blueprint.CurrentUniqueTiles;
        if (Math.Abs(blueprint.levelUniqueTilesAdjust) >= _settings.maxUniqueTileAdjustments)
        {
            return 0;
        }
        var increaseOnly = !_settings.breakOnSeedsFound
            || (solverState == SolverState.SearchingForTarget && level.HasTargetGroupAndIsNotFound
                && wishes.UniqueTilesConstraintForTarget > 0);
        if (solverState == SolverState.SearchingForBase && !increaseOnly && uniqueTiles >= FewestToTakeFrom)
        {
            return -1;
        }
        // Only more faces make a level harder.
        return (increaseOnly || IsTooEasy()) && uniqueTiles < blueprint.MostUniqueTiles ? 1 : 0;
    }

    /// <summary>Whether even the hardest seed is won more often than the level wishes. Where the search for a base seed has
    /// passed over the usual number of faces, those of the present number tell it.</summary>
    private bool IsTooEasy()
    {
        var level = _targetSeedLevelData;
        var wishes = level.CurrentTargetGroupAttributes;
        return level.HasTargetGroupAndIsNotFound
            && new[] { level.DefaultUniqueTiles, ActiveLevelBlueprint.CurrentUniqueTiles }
                .Select(faces => level.SeedData.SuccessRatesWith(faces, wishes.MinClearancePercentage))
                .FirstOrDefault(rates => rates.Any())?.Min() > wishes.TargetPercentagesRange.High;
    }

    private void StopTaskBecauseOfUniqueTilesLimit()
    {
        if (!_targetSeedLevelData.AllSeedsFound)
        {
            Debug.LogError($"({GlobalIndex}) Could not find the targets even with adjusting the unique tiles: "
                + LevelBlueprintName);
        }
        taskCompleted = true;
        _buttonState = SolverButtonState.Warning;
    }

    private void RecordPlay()
    {
        var board = new SimulatedBoard(ActiveLevelBlueprint, ActiveLevelBlueprint.Deal(SeedOfRecordedPlay));
        new SimulatedPlayer(board, random, _settings.deterministicAI).ResolveLevel_Simple(UsesHardAI);
        TesterPersistence.WriteSolvedLevelPlay(
            LevelBlueprintName, SeedOfRecordedPlay, ActiveLevelBlueprint.CurrentUniqueTiles, board.SolvedLevelPlay);
    }

    private SolverProgress Describe(int seed) => new(
        solverState, seed, ActiveLevelBlueprint.levelUniqueTilesAdjust, _targetSeedLevelData.BaseSeed,
        _targetSeedLevelData.TargetGroup, _targetSeedLevelData.TargetSeed);
}
