/*
 * Checks effects that change over time: particles that are sent out and expire, and animations
 * that move the named parts of a puppet. Both build a small canvas, run the game for a set time
 * and compare what is then drawn or posed with numbers worked out from the style or the keys. The
 * order matters in both: an effect shows nothing before Play, and Reset undoes what an animation
 * has left.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public class EffectsTests
{
    [Fact]
    public void Particles_set_out_fly_and_are_gone_whether_or_not_the_game_is_paused()
    {
        using var game = new TestGame();
        var effect = AddRect("effect").Add<ParticleEffect>(particles => particles.Style =
            new ParticleStyle(BuildSprite()) { Burst = 10, PerSecond = 20, Life = 0.5f, Direction = 90, Speed = 600 });
        // The whole test runs with the game's time standing still, so the particles must go by
        // another time.
        game.Game.Time.Scale = 0;
        game.Frame();
        Assert.Equal(0, Draw(game).Count);

        effect.Play();
        Assert.Equal(10, effect.Count);
        game.Run(0.25);
        var (count, height) = Draw(game);
        // The burst of 10 plus 20 per second for 0.25 seconds makes 15, and none has reached its
        // life of 0.5 yet.
        Assert.Equal((15, 15), (effect.Count, count));
        // At a speed of 600 the first particles have risen about 150 by now.
        Assert.InRange(height, 100, 300);
        game.Run(2);
        // The burst is long gone, and 20 per second times a life of 0.5 keeps about 10 in the air.
        Assert.InRange(effect.Count, 9, 11);

        effect.Stop();
        game.Frame();
        Assert.Equal((0, 0), (effect.Count, Draw(game).Count));
    }

    [Fact]
    public void An_animation_plays_once_from_rest_and_leaves_its_parts_until_they_are_reset()
    {
        using var game = new TestGame();
        var puppet = AddRect("puppet");
        var arm = UiRect.Create("arm", puppet).Place(new Vector2(0.5f), new Vector2(50), new Vector2(10, 20)).Object;
        var hand = UiRect.Create("hand", arm).Object;
        // Half transparent at rest, so that the alpha of a track can be seen to multiply this
        // value and not replace it.
        var image = hand.Add<Image>(graphic => graphic.Color = Color.White.WithAlpha(0.5f));
        var closed = image.Sprite = BuildSprite();
        var open = BuildSprite();
        var player = puppet.Add<PartPlayer>(parts => parts.Animations = new Dictionary<string, PartAnimation>
        {
            ["wave"] = new(
                new PartTrack("arm", PartValue.Turn, new(0, 0), new(0.5f, 90, Ease.Linear), new(1, 30, Ease.Linear)),
                new PartTrack("arm", PartValue.Y, new(0.5f, 0), new(1, 100)),
                new PartTrack("hand", PartValue.ScaleX, new PartKey(0, 2)),
                new PartTrack("hand", PartValue.Alpha, new(0, 0), new(1, 1, Ease.Linear)))
            {
                Pictures = new Dictionary<string, Sprite> { ["hand"] = open },
            },
        });
        game.Frame();
        // The second round expects the same numbers as the first. If playing started from the pose
        // left behind, Y would climb from 120 to 220.
        for (var i = 0; i < 2; i++)
        {
            var playing = player.Play("wave");
            game.Run(0.25);
            // Halfway to the key at 0.5 the turn is 45. Y keeps its rest of 20, as its first key
            // adds 0, and alpha is 0.5 times 0.25.
            Assert.Equal((45, 20, 2, 0.125f), Pose());
            Assert.Same(open, image.Sprite);
            game.Run(1);
            Assert.False(playing.IsActive);
            // The last keys hold: a turn of 30, Y at 20 + 100, and alpha at 0.5 times 1.
            Assert.Equal((30, 120, 2, 0.5f), Pose());
        }
        player.Play("wave");
        game.Run(0.25);
        player.Reset();
        // Time goes on after Reset to show that the animation has ended too and doesn't move the
        // parts again.
        game.Run(0.25);
        Assert.Equal((0, 20, 1, 0.5f), Pose());
        Assert.Same(closed, image.Sprite);

        (float, float, float, float) Pose() => (
            MathF.Round(arm.LocalAngles.Z, 3), MathF.Round(arm.LocalPosition.Y, 3), hand.LocalScale.X,
            MathF.Round(image.Color.A, 4));
    }

    private static SceneObject AddRect(string name)
    {
        var canvas = new SceneObject("canvas").Add<Canvas>().Object;
        return UiRect.Create(name, canvas).Place(new Vector2(0.5f), Vector2.Zero, Vector2.Zero).Object;
    }

    private static Sprite BuildSprite() => new("dot", new TestPicture(40, 40));

    /// <summary>How many pieces the frame shows, and how far above the middle the highest begins.</summary>
    private static (int Count, float Height) Draw(TestGame game)
    {
        var quads = game.Game.Drawing.List.Quads;
        // Starting from 0 means that pieces below the middle don't count.
        var height = 0f;
        foreach (var quad in quads)
        {
            height = MathF.Max(height, quad.Origin.Y - game.Game.Display.Height / 2f);
        }
        return (quads.Length, height);
    }
}
