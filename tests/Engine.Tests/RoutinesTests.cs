/*
 * Checks in which frame waits end, what ends a routine, and how posted work and awaits get back to
 * the main thread. Routines are enumerators that yield a Wait, or null for the next frame; they
 * run at once up to their first yield and go on as the test game runs frames. Most tests write
 * lines into the shared list told and compare them through Told, which empties it, so each check
 * sees only what happened since the one before.
 */
using Engine;

namespace EngineTests;

public class RoutinesTests
{
    private readonly List<string> told = [];

    [Fact]
    public void Each_wait_ends_in_its_frame_and_may_be_shared()
    {
        using var game = new TestGame();
        var time = game.Game.Time;
        var ended = new SortedDictionary<string, List<int>>();
        var task = new TaskCompletionSource();
        // Posted work runs inside a frame, so the routines start within the first of the five
        // frames below and count from there.
        game.Game.Post(() =>
        {
            var owner = new SceneObject("owner").Add<Owner>();
            var start = time.Frame;
            var other = owner.StartRoutine(Steps(null, null));
            var shared = new Dictionary<string, Wait?>
            {
                ["0 end of frame"] = Wait.EndOfFrame,
                ["1 next frame"] = null,
                ["1 no time"] = Wait.Seconds(0),
                ["1 true condition"] = Wait.Until(() => true),
                ["2 condition"] = Wait.Until(() => time.Frame == start + 2),
                ["2 routine"] = Wait.For(other),
                ["3 game time"] = Wait.Seconds(0.045),
                ["3 real time"] = Wait.RealSeconds(0.045),
                ["4 tween"] = game.Game.Tweens.Value(() => 0f, _ => { }, 1, 0.045f),
                ["5 task"] = Wait.For(task.Task),
            };
            foreach (var (name, wait) in shared)
            {
                // Two routines wait on the same object, and both must go on in the same frame.
                owner.StartRoutine(Note(name, wait));
                owner.StartRoutine(Note(name, wait));
            }
            // Started once only, as an enumerator can be run through a single time.
            owner.StartRoutine(Note("2 steps", Wait.For(Steps(null, null))));

            IEnumerator<Wait?> Note(string name, Wait? wait)
            {
                yield return wait;
                ended.TryAdd(name, []);
                ended[name].Add(time.Frame - start);
            }
        });
        game.Frame(5);
        // Frames 0 to 4 after the start have run by now, so the next one is the fifth, as the name
        // "5 task" demands.
        task.SetResult();
        game.Frame();

        Assert.Equal(11, ended.Count);
        // The first character of a name is the number of frames its wait must take: '3' - '0' is
        // 3.
        Assert.All(ended, wait => Assert.All(wait.Value, frames => Assert.Equal(wait.Key[0] - '0', frames)));
        // Ten shared waits with two routines each and one single routine make 21; a wait that
        // never ended would be missed here.
        Assert.Equal(21, ended.Values.Sum(frames => frames.Count));
    }

    [Fact]
    public void Game_time_holds_routines_and_real_time_does_not()
    {
        using var game = new TestGame();
        game.Game.Time.Scale = 0;
        // Without an owner the routine is tied to no object.
        var held = game.Game.Routines.Start(null, Steps(Wait.Seconds(0.1)));
        var free = game.Game.Routines.Start(null, Steps(Wait.RealSeconds(0.1)));
        game.Run(1);
        Assert.True(held.IsRunning);
        Assert.False(free.IsRunning);
    }

