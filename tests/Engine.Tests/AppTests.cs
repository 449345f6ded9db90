/*
 * Checks the life of a game from start to quit: the order of its hooks, the thread it runs on,
 * what is gone once it ends and what its log passes on. Apart from the log test, Teller components
 * and lambdas write into the list told, and the order of its entries is the proof. A second game
 * can't be made while one is alive, so a test disposes the first before it makes the next. What a
 * hook or a quit handler throws lands in game.Errors and doesn't reach the test.
 */
using Engine;

namespace EngineTests;

public class AppTests
{
    /// <summary>
    /// Both values are static and so outlive a game: the leftovers test fills them in one game and
    /// expects null and a newly made list in the next.
    /// </summary>
    private static readonly AppValue<string?> Plain = new();
    private static readonly AppValue<List<string>> Made = new(() => ["made"]);

    private readonly List<string> told = [];

    [Fact]
    public void Start_hooks_run_in_their_phases_around_the_first_scene()
    {
        // The phase decides the order, and the place in this list decides it within a phase, so
        // "before 1" precedes "before 2". The broken hook stands ahead of "code" in the same
        // phase, yet "code" still runs.
        using var game = new TestGame(
            () => new SceneObject("o").Add(new Teller(told)),
            [
                new StartHook(StartPhase.AfterFirstScene, () => told.Add("after")),
                new StartHook(StartPhase.BeforeFirstScene, () => told.Add("before 1")),
                new StartHook(StartPhase.CodeLoaded, () => throw new InvalidOperationException("broken")),
                new StartHook(StartPhase.BeforeFirstScene, () => told.Add("before 2")),
                new StartHook(StartPhase.CodeLoaded, () => told.Add("code")),
            ]);
        Assert.Equal(["code", "before 1", "before 2", "created", "after"], told);
        Assert.Contains("CodeLoaded", Assert.Single(game.Errors).Text);
    }

    [Fact]
    public void An_app_may_start_on_another_thread_than_that_of_its_frames()
    {
        using var game = new TestGame();
        var starter = new Thread(() => game.Game.Start(new AdHocScene(() => _ = Tell())));
        starter.Start();
        // Join makes sure that told is read after the starter has finished. By then the scene has
        // been set up, but the rest of Tell waits for a frame.
        starter.Join();
        Assert.Equal(["started"], told);
        game.Frame();
        game.Frame();
        Assert.Equal(["started", "went on"], told);

        async Task Tell()
        {
            Assert.True(game.Game.IsMainThread);
            told.Add("started");
            await Task.Yield();
            // Nobody awaits Tell, so an assertion that fails here shows as a missing "went on".
            Assert.True(game.Game.IsMainThread);
            told.Add("went on");
        }
    }

    [Fact]
    public void An_app_that_quits_loses_focus_is_paused_and_saves_what_its_last_hooks_store()
    {
        string folder;
        using (var game = new TestGame(() => new SceneObject("o").Add(new Teller(told))))
        {
            folder = game.DataFolder;
            game.Game.SetFocus(false);
            game.Game.SetFocus(false);
            // Focus has to be back before Quit, since "focus False" is expected from Quit itself
            // once told is cleared.
            game.Game.SetFocus(true);
            told.Clear();
            // The first handler fails, and "notice" shows that the second is still called.
            game.Game.Quitting += () => throw new InvalidOperationException("broken");
            game.Game.Quitting += () => told.Add("notice");
            game.Game.Quit();
            game.Game.Quit();
            Assert.Equal(["focus False", "paused True", "notice", "quit"], told);
            // Teller stores the value in OnQuit, so the preferences must be written after that
            // hook.
            Assert.Contains("\"saved\":1", File.ReadAllText(Path.Combine(folder, "preferences.json")));
            Assert.Single(game.Errors);
        }
        Assert.Equal("destroyed", told[^1]);
    }

    [Fact]
    public void A_second_game_finds_no_leftovers()
    {
        using (var game = new TestGame(() => new SceneObject("o").Add(new Teller(told))))
        {
            Plain.Value = "first";
            Made.Value.Add("first");
            game.Game.Tweens.Value(() => 0f, _ => told.Add("tween"), 1, 9);
            game.Game.Post(() => told.Add("posted"));
            game.Game.Time.Scale = 0;
            // A second game is refused while the first is alive.
            Assert.Throws<InvalidOperationException>(() => new TestGame());
        }
        Assert.Null(Game.CurrentOrNone);
        told.Clear();
        using (var game = new TestGame())
        {
            game.Frame(2);
            Assert.Null(Plain.Value);
            Assert.Equal(["made"], Made.Value);
            // The scale is 1 again although the first game left it at 0, and frames count from the
            // start.
            Assert.Equal((1, 2), (game.Game.Time.Scale, game.Game.Time.Frame));
            Assert.Empty(game.Game.Scenes.Roots);
            Assert.Empty(told);
        }
    }

    [Fact]
    public void The_log_takes_lines_from_all_threads_and_listeners_that_fail()
    {
        using var game = new TestGame();
        var log = game.Game.Log;
        var heard = 0;
        log.Written += _ => throw new InvalidOperationException("A test listener that always fails");
        log.Written += _ => log.Info("written by a listener");
        log.Written += _ => Interlocked.Increment(ref heard);
        Parallel.For(0, 50, i => log.Info($"line {i}"));
        log.IsOn = false;
        log.Info("unheard");
        // One call for each of the 50 lines: had the nested line of the second listener been
        // passed on too, the count would be higher.
        Assert.Equal(50, heard);
        Assert.Equal(50, game.Messages.DistinctBy(message => message.Text).Count());
    }

    private sealed class Teller(List<string> told) : Component
    {
        protected override void OnCreated() => told.Add("created");
        protected override void OnFocus(bool hasFocus) => told.Add($"focus {hasFocus}");
        protected override void OnPaused(bool isPaused) => told.Add($"paused {isPaused}");
        protected override void OnDestroyed() => told.Add("destroyed");

        protected override void OnQuit()
        {
            told.Add("quit");
            Game.Preferences.SetInt("saved", 1);
        }
    }
}
