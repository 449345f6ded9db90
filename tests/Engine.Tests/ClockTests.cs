/*
 * Checks that waiting goes by the time of the game's frames and not by the wall clock, both for
 * Delay and for timers made by the game's clock. The tests move time on with Run, Frame or Step
 * and then look at tasks or at the list told, which Set fills whenever a timer fires.
 */
using Engine;

namespace EngineTests;

public sealed class ClockTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> told = [];

    private GameClock Clock => game.Game.Clock;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_minute_of_frames_is_a_minute_for_whoever_waits()
    {
        var main = Environment.CurrentManagedThreadId;
        var waiting = Task.CompletedTask;
        // Posted work starts within a frame, so the wait begins on the game's thread and has to go
        // on there.
        game.Game.Post(() => waiting = WaitOnMainThread());
        game.Frame();
        var working = Task.Run(WaitOnWorker);
        game.Run(59.9);
        Assert.False(waiting.IsCompleted || working.IsCompleted);
        game.Run(0.1);
        Assert.True(waiting.IsCompletedSuccessfully);
        // The worker goes on in the thread pool, at a moment that frames don't decide, so this
        // waits for it instead of asserting at once.
        game.RunUntil(() => working.IsCompleted);
        Assert.True(working.IsCompletedSuccessfully);
        Assert.True(game.Game.Delay(60, new CancellationToken(canceled: true)).IsCanceled);

        async Task WaitOnMainThread()
        {
            await game.Game.Delay(60);
            Assert.Equal(main, Environment.CurrentManagedThreadId);
        }

        async Task WaitOnWorker()
        {
            await game.Game.Delay(60);
            Assert.NotEqual(main, Environment.CurrentManagedThreadId);
        }
    }

    [Fact]
    public void Timers_fire_in_the_order_of_their_time_each_once_a_frame_until_they_are_stopped()
    {
        ITimer? often = null, never = null;
        Set("late", 0.3);
        Set("early", 0.1);
        often = Set("often", 0.2, 0.2);
        never = Set("never", 0.25);
        Set("broken", 0.22, then: () => throw new InvalidOperationException("broken"));
        // This fires at 0.23 and disposes "never" before its turn at 0.25.
        Set("stop", 0.23, then: never.Dispose);
        game.Run(0.45);
        Assert.Equal(["early", "often", "broken", "stop", "late", "often"], told);
        Assert.Single(game.Errors);

        // Nothing is made up for after a long frame, and what a timer sets itself waits for the next one.
        told.Clear();
        Set("again", 0, then: () => Set("again", 0));
        // The step spans many periods of "often", which is still told once. Sorting the entries
        // leaves their order open.
        game.Game.Step(100);
        Assert.Equal(["often", "again"], told.Order().Reverse());
        game.Frame();
        // The third entry is the inner "again", which sets no further timer.
        Assert.Equal(3, told.Count);
        game.Run(0.2);
        Assert.Equal("often", told[^1]);
        often.Dispose();
        Assert.False(often.Change(TimeSpan.Zero, TimeSpan.Zero));
        game.Run(1);
        Assert.Equal(4, told.Count);
    }

    /// <summary>
    /// The name is noted before then runs, so a timer whose action throws is still told. A period
    /// of zero fires once.
    /// </summary>
    private ITimer Set(string name, double seconds, double period = 0, Action? then = null) => Clock.CreateTimer(
        _ =>
        {
            told.Add(name);
            then?.Invoke();
        },
        state: null, TimeSpan.FromSeconds(seconds), TimeSpan.FromSeconds(period));
}
