using System.Collections.Concurrent;
using Engine;

namespace Phone;

/// <summary>
/// The phone's own thread. Services answer the app here, never inside the call that asked. The frame in which an answer
/// is due waits for it: a game driven by hand meets every answer in the same frame each time.
/// </summary>
public sealed class PhoneThread
{
    /// <summary>A frame waits no longer than this: an answer may itself wait for the main thread.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(1);

    private readonly Game game;
    private readonly BlockingCollection<Action> answers = [];
    private readonly ManualResetEventSlim isIdle = new(initialState: true);
    private Thread? thread;

    internal PhoneThread(Game game)
    {
        this.game = game;
        game.Quitting += Stop;
    }

    /// <summary>Runs this on the phone's thread in a later frame, once so many real seconds have passed.</summary>
    public void Post(Action work, double afterSeconds = 0) => game.Clock.CreateTimer(
        _ => Run(work), state: null, TimeSpan.FromSeconds(afterSeconds), Timeout.InfiniteTimeSpan);

    /// <summary>As <see cref="Post"/>, for callers that await what comes of it, a failure included.</summary>
    public Task<T> Answer<T>(Func<T> work, double afterSeconds = 0)
    {
        var answer = new Task<T>(work);
        Post(answer.RunSynchronously, afterSeconds);
        return answer;
    }

    /// <summary>What a service that keeps silent answers.</summary>
    public static Task<T> NeverAnswer<T>() => new TaskCompletionSource<T>().Task;

    private void Run(Action work)
    {
        if (answers.IsAddingCompleted)
        {
            return;
        }
        if (thread is null)
        {
            thread = new Thread(RunAll) { Name = "Phone", IsBackground = true };
            thread.Start();
        }
        var wasIdle = isIdle.IsSet;
        isIdle.Reset();
        answers.Add(work);
        if (wasIdle)
        {
            isIdle.Wait(LongestWait);
        }
    }

    private void RunAll()
    {
        foreach (var work in answers.GetConsumingEnumerable())
        {
            try
            {
                work();
            }
            catch (Exception exception)
            {
                game.Log.Error("The app failed to take an answer of the phone", exception);
            }
            if (answers.Count == 0)
            {
                isIdle.Set();
            }
        }
    }

    private void Stop()
    {
        answers.CompleteAdding();
        thread?.Join(LongestWait);
    }
}
