/*
 * Drives the phone's dialogs the way an app does, through Java calls, and checks what appears on
 * the phone layer and what the app's listener hears. A test opens a dialog with Call or
 * LinkOpener, runs the game for half a second and then answers with Choose, which taps a button or
 * presses the back key. Answers land in the listener's list in the order they come, so the tests
 * compare whole lists. Two tests end the first game and start another with a different display;
 * the helpers read the current game at each call and so work with either.
 */
using System.Numerics;
using Engine;
using Phone;

namespace PhoneTests;

/// <summary>What a player sees of the phone, and what tapping it does.</summary>
public sealed class PhoneViewTests : IDisposable
{
    /// <summary>
    /// Shared so that the tests which build a second game start the phone's view in it too.
    /// </summary>
    private static readonly StartHook[] Hooks = [new(StartPhase.BeforeFirstScene, PhoneView.Start)];

    private readonly Listener listener = new();
    /// <summary>
    /// Not readonly, because two tests put another game in its place; Dispose then ends whichever
    /// game is held last.
    /// </summary>
    private TestGame game = new(hooks: Hooks);

    /// <summary>
    /// Looked up anew at each use, since a layer kept in a field would belong to a game that has
    /// been replaced.
    /// </summary>
    private static PhoneLayer Layer => Game.Current.PhoneLayer;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// In the last row null stands for the back key, which has to count as the negative answer.
    /// </summary>
    [Theory]
    [InlineData("Sure", "positive")]
    [InlineData("Never", "negative")]
    [InlineData("Perhaps", "neutral")]
    [InlineData(null, "negative")]
    public void A_question_takes_all_input_until_it_is_answered(string? button, string answer)
    {
        var backKeys = 0;
        game.Game.Input.Keyboard.BackPressed += () => backKeys++;
        Call("NativeAlert", "showAlert", "Title", "Message", "Sure", "Never", "Perhaps");
        game.Run(0.5);

        Choose(button);
        Assert.Equal([answer], listener.Heard);
        // Holds for the null row as well: the Escape that Choose pressed was used up by the dialog
        // and did not reach the app.
        Assert.Equal(0, backKeys);
        Assert.False(Layer.IsShowing);

        // With the dialog gone the same key goes through to the app, which proves that the handler
        // above was attached all along.
        game.Press(Key.Escape);
        Assert.Equal(1, backKeys);
    }

    [Fact]
    public void A_text_is_typed_into_the_phones_dialog()
    {
        Call("NativeAlert", "showInput", "Title", "Message", "Hint", "Send", "Cancel");
        game.Run(0.5);
        var hint = Layer.Canvas.Object.GetAll<Label>().Single(label => label.Text == "Hint");
        Assert.True(hint.Enabled);
        // The wrong last letter is there to be deleted: "com.examplf" loses its "f" to Backspace
        // and gets an "e", which makes "com.example".
        game.Game.Input.Type("com.examplf");
        game.Press(Key.Backspace);
        Assert.False(hint.Enabled);
        game.Game.Input.Type("e");
        // Enter gives the positive answer without a tap on "Send", and the text comes with it.
        game.Press(Key.Enter);
        game.Frame();
        Assert.Equal(["positive com.example"], listener.Heard);
    }

    [Fact]
    public void Tapping_a_star_chooses_all_up_to_it()
    {
        Call("NativeRating", "showRatingDialog", "Title", "Message", "Rate", "Never", "Later");
        game.Run(0.5);
        // The tap on the star is reported at once as "stars 4"; "Rate" then sends the same number
        // as the final answer.
        Choose("Star 4");
        Choose("Rate");
        Assert.Equal(["stars 4", "positive 4"], listener.Heard);
    }

    [Fact]
    public void However_long_a_message_is_its_answers_stay_within_reach()
    {
        // The old game has to end before the new one starts, because Layer finds its game through
        // the static Game.Current.
        game.Dispose();
        var safeArea = new Rect(0, 80, 1080, 1700);
        game = new TestGame(hooks: Hooks, change: setup => setup with { Display = new Display(1080, 1920, safeArea) });
        // 500 times 13 characters make 6500, far more than fits on the display at once, so the
        // text has to scroll.
        var message = string.Concat(Enumerable.Repeat("A long text. ", 500));
        Call("NativeAlert", "showAlert", "Title", message, "A rather long positive answer", "No", "Perhaps");
        game.Run(0.5);

        Assert.All(Layer.Canvas.Object.GetAll<Button>(), button => Assert.True(IsInside(button, safeArea)));
        var text = Layer.Canvas.Object.GetAll<Label>().Single(label => label.Text == message);
        var before = text.Object.Position;
        // The finger moves by 300 and the text has to follow by more than 200, so the check does
        // not ask for an exact match.
        game.Drag(new Vector2(540, 800), new Vector2(540, 1100));
        Assert.True(text.Object.Position.Y > before.Y + 200);

        // The point is the middle of the component; taking half the size away and adding it gives
        // two opposite corners, and both have to lie in the area. The "is var" pattern matches
        // whatever it gets and only names the point.
        static bool IsInside(Component component, Rect area) =>
            TestGame.PointOf(component) is var at && area.Contains(at - component.Object.Rect!.Size / 2)
            && area.Contains(at + component.Object.Rect.Size / 2);
    }

