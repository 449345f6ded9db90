/*
 * Holds the visible bars as bits that show sets and hide clears; none is set at first.
 */
namespace Phone;

[JavaName("android.view.WindowInsetsController")]
internal sealed class InsetsController
{
    private const int StatusBars = 1;

    private int shown;

    public bool ShowsStatusBar => (shown & StatusBars) != 0;

    public void show(int bars) => shown |= bars;

    public void hide(int bars) => shown &= ~bars;
}
