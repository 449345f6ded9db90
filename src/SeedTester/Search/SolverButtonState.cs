namespace SeedTester;

/// <summary>How far a solver is, as its stop button tells.</summary>
public enum SolverButtonState
{
    Waiting,
    InProgressSearchingForBase,
    InProgressSearchingForTarget,
    Completed,
    Canceled,
    Warning,
}
