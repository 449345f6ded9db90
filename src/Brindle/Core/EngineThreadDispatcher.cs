using Engine;

namespace Pellar;

/// <summary>The way from any thread to the main thread. One frame runs all that is queued, also what is added
/// meanwhile. An action that fails is logged, and what is left then follows in the next frame.</summary>
public static class EngineThreadDispatcher
{
    private static readonly AppValue<ActionQueue> Running = new(() => new ActionQueue(Game.Current));

    /// <param name="action">What to run.</param>
    /// <param name="runAtOnceIfOnMainThread">Runs it inside this call when that comes from the main thread.</param>
    public static void Invoke(Action action, bool runAtOnceIfOnMainThread)
    {
        if (runAtOnceIfOnMainThread && Game.Current.IsMainThread)
        {
            action();
        }
        else
        {
            Running.Value.Add(action);
        }
    }

    /// <summary>Runs this on the main thread while the calling thread waits. The caller gets what it throws, and an
    /// <see cref="OperationCanceledException"/> when the app ends before.</summary>
    public static void InvokeAndWait(Action action)
    {
        var run = new Task(action);
        Invoke(run.RunSynchronously, runAtOnceIfOnMainThread: true);
        run.WaitAsync(Running.Value.End).GetAwaiter().GetResult();
    }

    private sealed class ActionQueue
    {
        private readonly Game game;
        private readonly Lock gate = new();
        private readonly Queue<Action> actions = new();
        private readonly CancellationTokenSource end = new();
        private bool isDue;

        public ActionQueue(Game game)
        {
            this.game = game;
            game.Quitting += end.Cancel;
            if (game.IsQuitting)
            {
                end.Cancel();
            }
        }

        /// <summary>From then on no action is run.</summary>
        public CancellationToken End => end.Token;

        public void Add(Action action)
        {
            lock (gate)
            {
                actions.Enqueue(action);
                PostOnce();
            }
        }

        private void Run()
        {
            try
            {
                while (Take() is { } action)
                {
                    action();
                }
            }
            finally
            {
                lock (gate)
                {
                    isDue = false;
                    PostOnce();
                }
            }
        }

        private Action? Take()
        {
            lock (gate)
            {
                return actions.TryDequeue(out var action) ? action : null;
            }
        }

        private void PostOnce()
        {
            if (!isDue && actions.Count > 0)
            {
                isDue = true;
                game.Post(Run);
            }
        }
    }
}
