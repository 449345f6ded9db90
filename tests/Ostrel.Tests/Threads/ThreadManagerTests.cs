/*
 * Checks how actions and routines from other threads reach the game's main thread, and how
 * routines share wait objects. The tests hand work to ThreadManager, partly through OnWorker, then
 * advance the game and read from the list seen what ran and in which order. Handing over depends
 * on the start hooks of OstrelStart; without them it throws.
 */
using Engine;
using Ostrel;

namespace OstrelTests;

public class ThreadManagerTests
{
    private readonly List<int> seen = [];

    private static void OnWorker(Action action)
    {
        // Join returns after the action has ended, so what it queued is in place before the test
        // goes on, and seen needs no lock.
        var worker = new Thread(() => action());
        worker.Start();
        worker.Join();
    }

    [Fact]
    public void Actions_of_other_threads_run_in_order_six_a_frame()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        Action<int, int> see = (first, second) => seen.Add(first + second);
        OnWorker(() =>
        {
            for (var i = 0; i < 7; i++)
            {
                see.InvokeOnMainThread(i, 10);
            }
        });
        Assert.Empty(seen);
        game.Frame();
        // Seven sums, 10 to 16, are waiting. The first frame takes six of them and leaves 16 for
        // the second.
        Assert.Equal([10, 11, 12, 13, 14, 15], seen);
        game.Frame();
        Assert.Equal(16, seen[^1]);
    }

    [Fact]
    public void The_main_thread_runs_its_own_actions_at_once_only_while_the_app_starts()
    {
        var hooks = OstrelStart.Hooks.Append(new StartHook(StartPhase.BeforeFirstScene, () =>
        {
            // A routine is queued even during the start, while the plain action two statements
            // below runs at once. That is why 1 comes before 3 and 2.
            ThreadManager.Instance.RunOnMainThread(Steps(3));
            OnWorker(() => ThreadManager.Instance.RunOnMainThread(() => seen.Add(2)));
            ThreadManager.Instance.RunOnMainThread(() => seen.Add(1));
        }));
        using var game = new TestGame(hooks: hooks.ToArray());
        Assert.Equal([1], seen);
        ThreadManager.Instance.RunOnMainThread(() => seen.Add(4));
        Assert.Equal([1], seen);
        game.Frame();
        Assert.Equal([1, 3, 2, 4], seen);
    }

    [Fact]
    public void A_routine_can_be_stopped_from_any_thread_and_a_failing_action_ends_only_itself()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        var steps = Steps(1, 2, 3);
        // Stopping a routine that was never started must do no harm.
        ThreadManager.Instance.StopRunningOnMainThread(Steps());
        ThreadManager.Instance.RunOnMainThread(() => throw new InvalidOperationException("expected"));
        ThreadManager.Instance.RunOnMainThread(steps);
        game.Frame();
        Assert.Equal("expected", Assert.Single(game.Errors).Text);
        Assert.Equal(1, seen[^1]);
        OnWorker(() => ThreadManager.Instance.StopRunningOnMainThread(steps));
        game.Frame(5);
        // Rules out the last number alone; whether the step for 2 still runs is left open.
        Assert.DoesNotContain(3, seen);
    }

    [Fact]
    public void Before_the_main_thread_is_known_nothing_can_be_handed_over()
    {
        using var game = new TestGame();
        var error = Assert.Throws<InvalidOperationException>(() => ((Action)(() => { })).InvokeOnMainThread());
        Assert.Equal("ThreadManager was not initialized properly.", error.Message);
    }

    [Fact]
    public void Routines_that_share_a_wait_wait_for_themselves()
    {
        using var game = new TestGame();
        Assert.Same(Yielders.Get(0.5f), Yielders.Get(0.5f));
        Assert.NotSame(Yielders.Get(0.5f), Yielders.Get(0.50001f));
        game.Game.Routines.Start(null, Delayed(1));
        game.Run(0.3);
        game.Game.Routines.Start(null, Delayed(2));
        game.Run(0.3);
        // After 0.6 s the first routine is past its 0.5 s, while the second has waited 0.3 s on
        // the same object. It ends at 0.8 s, before the check at 0.9 s.
        Assert.Equal([1], seen);
        game.Run(0.3);
        Assert.Equal([1, 2], seen);
    }

    private IEnumerator<Wait?> Steps(params int[] numbers)
    {
        // An iterator's body does nothing until it is first advanced; each step then adds one
        // number.
        foreach (var number in numbers)
        {
            seen.Add(number);
            yield return null;
        }
    }

    private IEnumerator<Wait?> Delayed(int number)
    {
        yield return Yielders.Get(0.5f);
        seen.Add(number);
    }
}
