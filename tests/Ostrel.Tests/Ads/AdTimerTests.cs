/*
 * Drives AdTimer through simulated seconds and checks its state, its text and how often it calls
 * back. The first two tests use a timer of their own in a TestGame and count calls. The last two
 * let ad units run their timers over a ScriptedNetwork, to check the report for developers and
 * that running frames allocate no memory.
 */
using Ostrel;

namespace OstrelTests;

public class AdTimerTests
{
    [Fact]
    public void A_paused_timer_goes_on_where_it_stopped()
    {
        using var game = new TestGame();
        var calls = 0;
        var timer = new AdTimer(10, () => calls++, "Refresh");
        // Pausing or stopping an idle timer changes nothing and answers false.
        Assert.False(timer.Pause());
        Assert.False(timer.Stop());
        Assert.Equal("Refresh(10s) is Idle".ToWhite(), timer.ToString());
        timer.Start();
        // The timer must not follow the game's time scale: with scale 0, four seconds still bring
        // it from 10 to 6.
        game.Game.Time.Scale = 0;
        game.Run(4);
        Assert.Equal("Refresh(10s) is Running: 6s".ToGreen(), timer.ToString());
        Assert.True(timer.Pause());
        Assert.False(timer.Pause());
        game.Run(30);
        Assert.Equal("Refresh(10s) is Paused: 6s".ToYellow(), timer.ToString());
        timer.Resume();
        // The 30 paused seconds do not count: 4 + 5.9 = 9.9 is just short of ten, and the next 0.2
        // passes it.
        game.Run(5.9);
        Assert.Equal(0, calls);
        game.Run(0.2);
        Assert.Equal((1, TimerState.Idle, -1), (calls, timer.State, timer.RemainingTimeInSeconds));
    }

    [Fact]
    public void A_timer_calls_once_for_its_last_start()
    {
        using var game = new TestGame();
        var calls = 0;
        var timer = new AdTimer(10, () => calls++, "Refresh");
        timer.Start();
        game.Run(8);
        // A new start replaces the old one. The first would have ended 2 seconds from here, yet
        // nothing is called within 4.9, and the 20 after that bring one call, not two.
        timer.Start(5);
        game.Run(4.9);
        Assert.Equal(0, calls);
        game.Run(20);
        Assert.Equal(1, calls);
        timer.Start(float.MaxValue);
        Assert.True(timer.Stop());
        // Zero seconds is a valid length: the call comes with the next frame.
        timer.Start(0);
        game.Frame();
        Assert.Equal(2, calls);
        timer.Start(1);
        // Ending the timer early counts as its one call, so running past the original second adds
        // none.
        timer.TimeOut();
        game.Run(2);
        Assert.Equal(3, calls);
        timer.Start(1);
        timer.DestroyTimer();
        // A destroyed timer ignores a later start, so the count stays at 3.
        timer.Start(1);
        game.Run(2);
        Assert.Equal((3, TimerState.Idle), (calls, timer.State));
    }

    [Fact]
    public void Developers_see_how_a_unit_fares()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var timers = ((FullscreenUnit)network.AddInterstitial()).AdTimersHandler;
        // The 3.6 seconds appear in the report rounded, as :4s.
        game.Run(3.6);
        Assert.Equal(
            """
            Handler Name: <b>InterstitialUnit</b> (ScriptedClient)
            Last Load request: :4s
            Last Loaded: Never
            Currently loading...
            Last Failed: Never
            Loading State: Requested
            Refresh Timer is disabled.

            """ + "InterstitialUnit_TryAgainTimer(10s) is Idle".ToWhite() + "\n",
            timers.ToString());
        network.Client.Load();
        Assert.Contains("\nLoading Time: :4s\n", timers.ToString());
        network.Client.Fail();
        Assert.Contains("\nLoading State: Failed\n", timers.ToString());
    }

    [Fact]
    public void Frames_in_which_timers_run_allocate_nothing()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        // A visible, loaded footer and a failed interstitial put units in the states from which
        // they refresh or try again.
        network.AddFooter().SetVisibility(true);
        network.Client.Load();
        network.AddInterstitial();
        network.Client.Fail();
        // Runs before the measurement, so that what is allocated once at the beginning is not
        // counted.
        game.Run(2);
        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Frame(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
