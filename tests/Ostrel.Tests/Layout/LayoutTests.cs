/*
 * Checks the parts that fit the interface to the display, the opening of tapped links and the
 * routing of the back key. Each test has its own TestGame, some with a display of a chosen size or
 * safe area, and builds the few scene objects it needs. The grid adapters do their work during a
 * frame, so tests run frames before they read the result.
 */
using System.Numerics;
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class LayoutTests
{
    /// <summary>
    /// Four cells of 200 with gaps of 20 take 860 and fit into 1000; five would take 1080. The
    /// maximum of 3 cuts this, the minimum of 6 holds even where six do not fit, and a width of
    /// 150, too small for one cell, still gives one column.
    /// </summary>
    [Theory]
    [InlineData(1000, 0, 9, 4)]
    [InlineData(1000, 0, 3, 3)]
    [InlineData(1000, 6, 9, 6)]
    [InlineData(150, 0, 9, 1)]
    public void A_grid_has_as_many_columns_as_fit(float width, int min, int max, int expected)
    {
        using var game = new TestGame();
        var grid = Grid(width);
        grid.Object.Add<FlexibleColumnsGridLayoutAdapter>(adapter =>
        {
            adapter.MinColumnsCount = min;
            adapter.MaxColumnsCount = max;
        });
        game.Frame();
        Assert.Equal(expected, grid.Columns);
    }

    /// <summary>
    /// The limit lies between the two ratios of height to width: 2040 / 1080 is about 1.89 and
    /// narrow, 2000 / 1080 about 1.85 and normal.
    /// </summary>
    [Theory]
    [InlineData(2040, 50)]
    [InlineData(2000, 80)]
    public void A_narrow_display_has_other_cells(int height, int cell)
    {
        using var game = new TestGame(change: setup => setup with { Display = new Display(1080, height) });
        var grid = Grid(1000);
        grid.Object.Add<NarrowScreenGridLayoutAdapter>(adapter =>
        {
            adapter.Normal = new(new Vector2(80), new Vector2(8));
            adapter.Narrow = new(new Vector2(50), new Vector2(5));
        });
        game.Frame();
        Assert.Equal((new Vector2(cell), new Vector2(cell / 10)), (grid.CellSize, grid.Spacing));
    }

    [Fact]
    public void What_lies_in_the_safe_area_stays_clear_of_notches()
    {
        var display = new Display(1000, 2000, new Rect(50, 100, 900, 1800));
        using var game = new TestGame(change: setup => setup with { Display = display });
        var canvas = new SceneObject("screen").Add<Canvas>();
        // The resizer is not told which area to use here, so it must find this child itself before
        // Add returns: the anchors are read without a frame in between.
        var area = UiRect.Create("SafeArea", canvas.Object).Stretch();
        canvas.Object.Add<SafeAreaRectTransformResizer>();
        // The safe area runs from 50 to 950 of 1000 and from 100 to 1900 of 2000, hence 0.05 and
        // 0.95 both ways.
        Assert.Equal((new Vector2(0.05f), new Vector2(0.95f)), (area.AnchorMin, area.AnchorMax));

        var copy = UiRect.Create("copy", canvas.Object);
        copy.CopyFrom(area);
        Assert.Equal(new Vector2(900, 1800), copy.Size);
        // 1000 pixels over a reference of 500 give a factor of 2. Without a canvas above it, a
        // rectangle reports 1.
        canvas.ReferenceSize = new Vector2(500, 1000);
        Assert.Equal(2, copy.GetParentCanvasScaleFactor(), 0.001f);
        Assert.Equal(1, UiRect.Create("free", null).GetParentCanvasScaleFactor());
    }

    [Fact]
    public void A_turned_display_is_told_once_and_all_screens_follow_it()
    {
        using var game = new TestGame();
        var areas = new[] { "first", "second" }.Select(name =>
        {
            var canvas = new SceneObject(name).Add<Canvas>();
            canvas.Object.Add<SafeAreaRectTransformResizer>();
            return canvas.Object.Get<SafeAreaRectTransformResizer>()!.safeAreaTransform =
                UiRect.Create("area", canvas.Object).Stretch();
        }).ToArray();
        var grid = Grid(1000);
        grid.Object.Add<NarrowScreenGridLayoutAdapter>(adapter =>
        {
            adapter.Normal = new(new Vector2(80), new Vector2(8));
            adapter.Narrow = new(new Vector2(50), new Vector2(5));
        });
        var heard = new List<Vector2>();
        // The listener reads the second screen's area at the moment of the event. The value 0.05
        // shows that the areas are updated before anyone is told, and the single entry that two
        // resizers raise one event between them.
        SafeAreaRectTransformResizer.OnResolutionOrOrientationChanged += () => heard.Add(areas[1].AnchorMin);
        game.Frame();
        Assert.Equal(new Vector2(80), grid.CellSize);

        game.Game.Display.Change(1000, 2000, new Rect(0, 100, 1000, 1900));
        game.Frame(2);
        Assert.Equal([new Vector2(0, 0.05f)], heard);
        Assert.Equal(new Vector2(50), grid.CellSize);

        // The second screen has to keep following after the first is destroyed. Only the safe area
        // changes here, to 200 / 2000 = 0.1, which moves the anchors but raises no event, as the
        // size stays the same.
        areas[0].Object.Parent!.Destroy();
        game.Game.Display.Change(1000, 2000, new Rect(0, 200, 1000, 1800));
        game.Frame(2);
        Assert.Equal(new Vector2(0, 0.1f), areas[1].AnchorMin);
        Assert.Single(heard);

        game.Game.Display.Change(2000, 1000);
        game.Frame(2);
        Assert.Equal([new Vector2(0, 0.05f), Vector2.Zero], heard);
        Assert.Equal(new Vector2(2000, 1000), areas[1].Size);
    }

    [Fact]
    public void A_tapped_link_is_opened()
    {
        using var game = new TestGame();
        var canvas = new SceneObject("screen").Add<Canvas>();
        var label = UiRect.Create("text", canvas.Object).Place(new Vector2(0.5f), new Vector2(600, 100), Vector2.Zero)
            .Object.Add<Label>(made => made.Text = "<link=\"https://tilehearth.example/terms\">our terms</link>");
        label.Object.Add<SimpleOpenHyperlinks>();
        // This point lies outside the centred label, so nothing may open.
        game.Tap(new Vector2(5, 5));
        Assert.Null(Device.Current.Screen.Top);
        game.Tap(label);
        Assert.Equal("https://tilehearth.example/terms", Assert.IsType<PhoneCard>(Device.Current.Screen.Top).Text);
    }

    [Fact]
    public void The_back_key_reaches_every_subscriber_but_only_the_topmost_window()
    {
        using var game = new TestGame();
        var heard = new List<string>();
        var (first, second) = (new Window("first", heard), new Window("second", heard));
        var windows = BackButtonController.Instance;
        windows.Register(first);
        windows.Register(second);
        BackButtonController.OnBackButtonPressedEvent += () => heard.Add("event");
        // A subscriber that throws must stop neither the window nor later presses; the four
        // presses leave four errors.
        BackButtonController.OnBackButtonPressedEvent += () => throw new InvalidOperationException("no");
        AssertPress("event", "second");
        // Registering a window again moves it to the top, so "first" now hears the key instead of
        // "second".
        windows.Register(first);
        AssertPress("event", "first");
        windows.Unregister(first);
        AssertPress("event", "second");
        windows.Unregister(second);
        AssertPress("event");
        Assert.Equal(4, game.Errors.Count);

        void AssertPress(params string[] expected)
        {
            heard.Clear();
            game.Press(Key.Escape);
            Assert.Equal(expected, heard);
        }
    }

    private static GridLayout Grid(float width) => UiRect.Create("grid", null)
        .Place(Vector2.Zero, new Vector2(width, 100), Vector2.Zero).Object.Add<GridLayout>(grid =>
        {
            grid.Padding = new Margins(20, 0, 20, 0);
            grid.CellSize = new Vector2(200);
            grid.Spacing = new Vector2(20);
        });

    private sealed class Window(string name, List<string> heard) : IBackButtonListener
    {
        public void OnBackButtonPressed() => heard.Add(name);
    }
}
