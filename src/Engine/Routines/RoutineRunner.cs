namespace Engine;

/// <summary>Steps every routine once a frame, those that wait for the end of the frame after layout.</summary>
public sealed class RoutineRunner(GameTime time, Log log)
{
    private readonly List<Routine> running = [];

    /// <summary>Starts a routine and runs its first step now. Without an owner it lives as long as the app.</summary>
    public Routine Start(Component? owner, IEnumerator<Wait?> steps)
    {
        var routine = new Routine(owner, steps, time, log);
        if (owner is not null)
        {
            if (owner.IsDestroyed || !owner.Object.IsActiveInScene)
            {
                log.Warning($"{owner.GetType().Name} on \"{owner.Object.Name}\" is inactive and starts no routine", owner);
                routine.Stop();
                return routine;
            }
            (owner.Routines ??= []).Add(routine);
        }
        routine.Step();
        if (routine.IsRunning)
        {
            running.Add(routine);
        }
        return routine;
    }

    internal void Run(bool atEndOfFrame)
    {
        var count = running.Count;
        var hasEnded = false;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.IsRunning && routine.WaitsForEndOfFrame == atEndOfFrame)
            {
                routine.Step();
            }
            hasEnded |= !routine.IsRunning;
        }
        if (hasEnded)
        {
            running.RemoveAll(static routine => !routine.IsRunning);
        }
    }
}
