/*
 * Drives a multi-line text field through simulated keys, taps, drags and the wheel, and checks its
 * text, caret, scrolling and marking. Most tests get their field from Open, which lays it on a
 * test canvas, and fill it with Type, which taps the field before it sends text. Input takes
 * effect on the game's frames, so tests run some frames before they read scroll positions or
 * scroll bars. Heights grow upwards: a caret in a higher line has the larger Y.
 */
using System.Numerics;
using Engine;
using Kit;

namespace KitTests;

public class TextAreaTests
{
    private static readonly Vector2 Place = new(300, 200);

    [Fact]
    public void Keys_move_the_caret_from_line_to_line()
    {
        using var game = Open(out var field);
        Type(game, "one", "three", "5");
        // Up keeps the caret's place across the line. It stood behind the single character 5, so
        // it lands behind the t and the < splits t from hree.
        game.Press(Key.Up);
        game.Game.Input.Type("<");
        game.Press(Key.End);
        game.Game.Input.Type(">");
        game.Press(Key.Up);
        game.Press(Key.Home);
        game.Game.Input.Type("-");
        // There is no line above the first one. Whether Up stays behind the dash or goes to the
        // start, Backspace must not damage the word, so the comparison below ignores a dash that
        // is left.
        game.Press(Key.Up);
        game.Press(Key.Backspace);
        Assert.Equal("one\nt<hree>\n5", field.Text.Replace("-", ""));
        game.Press(Key.Down);
        game.Press(Key.Down);
        // Two steps reach the last line from the first; the third has nowhere to go and must leave
        // the caret there.
        game.Press(Key.Down);
        game.Press(Key.End);
        game.Game.Input.Type("!");
        game.Frame();
        Assert.EndsWith("\n5!", field.Text);
    }

    [Fact]
    public void The_end_of_a_line_that_goes_on_is_in_that_line()
    {
        using var game = Open(out var field);
        Type(game, "words that need more than one line to be written down");
        game.Press(Key.Home);
        var start = LineOfCaret(field);
        // The line was wrapped, not ended with Enter, so no character parts its end from the start
        // of the next line. End must still show the caret in the upper one.
        game.Press(Key.Up);
        game.Press(Key.End);
        Assert.True(LineOfCaret(field) > start);
        var before = LineOfCaret(field);
        // A tap far to the right of the text also means the end of the line at that height, and
        // must not slip to the start of the next.
        game.Tap(TestGame.PointOf(field.Label) with { X = 10_000 });
        Assert.Equal(before, LineOfCaret(field));
    }

    [Fact]
    public void A_long_text_scrolls_to_the_caret_and_then_as_the_player_likes()
    {
        using var game = Open(out var field);
        game.Tap(field);
        Assert.False(HasBar(field));
        Type(game, [.. Enumerable.Range(1, 20).Select(line => $"Line {line}")]);
        game.Frame(2);
        Assert.True(HasBar(field));
        // Zero is the bottom of the text, where the caret stands after typing, and one is the top.
        Assert.Equal(0, field.Scroll!.NormalizedPosition.Y, 0.1f);

        game.Game.Input.Wheel(TestGame.PointOf(field), new Vector2(0, 50));
        game.Run(0.5);
        Assert.Equal(1, field.Scroll.NormalizedPosition.Y, 0.01f);
        // Typing brings the view back to the caret although the wheel had moved it to the top.
        game.Game.Input.Type("!");
        game.Frame(2);
        Assert.Equal(0, field.Scroll.NormalizedPosition.Y, 0.1f);
        field.Text = "";
        game.Frame(2);
        Assert.False(HasBar(field));
    }

    [Fact]
    public void A_drag_marks_lines_where_there_are_any_and_else_moves_the_page()
    {
        TextField field = null!;
        Column page = null!;
        using var game = TestGame.OnCanvas(canvas =>
        {
            page = canvas.Rect!.Add("Place", Anchor.BottomLeft, 400, 400, 600, 600).AddColumn(ColumnLook.Dense);
            field = page.AddTextArea("Write", 400);
            // The extra room makes the page taller than its frame, so that it can be dragged at
            // all.
            page.AddRoom(1000);
        });
        game.Frame();
        var place = TestGame.PointOf(field);
        // The field is still empty, so the drag has nothing to mark and carries the page along,
        // field included.
        game.Drag(place, place with { Y = place.Y + 100 });
        Assert.True(TestGame.PointOf(field).Y > place.Y + 50);

        Type(game, [.. Enumerable.Range(1, 20).Select(line => $"Line {line}")]);
        game.Frame(2);
        // The first drag moved the page, so the field's point has to be read again.
        place = TestGame.PointOf(field);
        game.Drag(place with { X = place.X + 200 }, new Vector2(0, 10_000), seconds: 1);
        game.Press(Key.Copy);
        Assert.StartsWith("Line 1\nLine 2\n", game.Game.Clipboard.Text);
        Assert.Equal(place.Y, TestGame.PointOf(field).Y);
        var mark = field.Label.Style.MarkColor;
        Assert.True(game.Game.Drawing.List.Quads.ToArray().Count(quad => quad.Top == mark) > 20);
    }

    private static TestGame Open(out TextField field)
    {
        // A lambda cannot capture an out parameter, so a local takes the field and is handed over
        // afterwards.
        TextField made = null!;
        var game = TestGame.OnCanvas(canvas =>
            made = canvas.Rect!.AddTextArea("Write", Anchor.BottomLeft, Place.X, Place.Y, 500, 300));
        field = made;
        return game;
    }

    private static void Type(TestGame game, params string[] lines)
    {
        game.Tap(game.Game.Scenes.Find<TextField>()!);
        foreach (var (place, line) in lines.Index())
        {
            // Enter goes between the lines, not before the first, so the text gets no leading
            // empty line.
            if (place > 0)
            {
                game.Press(Key.Enter);
            }
            game.Game.Input.Type(line);
        }
        game.Frame();
    }

    private static bool HasBar(TextField field) => field.Scroll!.VerticalBar!.IsRunning;

    private static float LineOfCaret(TextField field) => TestGame.PointOf(field.Caret).Y;
}
