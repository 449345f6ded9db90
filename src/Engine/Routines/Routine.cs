namespace Engine;

/// <summary>Work spread over frames; started by a component or by <see cref="RoutineRunner.Start"/>.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator<Wait?>> steps = new();
    private readonly GameTime time;
    private Wait? wait;
    private double waitEnds;
    private int waitsSince;

    internal Routine(Component? owner, IEnumerator<Wait?> steps, GameTime time)
    {
        Owner = owner;
        this.steps.Push(steps);
        this.time = time;
    }

    public bool IsRunning { get; private set; } = true;

    internal Component? Owner { get; }

    internal bool WaitsForEndOfFrame => wait?.WaitKind == Wait.Kind.EndOfFrame;

    public void Stop()
    {
        if (IsRunning)
        {
            IsRunning = false;
            Owner?.Routines?.Remove(this);
        }
    }

    internal bool IsDue => wait?.WaitKind switch
    {
        null => time.Frame > waitsSince,
        Wait.Kind.GameSeconds => time.Frame > waitsSince && time.Now >= waitEnds,
        Wait.Kind.RealSeconds => time.Frame > waitsSince && time.RealNow >= waitEnds,
        Wait.Kind.Condition => time.Frame > waitsSince && wait.IsOver!(),
        _ => true,
    };

    /// <summary>Runs up to the next wait.</summary>
    internal void Step()
    {
        while (IsRunning)
        {
            if (!steps.Peek().MoveNext())
            {
                steps.Pop().Dispose();
                if (steps.Count == 0)
                {
                    Stop();
                }
                continue;
            }
            if (!IsRunning)
            {
                return;
            }
            wait = steps.Peek().Current;
            if (wait?.WaitKind == Wait.Kind.Steps)
            {
                steps.Push(wait.Steps!);
                continue;
            }
            waitsSince = time.Frame;
            waitEnds = wait?.WaitKind switch
            {
                Wait.Kind.GameSeconds => time.Now + wait.Length,
                Wait.Kind.RealSeconds => time.RealNow + wait.Length,
                _ => 0,
            };
            return;
        }
    }
}
