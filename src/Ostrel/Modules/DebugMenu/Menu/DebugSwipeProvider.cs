/*
 * Follows one touch from press to release and raises OnSwipe when its way was long and quick
 * enough. OnFrame notices both ends by looking at the list of touches, and End checks the limits
 * and picks the direction. OnSwipe is static, so a listener needs no instance of the component.
 */
using System.Numerics;
using Engine;

namespace Ostrel.DebugSystem;

/// <summary>Tells developers' tools of quick, long swipes with the first finger, or with the mouse.</summary>
public sealed class DebugSwipeProvider : Component
{
    private static readonly AppValue<Subscribers> Swiped = new(() => new Subscribers());

    /// <summary>In pixels of the display.</summary>
    public float minSwipeDistance = 200;

    /// <summary>In seconds.</summary>
    public float maxSwipeTime = 0.5f;

    private PointerEvent? touch;
    private Vector2 start;
    private double startTime;

    public static event Action<SwipeDirection>? OnSwipe
    {
        add => Swiped.Value.Actions += value;
        remove => Swiped.Value.Actions -= value;
    }

    protected override void OnFrame()
    {
        var touches = Game.Input.Touches;
        if (touch is null && touches.Count > 0)
        {
            (touch, start, startTime) = (touches[0], touches[0].PressPoint, Game.Time.RealNow);
        }
        else if (touch is not null && !touches.Contains(touch))
        {
            // The touch has left the list, so its last point and the time of this frame close the
            // swipe.
            End(touch.Point - start, Game.Time.RealNow - startTime);
            touch = null;
        }
    }

    private void End(Vector2 way, double seconds)
    {
        if (way.Length() >= minSwipeDistance && seconds <= maxSwipeTime)
        {
            // A way of (-250, 100) is about 269 long and more level than steep, so it gives Left;
            // equal parts count as vertical.
            var isLevel = MathF.Abs(way.X) > MathF.Abs(way.Y);
            Game.Log.Guard(Swiped.Value.Actions, isLevel
                ? way.X > 0 ? SwipeDirection.Right : SwipeDirection.Left
                : way.Y > 0 ? SwipeDirection.Up : SwipeDirection.Down);
        }
    }

    private sealed class Subscribers
    {
        public Action<SwipeDirection>? Actions;
    }
}

public enum SwipeDirection
{
    Up,
    Down,
    Right,
    Left,
}
