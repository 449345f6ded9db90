/*
 * Builds ready-made tweens, mostly by handing a getter, a setter and an end value to a ValueTween
 * and adding it to the running game's TweenRunner. The getter is not called here: it is read when
 * the change begins, after any delay, unless From has already given a start. The target passed
 * along is what TweenRunner.Kill looks for, and a component or scene object that is destroyed ends
 * its tween. The tween that comes back is already listed, so its ease, delay and loops must be set
 * before it starts.
 */
using System.Numerics;

namespace Engine;

/// <summary>Something with a colour that a tween can change.</summary>
public interface IColored
{
    Color Color { get; set; }
}

/// <summary>The tweens there are. Each changes its object from the state that it has when the tween begins.</summary>
public static class TweenExtensions
{
    /// <summary>
    /// Looked up anew at each call, so Game.Current must be set before a tween is made.
    /// </summary>
    private static TweenRunner Runner => Game.Current.Tweens;

    /// <summary>
    /// Without a target, neither Kill nor the destruction of an object ends the tween, unless For
    /// names one later. The mix is not clamped, so that Back curves can overshoot: from 0 to 10, a
    /// moment of 1.1 gives 11.
    /// </summary>
    public static ValueTween<float> Value(
        this TweenRunner runner, Func<float> get, Action<float> set, float end, float seconds, object? target = null) =>
        runner.Add(new ValueTween<float>(target, get, set, end, seconds, static (a, b, t) => a + (b - a) * t));

    public static ValueTween<Vector2> Value(
        this TweenRunner runner, Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds,
        object? target = null) =>
        runner.Add(new ValueTween<Vector2>(target, get, set, end, seconds, Vector2.Lerp));

    public static ValueTween<Vector3> Value(
        this TweenRunner runner, Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds,
        object? target = null) =>
        runner.Add(new ValueTween<Vector3>(target, get, set, end, seconds, static (a, b, t) => a + (b - a) * t));

    /// <summary>
    /// Writes the whole position at each step, so of two such tweens on one object the one that
    /// runs later in the frame wins.
    /// </summary>
    public static ValueTween<Vector3> MoveTo(this SceneObject o, Vector3 end, float seconds) =>
        Runner.Value(() => o.Position, v => o.Position = v, end, seconds, o);

    /// <summary>
    /// The other coordinates are read afresh at each step, so that MoveXTo and MoveYTo can run
    /// together on one object.
    /// </summary>
    public static ValueTween<float> MoveXTo(this SceneObject o, float end, float seconds) =>
        Runner.Value(() => o.Position.X, v => o.Position = o.Position with { X = v }, end, seconds, o);

    public static ValueTween<float> MoveYTo(this SceneObject o, float end, float seconds) =>
        Runner.Value(() => o.Position.Y, v => o.Position = o.Position with { Y = v }, end, seconds, o);

    public static ValueTween<Vector3> MoveLocallyTo(this SceneObject o, Vector3 end, float seconds) =>
        Runner.Value(() => o.LocalPosition, v => o.LocalPosition = v, end, seconds, o);

    public static ValueTween<float> MoveLocalXTo(this SceneObject o, float end, float seconds) =>
        Runner.Value(() => o.LocalPosition.X, v => o.LocalPosition = o.LocalPosition with { X = v }, end, seconds, o);

    public static ValueTween<float> MoveLocalYTo(this SceneObject o, float end, float seconds) =>
        Runner.Value(() => o.LocalPosition.Y, v => o.LocalPosition = o.LocalPosition with { Y = v }, end, seconds, o);

    public static ValueTween<Vector3> ScaleTo(this SceneObject o, Vector3 end, float seconds) =>
        Runner.Value(() => o.LocalScale, v => o.LocalScale = v, end, seconds, o);

    public static ValueTween<Vector3> ScaleTo(this SceneObject o, float end, float seconds) =>
        o.ScaleTo(new Vector3(end), seconds);

    /// <summary>Turns to these angles the way they are written: 360 degrees are a full turn.</summary>
    public static ValueTween<Vector3> TurnTo(this SceneObject o, Vector3 angles, float seconds) =>
        Runner.Value(() => o.LocalAngles, v => o.LocalAngles = v, angles, seconds, o);

    /// <summary>Swells and shrinks around the present scale.</summary>
    public static Tween PunchScale(
        this SceneObject o, Vector3 strength, float seconds, int swings = 10, float elasticity = 1) =>
        Runner.Add(new PunchTween(o, () => o.LocalScale, v => o.LocalScale = v, strength, seconds, swings, elasticity));

