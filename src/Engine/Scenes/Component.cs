using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// A piece of behaviour on a <see cref="SceneObject"/>. The engine calls the hooks in this order: created, enabled,
/// started (before the first frame), each frame, disabled, destroyed. An object that has never been active has not
/// been created either.
/// </summary>
public abstract class Component
{
    private bool enabled = true;

    /// <summary>The object that carries this component.</summary>
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>The component's own switch; the hooks also need an active object.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled != value)
            {
                enabled = value;
                Object?.World.SwitchOnOrOff(this);
            }
        }
    }

    public bool IsDestroyed { get; internal set; }

    /// <summary>Enabled, on an active object, and created.</summary>
    public bool IsRunning { get; internal set; }

    /// <summary>Tells others, after <see cref="OnDestroyed"/>, that nobody is left to answer them.</summary>
    public event Action? Destroyed;

    internal bool IsCreated { get; set; }
    internal bool IsStarted { get; set; }
    internal List<Routine>? Routines { get; set; }

    protected static Game Game => Game.Current;

    /// <summary>Starts a routine and runs its first step now. It ends with this component or when its object goes
    /// inactive.</summary>
    public Routine StartRoutine(IEnumerator<Wait?> steps) => Game.Routines.Start(this, steps);

    public void StopRoutines()
    {
        if (Routines is { Count: > 0 } running)
        {
            foreach (var routine in running.ToArray())
            {
                routine.Stop();
            }
        }
    }

    public void Destroy() => Object.World.Destroy(this);

    /// <summary>When the component has come to its object and is not set up yet.</summary>
    internal virtual void OnAdded() { }

    internal void TellDestroyed() => Game.Log.Guard(Destroyed, "A listener failed when a component was destroyed", this);

    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    protected internal virtual void OnStarted() { }
    protected internal virtual void OnFrame() { }

    /// <summary>Runs after every component's <see cref="OnFrame"/>, routines and tweens of the frame.</summary>
    protected internal virtual void OnLateFrame() { }

    /// <summary>When the component stops running. <see cref="SceneObject.IsActive"/> is false when its own object was
    /// switched off, and still true when a parent was.</summary>
    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }
    protected internal virtual void OnFocus(bool hasFocus) { }
    protected internal virtual void OnPaused(bool isPaused) { }
    protected internal virtual void OnQuit() { }
}

public static class Life
{
    /// <summary>True for a component that exists and has not been destroyed. Compare references with == instead when
    /// only identity matters.</summary>
    public static bool IsAlive([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };

    public static bool IsAlive([NotNullWhen(true)] this SceneObject? sceneObject) =>
        sceneObject is { IsDestroyed: false };
}
