/*
 * Binds one row of the list to one LevelSolver. Setup hooks the row's buttons and draws it once;
 * from then on OnFrame polls the solver and calls Refresh when progress or button state differs
 * from the pair drawn last. Refresh keeps that pair in _shown and _shownState, from which
 * SwitchState and UpdateUI set texts, colours and the bar. Until Setup has run, OnFrame does
 * nothing.
 */
using System.Globalization;
using Engine;
using Kit;

namespace SeedTester;

/// <summary>Shows how far the search for a level's seeds is, and lets it be stopped.</summary>
public sealed class DistributionInfoView : Component
{
    private const string LevelIndexString = "({0})";
    private const string DistributionString = "Distribution: <b>{0}/{1}</b>";
    private const string UniqueTilesAttemptString = "Unique Tiles Attempt: {0}";

    /// <summary>How much of the hash there is room for.</summary>
    private const int ShownDigits = 24;

    private LevelSolver? _solver;
    private int _totalDistributions;
    private SolverProgress? _shown;
    private SolverButtonState _shownState;

    /// <summary>Where games are shown.</summary>
    public required UiRect screen { get; init; }

    public required Label levelText { get; init; }
    public required Label distributionText { get; init; }
    public required Label searchText { get; init; }
    public required Label buttonText { get; init; }
    public required Image buttonImage { get; init; }
    public required Button stopButton { get; init; }

    /// <summary>Shows a game of the deal that is being measured.</summary>
    public required Button showButton { get; init; }

    /// <summary>Grows from the left while seeds are measured.</summary>
    public required Image measuredBar { get; init; }

    public void Setup(LevelSolver solver, int totalDistributions)
    {
        (_solver, _totalDistributions) = (solver, totalDistributions);
        // The slice needs a hash of at least ShownDigits characters; a shorter one throws.
        levelText.Text = Highlight($"<b>{Format(LevelIndexString, solver.GlobalIndex)}</b> ")
            + $"{solver.LevelBlueprintName[..ShownDigits]}…";
        // Both handlers are assigned, not added, so a second Setup leaves none of the former
        // solver's. The one below reads blueprint and seed at the tap, not now.
        stopButton.Clicked = solver.Cancel;
        showButton.Clicked = () => SimulatedGameView.Show(screen, solver.ActiveLevelBlueprint, solver.Progress.Seed);
        Refresh(solver);
    }

    /// <summary>The solver works on a thread of its own. What it has told meanwhile is shown once a frame.</summary>
    protected override void OnFrame()
    {
        // Both are compared because Cancel changes the button state while the progress stays as it
        // was.
        if (_solver is not null && (_solver.Progress != _shown || _solver.ButtonState != _shownState))
        {
            Refresh(_solver);
        }
    }

    private void Refresh(LevelSolver solver)
    {
        (_shown, _shownState) = (solver.Progress, solver.ButtonState);
        // The fields are stored before this point because UpdateUI takes the state from
        // _shownState.
        SwitchState(_shownState);
        UpdateUI(_shown);
    }

    private void UpdateUI(SolverProgress progress)
    {
        var isRunning = _shownState
            is SolverButtonState.InProgressSearchingForBase or SolverButtonState.InProgressSearchingForTarget;
        // Seeds count from 0 and are reported before they are measured: seed 24 of 100 gives
        // 25/100 = 0.25, and the bar is already full during the last seed. The 1f avoids an
        // integer division.
        measuredBar.FillAmount = isRunning ? (progress.Seed + 1f) / _totalDistributions : 0;
        // A new solver already reports seed 0, which would read as 1 of the total before any work
        // is done.
        if (_shownState == SolverButtonState.Waiting)
        {
            distributionText.Text = searchText.Text = "";
            return;
        }
        distributionText.Text = Highlight(Format(DistributionString, progress.Seed + 1, _totalDistributions))
            + "\n" + Format(UniqueTilesAttemptString, progress.UniqueTilesAdjust);
        // Outside a running search the markup is stripped, so the text stays plain.
        searchText.Text = isRunning ? Highlight(progress.SearchState) : RichText.Parse(progress.SearchState).Plain;
    }

    /// <summary>
    /// Warning and any state not named here fall to the last arm. The button stays tappable only
    /// while there is something left to cancel.
    /// </summary>
    private void SwitchState(SolverButtonState state)
    {
        (buttonText.Text, buttonImage.Color, stopButton.Interactable) = state switch
        {
            SolverButtonState.Waiting => ("Waiting, click to Cancel", new Color(0, 0.65f, 0.7176f), true),
            SolverButtonState.InProgressSearchingForBase => ("Stop(Base)", new Color(0.7176f, 0.05f, 0), true),
            SolverButtonState.InProgressSearchingForTarget => ("Stop(Target)", new Color(0.7176f, 0.05f, 0), true),
            SolverButtonState.Completed => ("Completed", new Color(0, 0.7176f, 0.06f), false),
            SolverButtonState.Canceled => ("Canceled", new Color(0, 0, 0), false),
            _ => ("Finished without finding the target", new Color(0.7176f, 0.6f, 0), false),
        };
    }

    /// <summary>Gives bold words a darker colour, too.</summary>
    private static string Highlight(string text) => text
        .Replace("<b>", $"<b><color=#{Look.Color("ink").ToHex()}>").Replace("</b>", "</color></b>");

    private static string Format(string format, params ReadOnlySpan<object?> values) =>
        string.Format(CultureInfo.InvariantCulture, format, values);
}
