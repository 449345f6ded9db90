using System.Numerics;
using Engine;

namespace Kit;

/// <summary>What flies through the air when there is something to celebrate.</summary>
public static class Celebration
{
    public static readonly Color[] Coloured =
        [.. new[] { "#ffd257", "#ff9350", "#63c3a2", "#f7b8cf", "#86abe0" }.Select(Color.Parse)];

    public static readonly Color[] Golden = [.. new[] { "#ffd257", "#fff3c4", "#ffb45e" }.Select(Color.Parse)];

    /// <summary>Petals that shoot out of one place and sink.</summary>
    public static ParticleStyle Burst(Color[] colors) => new(Look.Sprite("petal"))
    {
        Colors = colors,
        Burst = 60,
        Size = (18, 40),
        Life = (1.6f, 3.2f),
        Speed = (300, 1900),
        Gravity = 420,
        Drag = 2.2f,
        Spin = (40, 220),
        Tumble = (0.3f, 1.1f),
    };

    /// <summary>Petals that fall slowly for as long as one looks.</summary>
    public static ParticleStyle Rain(Color[] colors) => new(Look.Sprite("petal"))
    {
        Colors = colors,
        PerSecond = 7,
        Size = (16, 38),
        Life = (5, 8),
        Direction = (250, 290),
        Speed = (90, 190),
        Spin = (20, 120),
        Tumble = (0.15f, 0.5f),
    };

    /// <summary>A short glitter around something that lands.</summary>
    public static ParticleStyle Sparks => new(Look.Sprite("spark"))
    {
        Burst = 12,
        Size = (18, 46),
        Life = (0.35f, 0.7f),
        Speed = (350, 900),
        Drag = 3.5f,
    };

    /// <summary>An effect that sets out from anywhere in a rectangle, or from one point without a size.</summary>
    public static ParticleEffect AddParticles(
        this UiRect parent, ParticleStyle style, Vector2 anchor, float x, float y, float width = 0, float height = 0) =>
        parent.Add("Particles", anchor, x, y, width, height).Object.Add<ParticleEffect>(effect =>
        {
            effect.Style = style;
            effect.CatchesHits = false;
        });
}
