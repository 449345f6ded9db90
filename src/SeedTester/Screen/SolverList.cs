/*
 * Connects the solvers of a TesterController to the rows of the grid: starting the component or
 * tapping the run button runs the controller and shows a row for each solver, and destroying it
 * cancels the controller.
 */
using Engine;
using Ostrel;

namespace SeedTester;

/// <summary>Starts the solvers and lists them. To leave the screen is to stop them.</summary>
public sealed class SolverList : Component
{
    public required RecyclingGrid grid { get; init; }
    public Button runButton = null!;

    public TesterController controller = new(Game.Current.Assets.Get<ClassifierInputConfig>(), new SolverSettings());

    protected override void OnStarted()
    {
        AdVisibilityBanManager.AddBan(HVAdType.Banner, new AdVisibilityBan("The rows need the whole screen"));
        // Has to be set before Run, whose call to Show needs it to fill rows.
        grid.SetCell = (row, index) => row.Get<DistributionInfoView>()!.Setup(
            controller.Solvers[index], controller.TotalSeeds);
        runButton.Clicked = Run;
        Run();
    }

    protected override void OnDestroyed() => controller.Cancel();

    private void Run()
    {
        controller.Run();
        grid.Show(controller.Solvers.Count);
    }
}
