/*
 * Tests the bridge through which game code calls Java classes by name and gets answers back from
 * them. Calls go out through JavaClass and JavaObject handles, and answers come in through
 * JavaRunnable and JavaProxy objects. Answers are queued and delivered while frames run, on a
 * thread other than the test's, so a test has to run a frame before it looks at the results.
 */
using Phone;

namespace PhoneTests;

public sealed class JavaBridgeTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so no two tests share this game,
    /// and Dispose ends it after each.
    /// </summary>
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_answer_comes_in_a_later_frame_on_the_phones_own_thread()
    {
        using var player = new JavaClass("com.hollin.engine.EnginePlayer");
        using var activity = player.GetStatic<JavaObject>("currentActivity");
        var threads = new List<Thread>();
        activity.Call("runOnUiThread", new JavaRunnable(() => threads.Add(Thread.CurrentThread)));
        activity.Call("runOnUiThread", new JavaRunnable(() => threads.Add(Thread.CurrentThread)));
        // Nothing has run yet: handing over a runnable only queues it, even though the caller goes
        // on without waiting.
        Assert.Empty(threads);

        game.Frame();

        Assert.Equal(2, threads.Count);
        Assert.Same(threads[0], threads[1]);
        Assert.NotSame(Thread.CurrentThread, threads[0]);
    }

    [Fact]
    public void An_answer_that_fails_is_logged_and_the_next_one_still_comes()
    {
        var listener = new Listener();
        // The first answer has the wrong argument type and the second the wrong case in its name.
        // Each is logged as an error, and neither keeps the third from arriving.
        listener.Answer("onPicked", "text where a number belongs");
        listener.Answer("OnPicked", 1);
        listener.Answer("onPicked", 7);

        game.Frame();

        Assert.Equal([7], listener.Picked);
        Assert.Equal(2, game.Errors.Count);
    }

    [Fact]
    public void Answers_come_in_the_order_of_their_time()
    {
        var answers = new List<string>();
        // The later one is posted first, so the order of posting cannot produce the expected
        // result. After 0.3 seconds only the one due at 0.2 has run, and after 0.6 both have.
        Device.Current.Thread.Post(() => answers.Add("late"), afterSeconds: 0.5);
        Device.Current.Thread.Post(() => answers.Add("early"), afterSeconds: 0.2);
        game.Run(0.3);
        Assert.Equal(["early"], answers);
        game.Run(0.3);
        Assert.Equal(["early", "late"], answers);
    }

    [Fact]
    public void Java_takes_only_exact_names_and_types()
    {
        using var effects = new JavaClass("android.os.VibrationEffect");
        // Each of these calls has one thing wrong: an int where Java wants a long, a capital
        // letter, a duration of zero, an unknown class, and a number asked for as text. The call
        // after them is right in all points and succeeds.
        Assert.Throws<JavaException>(() => effects.CallStatic("createOneShot", 10, 255));
        Assert.Throws<JavaException>(() => effects.CallStatic("CreateOneShot", 10L, 255));
        Assert.Throws<JavaException>(() => effects.CallStatic("createOneShot", 0L, 255));
        Assert.Throws<JavaException>(() => new JavaClass("com.example.Missing"));
        Assert.Throws<JavaException>(() => effects.GetStatic<string>("DEFAULT_AMPLITUDE"));
        using var effect = effects.CallStatic<JavaObject>("createOneShot", 10L, 255);
        Assert.Equal("android.os.VibrationEffect", effect.ClassName);
    }

    [Fact]
    public void Every_call_is_written_down_with_its_arguments()
    {
        using var player = new JavaClass("com.hollin.engine.EnginePlayer");
        using var activity = player.GetStatic<JavaObject>("currentActivity");
        using var vibrator = activity.Call<JavaObject>("getSystemService", "vibrator");
        vibrator.Call("vibrate", 20L);

        // Only method calls are listed; fetching the static field leaves no entry. Text is quoted
        // and the number carries its type, so a long can be told from an int.
        Assert.Equal(
            ["android.app.Activity.getSystemService(\"vibrator\")", "android.os.Vibrator.vibrate(long 20)"],
            Device.Current.Calls.All.Select(call => call.ToString()));
    }

    [Fact]
    public void A_released_handle_takes_no_more_calls()
    {
        using var player = new JavaClass("com.hollin.engine.EnginePlayer");
        var activity = player.GetStatic<JavaObject>("currentActivity");
        // Disposing releases this one handle and not the activity behind it, which a newly fetched
        // handle can still use.
        activity.Dispose();
        Assert.Throws<ObjectDisposedException>(() => activity.Call("getSystemService", "vibrator"));
        using var again = player.GetStatic<JavaObject>("currentActivity");
        Assert.True(again.Call<JavaObject>("getSystemService", "vibrator").Call<bool>("hasVibrator"));
    }

    private sealed class Listener() : JavaProxy("com.example.Listener")
    {
        public List<int> Picked { get; } = [];

        /// <summary>
        /// Answers find this method by its exact name, so changing its case would turn the good
        /// answer into an error.
        /// </summary>
        public void onPicked(int number) => Picked.Add(number);
    }
}
