/*
 * Checks who hears a press, click, drag or key. The tests lay plates and boxes at known places,
 * send pointer events through game.Tap, game.Drag or the input itself, and compare the words that
 * Ear and DragEar have written into Heard. TakeHeard empties that list, so every comparison covers
 * what happened since the one before. Time matters in some tests, as a quick second tap is treated
 * differently from a later one.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public class InputTests
{
    /// <summary>
    /// Static, so that components deep in a scene can write to it without being handed a list. The
    /// tests of this class share it and must not run side by side.
    /// </summary>
    private static readonly List<string> Heard = [];

    /// <summary>Writes down what it hears.</summary>
    private class Ear : Component, IPointerPress, IPointerClick
    {
        public void OnPointerDown(PointerEvent e) => Heard.Add($"{Object} down");

        /// <summary>
        /// This also comes when a press is lost, for instance with the focus. A click then doesn't
        /// follow.
        /// </summary>
        public void OnPointerUp(PointerEvent e) => Heard.Add($"{Object} up");

        public void OnPointerClick(PointerEvent e) => Heard.Add($"{Object} click");
    }

    /// <summary>
    /// It hears presses and clicks as well, so a test can tell whether a drag replaces them or
    /// comes on top.
    /// </summary>
    private sealed class DragEar : Ear, IPointerDrag
    {
        public void OnPotentialDrag(PointerEvent e) => Heard.Add($"{Object} potential");

        public void OnBeginDrag(PointerEvent e) => Heard.Add($"{Object} begin");

        public void OnDrag(PointerEvent e) => Heard.Add($"{Object} drag");

        public void OnEndDrag(PointerEvent e) => Heard.Add($"{Object} end");
    }

    /// <summary>
    /// xUnit makes a new instance for each test, so this clears what an earlier test left behind.
    /// </summary>
    public InputTests() => Heard.Clear();

    private static string TakeHeard()
    {
        var text = string.Join(", ", Heard);
        Heard.Clear();
        return text;
    }

    private static Canvas NewCanvas(string name = "Canvas") => new SceneObject(name).Add<Canvas>();

    private static Image Plate(string name, SceneObject parent, Vector2 size, Vector2 place = default)
    {
        // With the anchor at zero, place counts from the parent's corner. A plate put straight on
        // a canvas is therefore hit by a tap at the same numbers.
        var rect = UiRect.Create(name, parent).Place(Vector2.Zero, size, place);
        return rect.Object.Add<Image>();
    }

    [Fact]
    public void A_press_reaches_the_frontmost_listener_and_comes_back_to_it()
    {
        Image button = null!;
        using var game = new TestGame(() =>
        {
            var canvas = NewCanvas();
            button = Plate("button", canvas.Object, new Vector2(100), new Vector2(200));
            button.Object.Add<Ear>();
            // The label lies on the button and has no Ear, so a press on it must find the listener
            // among its parents.
            Plate("label", button.Object, new Vector2(50), new Vector2(50));
            Plate("behind", canvas.Object, new Vector2(100), new Vector2(500)).Object.Add<Ear>();
            // It has the same size and place as "behind", and what is added later lies in front.
            Plate("front", canvas.Object, new Vector2(100), new Vector2(500)).Object.Add<Ear>();
        });
        game.Tap(button);
        Assert.Equal("button down, button up, button click", TakeHeard());

        game.Tap(new Vector2(500));
        Assert.Equal("front down, front up, front click", TakeHeard());

        // The release is over "front", so the button gets its up without a click, and "front"
        // hears nothing of a press that began elsewhere.
        game.Drag(new Vector2(200), new Vector2(500));
        Assert.Equal("button down, button up", TakeHeard());

        game.Game.Input.PointerDown(0, new Vector2(200));
        game.Frame();
        // Losing the focus ends the press with an up. The real release below must then add
        // nothing, neither a second up nor a click.
        game.Game.SetFocus(false);
        game.Frame();
        game.Game.Input.PointerUp(0, new Vector2(200));
        game.Frame();
        Assert.Equal("button down, button up", TakeHeard());

        // Both ends of a quick click arrive within one frame.
        game.Game.Input.PointerDown(0, new Vector2(200));
        game.Game.Input.PointerUp(0, new Vector2(200));
        game.Frame();
        Assert.Equal("button down, button up, button click", TakeHeard());
    }

    [Fact]
    public void A_drag_takes_the_press_from_what_lies_on_the_dragged_thing()
    {
        using var game = new TestGame(() =>
        {
            var list = Plate("list", NewCanvas().Object, new Vector2(800), new Vector2(400));
            list.Object.Add<DragEar>();
            Plate("row", list.Object, new Vector2(100), new Vector2(100)).Object.Add<Ear>();
        });
        // A way of 10 is too short to count as a drag, so the row keeps its click. The list learns
        // of the possible drag along with the press.
        game.Drag(new Vector2(100), new Vector2(110, 100), seconds: 0);
        Assert.Equal("row down, list potential, row up, row click", TakeHeard());

        // A way of 100 is a drag: the row gets its up before the list begins, and no click.
        game.Drag(new Vector2(100), new Vector2(200, 100), seconds: 0);
        Assert.Equal("row down, list potential, row up, list begin, list drag, list end", TakeHeard());

        // Here the list is both pressed and dragged, so no press is taken away and its click still
        // comes, before the end of the drag.
        game.Drag(new Vector2(600), new Vector2(700), seconds: 0);
        Assert.Equal(
            "list down, list potential, list begin, list drag, list up, list click, list end", TakeHeard());
    }

    [Fact]
    public void Boxes_of_the_world_are_hit_in_drawing_order_and_behind_blocking_screens()
    {
        Canvas canvas = null!;
        SpriteDrawer near = null!;
        SpriteDrawer far = null!;
        CanvasGroup shade = null!;
        using var game = new TestGame(() =>
        {
            new SceneObject("camera").Add<Camera>();
            near = Tile("near", z: 1);
            far = Tile("far", z: 2);
            canvas = NewCanvas();
            canvas.Camera = Camera.Main;
            canvas.SortingLayer = default;
            canvas.Order = 5;
            shade = canvas.Object.Add<CanvasGroup>();
            // Invisible, yet it catches hits: blocking depends on BlocksHits and not on alpha.
            shade.Alpha = 0;
            canvas.Object.Add<Image>().Object.Add<Ear>();
        });
        SpriteDrawer Tile(string name, float z)
        {
            // The box and the Ear sit on the tile while the drawer sits on a child. The Order set
            // on that child still ranks the box.
            var tile = new SceneObject(name) { LocalPosition = new Vector3(0, 0, z) };
            tile.Add<BoxCollider>();
            tile.Add<Ear>();
            return new SceneObject("face", tile).Add<SpriteDrawer>();
        }

        Look();
        Assert.Equal("Canvas down, Canvas up, Canvas click", TakeHeard());

        // An order of 10 beats the canvas with its 5, which lay in front of both tiles before.
        far.Order = 10;
        Look();
        Assert.Equal("far down, far up, far click", TakeHeard());

        far.Order = 0;
        // The canvas now lets presses through. Both tiles have order 0, so z decides, and 1 comes
        // before 2.
        shade.BlocksHits = false;
        Look();
        Assert.Equal("near down, near up, near click", TakeHeard());

        game.Game.Input.ReachesWorld = false;
        Look();
        shade.BlocksHits = true;
        // The canvas is deaf now and the world is still shut off, so this second look finds no
        // listener either.
        canvas.TakesInput = false;
        Look();
        Assert.Equal("", TakeHeard());

        // ReachesWorld is still false, which shows that it silences the boxes and not the canvas.
        canvas.TakesInput = true;
        Look();
        Assert.Equal("Canvas down, Canvas up, Canvas click", TakeHeard());

        // Long enough after the last press not to be the second half of a double click.
        void Look()
        {
            game.Run(0.5);
            game.Tap(near);
        }
    }

    [Fact]
    public void Every_finger_has_its_own_press()
    {
        using var game = new TestGame(() =>
        {
            var canvas = NewCanvas();
            Plate("a", canvas.Object, new Vector2(100), new Vector2(200)).Object.Add<Ear>();
            Plate("b", canvas.Object, new Vector2(100), new Vector2(500)).Object.Add<Ear>();
        });
        var input = game.Game.Input;
        input.PointerDown(0, new Vector2(200));
        input.PointerDown(1, new Vector2(500));
        game.Frame();
        Assert.Equal(2, input.Touches.Count);
        input.PointerUp(0, new Vector2(200));
        input.PointerUp(1, new Vector2(500));
        game.Frame();
        Assert.Empty(input.Touches);
        // A click follows the up of its own finger, before the up of the next one is told.
        Assert.Equal("a down, b down, a up, a click, b up, b click", TakeHeard());
    }

    [Fact]
    public void The_phone_takes_all_input_while_it_shows_something()
    {
        using var game = new TestGame(() =>
        {
            Plate("game", NewCanvas().Object, new Vector2(100), new Vector2(200)).Object.Add<Ear>();
        });
        game.Game.Input.Keyboard.BackPressed += () => Heard.Add("app back");
        game.Game.PhoneLayer.Keyboard.BackPressed += () => Heard.Add("phone back");
        // The dialog hangs on the canvas of the phone layer and not in the scene, so it is still
        // there after another scene is loaded.
        var dialog = Plate("dialog", game.Game.PhoneLayer.Canvas.Object, new Vector2(100), new Vector2(500));
        dialog.Object.Add<Ear>();

        game.Game.Scenes.Load(new AdHocScene(() => { }));
        game.Frame();
        game.Tap(new Vector2(200));
        game.Tap(dialog);
        game.Press(Key.Escape);
        Assert.Equal("dialog down, dialog up, dialog click, phone back", TakeHeard());

        // With nothing shown on the phone layer, the back key goes to the app again.
        dialog.Object.SetActive(false);
        game.Press(Key.Escape);
        Assert.Equal("app back", TakeHeard());
    }

    [Fact]
    public void The_second_half_of_a_double_click_spares_what_the_first_has_uncovered()
    {
        using var game = new TestGame(() =>
        {
            var canvas = NewCanvas();
            Plate("below", canvas.Object, new Vector2(100), new Vector2(200)).Object.Add<Ear>();
            var above = Plate("above", canvas.Object, new Vector2(100), new Vector2(200)).Object;
            // The first tap hides this plate, so a second tap at the same place would land on
            // "below".
            above.Add<Button>().Clicked = () => above.SetActive(false);
        });
        game.Tap(new Vector2(200));
        game.Tap(new Vector2(200));
        // The second tap came too soon after the first, so "below" hears none of it, not even the
        // down.
        Assert.Equal("", TakeHeard());

        game.Run(0.5);
        game.Tap(new Vector2(200));
        // Another quick pair, but this time the first tap uncovers nothing, and both halves count.
        game.Tap(new Vector2(200));
        Assert.Equal("below down, below up, below click, below down, below up, below click", TakeHeard());
    }

    /// <summary>
    /// Each row holds the wait before the first tap, the pause between taps and the seconds until
    /// an answer counts. Tapping from 0.1 on with pauses of up to 0.2 delays it to 2 seconds. A
    /// longer pause, or a first tap at 0.4, leaves it at 1.
    /// </summary>
    [Theory]
    [InlineData(0.1, 0, 2)]
    [InlineData(0.1, 0.2, 2)]
    [InlineData(0.1, 0.4, 1)]
    [InlineData(0.1, 0.8, 1)]
    [InlineData(0.4, 0, 1)]
    public void What_opens_unasked_waits_for_a_player_who_goes_on_tapping(
        double firstTap, double pause, double answeredAfter)
    {
        const double held = 0.35;
        SceneObject question = null!;
        using var game = new TestGame(() =>
        {
            question = Plate("question", NewCanvas().Object, new Vector2(100), new Vector2(200)).Object;
            question.Add<TapGuard>();
            Plate("answer", question, new Vector2(100), new Vector2(50)).Object.Add<Ear>();
        });
        // The second round shows that the guard starts afresh when the question opens again.
        for (var opening = 1; opening <= 2; opening++)
        {
            var openedAt = game.Game.Time.RealNow;
            double pressedAt;
            game.Run(firstTap);
            // Taps go on until one is heard. The limit of 5 seconds ends the loop if none ever is,
            // and the range below then fails.
            do
            {
                pressedAt = game.Game.Time.RealNow - openedAt;
                // A drag from a point to itself is a tap that lasts for the given time.
                game.Drag(new Vector2(200), new Vector2(200), held);
                game.Run(pause);
            }
            while (TakeHeard() == "" && pressedAt < 5);
            // The first tap after the guard gives way may come almost one round late. For a pause
            // of 0.4, presses at about 0.1, 0.85 and 1.6 give 1.6, within 1 to 1.85.
            Assert.InRange(pressedAt, answeredAfter, answeredAfter + held + pause + 0.1);

            // What happened before it opens anew doesn't count.
            game.Run(1);
            question.SetActive(false);
            question.SetActive(true);
        }
    }

    [Fact]
    public void An_answer_that_fails_ends_only_itself()
    {
        using var game = new TestGame(() => Plate("a", NewCanvas().Object, new Vector2(100)).Object.Add<Ear>());
        var typed = "";
        // This handler is added first, so the other one gets the text only if the failure is
        // caught between them.
        game.Game.Input.Keyboard.Typed += _ => throw new InvalidOperationException("broken");
        game.Game.Input.Keyboard.Typed += text => typed += text;
        game.Game.Input.Type("é");
        game.Frame();
        Assert.Equal("é", typed);
        Assert.Single(game.Errors);
    }
}
