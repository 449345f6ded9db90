namespace Phone;

/// <summary>Notices that the app's frames have stopped. It counts its own looks instead of reading a clock: while the
/// computer sleeps, nothing hangs.</summary>
/// <param name="looksUntilHang">How many looks in a row may find the same frame.</param>
/// <param name="reports">How many hangs are told.</param>
public sealed class HangWatch(int looksUntilHang, int reports)
{
    private int lastFrame = -1;
    private int looks;

    /// <summary>True once for each hang.</summary>
    /// <param name="frame">The number of the app's frame.</param>
    /// <param name="isPaused">Whether the app need not draw any.</param>
    public bool Look(int frame, bool isPaused)
    {
        if (frame != lastFrame || isPaused)
        {
            (lastFrame, looks) = (frame, 0);
            return false;
        }
        return ++looks == looksUntilHang && reports-- > 0;
    }
}