    /// <summary>Moves smoothly through all points.</summary>
    public static ValueTween<float> MoveAlong(this SceneObject o, IReadOnlyList<Vector3> points, float seconds)
    {
        // Filled at the first call of Show, so the way starts where the object is by then, not
        // where it was when the tween was made. Later calls, replays included, use the same path.
        // It copies the points, of which there must be at least one.
        Vector3[]? path = null;
        var progress = 0f;
        return Runner.Value(() => progress, Show, 1, seconds, o);

        void Show(float t)
        {
            path ??= [o.Position, .. points];
            progress = t;
            // Each stretch between neighbouring points takes an equal share of progress, however
            // long it is. With three points the path has four entries, so 0.5 gives 1.5: halfway
            // along stretch 1. The clamp keeps Back curves from running off either end.
            var scaled = Math.Clamp(t, 0, 1) * (path.Length - 1);
            // At the very end scaled equals the last index, which starts no stretch; the limit
            // picks the last stretch with a fraction of 1 instead.
            var i = Math.Min((int)scaled, path.Length - 2);
            // The first and last stretch lack a neighbour on one side, so their own end point
            // takes its place.
            var before = path[Math.Max(i - 1, 0)];
            var after = path[Math.Min(i + 2, path.Length - 1)];
            o.Position = CatmullRom(before, path[i], path[i + 1], after, scaled - i);
        }
    }

    /// <summary>
    /// The target is rect.Object, not the rect, so that is what TweenRunner.Kill has to be given.
    /// </summary>
    public static ValueTween<Vector2> MoveAnchoredTo(this UiRect rect, Vector2 end, float seconds) =>
        Runner.Value(() => rect.AnchoredPosition, v => rect.AnchoredPosition = v, end, seconds, rect.Object);

    public static ValueTween<float> MoveAnchoredXTo(this UiRect rect, float end, float seconds) => Runner.Value(
        () => rect.AnchoredPosition.X, v => rect.AnchoredPosition = rect.AnchoredPosition with { X = v }, end, seconds,
        rect.Object);

    public static ValueTween<float> MoveAnchoredYTo(this UiRect rect, float end, float seconds) => Runner.Value(
        () => rect.AnchoredPosition.Y, v => rect.AnchoredPosition = rect.AnchoredPosition with { Y = v }, end, seconds,
        rect.Object);

    public static ValueTween<Vector2> ResizeTo(this UiRect rect, Vector2 sizeDelta, float seconds) =>
        Runner.Value(() => rect.SizeDelta, v => rect.SizeDelta = v, sizeDelta, seconds, rect.Object);

    /// <summary>
    /// The target is the coloured thing itself; if it is a component, killing by its scene object
    /// finds the tween as well.
    /// </summary>
    public static ValueTween<Color> ColorTo(this IColored colored, Color end, float seconds) => Runner.Add(
        new ValueTween<Color>(colored, () => colored.Color, v => colored.Color = v, end, seconds, Color.Lerp));

    /// <summary>Changes the colour's alpha alone.</summary>
    public static ValueTween<float> FadeTo(this IColored colored, float alpha, float seconds) => Runner.Value(
        () => colored.Color.A, v => colored.Color = colored.Color.WithAlpha(v), alpha, seconds, colored);

    /// <summary>Cross-fades what multiplies a graphic's colour, and leaves the colour itself.</summary>
    public static ValueTween<Color> TintTo(this Graphic graphic, Color end, float seconds) => Runner.Add(
        new ValueTween<Color>(graphic, () => graphic.Tint, v => graphic.Tint = v, end, seconds, Color.Lerp));

    public static ValueTween<float> FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        Runner.Value(() => group.Alpha, v => group.Alpha = v, alpha, seconds, group);

    public static ValueTween<float> FillTo(this Image image, float amount, float seconds) =>
        Runner.Value(() => image.FillAmount, v => image.FillAmount = v, amount, seconds, image);

    /// <summary>
    /// Gives b at 0 and c at 1; a and d only bend the curve. The slope at b is (c - a) / 2, which
    /// the stretch before also has at its end, so the joints show no kink. Evenly spaced values 0,
    /// 1, 2, 3 give 1.5 at 0.5.
    /// </summary>
    private static Vector3 CatmullRom(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
}
