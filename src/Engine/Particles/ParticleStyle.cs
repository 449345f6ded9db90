namespace Engine;

/// <summary>The least and the most of something that is drawn by lot.</summary>
public readonly record struct Span(float Least, float Most)
{
    public static implicit operator Span(float value) => new(value, value);

    public static implicit operator Span((float Least, float Most) span) => new(span.Least, span.Most);

    internal float At(float share) => Least + (Most - Least) * share;

    internal float Draw(Random random) => At(random.NextSingle());
}

/// <summary>How the particles of an effect look and fly. Lengths are units of the screen, angles degrees and times
/// seconds.</summary>
public sealed record ParticleStyle(Sprite Sprite)
{
    /// <summary>Each particle has one of these.</summary>
    public IReadOnlyList<Color> Colors { get; init; } = [Color.White];

    /// <summary>How many fly at once when the effect starts.</summary>
    public int Burst { get; init; }

    /// <summary>How many follow, for as long as the effect plays.</summary>
    public float PerSecond { get; init; }

    public Span Size { get; init; } = 30;
    public Span Life { get; init; } = 1;

    /// <summary>Where they set out to; 0 is right, 90 up.</summary>
    public Span Direction { get; init; } = (0, 360);

    public Span Speed { get; init; }

    /// <summary>Growth of the speed downwards, a second.</summary>
    public float Gravity { get; init; }

    /// <summary>How quickly the air takes the speed away; with gravity, a particle ends up sinking evenly.</summary>
    public float Drag { get; init; }

    /// <summary>Turns on the display, in degrees a second, either way.</summary>
    public Span Spin { get; init; }

    /// <summary>How often a second a particle shows its thin edge, like paper that tumbles.</summary>
    public Span Tumble { get; init; }
}
