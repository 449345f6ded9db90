namespace Engine;

/// <summary>
/// Tweens and callbacks on one time line. What lies within a long frame runs in order of time. The parts follow the
/// clock of their sequence and are shaped before they are added.
/// </summary>
public sealed class Sequence : Tween
{
    private const double BeforeStart = -1;

    private readonly List<Part> parts = [];
    private double length;
    private double lastStart;
    private int pass;

    /// <summary>Everything up to this moment of the pass has run.</summary>
    private double played = BeforeStart;

    internal Sequence() : base(null)
    {
    }

    private readonly record struct Part(double Start, double End, Tween? Tween, Action? Call);

    private protected override double PassLength => length;

    /// <summary>Plays a tween after everything so far.</summary>
    public Sequence Append(Tween tween) => Insert(length, tween);

    /// <summary>Plays a tween together with the one added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Append(Action call) => Insert(length, call);

    public Sequence AppendWait(float seconds)
    {
        length = ToMoment(length + seconds);
        return this;
    }

    public Sequence Insert(double at, Tween tween)
    {
        if (double.IsInfinity(tween.Length))
        {
            throw new ArgumentException("An endless tween cannot be part of a sequence");
        }
        tween.IsInSequence = true;
        return Add(at, tween.Length, tween, null);
    }

    public Sequence Insert(double at, Action call) => Add(at, 0, null, call);

    public override Tween Loop(int times = -1, bool swing = false) =>
        swing ? throw new NotSupportedException("A sequence cannot play backwards") : base.Loop(times);

    public override void Kill()
    {
        base.Kill();
        foreach (var part in parts)
        {
            part.Tween?.Kill();
        }
    }

    /// <summary>The sequence itself goes on without those of its tweens that end.</summary>
    internal override void KillIfFor(object target)
    {
        base.KillIfFor(target);
        foreach (var part in parts)
        {
            part.Tween?.KillIfFor(target);
        }
    }

    internal override void Rewind()
    {
        base.Rewind();
        pass = 0;
        RewindParts();
    }

    private protected override void Begin() { }

    private protected override void Apply(float t) { }

    /// <summary>Plays one pass after the other, so that a frame longer than a pass still runs each callback.</summary>
    private protected override void Play(double moment, bool isLast)
    {
        while (true)
        {
            var isLastPass = isLast && (Loops < 0 || pass >= Loops - 1);
            var until = isLastPass ? length : Math.Min(length, moment - length * pass);
            if (!PlayPass(until) || isLastPass || length <= 0 || moment <= length * (pass + 1))
            {
                return;
            }
            pass++;
            RewindParts();
        }
    }

    /// <summary>Stops at every moment at which a part starts or ends, so that callbacks run in order.</summary>
    /// <returns>False when a callback has ended, completed or replayed the sequence.</returns>
    private bool PlayPass(double until)
    {
        while (played < until)
        {
            var before = played;
            var moment = played = FindNextMoment(until);
            for (var i = 0; i < parts.Count && parts[i].Start <= moment; i++)
            {
                var (start, end, tween, call) = parts[i];
                // Differences of moments are not exact, and a part must not miss its end by a hair.
                tween?.MoveTo(moment >= end ? tween.Length : moment - start);
                if (start > before)
                {
                    Tell(call);
                }
                if (!IsActive || played != moment)
                {
                    return false;
                }
            }
        }
        return true;
    }

    private double FindNextMoment(double until)
    {
        var next = until;
        foreach (var (start, end, tween, _) in parts)
        {
            Consider(start);
            Consider(start + (tween?.Delay ?? 0));
            Consider(end);
        }
        return next;

        void Consider(double moment)
        {
            if (moment > played && moment < next)
            {
                next = moment;
            }
        }
    }

    private Sequence Add(double at, double seconds, Tween? tween, Action? call)
    {
        var part = new Part(ToMoment(at), ToMoment(at + seconds), tween, call);
        var index = parts.Count;
        while (index > 0 && parts[index - 1].Start > part.Start)
        {
            index--;
        }
        parts.Insert(index, part);
        lastStart = part.Start;
        length = Math.Max(length, part.End);
        return this;
    }

    /// <summary>Whole microseconds, so that moments that are meant to be the same are.</summary>
    private static double ToMoment(double seconds) => Math.Round(seconds, 6);

    /// <summary>The last part goes first, so that each value ends up where its first change began.</summary>
    private void RewindParts()
    {
        played = BeforeStart;
        for (var i = parts.Count - 1; i >= 0; i--)
        {
            parts[i].Tween?.Rewind();
        }
    }
}
