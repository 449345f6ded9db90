namespace Engine;

/// <summary>
/// Tweens and callbacks on one time line. What lies within a long frame runs in order of time. The parts follow the
/// clock of their sequence.
/// </summary>
public sealed class Sequence : Tween
{
    private readonly List<(double Start, Tween? Tween, Action? Call)> parts = [];
    private readonly List<double> moments = [];
    private double length;
    private double lastStart;

    internal Sequence() : base(null)
    {
        With(Ease.Linear);
    }

    private protected override double PassLength => length;

    /// <summary>Plays a tween after everything so far.</summary>
    public Sequence Append(Tween tween) => Insert(length, tween);

    /// <summary>Plays a tween together with the one added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Append(Action call) => Insert(length, call);

    public Sequence AppendWait(float seconds)
    {
        length += seconds;
        return this;
    }

    public Sequence Insert(double at, Tween tween)
    {
        if (double.IsInfinity(tween.Length))
        {
            throw new ArgumentException("An endless tween cannot be part of a sequence");
        }
        tween.IsInSequence = true;
        return Add(at, tween, null, tween.Length);
    }

    public Sequence Insert(double at, Action call) => Add(at, null, call, 0);

    internal override void KillIfFor(object target)
    {
        base.KillIfFor(target);
        foreach (var (_, tween, _) in parts)
        {
            tween?.KillIfFor(target);
        }
    }

    internal override void Rewind()
    {
        base.Rewind();
        RewindParts();
    }

    private protected override void Begin() { }

    private protected override void Apply(float t) { }

    private protected override void Play(double from, double to, bool isLast)
    {
        if (length <= 0)
        {
            PlayPass(0, 0, isFirst: true);
            return;
        }
        // One pass after the other, so that a frame longer than a pass still runs each callback.
        var pass = Math.Floor(from / length);
        while (IsActive)
        {
            var passStart = pass * length;
            var passEnd = passStart + length;
            if (from <= passStart && pass > 0)
            {
                RewindParts();
            }
            PlayPass(Math.Max(0, from - passStart), Math.Min(to, passEnd) - passStart, isFirst: from <= passStart);
            if (to < passEnd || (isLast && to <= passEnd + 1e-9))
            {
                return;
            }
            from = passEnd;
            pass++;
        }
    }

    private Sequence Add(double at, Tween? tween, Action? call, double partLength)
    {
        lastStart = at;
        var index = parts.FindIndex(part => part.Start > at);
        parts.Insert(index < 0 ? parts.Count : index, (at, tween, call));
        AddMoment(at);
        AddMoment(at + partLength);
        length = Math.Max(length, at + partLength);
        return this;
    }

    private void AddMoment(double moment)
    {
        var index = moments.BinarySearch(moment);
        if (index < 0)
        {
            moments.Insert(~index, moment);
        }
    }

    /// <summary>Stops at every moment at which a part starts or ends, so that callbacks run in order.</summary>
    private void PlayPass(double from, double to, bool isFirst)
    {
        foreach (var moment in moments)
        {
            if ((moment > from || (isFirst && moment == from)) && moment <= to)
            {
                PlayMoment(from, moment, isFirst);
                from = moment;
                isFirst = false;
            }
        }
        if (from < to)
        {
            PlayMoment(from, to, isFirst: false);
        }
    }

    private void PlayMoment(double from, double to, bool isFirst)
    {
        foreach (var (start, tween, call) in parts)
        {
            if (!IsActive || start > to)
            {
                return;
            }
            tween?.MoveTo(to - start);
            if (call is not null && (start > from || (isFirst && start == from)))
            {
                call();
            }
        }
    }

    private void RewindParts()
    {
        foreach (var (_, tween, _) in parts)
        {
            tween?.Rewind();
        }
    }
}
