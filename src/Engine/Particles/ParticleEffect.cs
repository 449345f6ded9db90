using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Small pictures that set out from anywhere in their rectangle, fly, and fade. They move in real time, so that a reward
/// sparkles over a paused game, and nothing of the game depends on them.
/// </summary>
public sealed class ParticleEffect : Graphic
{
    /// <summary>Share of a life at the end of which a particle fades.</summary>
    private const float FadingShare = 0.3f;

    /// <summary>There are this many sizes, because each is painted by itself.</summary>
    private const int Sizes = 4;

    private readonly List<Particle> particles = [];
    private Random random = new(0);
    private float due;

    private struct Particle
    {
        public Vector2 Place;
        public Vector2 Velocity;
        public Color Color;
        public float Size;
        public float Age;
        public float Life;
        public float Angle;
        public float Spin;
        public float Tumble;
    }

    public ParticleStyle Style { get; set; } = null!;

    /// <summary>Whether new particles keep coming.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>How many are in the air.</summary>
    public int Count => particles.Count;

    /// <summary>Starts anew. Those still in the air fly on.</summary>
    public void Play()
    {
        random = new Random(Game.Random.Next());
        IsPlaying = true;
        due = Style.Burst;
        Emit();
    }

    /// <summary>Ends the effect at once.</summary>
    public void Stop()
    {
        IsPlaying = false;
        particles.Clear();
    }

    protected internal override void OnFrame()
    {
        var seconds = Game.Time.UnscaledDelta;
        var slowing = MathF.Exp(-Style.Drag * seconds);
        foreach (ref var particle in CollectionsMarshal.AsSpan(particles))
        {
            particle.Velocity = particle.Velocity * slowing - new Vector2(0, Style.Gravity * seconds);
            particle.Place += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            particle.Age += seconds;
        }
        particles.RemoveAll(static particle => particle.Age >= particle.Life);
        if (IsPlaying)
        {
            due += Style.PerSecond * seconds;
            Emit();
        }
    }

    protected internal override void Draw(DrawList list, in Matrix3x2 toDisplay, Color tint)
    {
        var color = Color * tint;
        var shape = Style.Sprite.Size / MathF.Max(Style.Sprite.Size.X, Style.Sprite.Size.Y);
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(particles))
        {
            var size = shape * particle.Size;
            var width = MathF.Cos(particle.Age * particle.Tumble * MathF.Tau);
            var place = Matrix3x2.CreateScale(width, 1)
                * Matrix3x2.CreateRotation(particle.Angle * MathF.PI / 180)
                * Matrix3x2.CreateTranslation(particle.Place);
            var left = (particle.Life - particle.Age) / (particle.Life * FadingShare);
            var alpha = Math.Clamp(left, 0, 1) * particle.Color.A * color.A;
            list.Add(
                Style.Sprite.Picture, new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y), place * toDisplay,
                (particle.Color * color).WithAlpha(alpha));
        }
    }

    private void Emit()
    {
        for (; due >= 1; due--)
        {
            var (sin, cos) = MathF.SinCos(Style.Direction.Draw(random) * MathF.PI / 180);
            var turnsBack = random.Next(2) == 0;
            particles.Add(new Particle
            {
                Place = Rect.Rect.Position + Rect.Size * new Vector2(random.NextSingle(), random.NextSingle()),
                Velocity = new Vector2(cos, sin) * Style.Speed.Draw(random),
                Color = Style.Colors[random.Next(Style.Colors.Count)],
                Size = Style.Size.At(random.Next(Sizes) / (Sizes - 1f)),
                Life = Style.Life.Draw(random),
                Angle = random.NextSingle() * 360,
                Spin = Style.Spin.Draw(random) * (turnsBack ? -1 : 1),
                Tumble = Style.Tumble.Draw(random),
            });
        }
    }
}
