/*
 * Checks how notch sizes and the footer height are worked out, and how a screen gives way to both.
 * A test starts its own TestGame, sets up the display, platform, supplier or stored height, and
 * then reads DeviceNotchUtility, BannerHeightProvider or the anchors of an HvRectSafeArea. The
 * first two are static, so a test sets what it relies on after its game has been made. A component
 * is checked only after a frame has run.
 */
using System.Numerics;
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class SafeAreaTests
{
    /// <summary>
    /// The rect is measured from the bottom left, so the top notch is 1920 - 20 - 1804 = 96 and the
    /// right one 1080 - 10 - 1040 = 30.
    /// </summary>
    private static readonly Display Notched = new(1080, 1920, new Rect(10, 20, 1040, 1804));

    [Fact]
    public void Notches_are_what_the_safe_area_leaves_out()
    {
        using var game = With(Notched);
        Assert.Equal((96, 20, 10, 30), Notches);
        Assert.Contains("\nTop: True, height: 96\nBottom: True, height: 20\n", DeviceNotchUtility.DebugString);
    }

    [Theory]
    [InlineData(1080, 1920, 96, 0)]
    [InlineData(1920, 1080, 0, 96)]
    public void The_editor_plays_measured_notches_and_turns_them(int width, int height, float top, float right)
    {
        using var game = With(new Display(width, height));
        // The display has no safe area of its own, so the 96 comes from the editor's measured
        // values. On a wide display it moves from the top to the right.
        Device.Current.Settings.Platform = Platform.Editor;
        Assert.Equal((top, 0, 0, right), Notches);
    }

    /// <summary>
    /// The expected values fit a scale of 2: 65.25 dp gives 130.5 and 65.75 dp gives 131.5. A half
    /// goes to the even neighbour, so the results are 130 and 132, never 131.
    /// </summary>
    [Theory]
    [InlineData(261, 130)]
    [InlineData(263, 132)]
    public void The_first_footer_height_is_the_devices_own_rounded_to_even(int quarterDp, int expected)
    {
        using var game = new TestGame();
        Native.InjectSupplier(new AdHeight(quarterDp / 4f));
        Assert.Equal(expected, BannerHeightProvider.FooterHeight);
    }

    [Fact]
    public void Each_new_footer_height_is_told_once_and_remembered()
    {
        using var game = new TestGame();
        var heard = new List<int>();
        MediatorLocator.RegisterCoreMediator();
        MediatorLocator.Resolve<ICoreEvent>()!.Subscribe<FooterHeightChanged>(change => heard.Add(change.NewHeight));
        // The negative sign tells this event from the mediator's message, so the list also proves
        // that the mediator is served first. Setting 120 again adds nothing.
        BannerHeightProvider.OnFooterHeightChanged += height => heard.Add(-height);
        BannerHeightProvider.FooterHeight = 120;
        BannerHeightProvider.FooterHeight = 120;
        Assert.Equal([120, -120], heard);
        Assert.Equal(120, game.Game.Preferences.GetInt("Game_LastFooterHeight"));
        Assert.Equal("Height 120 at 12:00:00", BannerHeightProvider.DebugString);
    }

    [Fact]
    public void A_stored_height_of_zero_holds_until_the_supplier_reports()
    {
        using var game = new TestGame();
        // Zero is a valid stored height, not a missing one. The supplier's own property says 99,
        // so reading 0 shows that only its event replaces the stored value.
        game.Game.Preferences.SetInt("Game_LastFooterHeight", 0);
        var supplier = new FooterHeight();
        BannerHeightProvider.InjectSupplier(supplier);
        Assert.Equal(0, BannerHeightProvider.FooterHeight);
        supplier.Report(150);
        Assert.Equal(150, BannerHeightProvider.FooterHeight);
    }

    [Fact]
    public void A_screen_keeps_clear_of_notches_and_of_the_footer_wherever_it_is()
    {
        using var game = With(Notched);
        BannerHeightProvider.FooterHeight = 100;
        var area = UiRect.Create("area", null).Object.Add<HvRectSafeArea>(made => made.compensateForFooter = true);
        game.Frame();
        // The bottom edge adds both: 20 for the notch and 100 for the footer. A later change of
        // height moves the edge without another frame.
        AssertEdges(area, bottom: 120, top: 96);
        BannerHeightProvider.FooterHeight = 200;
        AssertEdges(area, bottom: 220, top: 96);

        // The position counts even in a request to hide: the room for the footer moves to the top.
        // With the top notch ignored, that edge is 200 and not 296.
        MediatorLocator.Resolve<ICoreEvent>()!.Raise(new FooterShowRequest(FooterRequestType.Hide, FooterPosition.Top));
        area.compensateForTopNotch = false;
        area.CompensateForNotches();
        AssertEdges(area, bottom: 20, top: 200);

        // A disabled component no longer follows the footer, so the edges stay at 200 although the
        // height becomes 300.
        area.Enabled = false;
        BannerHeightProvider.FooterHeight = 300;
        AssertEdges(area, bottom: 20, top: 200);
    }

    [Fact]
    public void Without_notches_a_screen_stays_as_it_was_made()
    {
        using var game = new TestGame();
        var area = UiRect.Create("area", null).Place(new Vector2(0.5f), new Vector2(300), Vector2.Zero);
        area.Object.Add<HvRectSafeArea>();
        game.Frame();
        Assert.Equal(new Vector2(300), area.SizeDelta);
        Assert.Equal(new Vector2(0.5f), area.AnchorMin);
    }

    [Fact]
    public void A_known_device_is_laid_over_the_game()
    {
        using var game = new TestGame();
        var tool = new SceneObject("tool").Add<SafeAreaTool>();
        tool.LoadDatabase();
        Assert.Equal(["None", "Hole in the middle", "No cut-out"], tool.deviceNames);
        tool.deviceChoice = 1;
        Assert.Equal(new Rect(0, 0, 1080, 2304), tool.DeviceWithSafeArea());
        tool.isLandscape = true;
        // Turning the device swaps the sides, and the 96 cut from the top becomes the left offset.
        Assert.Equal(new Rect(96, 0, 2304, 1080), tool.SetSafeArea());

        tool.showSafeArea = tool.showOverlay = true;
        game.Frame();
        Assert.Equal(5, game.Game.Drawing.List.Quads.Length);
        // Going back to no device returns the whole screen, and the next frame draws no overlay.
        Assert.Equal(new Rect(0, 0, 1080, 1920), tool.DefaultNoneDevice());
        game.Frame();
        Assert.Equal(0, game.Game.Drawing.List.Quads.Length);
    }

    private static (float, float, float, float) Notches => (
        DeviceNotchUtility.TopNotchHeight, DeviceNotchUtility.BottomNotchHeight,
        DeviceNotchUtility.LeftNotchWidth, DeviceNotchUtility.RightNotchWidth);

    private static TestGame With(Display display) => new(change: setup => setup with { Display = display });

    /// <summary>
    /// Anchors are fractions of the height, so they are multiplied by 1920 to get pixels.
    /// Horizontally they must span 0 to 1: the side notches of 10 and 30 are not compensated.
    /// </summary>
    private static void AssertEdges(HvRectSafeArea area, float bottom, float top)
    {
        var rect = area.Object.Rect!;
        Assert.Equal(bottom, rect.AnchorMin.Y * 1920, 0.01f);
        Assert.Equal(top, (1 - rect.AnchorMax.Y) * 1920, 0.01f);
        Assert.Equal((0, 1), (rect.AnchorMin.X, rect.AnchorMax.X));
        Assert.Equal(Vector2.Zero, rect.SizeDelta);
    }

    private sealed class AdHeight(float dp) : INativeUtilsSupplier
    {
        public float AdDefaultHeightInDp => dp;
    }

    private sealed class FooterHeight : IBannerHeightSupplier
    {
        public event Action<int>? OnFooterHeightChanged;

        int IBannerHeightSupplier.FooterHeight => 99;

        public void Report(int height) => OnFooterHeightChanged?.Invoke(height);
    }
}
