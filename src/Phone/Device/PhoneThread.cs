using System.Collections.Concurrent;
using Engine;

namespace Phone;

/// <summary>
/// The phone's own thread. Services answer the app here, never inside the call that asked. What is due runs at the
/// start of a frame, and the frame waits for it: a game driven by hand meets every answer in the same frame each time.
/// </summary>
public sealed class PhoneThread
{
    /// <summary>A frame waits no longer than this: an answer may itself wait for the main thread.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(1);

    private readonly Game game;
    private readonly Action runDue;
    private readonly Lock gate = new();
    private readonly List<(double Due, Action Work)> waiting = [];
    private readonly BlockingCollection<Action> running = [];
    private Thread? thread;

    internal PhoneThread(Game game)
    {
        this.game = game;
        runDue = RunDue;
        game.Quitting += Stop;
    }

    /// <summary>Runs this on the phone's thread in a later frame, once so many real seconds have passed.</summary>
    public void Post(Action work, double afterSeconds = 0)
    {
        lock (gate)
        {
            var due = game.Time.RealNow + afterSeconds;
            waiting.Insert(waiting.FindLastIndex(entry => entry.Due <= due) + 1, (due, work));
            if (waiting.Count == 1)
            {
                game.Post(runDue);
            }
        }
    }

    /// <summary>Comes back every frame for as long as something waits.</summary>
    private void RunDue()
    {
        var isAnyDue = false;
        lock (gate)
        {
            while (waiting.Count > 0 && waiting[0].Due <= game.Time.RealNow && !running.IsAddingCompleted)
            {
                running.Add(waiting[0].Work);
                waiting.RemoveAt(0);
                isAnyDue = true;
            }
            if (waiting.Count > 0)
            {
                game.Post(runDue);
            }
        }
        if (!isAnyDue)
        {
            return;
        }
        if (thread is null)
        {
            thread = new Thread(RunAll) { Name = "Phone", IsBackground = true };
            thread.Start();
        }
        var isDone = new ManualResetEventSlim();
        running.Add(isDone.Set);
        isDone.Wait(LongestWait);
    }

    private void RunAll()
    {
        foreach (var work in running.GetConsumingEnumerable())
        {
            try
            {
                work();
            }
            catch (Exception exception)
            {
                game.Log.Error("The app failed to take an answer of the phone", exception);
            }
        }
    }

    private void Stop()
    {
        running.CompleteAdding();
        thread?.Join(LongestWait);
    }
}
