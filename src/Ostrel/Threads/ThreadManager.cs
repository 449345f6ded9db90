using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Engine;

namespace Ostrel;

/// <summary>The way from any thread to the main thread. What is handed over runs there in that order, a few a
/// frame.</summary>
public interface IThreadManager
{
    /// <summary>Starts a routine that lives as long as the app.</summary>
    void RunOnMainThread(IEnumerator<Wait?>? routine);

    /// <summary>Stops a routine that was started here.</summary>
    void StopRunningOnMainThread(IEnumerator<Wait?>? routine);

    void RunOnMainThread(Action? action);
}

public sealed class ThreadManager : IThreadManager
{
    /// <summary>Spreads a burst of answers over several frames instead of stalling one.</summary>
    private const int MostPerFrame = 6;

    private static readonly AppValue<ThreadManager> Running = new(() => new ThreadManager());

    private readonly ConcurrentQueue<Action> executionQueue = new();
    private readonly ConditionalWeakTable<IEnumerator<Wait?>, Routine> routines = [];
    private bool hasMainThread;
    private ThreadManagerComponent? component;

    private ThreadManager()
    {
    }

    public static IThreadManager Instance => Running.Value;

    public static bool IsMainThread => Running.Value.hasMainThread && Game.Current.IsMainThread;

    /// <summary>Start hook: from now on work can be handed to the main thread.</summary>
    public static void RecordMainThread() => Running.Value.hasMainThread = true;

    /// <summary>Start hook: from now on everything is queued and run frame by frame.</summary>
    public static void CreateComponent()
    {
        var manager = Running.Value;
        var carrier = new SceneObject(nameof(ThreadManagerComponent));
        carrier.KeepAcrossScenes();
        manager.component = carrier.Add<ThreadManagerComponent>(added => added.OnUpdate += manager.Update);
    }

    public void RunOnMainThread(IEnumerator<Wait?>? routine) =>
        Enqueue(routine, steps => routines.AddOrUpdate(steps, component!.StartRoutine(steps)));

    public void StopRunningOnMainThread(IEnumerator<Wait?>? routine) => Enqueue(routine, steps =>
    {
        if (routines.TryGetValue(steps, out var running))
        {
            running.Stop();
        }
    });

    /// <summary>Queues the action. Only while the app starts, before anything drains the queue, does the main thread
    /// run its own actions at once.</summary>
    public void RunOnMainThread(Action? action)
    {
        if (component is null && IsMainThread)
        {
            action?.Invoke();
            return;
        }
        Enqueue(action, run => run());
    }

    private void Enqueue<T>(T? what, Action<T> run) where T : class
    {
        if (!hasMainThread)
        {
            throw new InvalidOperationException("ThreadManager was not initialized properly.");
        }
        if (what is not null)
        {
            executionQueue.Enqueue(() => run(what));
        }
    }

    private void Update()
    {
        for (var i = 0; i < MostPerFrame && executionQueue.TryDequeue(out var item); i++)
        {
            try
            {
                item();
            }
            catch (Exception exception)
            {
                Debug.LogException(exception);
            }
        }
    }
}

/// <summary>Gives the <see cref="ThreadManager"/> its turn in every frame and carries its routines.</summary>
public sealed class ThreadManagerComponent : Component
{
    public event Action? OnUpdate;

    protected override void OnFrame() => OnUpdate?.Invoke();
}

/// <summary>Raises events on the main thread, from any thread: hands them to the <see cref="ThreadManager"/>.</summary>
public static class ActionExtensions
{
    public static void InvokeOnMainThread(
        this Action? action, [CallerArgumentExpression(nameof(action))] string name = "") =>
        Raise(action, static listener => listener(), name);

    public static void InvokeOnMainThread<T>(
        this Action<T>? action, T value, [CallerArgumentExpression(nameof(action))] string name = "") =>
        Raise(action, listener => listener(value), name);

    public static void InvokeOnMainThread<T1, T2>(
        this Action<T1, T2>? action, T1 value1, T2 value2,
        [CallerArgumentExpression(nameof(action))] string name = "") =>
        Raise(action, listener => listener(value1, value2), name);

    private static void Raise<T>(T? listeners, Action<T> call, string name) where T : Delegate =>
        ThreadManager.Instance.RunOnMainThread(
            listeners is null ? null : () => Game.Current.Log.Guard(listeners, call, name: name));
}
