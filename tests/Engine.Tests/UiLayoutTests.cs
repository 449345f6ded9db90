/*
 * Checks the sizes and places that rows, lists, grids and fitters give to their children, and how
 * a rectangle's own numbers relate to its anchors. Most layout tests build a tree with Box, let
 * TestGame run the layout, and compare the text from Places with figures worked out by hand. After
 * a change the layout has to run again, through a frame or a direct call, before the places are
 * read.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public class UiLayoutTests
{
    private static UiRect Box(SceneObject parent, float width, float height) =>
        UiRect.Create("box", parent).Place(new Vector2(0.5f), new Vector2(width, height), default);

    /// <summary>Left, top, width and height in the parent, as a reader of the screen would measure them.</summary>
    private static string Places(SceneObject parent) => string.Join(' ', parent.Children
        .Where(child => child.IsActive && child.Get<LayoutItem>() is not { IsIgnored: true })
        .Select(child =>
        {
            // Rect is measured from a box's own pivot with Y upwards, so the local position is
            // added and the top is taken from the parent's upper edge. A centred box of 100 at X
            // -115 in a parent of 500 gives -115 - 50 + 250 = 85 as its left.
            var (place, inner, outer) = (child.LocalPosition, child.Rect!.Rect, parent.Rect!.Rect);
            var (left, top) = (place.X + inner.XMin - outer.XMin, outer.YMax - place.Y - inner.YMax);
            return $"{left},{top},{inner.Width}x{inner.Height}";
        }));

    [Fact]
    public void A_row_shares_its_room_as_its_children_ask()
    {
        HorizontalLayout row = null!;
        LayoutItem first = null!;
        using var game = TestGame.OnCanvas(canvas =>
        {
            row = Box(canvas, 500, 100).Object.Add<HorizontalLayout>(row =>
            {
                // The order is left, top, right, bottom. The upright room is thus 20 to 100 with
                // its middle at 60, which puts a child 50 high at 35 and one 40 high at 40.
                row.Padding = new Margins(10, 20, 30, 0);
                row.Spacing = 10;
                row.Align = new Vector2(0.5f);
            });
            first = Box(row.Object, 100, 50).Object.Add<LayoutItem>();
            Box(row.Object, 200, 40);
            Box(row.Object, 999, 999).Object.SetActive(false);
            Box(row.Object, 1, 1).Object.Add<LayoutItem>().IsIgnored = true;
        });
        // (500 - 40 - 310) / 2 = 75 units are free at each side.
        Assert.Equal("85,35,100x50 195,40,200x40", Places(row.Object));

        row.ChildWidths = ChildSize.Preferred;
        // Padding and spacing leave 450 units. The second child keeps its 200, and the flexible
        // one takes the remaining 250.
        first.FlexibleWidth = 1;
        game.Frame();
        Assert.Equal("10,35,250x50 270,40,200x40", Places(row.Object));

        // Too narrow: the first gives way down to its least width.
        first.MinWidth = 50;
        first.PreferredWidth = 100;
        // Now 300 - 40 - 10 = 250 units are left for a demand of 300, so the first gives up 50 and
        // reaches its least width exactly.
        row.Object.Rect!.SizeDelta = new Vector2(300, 100);
        row.ChildHeights = ChildSize.Fill;
        game.Frame();
        Assert.Equal("10,20,50x80 70,20,200x80", Places(row.Object));

        // A layout that is switched off leaves its children where they are, so the new spacing has
        // no effect.
        row.Enabled = false;
        row.Spacing = 99;
        game.Frame();
        Assert.Equal("10,20,50x80 70,20,200x80", Places(row.Object));
    }

    [Fact]
    public void A_list_grows_with_its_rows()
    {
        VerticalLayout list = null!;
        GridLayout grid = null!;
        var resized = 0;
        using var game = TestGame.OnCanvas(canvas =>
        {
            list = Box(canvas, 300, 10).Object.Add<VerticalLayout>(list =>
            {
                list.Spacing = 5;
                list.ChildWidths = list.ChildHeights = ChildSize.Preferred;
            });
            list.Object.Add<ContentFitter>().FitsHeight = true;
            Box(list.Object, 100, 40);
            grid = UiRect.Create("grid", list.Object).Object.Add<GridLayout>(grid =>
            {
                grid.CellSize = new Vector2(90, 30);
                grid.Spacing = new Vector2(10, 5);
                grid.Columns = 3;
            });
            for (var i = 0; i < 4; i++)
            {
                Box(grid.Object, 1, 1);
            }
            list.Object.Rect!.Resized += () => resized++;
        });
        // Three cells of 90 with two gaps of 10 make the grid 290 wide, and four cells need two
        // lines, 30 + 5 + 30 = 65. The list is then 40 + 5 + 65 = 110 high, reached in a single
        // resize although a grid is nested in it.
        Assert.Equal("0,0,100x40 0,45,290x65", Places(list.Object));
        Assert.Equal("0,0,90x30 100,0,90x30 200,0,90x30 0,35,90x30", Places(grid.Object));
        Assert.Equal(110, list.Object.Rect!.Height);
        Assert.Equal(1, resized);

        grid.Object.Children[3].Destroy();
        list.Object.Children[0].SiblingIndex = 1;
        Box(list.Object, 20, 20);
        // Called directly, without a frame, so the destroyed cell and the new order must already
        // count: one line of cells comes first, then the box of 40, then the new one.
        game.Game.Layout.Run();
        Assert.Equal("0,0,290x30 0,35,100x40 0,80,20x20", Places(list.Object));

        grid.Columns = null;
        list.ChildWidths = ChildSize.Fill;
        // Two columns need 90 + 10 + 90 = 190, one more than there is, so the three cells stand in
        // one column, 3 * 30 + 2 * 5 = 100 high. The fitter replaces the height of 0.
        list.Object.Rect.SizeDelta = new Vector2(189, 0);
        game.Frame();
        Assert.Equal("0,0,90x30 0,35,90x30 0,70,90x30", Places(grid.Object));
        Assert.Equal(100 + 5 + 40 + 5 + 20, list.Object.Rect.Height);
    }

    [Fact]
    public void A_balloon_fits_its_text()
    {
        Label label = null!;
        LayoutItem room = null!;
        using var game = TestGame.OnCanvas(canvas =>
        {
            var balloon = Box(canvas, 0, 0).Object.Add<VerticalLayout>(balloon =>
            {
                balloon.Padding = new Margins(20, 10, 20, 10);
                balloon.ChildWidths = balloon.ChildHeights = ChildSize.Preferred;
            });
            balloon.Object.Add<ContentFitter>(fitter => fitter.FitsWidth = fitter.FitsHeight = true);
            label = Box(balloon.Object, 0, 0).Object.Add<Label>(label => label.Text = "Stuck?");
            room = label.Object.Add<LayoutItem>();
        });
        var balloon = label.Object.Parent!.Rect!;
        var oneLine = label.PreferredSize;
        Assert.Equal(oneLine + new Vector2(40, 20), balloon.Size);

        label.Text = "Stuck? Tap Hint to find a match";
        game.Frame();
        Assert.True(balloon.Width > oneLine.X * 2 + 40);

        // A preferred width caps the balloon, which had grown with its text until now. The text
        // needs more than twice that line, so it takes more than two lines.
        room.PreferredWidth = oneLine.X * 2;
        game.Frame();
        Assert.Equal(oneLine.X * 2 + 40, balloon.Width, 0.01f);
        Assert.True(balloon.Height > oneLine.Y * 2 + 20, "it wraps");
    }

    [Fact]
    public void Sizes_are_right_when_a_closed_panel_is_first_opened()
    {
        SceneObject panel = null!;
        UiRect row = null!;
        var seen = 0f;
        using var game = TestGame.OnCanvas(canvas =>
        {
            panel = Box(canvas, 400, 400).Object;
            panel.SetActive(false);
            panel.Add<VerticalLayout>().ChildWidths = ChildSize.Fill;
            row = Box(panel, 10, 10);
            // Can be assigned after Add because OnCreated waits until the closed panel is opened.
            // By then the row must have the panel's new width of 600, not the 10 it was built
            // with, although no frame has run.
            row.Object.Add<OnFirstOpening>().Created = () => seen = row.Width;
        });
        panel.Rect!.SizeDelta = new Vector2(600, 400);
        panel.SetActive(true);
        Assert.Equal(600, seen);

        // Routines that wait for the end of the frame see what the frame's tweens have changed.
        panel.Rect.ResizeTo(new Vector2(500, 400), 0);
        row.Object.Get<OnFirstOpening>()!.StartRoutine(ReadLater());
        game.Frame();
        Assert.Equal(500, seen);

        IEnumerator<Wait?> ReadLater()
        {
            yield return Wait.EndOfFrame;
            seen = row.Width;
        }
    }

    private sealed class OnFirstOpening : Component
    {
        public Action Created { get; set; } = () => { };

        protected override void OnCreated() => Created();
    }

    [Fact]
    public void A_rectangle_keeps_position_and_size_delta_when_its_anchors_change()
    {
        UiRect parent = null!;
        using var game = TestGame.OnCanvas(canvas => parent = Box(canvas, 200, 100));
        var rect = Box(parent.Object, 20, 10);
        rect.AnchoredPosition = new Vector2(5, 0);
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        Assert.Equal((new Vector2(5, 0), new Vector2(20, 10)), (rect.AnchoredPosition, rect.SizeDelta));
        // With stretched anchors SizeDelta is added to the parent's size: 200 + 20 by 100 + 10.
        Assert.Equal(new Vector2(220, 110), rect.Size);

        // Offsets are the distances of the corners from their anchors, so the width is 200 - 30 -
        // 50 = 120 and the height 100 - 10 = 90.
        rect.OffsetMin = new Vector2(30, 10);
        rect.OffsetMax = new Vector2(-50, 0);
        Assert.Equal("30,0,120x90", Places(parent.Object));
        rect.Pivot = new Vector2(0, 1);
        rect.Object.LocalPosition = new Vector3(-100, 50, 0);
        Assert.Equal("0,0,120x90", Places(parent.Object));
    }
}
