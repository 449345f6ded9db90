/*
 * Keeps the window state that decides whether the status bar is visible. From platform level 30
 * the insets controller decides, below it the full-screen flag, and both start with the bar
 * hidden. The decor view's flags have no part in that decision.
 */
namespace Phone;

/// <summary>The app's window on the phone: which of the system's bars it leaves visible.</summary>
[JavaName("android.view.Window")]
internal sealed class Window
{
    private const int FullScreen = 0x400;
    private const int FirstLevelWithInsets = 30;

    private readonly DecorView decorView = new();
    private readonly InsetsController insetsController = new();

    public int Flags { get; private set; } = FullScreen;

    public bool ShowsStatusBar => Device.Current.Settings.PlatformLevel >= FirstLevelWithInsets
        ? insetsController.ShowsStatusBar
        : (Flags & FullScreen) == 0;

    public DecorView getDecorView() => decorView;

    public InsetsController getInsetsController() => insetsController;

    /// <summary>
    /// Changes only the bits in the mask: flags 0 with mask 0x400 clear full screen and keep the
    /// rest, while a mask of 0 changes nothing.
    /// </summary>
    public void setFlags(int flags, int mask) => Flags = (Flags & ~mask) | (flags & mask);

    public void setDecorFitsSystemWindows(bool fits) { }

    public void setStatusBarColor(int color) { }
}

/// <summary>
/// Remembers its flags for the getter only; setting them does not alter the window's Flags.
/// </summary>
[JavaName("android.view.View")]
internal sealed class DecorView
{
    private int visibility;

    public void setOnSystemUiVisibilityChangeListener(JavaProxy? listener) { }

    public void setSystemUiVisibility(int flags) => visibility = flags;

    public int getSystemUiVisibility() => visibility;
}

[JavaName("android.view.WindowInsetsController")]
internal sealed class InsetsController
{
    private const int StatusBars = 1;

    private int shown;

    public bool ShowsStatusBar => (shown & StatusBars) != 0;

    public void show(int bars) => shown |= bars;

    /// <summary>
    /// Clears just the given bits: after show(3), hide(1) leaves 2, and the status bar is gone.
    /// </summary>
    public void hide(int bars) => shown &= ~bars;
}
