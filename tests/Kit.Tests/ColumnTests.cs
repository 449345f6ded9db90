/*
 * Checks a Column, whose rows are bound to functions: a row asks its function again and again for
 * what to show, and passes what the player does to a callback. Open builds a column 600 wide in
 * the middle of the canvas and lets the test fill it. Tests change captured locals or tap a row,
 * let frames pass, and compare both sides.
 */
using System.Numerics;
using Engine;
using Kit;

namespace KitTests;

public class ColumnTests
{
    [Fact]
    public void Rows_show_what_their_functions_tell_also_while_the_game_is_paused()
    {
        var (text, isOn, share, choice) = ("one", false, 0f, 0);
        Label label = null!;
        Toggle toggle = null!;
        Slider slider = null!;
        DropDown dropDown = null!;
        using var game = Open(600, column =>
        {
            label = column.AddText(() => text);
            // The callback is for the player's touch alone, so it fails the test if the toggle
            // calls it when isOn changes from code.
            toggle = column.AddToggle("Toggle", _ => Assert.Fail("Nobody has touched it"), () => isOn);
            slider = column.AddSlider("Slider", value => share = value, () => share);
            dropDown = column.AddDropDown(["a", "b"], value => choice = value, () => choice);
        });
        Assert.Equal("one", label.Text);

        game.Game.Time.Scale = 0;
        (text, isOn, share, choice) = ("two", true, 0.5f, 1);
        // The rows were not told of the new values; they find them by asking, which must go on
        // while game time stands still.
        game.Run(0.3);
        Assert.Equal(("two", true, 0.5f, "b"), (label.Text, toggle.IsOn, slider.Value, dropDown.Caption.Text));

        game.Tap(slider);
        Assert.Equal(slider.Value, share);
        game.Tap(dropDown);
        game.Tap(game.Game.Scenes.FindAll<Label>().Last(option => option.Text == "a"));
        Assert.Equal(0, choice);
    }

    [Fact]
    public void A_function_that_fails_leaves_the_other_rows_alone()
    {
        var count = 0;
        Label label = null!;
        using var game = Open(600, column =>
        {
            column.AddText(() => throw new InvalidOperationException("Nothing there"));
            label = column.AddText(() => $"{++count}");
        });
        game.Run(1);
        // The label's count shows that functions are asked more than once, yet the failing one
        // leaves a single error and does not stop the row after it.
        Assert.Single(game.Errors);
        Assert.NotEqual("1", label.Text);
    }

    [Fact]
    public void Rows_lie_below_one_another_and_scroll_when_there_are_too_many()
    {
        using var game = Open(300, column =>
        {
            column.AddText("A text that is much too long for a single line, so that the next row has to give way to it");
            column.AddButton("First");
            column.AddButtons(("Left", () => { }), ("Right", () => { }));
            column.AddPlate("well", ColumnLook.Dense).AddToggle("On a plate");
            column.AddTextField("Last");
        });
        var column = game.Game.Scenes.Find<Column>()!;
        var edges = column.Rect.Object.Children
            .Select(row => (Top: TopOf(row.Rect!), Bottom: TopOf(row.Rect!) - row.Rect!.Height)).ToArray();
        // Y grows upwards, so a row lies below the one before if its top is at least 1 under that
        // one's bottom.
        Assert.All(edges.Zip(edges.Skip(1)), rows => Assert.InRange(rows.Second.Top, 1, rows.First.Bottom - 1));
        Assert.True(edges[0].Top - edges[0].Bottom > 2 * column.Look.Text.Size);
        var pair = game.Game.Scenes.FindAll<Button>().Where(button => button.Object.Name is "Left" or "Right").ToArray();
        Assert.Equal(pair[0].Object.Rect!.Width, pair[1].Object.Rect!.Width);

        // 0 is the lower end, which brings the last row, the text field, into the view of 300 so
        // that a tap can reach it.
        column.Scroll!.NormalizedPosition = Vector2.Zero;
        game.Frame();
        var field = game.Game.Scenes.Find<TextField>()!;
        game.Tap(field);
        Assert.True(field.HasFocus);

        // The shift by 10,000 keeps the edges of rows far below the origin positive, as the lower
        // bound of 1 in the check requires.
        static float TopOf(UiRect row) => 10_000 + row.Object.LocalPosition.Y + row.Rect.YMax;
    }

    [Fact]
    public void A_window_cuts_neither_accents_nor_tails()
    {
        using var game = Open(
            600, column => column.AddWindow(new ColumnLook(), 300).AddText("Ödeme yapıldı, değişiklik yok."));
        game.Frame(2);
        var drawn = game.Game.Drawing.List;
        var text = drawn.Quads.ToArray().Single(quad => quad.Picture is TextPicture);
        var window = drawn.Clips[text.Clip];
        // Origin and Origin + Up are the lower and upper edge of the drawn text; both must lie
        // inside the clip of the window, or marks above and below the letters would be cut.
        Assert.InRange(text.Origin.Y, window.YMin, window.YMax);
        Assert.InRange(text.Origin.Y + text.Up.Y, window.YMin, window.YMax);
    }

    private static TestGame Open(float height, Action<Column> fill) => TestGame.OnCanvas(canvas =>
        fill(canvas.Rect!.Add("Place", Anchor.Center, 0, 0, 600, height).AddColumn(ColumnLook.Dense)));
}
