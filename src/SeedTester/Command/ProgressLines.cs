/*
 * Keeps a block of progress lines at the end of the terminal's output by erasing what it last drew
 * and drawing anew. Show draws one line per searching solver, Write puts log messages where the
 * block was, and both hold the gate, since they share the count of drawn lines.
 */
using Engine;

namespace SeedTester;

/// <summary>A line for each level that is being solved, always in the same place of the terminal.</summary>
internal sealed class ProgressLines
{
    /// <summary>
    /// Moves the cursor to the start of the line above and erases that line.
    /// </summary>
    private const string UpAndClear = "\e[F\e[K";

    private readonly Lock gate = new();
    private int shown;

    public void Show(TesterController controller)
    {
        if (Console.IsOutputRedirected)
        {
            return;
        }
        lock (gate)
        {
            Clear();
            foreach (var solver in controller.Solvers.Where(solver => solver.ButtonState
                is SolverButtonState.InProgressSearchingForBase or SolverButtonState.InProgressSearchingForTarget))
            {
                var progress = solver.Progress;
                var search = RichText.Parse(progress.SearchState).Plain.Replace("\n", "   ");
                Console.WriteLine(
                    $"Level {solver.GlobalIndex,3}   seed {progress.Seed + 1}/{controller.TotalSeeds}   {search}");
                shown++;
            }
        }
    }

    /// <summary>Writes what went wrong, above the lines.</summary>
    public void Write(LogMessage message)
    {
        if (message.Level == LogLevel.Info)
        {
            return;
        }
        lock (gate)
        {
            Clear();
            Console.Error.WriteLine(message.Text);
        }
    }

    /// <summary>
    /// Needs the gate held, and leaves shown at 0 for Show to count up again.
    /// </summary>
    private void Clear()
    {
        for (; shown > 0; shown--)
        {
            Console.Write(UpAndClear);
        }
    }
}
