/*
 * Checks two widgets on small screens built in code: a group of labels that shares one font size,
 * and a button that can be dragged.
 */
using System.Numerics;
using Engine;
using Kit;
using Mahjong;

namespace PlayTests;

public class WidgetTests
{
    [Fact]
    public void Labels_take_the_size_at_which_the_longest_of_them_fits()
    {
        TMPTextAutoSize group = null!;
        using var game = new TestGame(() =>
        {
            var screen = new SceneObject("Screen").Add<Canvas>().Rect;
            group = screen.Object.Add(new TMPTextAutoSize
            {
                _labels = [AddLabel("Go", 0), AddLabel("Shuffle", 100)],
            });

            Label AddLabel(string text, float y) =>
                screen.AddLabel(text, Style.Number with { Size = 72 }, Anchor.Center, 0, y, 150, 80);
        });
        game.Frame(2);
        var (first, second) = (group._labels[0], group._labels[1]);
        // The style asks for 72, at which "Shuffle" is too wide for its box of 150, so the group
        // must shrink; "Go" follows although it would fit at a larger size.
        Assert.InRange(second.FontSize, 18, 60);
        Assert.Equal(second.FontSize, first.FontSize);
        var size = first.FontSize;

        (first.Text, second.Text) = ("Shuffle it all", "Go");
        game.Frame(2);
        // With the longer text now in the other label, the size must fall by at least 1, which
        // shows that the whole group is measured again.
        Assert.InRange(first.FontSize, 18, size - 1);
        Assert.Equal(first.FontSize, second.FontSize);
    }

    [Fact]
    public void A_button_that_is_dragged_stays_on_the_display_and_is_not_clicked()
    {
        DraggableButton draggable = null!;
        var clicks = 0;
        using var game = new TestGame(() =>
        {
            var canvas = new SceneObject("Screen").Add<Canvas>();
            var place = canvas.Rect.Add("Button", Anchor.Center, 0, 0, 200, 100);
            place.Object.Add<Image>();
            draggable = place.Object.Add(new DraggableButton { button = place.Object.Add<Button>() });
            draggable.Setup(canvas);
            draggable.SetOnClick(() => clicks++);
        });
        game.Frame(3);
        game.Tap(draggable);
        Assert.Equal(1, clicks);
        game.Drag(TestGame.PointOf(draggable), new Vector2(5, 1915));
        Assert.Equal(1, clicks);
        // The button is 200 by 100, so its centre stops half a size from the edges: x at 100
        // instead of 5, y at 1920 - 50 = 1870 instead of 1915.
        Assert.Equal(new Vector2(100, 1870), TestGame.PointOf(draggable));
        game.Tap(draggable);
        Assert.Equal(2, clicks);
    }
}
