namespace Engine;

/// <summary>
/// The app's date and hour, and its timers. These fire on the main thread, in the frame in which their real time has
/// passed: code that waits by this clock, <c>Task.Delay</c> included, waits no longer than a test's frames take.
/// </summary>
public sealed class GameClock : TimeProvider
{
    private readonly GameTime time;
    private readonly TimeProvider calendar;
    private readonly Log log;
    private readonly Lock gate = new();
    private readonly List<Timer> waiting = [];

    internal GameClock(GameTime time, TimeProvider calendar, Log log) =>
        (this.time, this.calendar, this.log) = (time, calendar, log);

    /// <summary>Tells how far the date is moved. Timers take no notice.</summary>
    public Func<TimeSpan>? DateShift { get; set; }

    public override TimeZoneInfo LocalTimeZone => calendar.LocalTimeZone;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => calendar.GetUtcNow() + (DateShift?.Invoke() ?? TimeSpan.Zero);

    public override long GetTimestamp() => TimeSpan.FromSeconds(time.RealNow).Ticks;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    internal void Run()
    {
        while (TakeDue() is { } timer)
        {
            try
            {
                timer.Callback(timer.State);
            }
            catch (Exception exception)
            {
                log.Error("A timer failed", exception);
            }
        }
    }

    /// <summary>The timer that is due first. What was set in this frame waits for a later one.</summary>
    private Timer? TakeDue()
    {
        lock (gate)
        {
            var now = GetTimestamp();
            Timer? first = null;
            foreach (var timer in waiting)
            {
                if (timer.Due <= now && timer.FrameOfSetting < time.Frame && (first is null || timer.Due < first.Due))
                {
                    first = timer;
                }
            }
            if (first is { Period: > 0 })
            {
                // Periods that passed during one long frame are not made up for.
                var next = first.Due + first.Period;
                first.Set(next > now ? next : now + first.Period);
            }
            else if (first is not null)
            {
                waiting.Remove(first);
            }
            return first;
        }
    }

    private sealed class Timer(GameClock clock, TimerCallback callback, object? state) : ITimer
    {
        private bool isDisposed;

        public TimerCallback Callback => callback;
        public object? State => state;
        public long Due { get; private set; }

        /// <summary>0 for a timer that fires once.</summary>
        public long Period { get; private set; }

        public int FrameOfSetting { get; private set; }

        public void Set(long due) => (Due, FrameOfSetting) = (due, clock.time.Frame);

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock.gate)
            {
                if (isDisposed)
                {
                    return false;
                }
                clock.waiting.Remove(this);
                if (dueTime != Timeout.InfiniteTimeSpan)
                {
                    Period = Math.Max(0, period.Ticks);
                    Set(clock.GetTimestamp() + dueTime.Ticks);
                    clock.waiting.Add(this);
                }
                return true;
            }
        }

        public void Dispose()
        {
            lock (clock.gate)
            {
                isDisposed = true;
                clock.waiting.Remove(this);
            }
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
