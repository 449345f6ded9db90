/*
 * Checks tweens and sequences by moving a game's clock in chosen steps and comparing values,
 * callbacks and errors. A tween is made by a call on its target or by the game's Tweens, is shaped
 * by chained calls such as With, After and Loop, and advances when the game steps. Callbacks write
 * into one list of messages whose order is part of what is checked. Play runs one elaborate
 * sequence at a given frame length so that whole runs can be compared.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public class TweensTests
{
    /// <summary>
    /// Messages from callbacks in the order they came. xUnit makes a new instance for each test, so
    /// tests don't share it, but a test with several parts or runs must clear it in between.
    /// </summary>
    private readonly List<string> told = [];

    [Fact]
    public void Every_kind_of_tween_passes_its_middle_and_reaches_its_end()
    {
        using var game = new TestGame();
        var canvas = new SceneObject("canvas").Add<Canvas>().Object;
        // The offset of 10 and the scale of 2 keep world and local values apart. Moving to a local
        // x of 4 ends at the world x 10 + 2 * 4 = 18, and moving to a world y of 20 ends at the
        // local y (20 - 10) / 2 = 5.
        var parent = new SceneObject("parent") { LocalPosition = new Vector3(10, 10, 0), LocalScale = new Vector3(2) };
        // Along the path the middle point is due at half time although the second leg is the
        // longer one. The turn of -720 must read -360 half way, so angles are not wrapped, and the
        // punch must end on the scale it began with.
        var path = New();
        var spun = New();
        var punched = New();
        (Tween Tween, Func<float> Value, float Half, float End)[] kinds =
        [
            Kind(New(), o => o.MoveTo(new Vector3(4, 8, 2), 1), o => o.Position.Y, 9, 8),
            Kind(New(), o => o.MoveXTo(20, 1), o => o.Position.X, 15, 20),
            Kind(New(), o => o.MoveYTo(20, 1), o => o.LocalPosition.Y, 2.5f, 5),
            Kind(New(), o => o.MoveLocallyTo(new Vector3(4), 1), o => o.LocalPosition.Z, 2, 4),
            Kind(New(), o => o.MoveLocalXTo(4, 1), o => o.Position.X, 14, 18),
            Kind(New(), o => o.MoveLocalYTo(4, 1), o => o.LocalPosition.Y, 2, 4),
            Kind(New(), o => o.ScaleTo(0, 1), o => o.LocalScale.Z, 0.5f, 0),
            Kind(spun, o => o.TurnTo(new Vector3(0, 0, -720), 1), o => o.LocalAngles.Z, -360, -720),
            Kind(punched, o => o.PunchScale(new Vector3(0.4f), 1, swings: 1), o => o.LocalScale.X, 1.2f, 1),
            Kind(path, o => o.MoveAlong([new Vector3(0, 5, 0), new Vector3(20, 0, 0)], 1), o => o.Position.Y, 5, 0),
            Kind(New().Add<SpriteDrawer>(), o => o.FadeTo(0, 1), o => o.Color.A, 0.5f, 0),
            Kind(New().Add<SpriteDrawer>(), o => o.ColorTo(Color.Black, 1), o => o.Color.G, 0.5f, 0),
            Kind(NewRect().Object.Add<Image>(), o => o.TintTo(Color.Black, 1), o => o.Tint.G, 0.5f, 0),
            Kind(NewRect().Object.Add<Image>(), o => o.FillTo(0, 1), o => o.FillAmount, 0.5f, 0),
            Kind(NewRect().Object.Add<CanvasGroup>(), o => o.FadeTo(0, 1), o => o.Alpha, 0.5f, 0),
            Kind(NewRect(), o => o.MoveAnchoredTo(new Vector2(4, 8), 1), o => o.AnchoredPosition.Y, 4, 8),
            Kind(NewRect(), o => o.MoveAnchoredXTo(4, 1), o => o.AnchoredPosition.X, 2, 4),
            Kind(NewRect(), o => o.MoveAnchoredYTo(4, 1), o => o.AnchoredPosition.Y, 2, 4),
            Kind(NewRect(), o => o.ResizeTo(Vector2.Zero, 1), o => o.Width, 50, 0),
        ];
        // 30 frames are half of the one second that each tween lasts.
        game.Frame(30);
        Assert.All(kinds, kind => Assert.Equal(kind.Half, kind.Value(), 0.01f));
        game.Frame(30);
        // No tolerance here: the last step has to set the exact end value, not one that is off by
        // rounding.
        Assert.All(kinds, kind => Assert.Equal(kind.End, kind.Value()));
        Assert.All(kinds, kind => Assert.False(kind.Tween.IsActive));

        SceneObject New() => new("moved", parent);
        UiRect NewRect() => UiRect.Create("rect", canvas);

        // The tween starts as soon as this is called, and the linear ease makes half the time half
        // the way. The value is read through a function because it is wanted later, at two
        // different moments.
        static (Tween, Func<float>, float, float) Kind<T>(
            T target, Func<T, Tween> start, Func<T, float> read, float half, float end) =>
            (start(target).With(Ease.Linear), () => read(target), half, end);
    }

    [Fact]
    public void A_sequence_runs_the_same_whatever_the_length_of_the_frames()
    {
        // Each round lasts 0.15 seconds, so one step of 0.33 covers both rounds and the end.
        // Callbacks must still come in order of time and see the values of their own moment: the
        // call at 0.04 sees the scale 1.4, on its way from 1 to 2 in 0.1 seconds.
        var whole = Play(0.33);
        Assert.Equal(
            [
                "grow starts 0,1", "hop waits 0,1", "call at 0.04 0,1.4", "hop starts 0,1.5", "grown 0.5,2",
                "between 0.5,2", "inner moved 1,1.6", "inner call 1,1.6", "shrunk 1,1", "at once 3,1",
            ],
            whole.Take(10));
        // Ten messages make a round. Equal rounds mean that position and scale return to their
        // first values before the second one begins.
        Assert.Equal(whole.Take(10), whole.Skip(10).Take(10));
        Assert.Equal("done 3,1", whole[20]);
        Assert.All([0.001, 0.05, 1 / 60.0, 0.0707], frame => Assert.Equal(whole, Play(frame)));
    }

    [Fact]
    public void A_tween_starts_ends_and_returns_as_it_is_told()
    {
        using var game = new TestGame();
        SceneObject New(float x = 0) => new("moved") { Position = new Vector3(x, 0, 0) };

        // From a value: it jumps there at once and runs to what it was when the tween was made.
        var panel = New(3);
        // The target 3 is read before From moves the panel to -5. Setting the position to zero
        // during the delay changes neither the start nor the end.
        panel.MoveTo(panel.Position, 0.1f).From(new Vector3(-5, 0, 0)).After(0.1f)
            .WhenStarted(() => told.Add("started"));
        Assert.Equal(-5, panel.Position.X);
        game.Run(0.05);
        Assert.Empty(told);
        panel.Position = Vector3.Zero;
        game.Run(0.2);
        Assert.Equal((3, "started"), (panel.Position.X, Assert.Single(told)));
        told.Clear();

        // Killed ones stay where they are and are silent, whoever ends them; completed ones run to the end.
        SceneObject[] ended = [New(), New(), New(), New()];
        // All four run from 0 to 6 in one second, so half a second leaves them at 3. The first
        // three are ended by the tween, by the target and by destroying the object; only the
        // completed one reaches 6 and calls back.
        var tweens = ended.Select(o => o.MoveXTo(6, 1).With(Ease.Linear).WhenDone(() => told.Add("done"))).ToArray();
        game.Run(0.5);
        tweens[0].Kill();
        game.Game.Tweens.Kill(ended[1]);
        ended[2].Destroy();
        Assert.Empty(told);
        tweens[3].Complete();
        game.Run(1);
        Assert.Equal([3, 3, 3, 6], ended.Select(o => o.LocalPosition.X));
        Assert.All(tweens, tween => Assert.False(tween.IsActive));
        Assert.Equal(["done"], told);

        // A kept one can start again, a killed one cannot.
        var kept = New();
        var replayed = game.Game.Tweens.Sequence().Append(kept.MoveXTo(1, 0.1f)).Append(kept.MoveXTo(2, 0.1f)).Keep();
        game.Run(0.3);
        Assert.Equal(2, kept.Position.X);
        replayed.Replay();
        // Replay puts the object back to where the first part began at once, before any frame has
        // run.
        Assert.Equal(0, kept.Position.X);
        game.Run(0.3);
        Assert.Equal(2, kept.Position.X);
        replayed.Kill();
        replayed.Replay();
        game.Run(0.3);
        Assert.Equal(2, kept.Position.X);
    }

    [Fact]
    public void Endless_and_real_time_tweens_go_on_while_their_clock_does()
    {
        using var game = new TestGame();
        SceneObject[] o = [new("turns"), new("swings"), new("in game time"), new("nested")];
        // After 5.25 seconds the loop is a quarter into its sixth round, at 90 degrees. The
        // swinging one is then on its way back from 4 and stands at 3.
        o[0].TurnTo(new Vector3(0, 0, 360), 1).With(Ease.Linear).InRealTime().Loop();
        o[1].MoveXTo(4, 1).With(Ease.Linear).InRealTime().Loop(swing: true);
        o[2].MoveXTo(4, 1);
        // The inner tween was not told to use real time itself; it follows the clock of the
        // sequence that holds it and arrives at 4, while the one in game time stays at 0.
        game.Game.Tweens.Sequence().Append(o[3].MoveXTo(4, 1)).InRealTime();
        game.Game.Time.Scale = 0;
        game.Run(5.25);
        Assert.Equal(90, o[0].LocalAngles.Z, 0.1f);
        Assert.Equal([3, 0, 4], o[1..].Select(moved => MathF.Round(moved.Position.X, 2)));
    }

    [Fact]
    public void A_failing_callback_or_value_ends_only_itself()
    {
        using var game = new TestGame();
        var o = new SceneObject("o");
        var sequence = game.Game.Tweens.Sequence();
        sequence.Append(() => throw new InvalidOperationException("callback"));
        // The setter throws at its first call and the tween ends there, so it reports one error
        // and not one for each frame. The sequence goes on to its next part and still reports its
        // end.
        sequence.Append(game.Game.Tweens.Value(() => 0f, _ => throw new InvalidOperationException("value"), 1, 0.1f));
        sequence.Append(o.MoveXTo(1, 0.1f)).WhenDone(() => told.Add("done"));
        game.Run(0.3);
        Assert.Equal((1, "done"), (o.Position.X, Assert.Single(told)));
        Assert.Equal(["callback", "value"], game.Errors.Select(error => error.Exception?.Message));
    }

    [Theory]
    [InlineData(Ease.Linear, 0.25f, 0.75f)]
    [InlineData(Ease.InSine, 0.076f, 0.617f)]
    [InlineData(Ease.OutQuad, 0.4375f, 0.9375f)]
    [InlineData(Ease.InOutCubic, 0.0625f, 0.9375f)]
    [InlineData(Ease.OutQuart, 0.684f, 0.996f)]
    [InlineData(Ease.InQuint, 0.001f, 0.237f)]
    [InlineData(Ease.OutExpo, 0.823f, 0.994f)]
    [InlineData(Ease.InCirc, 0.032f, 0.339f)]
    [InlineData(Ease.OutBack, 0.817f, 1.064f)]
    public void Eases_follow_their_curves(Ease ease, float atQuarter, float atThreeQuarters)
    {
        // The value runs from 0 to 1 in one second, so it equals the eased fraction. OutQuad at a
        // quarter gives 1 - 0.75 * 0.75 = 0.4375, and OutBack goes past 1 before it settles.
        using var game = new TestGame();
        var value = 0f;
        game.Game.Tweens.Value(() => value, v => value = v, 1, 1).With(ease);
        game.Run(0.25);
        Assert.Equal(atQuarter, value, 0.001f);
        game.Run(0.5);
        Assert.Equal(atThreeQuarters, value, 0.001f);
    }

    /// <summary>
    /// Runs the sequence to its end in steps of frameLength seconds and returns the messages.
    /// Clearing the list first lets one test call it repeatedly.
    /// </summary>
    private string[] Play(double frameLength)
    {
        told.Clear();
        using var game = new TestGame();
        var o = new SceneObject("o");
        var tweens = game.Game.Tweens;
        var inner = tweens.Sequence();
        inner.Append(o.MoveXTo(1, 0.02f).With(Ease.Linear).WhenDone(() => Tell("inner moved")));
        inner.Append(() => Tell("inner call"));
        var sequence = tweens.Sequence();
        sequence.Append(
            o.ScaleTo(2, 0.1f).With(Ease.Linear).WhenStarted(() => Tell("grow starts")).WhenDone(() => Tell("grown")));
        sequence.Append(() => Tell("between"));
        sequence.Append(o.ScaleTo(1, 0.05f).With(Ease.Linear).WhenDone(() => Tell("shrunk")));
        sequence.Insert(0.04, () => Tell("call at 0.04"));
        sequence.Insert(0, () => Tell("hop waits"));
        // The delay counts within the sequence, so this move lasts from 0.05 to 0.09. It must be
        // over before the inner sequence moves the same x from 0.1 on.
        sequence.Insert(0, o.MoveXTo(0.5f, 0.04f).After(0.05f).WhenStarted(() => Tell("hop starts")));
        sequence.Insert(0.1, inner);
        // Takes no time, yet has to set its end value and call back in each round, at 0.15.
        sequence.Append(o.MoveXTo(3, 0).WhenDone(() => Tell("at once")));
        sequence.Loop(2).WhenDone(() => Tell("done"));
        while (sequence.IsActive)
        {
            game.Game.Step(frameLength);
        }
        return told.ToArray();

        // Two decimals hide the rounding differences between frame lengths, and the invariant
        // format keeps the decimal point whatever the culture.
        void Tell(string what) => told.Add(
            FormattableString.Invariant($"{what} {o.Position.X:0.##},{o.LocalScale.X:0.##}"));
    }
}