    [Fact]
    public void A_card_names_what_would_open_and_copies_it()
    {
        LinkOpener.Open("https://example.com/terms");
        game.Run(0.5);
        Assert.Contains(Layer.Canvas.Object.GetAll<Label>(), label => label.Text == "https://example.com/terms");
        Choose("ma_phone_share_copy");
        Assert.Equal("https://example.com/terms", game.Game.Clipboard.Text);
        // The close button can still be found here, so copying leaves the card open.
        Choose("hv_button_close");
        Assert.False(Layer.IsShowing);
    }

    [Fact]
    public void The_status_bar_stands_beside_a_cut_out_and_leaves_the_app_its_input()
    {
        game.Dispose();
        // The cut-out covers x 0 to 160 and y 1820 to 1920, exactly the strip that the safe area
        // leaves out at that end.
        var cutOut = new Rect(0, 1820, 160, 100);
        game = new TestGame(hooks: Hooks, change: setup => setup with
        {
            Display = new Display(1080, 1920, new Rect(0, 0, 1080, 1820), [cutOut]),
        });
        using var player = new JavaClass("com.hollin.engine.EnginePlayer");
        using var window = player.GetStatic<JavaObject>("currentActivity").Call<JavaObject>("getWindow");
        window.Call<JavaObject>("getInsetsController").Call("show", 1);
        game.Frame();

        var clock = game.Game.Scenes.FindAll<Label>().Single(label => label.Text == "12:00");
        // The clock's left edge, its middle less half its width, may not lie left of x 160.
        Assert.True(TestGame.PointOf(clock).X - clock.Rect.Width / 2 >= cutOut.XMax);
        // The status bar does not count as showing on the phone layer, which would otherwise take
        // the app's input.
        Assert.False(Layer.IsShowing);
        game.Calendar.Now = game.Calendar.Now.AddMinutes(5);
        game.Frame();
        Assert.Equal("12:05", clock.Text);
    }

    /// <summary>Taps what carries this name, or presses the back key, and waits for the answer.</summary>
    private void Choose(string? button)
    {
        if (button is null)
        {
            game.Press(Key.Escape);
        }
        else
        {
            // Buttons are found by the name of their object, and those that are not running are
            // passed over. First throws if none is left, so a missing button fails the test.
            game.Tap(Layer.Canvas.Object.GetAll<Button>().First(
                found => found.IsRunning && found.Object.Name == button));
        }
        game.Frame(2);
    }

    private void Call(string service, string method, params string[] texts)
    {
        using var player = new JavaClass("com.hollin.engine.EnginePlayer");
        var activity = player.GetStatic<JavaObject>("currentActivity");
        using var plugin = new JavaClass($"com.hollin.android.nativeplugins.{service}");
        // The alert service takes the listener before the texts and the rating service takes it
        // after them; in the wrong order the arguments would not fit the method.
        object[] arguments = service == "NativeAlert" ? [activity, listener, .. texts] : [activity, .. texts, listener];
        plugin.CallStatic(method, arguments);
    }

    /// <summary>
    /// Stands in for the app's Java listener. Its methods are reached by their Java names, so these
    /// must stay as they are, and the arguments decide between the two forms of onPositiveResponse:
    /// a plain question sends none, a text dialog sends the text.
    /// </summary>
    private sealed class Listener() : JavaProxy("com.example.IListener")
    {
        public List<string> Heard { get; } = [];

        public void onPositiveResponse() => Heard.Add("positive");
        public void onPositiveResponse(string text) => Heard.Add("positive " + text);
        public void onNegativeResponse() => Heard.Add("negative");
        public void onNeutralResponse() => Heard.Add("neutral");
        public void onRatingChanged(int stars) => Heard.Add($"stars {stars}");
        public void onPositiveClicked(int stars) => Heard.Add($"positive {stars}");
    }
}
