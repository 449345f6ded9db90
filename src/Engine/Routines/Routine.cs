/*
 * Runs nested enumerators as one piece of work, with the innermost on top of a stack. Step asks
 * IsDue whether the present wait is over, and Advance then moves the top enumerator on until it
 * yields a wait that takes time. Stop, a failure or an empty stack ends the routine, and
 * LeaveSteps disposes whatever is left.
 */
namespace Engine;

/// <summary>Work spread over frames; started by a component or by <see cref="RoutineRunner.Start"/>.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator<Wait?>> steps = new();
    private readonly GameTime time;
    private readonly Log log;
    private Wait? wait;
    private double waitEnds;
    private int waitsSince = -1;
    private bool isStepping;

    internal Routine(Component? owner, IEnumerator<Wait?> steps, GameTime time, Log log)
    {
        Owner = owner;
        this.steps.Push(steps);
        this.time = time;
        this.log = log;
    }

    public bool IsRunning { get; private set; } = true;

    internal Component? Owner { get; }

    internal bool WaitsForEndOfFrame => wait?.WaitKind == Wait.Kind.EndOfFrame;

    /// <summary>Ends the routine where it waits; its <c>finally</c> blocks run.</summary>
    public void Stop()
    {
        if (IsRunning)
        {
            IsRunning = false;
            Owner?.Routines?.Remove(this);
            // When the routine stops itself from within its own step, its enumerator is still
            // executing and cannot be disposed yet; Step does that once the call has returned.
            if (!isStepping)
            {
                LeaveSteps();
            }
        }
    }

    /// <summary>
    /// The frame check keeps a wait from ending in the frame it began, even one of zero seconds.
    /// </summary>
    private bool IsDue => wait?.WaitKind switch
    {
        null => time.Frame > waitsSince,
        Wait.Kind.GameSeconds => time.Frame > waitsSince && time.Now >= waitEnds,
        Wait.Kind.RealSeconds => time.Frame > waitsSince && time.RealNow >= waitEnds,
        Wait.Kind.Condition => time.Frame > waitsSince && wait.IsOver!(),
        _ => true,
    };

    /// <summary>Runs up to the next wait, if the present one is over.</summary>
    internal void Step()
    {
        isStepping = true;
        try
        {
            if (IsDue)
            {
                Advance();
            }
        }
        catch (Exception exception)
        {
            log.Error($"A routine of {Owner?.GetType().Name ?? "the app"} failed", exception, Owner);
            Stop();
        }
        isStepping = false;
        if (!IsRunning)
        {
            LeaveSteps();
        }
    }

    private void Advance()
    {
        while (IsRunning)
        {
            if (!steps.Peek().MoveNext())
            {
                // A finished enumerator gives way to the one that yielded it, which goes on in the
                // same frame.
                steps.Pop().Dispose();
                if (steps.Count == 0)
                {
                    Stop();
                }
                continue;
            }
            wait = steps.Peek().Current;
            if (wait?.WaitKind == Wait.Kind.Steps)
            {
                steps.Push(wait.Steps!);
                continue;
            }
            waitsSince = time.Frame;
            // Turns a length into a moment on the matching clock: 2 game seconds begun at 10 end
            // at 12.
            waitEnds = wait?.WaitKind switch
            {
                Wait.Kind.GameSeconds => time.Now + wait.Length,
                Wait.Kind.RealSeconds => time.RealNow + wait.Length,
                _ => 0,
            };
            return;
        }
    }

    /// <summary>
    /// Disposes from the innermost enumerator outwards, so nested finally blocks run before those
    /// around them.
    /// </summary>
    private void LeaveSteps()
    {
        while (steps.TryPop(out var left))
        {
            log.Guard(left.Dispose, $"A routine of {Owner?.GetType().Name ?? "the app"} failed to end", Owner);
        }
    }
}
