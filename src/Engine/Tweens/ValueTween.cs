using System.Numerics;

namespace Engine;

/// <summary>Changes one value from what it is when the tween begins to its end value.</summary>
public sealed class ValueTween<T> : Tween
{
    private readonly Func<T> get;
    private readonly Action<T> set;
    private readonly Func<T, T, float, T> mix;
    private readonly float seconds;
    private T start = default!;
    private readonly T end;
    private bool hasStart;

    internal ValueTween(object? target, Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> mix)
        : base(target)
    {
        this.get = get;
        this.set = set;
        this.end = end;
        this.seconds = MathF.Max(0, seconds);
        this.mix = mix;
    }

    private protected override double PassLength => seconds;

    /// <summary>Jumps to this value at once and starts from it.</summary>
    public ValueTween<T> From(T value)
    {
        start = value;
        hasStart = true;
        set(value);
        return this;
    }

    private protected override void Begin()
    {
        if (!hasStart)
        {
            start = get();
            hasStart = true;
        }
    }

    private protected override void Apply(float t) => set(t == 1 ? end : mix(start, end, t));
}

/// <summary>Swings a value away and back, weaker each time, and leaves it as it was.</summary>
internal sealed class PunchTween(
    object target, Func<Vector3> get, Action<Vector3> set, Vector3 strength, float seconds, int swings, float elasticity)
    : Tween(target)
{
    private Vector3 rest;
    private bool hasRest;

    private protected override double PassLength => seconds;

    private protected override void Begin()
    {
        if (!hasRest)
        {
            rest = get();
            hasRest = true;
        }
    }

    private protected override void Apply(float t)
    {
        var swing = MathF.Sin(t * MathF.PI * swings) * (1 - t);
        set(t >= 1 ? rest : rest + strength * (swing < 0 ? swing * elasticity : swing));
    }
}
