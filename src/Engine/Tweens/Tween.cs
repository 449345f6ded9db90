namespace Engine;

/// <summary>
/// A change over time. It starts by itself in the frame that made it; the methods that shape it return the tween and
/// must be called before then. Every tween is eased out-quad unless told otherwise.
/// </summary>
public abstract class Tween
{
    private Ease ease = Ease.OutQuad;
    private float delay;
    private int loops = 1;
    private bool isSwinging;
    private Action? started;
    private Action? done;
    private bool isKept;
    private double position;
    private bool hasBegun;
    private bool isKilled;

    private protected Tween(object? target) => Target = target;

    /// <summary>What the tween changes; when it is destroyed the tween ends silently.</summary>
    public object? Target { get; private set; }

    /// <summary>Not yet complete and not killed.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsPlaying => IsActive && !IsHeld;

    /// <summary>Holds the tween where it is.</summary>
    public bool IsHeld { get; set; }

    internal bool IsInSequence { get; set; }
    internal bool UsesRealTime { get; private set; }
    internal bool IsListed { get; set; }
    internal int BornInFrame { get; set; }

    /// <summary>Seconds of one pass, without the delay.</summary>
    private protected abstract double PassLength { get; }

    /// <summary>How often it plays; negative for ever.</summary>
    private protected int Loops => loops;

    /// <summary>Seconds from the first moment to the last, delay and loops included.</summary>
    internal double Length => loops < 0 ? double.PositiveInfinity : delay + PassLength * loops;

    internal float Delay => delay;

    public Tween With(Ease curve)
    {
        ease = curve;
        return this;
    }

    public Tween After(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Plays this often, endlessly with -1; swinging turns back at each end instead of starting over.</summary>
    public virtual Tween Loop(int times = -1, bool swing = false)
    {
        loops = times;
        isSwinging = swing;
        return this;
    }

    /// <summary>Runs on while game time stands still.</summary>
    public Tween InRealTime(bool real = true)
    {
        UsesRealTime = real;
        return this;
    }

    /// <summary>Names the object by which <see cref="TweenRunner.Kill"/> finds this tween.</summary>
    public Tween For(object target)
    {
        Target = target;
        return this;
    }

    /// <summary>Runs when the change begins, after the delay.</summary>
    public Tween WhenStarted(Action action)
    {
        started += action;
        return this;
    }

    public Tween WhenDone(Action action)
    {
        done += action;
        return this;
    }

    /// <summary>Keeps the tween after its end, so that <see cref="Replay"/> can start it again.</summary>
    public Tween Keep()
    {
        isKept = true;
        return this;
    }

    /// <summary>Ends the tween for good, where it is and without its callback.</summary>
    public virtual void Kill()
    {
        isKilled = true;
        IsActive = false;
    }

    /// <summary>Jumps to the end and runs the callbacks. An endless tween ends with the pass that it plays.</summary>
    public void Complete() => MoveTo(double.PositiveInfinity);

    /// <summary>Starts a kept tween again from its first value.</summary>
    public void Replay()
    {
        if (!isKept)
        {
            throw new InvalidOperationException("Only a kept tween can be replayed");
        }
        Rewind();
        IsHeld = false;
        Game.Current.Tweens.Add(this);
    }

    public static implicit operator Wait(Tween tween) => Wait.Until(() => !tween.IsActive);

    internal virtual void KillIfFor(object target)
    {
        if (Target == target || (Target as Component)?.Object == target)
        {
            Kill();
        }
    }

    internal void Advance(float seconds)
    {
        if (IsHeld)
        {
            KillIfDestroyed();
        }
        else
        {
            MoveTo(position + seconds);
        }
    }

    /// <summary>Moves to a moment counted from the start of the delay; runs whatever lies between.</summary>
    internal void MoveTo(double moment)
    {
        position = moment;
        KillIfDestroyed();
        if (!IsActive || moment < delay)
        {
            return;
        }
        try
        {
            if (!hasBegun)
            {
                hasBegun = true;
                Begin();
                Tell(started);
            }
            var isLast = moment >= Length;
            if (IsActive)
            {
                Play(moment - delay, isLast);
            }
            // Unless a callback has started it again.
            if (isLast && IsActive && position == moment)
            {
                IsActive = false;
                Tell(done);
            }
        }
        catch (Exception exception)
        {
            Game.Current.Log.Error("A tween failed and ends", exception, Target);
            Kill();
        }
    }

    /// <summary>Goes back to before the first moment and shows the value from which the tween started.</summary>
    internal virtual void Rewind()
    {
        KillIfDestroyed();
        if (isKilled)
        {
            return;
        }
        if (hasBegun)
        {
            Apply(0);
        }
        position = 0;
        hasBegun = false;
        IsActive = true;
    }

    /// <summary>Runs callbacks; one that fails does not end the tween.</summary>
    private protected void Tell(Action? callbacks) =>
        Game.Current.Log.Guard(callbacks, "A callback of a tween failed", Target);

    /// <summary>Notes the value from which the change starts.</summary>
    private protected abstract void Begin();

    /// <summary>Shows the value for an eased moment, 0 to 1 and a little beyond.</summary>
    private protected abstract void Apply(float t);

    /// <summary>Plays on to a moment after the delay.</summary>
    private protected virtual void Play(double moment, bool isLast)
    {
        var isAtEnd = isLast || PassLength <= 0;
        var passes = isAtEnd ? Math.Max(loops, 1) : moment / PassLength;
        var pass = isAtEnd ? passes - 1 : Math.Floor(passes);
        var t = (float)(passes - pass);
        Apply(ease.At(isSwinging && pass % 2 == 1 ? 1 - t : t));
    }

    private void KillIfDestroyed()
    {
        if (Target is Component { IsDestroyed: true } or SceneObject { IsDestroyed: true })
        {
            Kill();
        }
    }
}
