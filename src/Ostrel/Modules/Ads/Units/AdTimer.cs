using Engine;

namespace Ostrel;

public enum TimerState
{
    Idle,
    Paused,
    Running,
}

/// <summary>Calls back when so many real seconds have passed. Between start and end it takes no part in the
/// frames.</summary>
public sealed class AdTimer
{
    /// <summary>No session is longer than this; the clock could not count much further.</summary>
    private const double LongestWait = 1e9;

    private readonly ITimer alarm;
    private Action? timeoutCallback;
    private double startTime;
    private double elapsedBeforePause;

    public AdTimer(float durationInSeconds, Action timeoutCallback, string name)
    {
        (DurationInSeconds, this.timeoutCallback, Name) = (durationInSeconds, timeoutCallback, name);
        alarm = Game.Current.Clock.CreateTimer(
            _ => TimeOut(), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }

    public string Name { get; }
    public float DurationInSeconds { get; private set; }
    public TimerState State { get; private set; }
    public bool IsIdle => State == TimerState.Idle;
    public bool IsPaused => State == TimerState.Paused;
    public bool IsRunning => State == TimerState.Running;

    /// <summary>Without the pauses; 0 when idle.</summary>
    public float ElapsedTimeInSeconds => (float)Elapsed;

    /// <summary>-1 when idle.</summary>
    public float RemainingTimeInSeconds => IsIdle ? -1 : (float)(DurationInSeconds - Elapsed);

    private static double Now => Game.Current.Time.RealNow;

    private double Elapsed => State switch
    {
        TimerState.Running => Now - startTime,
        TimerState.Paused => elapsedBeforePause,
        _ => 0,
    };

    /// <summary>Begins anew, also when it runs.</summary>
    public void Start() => RunFrom(0);

    public void Start(float duration)
    {
        DurationInSeconds = duration;
        Start();
    }

    /// <summary>False when it was idle.</summary>
    public bool Stop() => Halt(TimerState.Idle);

    /// <summary>False when it was not running.</summary>
    public bool Pause()
    {
        elapsedBeforePause = Elapsed;
        return IsRunning && Halt(TimerState.Paused);
    }

    /// <summary>Goes on where it was paused.</summary>
    public void Resume()
    {
        if (IsPaused)
        {
            RunFrom(elapsedBeforePause);
        }
    }

    /// <summary>Ends the run now, as if its time had passed.</summary>
    public void TimeOut()
    {
        Stop();
        timeoutCallback?.Invoke();
    }

    /// <summary>It never calls back again.</summary>
    public void DestroyTimer()
    {
        Stop();
        timeoutCallback = null;
        alarm.Dispose();
    }

    /// <summary>For developers.</summary>
    public override string ToString()
    {
        var text = $"{Name}({DurationInSeconds}s) is {State}";
        return State switch
        {
            TimerState.Idle => text.ToWhite(),
            TimerState.Paused => $"{text}: {RemainingTimeInSeconds:0}s".ToYellow(),
            _ => $"{text}: {RemainingTimeInSeconds:0}s".ToGreen(),
        };
    }

    private void RunFrom(double elapsed)
    {
        var left = Math.Clamp(DurationInSeconds - elapsed, 0, LongestWait);
        if (alarm.Change(TimeSpan.FromSeconds(left), Timeout.InfiniteTimeSpan))
        {
            (State, startTime) = (TimerState.Running, Now - elapsed);
        }
    }

    private bool Halt(TimerState state)
    {
        var wasIdle = IsIdle;
        State = state;
        alarm.Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        return !wasIdle;
    }
}