    [Fact]
    public void A_routine_ends_with_its_object_or_by_itself_and_cleans_up()
    {
        using var game = new TestGame();
        var owner = new SceneObject("parent").Add<Owner>();
        Routine? self = null;
        var routines = new[]
        {
            owner.StartRoutine(Work("stopped", () => { })),
            owner.StartRoutine(Work("stops itself", () => self!.Stop())),
            owner.StartRoutine(Work("switched off", () => { })),
        };
        self = routines[1];
        Assert.Equal(["stopped 1", "stops itself 1", "switched off 1"], Told());

        routines[0].Stop();
        // Stopping from outside runs the finally block at once, before Stop returns.
        Assert.Equal(["stopped ends"], Told());
        game.Frame();
        // A routine that stops itself finishes its step up to the next yield; then its finally
        // block runs, still ahead of the next routine.
        Assert.Equal(["stops itself 2", "stops itself ends", "switched off 2"], Told());

        // Switching off the component leaves its routines running; only switching off the object
        // ends them. On an object that is off, a new routine does not take even its first step.
        owner.Enabled = false;
        Assert.True(routines[2].IsRunning);
        owner.Object.SetActive(false);
        Assert.Equal(["switched off ends"], Told());
        Assert.False(owner.StartRoutine(Work("late", () => { })).IsRunning);
        game.Frame();
        Assert.Empty(Told());

        IEnumerator<Wait?> Work(string name, Action second)
        {
            try
            {
                told.Add($"{name} 1");
                yield return null;
                told.Add($"{name} 2");
                second();
                yield return Wait.For(Steps(Wait.Seconds(9)));
                told.Add($"{name} 3");
            }
            finally
            {
                told.Add($"{name} ends");
            }
        }
    }

    [Fact]
    public void A_failing_routine_or_piece_of_posted_work_ends_alone()
    {
        using var game = new TestGame();
        var good = game.Game.Routines.Start(null, Steps(null, null));
        game.Game.Routines.Start(null, Fail());
        game.Game.Post(() => throw new InvalidOperationException("posted"));
        game.Game.Post(() => told.Add("posted after"));
        game.Frame(2);
        Assert.False(good.IsRunning);
        Assert.Equal(["posted after"], Told());
        // Posted work comes before the routines within a frame, hence this order of the errors.
        Assert.Equal(["posted", "routine"], game.Errors.Select(error => error.Exception?.Message));

        static IEnumerator<Wait?> Fail()
        {
            yield return null;
            throw new InvalidOperationException("routine");
        }
    }

    [Fact]
    public void Awaits_and_posted_work_go_on_in_a_later_frame_on_the_main_thread()
    {
        using var game = new TestGame();
        var main = Environment.CurrentManagedThreadId;
        var answer = new TaskCompletionSource();
        Ask();
        var other = new Thread(() =>
        {
            answer.SetResult();
            game.Game.Post(Again);
        });
        other.Start();
        other.Join();
        // The other thread has set the result, but the rest of Ask must not run there; it waits
        // for a frame.
        Assert.Equal(["asked"], Told());
        game.Frame();
        Assert.Equal(["answered", "again"], Told());
        game.Game.Input.Keyboard.BackPressed += () => game.Game.Post(() => told.Add("back"));
        game.Press(Key.Escape);
        // Work posted while a frame runs waits for the next one. So the frame of the press tells
        // only "again", and Again can post itself anew without holding up the frame.
        Assert.Equal(["again"], Told());
        game.Frame();
        Assert.Equal(["back", "again"], Told());

        async void Ask()
        {
            told.Add("asked");
            await answer.Task;
            // If this failed, "answered" would not be told and the check of the lines would fail.
            Assert.Equal(main, Environment.CurrentManagedThreadId);
            told.Add("answered");
        }

        void Again()
        {
            told.Add("again");
            game.Game.Post(Again);
        }
    }

    /// <summary>
    /// The cast is needed because an array's own GetEnumerator is not generic. Steps(null, null)
    /// lasts two frames; a lone null would be taken for the array itself and throw.
    /// </summary>
    private static IEnumerator<Wait?> Steps(params Wait?[] waits) => ((IEnumerable<Wait?>)waits).GetEnumerator();

    private string[] Told()
    {
        var lines = told.ToArray();
        told.Clear();
        return lines;
    }

    private sealed class Owner : Component;
}
