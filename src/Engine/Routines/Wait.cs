namespace Engine;

/// <summary>
/// What a routine waits for; <c>yield return null</c> waits for the next frame. A wait holds no clock of its own, so
/// any number of routines may share one.
/// </summary>
public sealed class Wait
{
    internal enum Kind
    {
        EndOfFrame,
        GameSeconds,
        RealSeconds,
        Condition,
        Steps,
    }

    /// <summary>The end of the running frame, after layout.</summary>
    public static readonly Wait EndOfFrame = new(Kind.EndOfFrame);

    private Wait(Kind kind) => WaitKind = kind;

    internal Kind WaitKind { get; }
    internal double Length { get; private init; }
    internal Func<bool>? IsOver { get; private init; }
    internal IEnumerator<Wait?>? Steps { get; private init; }

    /// <summary>Game seconds: longer when time is slowed, endless while it stands still.</summary>
    public static Wait Seconds(double seconds) => new(Kind.GameSeconds) { Length = seconds };

    public static Wait RealSeconds(double seconds) => new(Kind.RealSeconds) { Length = seconds };

    /// <summary>Asks once a frame, from the next one on.</summary>
    public static Wait Until(Func<bool> isOver) => new(Kind.Condition) { IsOver = isOver };

    public static Wait For(Task task) => Until(() => task.IsCompleted);

    public static Wait For(Routine routine) => Until(() => !routine.IsRunning);

    /// <summary>Runs these steps as part of the waiting routine.</summary>
    public static Wait For(IEnumerator<Wait?> steps) => new(Kind.Steps) { Steps = steps };
}
