namespace Engine;

/// <summary>Starts tweens and moves them all once a frame.</summary>
public sealed class TweenRunner(GameTime time)
{
    private readonly List<Tween> running = [];

    public Sequence Sequence()
    {
        var sequence = new Sequence();
        Add(sequence);
        return sequence;
    }

    /// <summary>Ends every tween that changes this object or, given a <see cref="SceneObject"/>, one of its components.
    /// They stay where they are and run no callbacks.</summary>
    public void Kill(object target)
    {
        foreach (var tween in running)
        {
            tween.KillIfFor(target);
        }
    }

    internal T Add<T>(T tween) where T : Tween
    {
        tween.BornInFrame = time.Frame;
        if (!tween.IsListed)
        {
            tween.IsListed = true;
            running.Add(tween);
        }
        return tween;
    }

    internal void Run()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = running[i];
            if (tween.IsInSequence || !tween.IsActive)
            {
                continue;
            }
            var delta = tween.UsesRealTime ? time.UnscaledDelta : time.Delta;
            tween.Advance(tween.BornInFrame == time.Frame ? 0 : delta);
        }
        for (var i = running.Count - 1; i >= 0; i--)
        {
            var tween = running[i];
            if (tween.IsInSequence || !tween.IsActive)
            {
                tween.IsListed = false;
                running.RemoveAt(i);
            }
        }
    }
}
