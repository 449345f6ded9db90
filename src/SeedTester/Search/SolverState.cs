/*
 * Tells which of a level's two seeds a solver is after.
 */
namespace SeedTester;

public enum SolverState
{
    SearchingForBase,
    SearchingForTarget,
}
