/*
 * Guards the rule that a frame in which nothing changes creates no garbage. It builds a board of
 * 300 tiles and a canvas with 200 buttons, lets the game run until it has settled, and then
 * compares the thread's allocation counter before and after another hundred frames.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public class UiIdleTests
{
    [Fact]
    public void An_idle_frame_with_a_full_board_and_a_large_hud_allocates_nothing()
    {
        var plain = new Sprite("plain", new TestPicture(40, 40));
        var sliced = plain with { Slice = new Margins(10, 10, 10, 10) };
        using var game = new TestGame(() =>
        {
            new SceneObject("camera").Add<Camera>();
            for (var i = 0; i < 300; i++)
            {
                // The integer operations come first, which gives a grid of 20 columns and 15 rows,
                // a quarter unit apart, in three depths: tile 47 lands at (1.75, 0.5, 2).
                var tile = new SceneObject("tile") { LocalPosition = new Vector3(i % 20 / 4f, i / 20 / 4f, i % 3) };
                tile.Add<BoxCollider>();
                for (var part = 0; part < 3; part++)
                {
                    new SceneObject("part", tile).Add<SpriteDrawer>().Sprite = plain;
                }
            }
            var canvas = new SceneObject("hud").Add<Canvas>().Object;
            for (var i = 0; i < 20; i++)
            {
                var row = UiRect.Create("row", canvas).Stretch(top: i * 90).Object;
                row.Add<CanvasGroup>();
                row.Add<HorizontalLayout>().ChildHeights = ChildSize.Preferred;
                UiRect.Create("title", row).Object.Add<Label>().Text = $"Row {i}";
                for (var j = 0; j < 10; j++)
                {
                    var button = UiRect.Create("button", row).Object;
                    button.Add<Image>().Sprite = sliced;
                    button.Add<Button>();
                    UiRect.Create("icon", button).Stretch().Object.Add<Image>().Sprite = plain;
                }
            }
            var list = UiRect.Create("list", canvas).Object.Add<ScrollView>();
            list.Content = UiRect.Create("content", list.Object);
        });
        game.Game.Input.PointerMove(0, new Vector2(500));
        // These frames take the allocations of the first layout and drawing, so they must run
        // before the counter is read.
        game.Frame(100);

        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Frame(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
