/*
 * Checks how stacked modal windows show and hide, including when they are interrupted, destroyed
 * or have failing listeners. Build makes a lower and an upper window whose hooks write to one
 * shared list; AssertRest compares that list with the expected calls and empties it for the next
 * phase.
 */
using Engine;
using Mahjong;

namespace PlayTests;

public sealed class WindowTests : IDisposable
{
    private readonly List<string> heard = [];
    private readonly TestGame game;
    private AbstractShowable lower = null!;
    private AbstractShowable upper = null!;

    public WindowTests()
    {
        game = TestGame.OnCanvas(canvas =>
        {
            lower = Build(canvas, "lower", TransitionAnimation.Fade);
            upper = Build(canvas, "upper", TransitionAnimation.SwipeUp);
        });
        // The settings open over a game that stands still.
        game.Game.Time.Scale = 0;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Interrupted_half_way_windows_call_their_hooks_in_order_and_leave_one_blocker()
    {
        lower.Show();
        game.Run(0.1);
        upper.Show();
        // A second Show on a window that is already opening must not call the hooks again.
        upper.Show();
        game.Run(0.5);
        AssertRest(["lower before show", "upper before show", "lower shown", "upper shown"], lower: 0, upper: 1);

        upper.Hide();
        game.Run(0.1);
        upper.Show();
        game.Run(0.1);
        upper.Hide();
        upper.Hide();
        game.Run(0.5);
        // The hide is interrupted by a show and that by another hide, so each start is heard, but
        // "hidden" comes only once and "shown" not at all.
        AssertRest(
            ["upper before hide", "upper before show", "upper before hide", "upper hidden"], lower: 1, upper: 0);
        Assert.Equal([lower], AbstractShowable.ActiveWindows);

        upper.Show();
        game.Run(0.1);
        // Destroying a window half way through opening must still run its hide hooks, take it off
        // the active list and give the blocker back to the lower window.
        upper.Object.Destroy();
        game.Run(0.5);
        Assert.Equal(["upper before show", "upper before hide", "upper hidden"], heard);
        Assert.Equal([lower], AbstractShowable.ActiveWindows);
        Assert.Equal(1, lower.blocker!.Alpha);
    }

    [Fact]
    public void A_window_opens_and_closes_although_its_listeners_fail()
    {
        // Replaces three of the four recording hooks, so "lower hidden" is the only call that can
        // still be noted.
        Action fail = () => throw new IOException();
        (lower.OnBeforeShowEvent, lower.OnShownEvent, lower.OnBeforeHideEvent) = (fail, fail, fail);
        AbstractShowable.OnActiveWindowsChanged += fail;
        lower.Show();
        game.Run(0.5);
        Assert.Equal((VisibilityState.Shown, 1), (lower.Visibility, lower.contentsParent.Alpha));
        lower.Hide();
        game.Run(0.5);
        Assert.Equal(["lower hidden"], heard);
        Assert.All(game.Errors, error => Assert.IsType<IOException>(error.Exception));
    }

    private AbstractShowable Build(SceneObject canvas, string name, TransitionAnimation transition) =>
        WindowTemplates.Build<BaseFullScreenModal>(canvas, name, hasBlocker: true, (window, _) =>
        {
            window.showTransitionAnimation = window.hideTransitionAnimation = transition;
            window.OnBeforeShowEvent = () => heard.Add(name + " before show");
            window.OnShownEvent = () => heard.Add(name + " shown");
            window.OnBeforeHideEvent = () => heard.Add(name + " before hide");
            window.OnHiddenEvent = () => heard.Add(name + " hidden");
        });

    private void AssertRest(string[] calls, float lower, float upper)
    {
        Assert.Equal(calls, heard);
        heard.Clear();
        // Only the topmost window may dim what is behind it, so one blocker is at 1 and the other
        // at 0.
        Assert.Equal((lower, upper), (this.lower.blocker!.Alpha, this.upper.blocker!.Alpha));
    }
}
