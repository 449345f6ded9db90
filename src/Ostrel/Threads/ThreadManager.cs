using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Engine;

namespace Ostrel;

public sealed class ThreadManager : IThreadManager
{
    /// <summary>Spreads a burst of answers over several frames instead of stalling one.</summary>
    private const int MostPerFrame = 6;

    private static readonly AppValue<ThreadManager> Running = new(() => new ThreadManager());

    private readonly ConcurrentQueue<Action> executionQueue = new();
    private readonly ConditionalWeakTable<IEnumerator<Wait?>, Routine> routines = [];
    private int? mainThreadId;
    private ThreadManagerComponent? component;

    private ThreadManager()
    {
    }

    public static IThreadManager Instance => Running.Value;

    public static bool IsMainThread => Environment.CurrentManagedThreadId == Running.Value.mainThreadId;

    /// <summary>Start hook: the calling thread is the main thread.</summary>
    public static void RecordMainThread() => Running.Value.mainThreadId = Environment.CurrentManagedThreadId;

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
        if (mainThreadId is null)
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
