/*
 * Feeds pointer, wheel and key input to the canvas controls and checks what they show and report.
 * A test builds its scene in the callback of TestGame.OnCanvas, keeps the components in locals
 * declared before it, and then alternates input with frames. Plate, AddField and BuildLists put
 * boxes at known display coordinates, counted from the lower left corner with Y upwards, so the
 * points used in the tests follow from the sizes given there. Reports are collected in lists or
 * counters, so one report too many fails a test as surely as a missing one.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public class UiControlTests
{
    /// <summary>
    /// Anchor and pivot are both the lower left corner, so place is the distance between the
    /// corners of box and parent. A plate of 100 at (100, 100) covers 100 to 200 both ways, with
    /// (150, 150) as its middle.
    /// </summary>
    private static Image Plate(string name, SceneObject parent, Vector2 size, Vector2 place)
    {
        var image = UiRect.Create(name, parent).Place(Vector2.Zero, size, place).Object.Add<Image>();
        image.Rect.Pivot = Vector2.Zero;
        return image;
    }

    [Fact]
    public void A_button_shows_its_state_and_answers_only_when_it_may()
    {
        var clicks = 0;
        var states = new List<ControlState>();
        Button button = null!;
        Image icon = null!;
        CanvasGroup panel = null!;
        var up = new Sprite("up", new TestPicture(40, 40));
        var down = new Sprite("down", new TestPicture(40, 40));
        using var game = TestGame.OnCanvas(canvas =>
        {
            panel = UiRect.Create("panel", canvas).Stretch().Object.Add<CanvasGroup>();
            var face = Plate("button", panel.Object, new Vector2(100), new Vector2(100));
            icon = Plate("icon", face.Object, new Vector2(20), default);
            button = face.Object.Add<Button>(button =>
            {
                button.Clicked = () => clicks++;
                button.Graphics = [face, icon];
                button.Sprites = new StateSprites(up, down);
                button.StateChanged += states.Add;
            });
        });
        var input = game.Game.Input;
        input.PointerMove(0, new Vector2(150));
        game.Run(0.2);
        Assert.Equal(1.06f, icon.Tint.R);

        // Neither an invisible panel nor a stopped clock may keep the button from answering: tint,
        // sprite and click below still work.
        panel.Alpha = 0;
        game.Game.Time.Scale = 0;
        input.PointerDown(0, new Vector2(150));
        game.Run(0.2);
        Assert.Equal(Color.White, icon.Tint);
        Assert.Equal(down, button.Object.Get<Image>()!.Sprite);
        input.PointerUp(0, new Vector2(150));
        game.Frame();
        Assert.Equal(up, button.Object.Get<Image>()!.Sprite);
        Assert.Equal(1, clicks);
        input.PointerLeave();
        game.Run(0.2);
        Assert.Equal([ControlState.Hovered, ControlState.Pressed, ControlState.Hovered, ControlState.Normal], states);

        // A panel that is moving takes no input, and nothing of it flashes.
        states.Clear();
        panel.Interactable = false;
        game.Tap(button);
        button.Click();
        // Switched on again before the frame, so a block by the group leaves no trace in the list,
        // unlike the button's own switch further down, which reports Disabled. Click() from code
        // is refused just as the tap is.
        panel.Interactable = true;
        game.Frame();
        Assert.Equal(1, clicks);
        Assert.Empty(states);

        button.Interactable = false;
        game.Tap(button);
        Assert.Equal([ControlState.Disabled], states);
        game.Run(0.2);
        Assert.Equal(button.Colors.Disabled, icon.Tint);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Toggles_sliders_and_scrollbars_report_real_changes_only()
    {
        var heard = new List<object>();
        Toggle toggle = null!;
        Slider slider = null!;
        Scrollbar bar = null!;
        using var game = TestGame.OnCanvas(canvas =>
        {
            toggle = Plate("toggle", canvas, new Vector2(100), default).Object.Add<Toggle>();
            toggle.Mark = Plate("mark", toggle.Object, new Vector2(50), default);
            toggle.Changed = on => heard.Add(on);
            slider = Plate("slider", canvas, new Vector2(400, 50), new Vector2(200, 0)).Object.Add<Slider>();
            slider.Handle = Plate("knob", slider.Object, new Vector2(40), default).Rect;
            slider.Handle.Pivot = new Vector2(0.5f);
            slider.Max = 4;
            slider.IsWhole = true;
            slider.Changed = value => heard.Add(value);
            bar = Plate("bar", canvas, new Vector2(50, 400), new Vector2(700, 0)).Object.Add<Scrollbar>();
            bar.Handle = Plate("grip", bar.Object, default, default).Rect;
            bar.IsVertical = true;
            bar.Size = 0.5f;
            bar.Changed = value => heard.Add(value);
        });
        Assert.False(toggle.Mark!.Enabled);
        game.Tap(toggle);
        // The tap has already switched it on, so this changes nothing and is not heard.
        // SetSilently does change it, unheard, and the mark still follows.
        toggle.IsOn = true;
        toggle.SetSilently(false);
        Assert.Equal([true], Take());
        Assert.False(toggle.Mark.Enabled);

        // The slider runs from 200 to 600, so 410 is a little past the middle, about 2.1 of 4.
        // That rounds to 2, and the knob snaps to 400 instead of staying under the finger.
        game.Tap(new Vector2(410, 25));
        Assert.Equal([2f], Take());
        Assert.Equal(400, TestGame.PointOf(slider.Handle!).X);
        game.Drag(new Vector2(410, 25), new Vector2(900, 25));
        Assert.Equal([3f, 4f], Take());
        // Nothing here is a change to report: the first call is silent, Max is 4 already, and 1.2
        // rounds to the 1 that is held.
        slider.SetSilently(1);
        slider.Max = 4;
        slider.Value = 1.2f;
        Assert.Empty(Take());
        slider.Max = 0;
        Assert.Equal([0f], Take());

        // Half of the 400 is grip, which leaves 200 to travel. The press at 50 is on the grip, so
        // it doesn't jump; moving 100 gives 100 / 200 = 0.5 and puts the grip at 100 to 300, with
        // its middle at 200.
        game.Drag(new Vector2(725, 50), new Vector2(725, 150), seconds: 0);
        Assert.Equal([0.5f], Take());
        Assert.Equal(200, TestGame.PointOf(bar.Handle!).Y);

        List<object> Take()
        {
            var taken = heard.ToList();
            heard.Clear();
            return taken;
        }
    }

    /// <summary>A view of 200 units with a list of ten rows of 100 below a wide page.</summary>
    private static (ScrollView Page, ScrollView List, List<int> Clicked) BuildLists(SceneObject canvas)
    {
        var clicked = new List<int>();
        var page = Plate("page", canvas, new Vector2(200), default).Object.Add<ScrollView>();
        page.Content = Plate("wide", page.Object, new Vector2(600, 200), default).Rect;
        page.IsHorizontal = true;
        page.IsVertical = false;
        page.IsElastic = false;
        var list = UiRect.Create("list", page.Content.Object).Place(Vector2.Zero, new Vector2(200), new Vector2(100))
            .Object.Add<ScrollView>();
        list.Object.Add<Viewport>();
        list.Content = UiRect.Create("rows", list.Object);
        // With anchor and pivot at the top, an anchored Y of 0 means the list is at its start;
        // pulling it down past the top makes Y negative.
        list.Content.Pivot = new Vector2(0.5f, 1);
        list.Content.Place(new Vector2(0.5f, 1), new Vector2(200, 1000), default);
        for (var i = 0; i < 10; i++)
        {
            var row = Plate($"row {i}", list.Content.Object, new Vector2(200, 90), new Vector2(0, 900 - i * 100));
            // The loop has a single i for all its rounds, so a lambda capturing it would add 10
            // whichever row is clicked. The copy gives each row its own number.
            var number = i;
            row.Object.Add<Button>().Clicked = () => clicked.Add(number);
        }
        return (page, list, clicked);
    }

    [Fact]
    public void A_text_field_edits_whole_letters_and_keeps_the_caret_in_view()
    {
        TextField field = null!;
        TextField other = null!;
        using var game = TestGame.OnCanvas(canvas => (field, other) = (AddField(canvas, 100), AddField(canvas, 400)));
        game.Game.Input.Type("nobody listens");
        game.Tap(field);
        // The line break is dropped, and the family is several joined code points that count as
        // one letter. Two backspaces therefore remove the last letter and the whole family,
        // leaving abc.
        game.Game.Input.Type("ab\nc👩‍👩‍👧é");
        game.Press(Key.Backspace);
        game.Press(Key.Backspace);
        // This puts the caret after a, so Delete takes b. The second Right finds the caret at the
        // end already, and d makes it acd.
        game.Press(Key.Left);
        game.Press(Key.Left);
        game.Press(Key.Delete);
        game.Press(Key.Right);
        game.Press(Key.Right);
        game.Game.Input.Type("d");
        game.Press(Key.Home);
        game.Press(Key.Backspace);
        game.Game.Input.Type("-");
        game.Press(Key.End);
        game.Press(Key.Delete);
        Assert.Equal("-acd", field.Text);

        game.Game.Input.Type(new string('w', 50));
        game.Frame();
        AssertCaretIsInView();
        game.Press(Key.Home);
        AssertCaretIsInView();

        game.Tap(other);
        game.Game.Input.Type("x");
        game.Frame();
        Assert.Equal(("x", 54, false), (other.Text, field.Text.Length, field.Caret.Enabled));

        void AssertCaretIsInView()
        {
            Assert.True(field.Caret.Enabled);
            Assert.InRange(TestGame.PointOf(field.Caret).X, 100, 400);
        }
    }

    [Fact]
    public void Marked_letters_are_copied_cut_and_replaced()
    {
        TextField field = null!;
        using var game = TestGame.OnCanvas(canvas => field = AddField(canvas, 100));
        var clipboard = game.Game.Clipboard;
        field.Text = "one two six";
        field.Focus();
        game.Press(Key.Copy);
        Assert.Equal("", clipboard.Text);

        // The caret is at the end, so this marks six, and typing ten replaces it. Four steps right
        // from the start mark one and its space, which Cut moves to the clipboard.
        Mark(Key.Left, 3);
        game.Press(Key.Copy);
        game.Game.Input.Type("ten");
        game.Press(Key.Home);
        Mark(Key.Right, 4);
        game.Press(Key.Cut);
        Assert.Equal(("two ten", "one "), (field.Text, clipboard.Text));

        Mark(Key.End);
        // Left drops the mark and puts the caret at its front, so the paste restores one two ten
        // with the caret after the first space. Two marked steps back then cover the e and that
        // space, and Backspace takes both.
        game.Press(Key.Left);
        game.Press(Key.Paste);
        Mark(Key.Left, 2);
        game.Press(Key.Backspace);
        Assert.Equal("ontwo ten", field.Text);

        clipboard.Text = "a\r\nb";
        game.Press(Key.SelectAll);
        game.Press(Key.Paste);
        Assert.Equal("ab", field.Text);

        var start = field.Label.Rect.ToDisplay.Translation;
        game.Drag(start with { X = 395 }, start with { X = 101 });
        Assert.Equal((0, 2), field.Label.Marked);
        game.Press(Key.Delete);
        Assert.Equal("", field.Text);

        void Mark(Key key, int times = 1)
        {
            for (var i = 0; i < times; i++)
            {
                game.Press(key, withShift: true);
            }
        }
    }

    [Fact]
    public void Tab_goes_from_field_to_field_and_Escape_leaves_it_before_the_window_hears()
    {
        TextField[] fields = [];
        using var game = TestGame.OnCanvas(canvas =>
            fields = [AddField(canvas, 100), AddField(canvas, 200), AddField(canvas, 300)]);
        var backs = 0;
        game.Game.Input.Keyboard.BackPressed += () => backs++;
        fields[1].Interactable = false;
        game.Tap(fields[0]);
        // The letter goes to the focused field before Tab moves on, passing over the disabled one:
        // a to the first, b to the third, c to the first after wrapping round, d to the third
        // after wrapping backwards. The focus ends in the first.
        foreach (var (typed, withShift) in new[] { ("a", false), ("b", false), ("c", true), ("d", true) })
        {
            game.Game.Input.Type(typed);
            game.Press(Key.Tab, withShift);
        }
        Assert.Equal(["ac", "", "bd"], fields.Select(field => field.Text));

        game.Press(Key.Escape);
        game.Game.Input.Type("x");
        // The field uses up the first Escape, so BackPressed stays silent and x reaches no field.
        // With no focus left, the second Escape gets through.
        Assert.Equal((false, 0), (TextField.HasAnyFocus, backs));
        game.Press(Key.Escape);
        Assert.Equal((1, "ac"), (backs, fields[0].Text));
    }

    private static TextField AddField(SceneObject canvas, float y)
    {
        var box = Plate("field", canvas, new Vector2(300, 80), new Vector2(100, y));
        var label = UiRect.Create("text", box.Object).Stretch().Object.Add<Label>(label =>
            label.Style = new TextStyle { Alignment = TextAlignment.Left, Wraps = false });
        var caret = UiRect.Create("caret", label.Object).Object.Add<Image>();
        return box.Object.Add<TextField>(field => (field.Label, field.Caret) = (label, caret));
    }

    [Fact]
    public void A_list_follows_the_finger_glides_and_springs_back()
    {
        ScrollView list = null!;
        List<int> clicked = null!;
        var positions = new List<Vector2>();
        using var game = TestGame.OnCanvas(canvas => (_, list, clicked) = BuildLists(canvas));
        list.Changed = positions.Add;
        game.Game.Time.Scale = 0;
        game.Tap(new Vector2(50, 150));
        game.Tap(new Vector2(50, 250));
        Assert.Equal([0], clicked);
        Assert.Empty(positions);

        // Rows of 1000 in a view of 200 leave 800 to scroll, so moving 100 brings the position
        // from 1 to about 1 - 100 / 800 = 0.875. The press begins on row 1, and a drag must not
        // click it.
        game.Drag(new Vector2(50, 50), new Vector2(50, 150), seconds: 0.1);
        var released = list.NormalizedPosition.Y;
        Assert.InRange(released, 0.80f, 0.89f);
        game.Run(3);
        Assert.True(list.NormalizedPosition.Y < released - 0.05f, "it glides on");
        Assert.Equal([0], clicked);

        list.NormalizedPosition = new Vector2(0, 1);
        // The list is at its top, so pulling 80 further stretches it past its end by less than the
        // finger moves, and it springs back afterwards.
        game.Drag(new Vector2(50, 100), new Vector2(50, 20), seconds: 0.1);
        Assert.InRange(list.Content.AnchoredPosition.Y, -60, -20);
        game.Run(2);
        Assert.Equal(0, list.Content.AnchoredPosition.Y, 0.01f);

        list.IsElastic = false;
        game.Drag(new Vector2(50, 100), new Vector2(50, 20));
        Assert.Equal(0, list.Content.AnchoredPosition.Y, 0.01f);

        // The drags were reported too, so they are cleared first. One wheel step moves 0.15 of
        // 800, or 120 units, in a single report.
        positions.Clear();
        game.Game.Input.Wheel(new Vector2(50), new Vector2(0, -1));
        game.Run(0.5);
        Assert.Equal(0.85f, Assert.Single(positions).Y, 0.001f);
    }

    [Fact]
    public void A_drag_across_a_list_goes_to_the_page_around_it()
    {
        ScrollView page = null!;
        ScrollView list = null!;
        Scrollbar bar = null!;
        using var game = TestGame.OnCanvas(canvas =>
        {
            (page, list, _) = BuildLists(canvas);
            bar = Plate("bar", canvas, new Vector2(600, 50), new Vector2(0, 500)).Object.Add<Scrollbar>();
            bar.Handle = Plate("grip", bar.Object, default, default).Rect;
            page.HorizontalBar = bar;
            page.HasInertia = false;
        });
        game.Frame();
        Assert.Equal(1 / 3f, bar.Size, 0.001f);
        // Going 100 sideways and just 10 up, the drag belongs to the page although it starts on
        // the list. The page can travel 600 - 200 = 400, hence 100 / 400 = 0.25.
        game.Drag(new Vector2(150, 100), new Vector2(50, 110));
        Assert.Equal((0.25f, 1f), (page.NormalizedPosition.X, list.NormalizedPosition.Y));
        Assert.Equal(0.25f, bar.Value);

        // The grip is a third of 600 and stands at 100 to 300, so it is taken by its middle and
        // moved over the 300 it has left.
        game.Drag(new Vector2(200, 525), new Vector2(500, 525));
        Assert.Equal(1, page.NormalizedPosition.X);
    }
}
