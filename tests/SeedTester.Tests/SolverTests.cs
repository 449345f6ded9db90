/*
 * Runs LevelSolver on small boards of nine tiles and checks how its search ends. Each test builds
 * a search, lets a solver work through it, then reads the button state from the solver and the
 * measured seeds from the search, which the solver fills in place. Seeds are noted as seed/faces,
 * and counts as faces:seeds, so "3:1" means one seed measured with three faces.
 */
using SeedTester;

namespace SeedTesterTests;

/// <summary>The search of one level. Nine open tiles of three faces are always won.</summary>
public class SolverTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so a test may replace these settings without
    /// touching another. The four seeds are the 4 in counts such as "2:4".
    /// </summary>
    private SolverSettings settings = new() { totalSeeds = 4, attemptsPerSeed = 10 };

    [Fact]
    public void A_search_ends_with_the_first_seed_that_fits()
    {
        var (solver, search) = Run(SmallBoard.Search(SmallBoard.Level(faces: 3, "abcdefghi")));
        Assert.Equal((SolverButtonState.Completed, true), (solver.ButtonState, solver.taskCompleted));
        // Seed 0 already fits, so the other three are not measured.
        Assert.Equal(("0/3", "3:1"), ($"{search.BaseSeed}", Measured(search)));
        Assert.Equal("Base: 0/3\nNA", solver.Progress.SearchState.Replace("<b>", "").Replace("</b>", ""));
    }

    [Fact]
    public void A_search_for_a_hard_seed_goes_on_after_the_base_seed_and_adds_faces()
    {
        var (solver, search) = Run(SmallBoard.Search(SmallBoard.Level(faces: 1, "abcdefghi"), targetGroup: 5));
        Assert.Equal((SolverButtonState.Warning, true), (solver.ButtonState, solver.taskCompleted));
        // The base seed is found with one face, yet all four seeds of that number are measured for
        // the target, then those of two and three.
        Assert.Equal(("0/1", "1:4, 2:4, 3:4"), ($"{search.BaseSeed}", Measured(search)));
        Assert.Equal("Base: 0/1\n<b>Target 5: -</b>", solver.Progress.SearchState);
    }

    /// <summary>The base seed wants fewer faces than usual.</summary>
    [Fact]
    public void It_goes_on_too_where_the_usual_number_of_faces_was_never_dealt()
    {
        // The first constraint shifts the base from two faces to one, while the target's own is 0.
        // The search must therefore reach two faces although the base never dealt them.
        var (_, search) = Run(SmallBoard.Search(
            SmallBoard.Level(faces: 2, "abcdefghi"), targetGroup: 5, constraints: [-1, 0, 0, 0, 0, 0]));
        Assert.Equal(("0/1", "1:4, 2:4, 3:4"), ($"{search.BaseSeed}", Measured(search)));
    }

    [Fact]
    public void Without_an_early_end_all_seeds_are_measured_with_ever_more_faces()
    {
        settings = settings with { breakOnSeedsFound = false };
        var (solver, search) = Run(SmallBoard.Search(SmallBoard.Level(faces: 2, "abcdefghi")));
        Assert.Equal((SolverButtonState.Warning, true), (solver.ButtonState, solver.taskCompleted));
        Assert.Equal("2:4, 3:4", Measured(search));
    }

    [Fact]
    public void A_search_ends_when_fewer_and_more_faces_take_turns()
    {
        var stored = new LevelSeedData(defaultUniqueTiles: 3);
        foreach (var faces in new[] { 2, 3 })
        {
            // All four seeds of both numbers are stored beforehand, so the unchanged counts at the
            // end show that nothing was measured again.
            for (var seed = 0; seed < settings.totalSeeds; seed++)
            {
                stored.AddSeed(faces, new SeedData { Seed = seed, SuccessRate = 70, ClearanceOnLosses = 70 });
            }
        }
        var (solver, search) = Run(
            SmallBoard.Search(SmallBoard.Level(faces: 3, "abcdefghi"), targetGroup: 2, stored));
        Assert.Equal((SolverButtonState.Warning, "2:4, 3:4"), (solver.ButtonState, Measured(search)));
    }

    [Theory]
    [InlineData(-3, 0)]
    [InlineData(0, 1)]
    public void A_search_ends_where_no_such_number_of_faces_can_be_dealt(int forBase, int forTarget)
    {
        // The constraint is added to the level's three faces: -3 leaves none for the base, so
        // nothing is measured. With 0 and 1 the base is found at once, but the target would need
        // four faces, too many for nine tiles in threes.
        var (solver, search) = Run(SmallBoard.Search(
            SmallBoard.Level(faces: 3, "abcdefghi"), targetGroup: 5, constraints: [forBase, 0, 0, 0, 0, forTarget]));
        Assert.Equal(SolverButtonState.Warning, solver.ButtonState);
        Assert.Equal(forBase < 0 ? "" : "3:1", Measured(search));
    }

    [Theory]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void A_stopped_search_has_results_only_when_they_are_to_be_kept(
        bool keepOnCancel, bool hasMeasured, bool hasResults)
    {
        settings = settings with { keepOnCancel = keepOnCancel };
        var search = SmallBoard.Search(SmallBoard.Level(faces: 3, "abcdefghi"));
        if (hasMeasured)
        {
            // Stands in for a measurement made before the stop, as the solver is canceled before
            // it runs.
            search.AddSeed(3, new SeedData());
        }
        var solver = new LevelSolver(settings, search);
        solver.Cancel();
        Assert.Equal(SolverButtonState.Canceled, solver.ButtonState);
        Assert.Throws<OperationCanceledException>(solver.Run);
        Assert.Equal((SolverButtonState.Canceled, hasResults), (solver.ButtonState, solver.taskCompleted));
    }

    /// <summary>
    /// Returns only when the search has ended. The settings are read here, so a test must change
    /// them before this call.
    /// </summary>
    private (LevelSolver, TargetSeedsLevelData) Run(TargetSeedsLevelData search)
    {
        var solver = new LevelSolver(settings, search);
        solver.Run();
        return (solver, search);
    }

    /// <summary>How many seeds were measured with each number of faces.</summary>
    private static string Measured(TargetSeedsLevelData search) =>
        string.Join(", ", search.SeedData.Seeds.OrderBy(table => table.Key)
            .Select(table => $"{table.Key}:{table.Value.Count}"));
}
