/*
 * Plays one finger's press and release on a simulated game and checks the direction that
 * DebugSwipeProvider.OnSwipe reports, or that it reports none.
 */
using System.Numerics;
using Engine;
using Ostrel.DebugSystem;

namespace OstrelTests;

public sealed class SwipeTests
{
    /// <summary>
    /// Travel of 300 within 0.2 seconds counts, with positive y as Up; 150 in that time, or 300 in
    /// 0.8 seconds, does not. A sideways part of 50 leaves the longer axis in charge.
    /// </summary>
    [Theory]
    [InlineData(0, 300, 0.2, SwipeDirection.Up)]
    [InlineData(50, -300, 0.2, SwipeDirection.Down)]
    [InlineData(300, 50, 0.2, SwipeDirection.Right)]
    [InlineData(-300, 0, 0.2, SwipeDirection.Left)]
    [InlineData(0, 150, 0.2, null)]
    [InlineData(0, 300, 0.8, null)]
    public void A_long_and_quick_swipe_has_a_direction(float x, float y, double seconds, SwipeDirection? expected)
    {
        using var game = new TestGame(() => new SceneObject("Swipes").Add<DebugSwipeProvider>());
        SwipeDirection? heard = null;
        DebugSwipeProvider.OnSwipe += direction => heard = direction;
        var start = new Vector2(540, 960);
        game.Game.Input.PointerDown(0, start);
        game.Run(seconds);
        game.Game.Input.PointerUp(0, start + new Vector2(x, y));
        game.Frame(2);
        Assert.Equal(expected, heard);
    }
}
