/*
 * Checks when the status bar is shown and which calls this costs on the simulated phone. On
 * Android an Applier gathers changes, Apply hands them on, and the calls are seen after the next
 * frame; settings carry over from one Applier to the next. Level 30 and later use a controller for
 * the bars, older levels use flag values. On iOS the calls are made at once, without a frame.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class StatusBarTests
{
    /// <summary>
    /// The limit is four fifths of the height, 1920 * 0.8 = 1536, and the lower edge of the cut-out
    /// must lie above it. At 1536 exactly the bar stays hidden.
    /// </summary>
    [Theory]
    [InlineData(1536, false)]
    [InlineData(1537, true)]
    public void The_status_bar_stays_beside_a_cut_out_at_the_top(float bottomEdge, bool isVisible)
    {
        using var game = With(new Rect(500, bottomEdge, 80, 80));
        StatusBar.Initialize();
        game.Frame();
        Assert.Equal(isVisible, Device.Current.ShowsStatusBar);
        Assert.Equal(isVisible ? 1 : 0, Calls("runOnUiThread"));

        // Asking for the state that already holds must not reach the UI thread again, so the count
        // does not change.
        new StatusBarAndroid.Applier().SetStatusBarVisibility(isVisible).Apply();
        game.Frame();
        Assert.Equal(isVisible ? 1 : 0, Calls("runOnUiThread"));
    }

    [Fact]
    public void From_level_30_on_bars_are_shown_and_hidden_one_by_one()
    {
        using var game = new TestGame();
        new StatusBarAndroid.Applier().SetStatusBarVisibility(true).Apply();
        // Without Apply this request has no effect, which is why the list below holds a single run
        // of calls.
        new StatusBarAndroid.Applier().SetStatusBarVisibility(true);
        game.Frame();
        Assert.Equal(
            [
                "getWindow()", "getDecorView()", "setSystemUiVisibility(int 0)",
                "setDecorFitsSystemWindows(bool False)", "setStatusBarColor(int 0)", "getInsetsController()",
                "show(int 1)", "hide(int 2)",
            ],
            Device.Current.Calls.All.Select(call => $"{call}"[(call.Service.Length + 1)..])
                .SkipWhile(call => call != "getWindow()"));

        new StatusBarAndroid.Applier().SetStatusBarTextColorBlack(true).Apply();
        game.Frame();
        // Changing only the text colour repeats both calls, and the bar is still shown because the
        // earlier visibility is remembered. The flag values stay 0, as this path does not use
        // them.
        Assert.Equal((2, 2), (Calls("show"), Calls("hide")));
        Assert.Equal((0, 0), (StatusBarAndroid.LastSetUiVisibilityValue, StatusBarAndroid.LastWindowSetFlags));
    }

    [Fact]
    public void Older_levels_get_flags_and_only_when_they_change()
    {
        using var game = new TestGame();
        Device.Current.Settings.PlatformLevel = 29;
        new StatusBarAndroid.Applier().SetStatusBarTextColorBlack(true).Apply();
        game.Frame();
        Assert.Equal((0x3006, 0x500), (StatusBarAndroid.LastSetUiVisibilityValue, StatusBarAndroid.LastWindowSetFlags));
        Assert.False(Device.Current.ShowsStatusBar);

        new StatusBarAndroid.Applier().SetStatusBarVisibility(true).Apply();
        game.Frame();
        // Visibility changes only the window flags, so the other setter is not called again. The
        // text colour below does the reverse: it clears bit 0x2000, from 0x3006 to 0x1006, and
        // leaves the flags alone.
        Assert.Equal((1, 2), (Calls("setSystemUiVisibility"), Calls("setFlags")));
        Assert.Equal(0x4000900, StatusBarAndroid.LastWindowSetFlags);
        Assert.True(Device.Current.ShowsStatusBar);

        new StatusBarAndroid.Applier().SetStatusBarTextColorBlack(false).Apply();
        game.Frame();
        Assert.Equal((2, 2), (Calls("setSystemUiVisibility"), Calls("setFlags")));
        Assert.Equal(0x1006, StatusBarAndroid.LastSetUiVisibilityValue);
    }

    [Theory]
    [InlineData(Platform.Ios, true)]
    [InlineData(Platform.Android, false)]
    public void The_status_bar_of_iOS_obeys_only_there(Platform platform, bool obeys)
    {
        using var game = new TestGame();
        Device.Current.Settings.Platform = platform;
        StatusBarIos.SetStatusBarStyle(StatusBarStyles.UIStatusBarStyleDarkContent);
        StatusBarIos.SetStatusBarAnimation(StatusBarAnimations.UIStatusBarAnimationSlide);
        StatusBarIos.ShowStatusBar(true);
        Assert.Equal(obeys, Device.Current.ShowsStatusBar);
        // On Android the same three requests must leave no trace, so the expected list is empty.
        // The prefix is cut off to compare only the call and its argument.
        Assert.Equal(
            obeys ? ["SetStyle(int 3)", "SetAnimation(int 2)", "Show(bool True)"] : [],
            Device.Current.Calls.All.Where(call => call.Service == "IosStatusBar")
                .Select(call => $"{call}"["IosStatusBar.".Length..]));
        StatusBarIos.ShowStatusBar(false);
        Assert.False(Device.Current.ShowsStatusBar);
    }

    /// <summary>
    /// Counts from the start of the game, so expected numbers grow within a test.
    /// </summary>
    private static int Calls(string name) => Device.Current.Calls.Named(name).Count;

    private static TestGame With(Rect cutOut) =>
        new(change: setup => setup with { Display = new Display(cutOuts: [cutOut]) });
}
