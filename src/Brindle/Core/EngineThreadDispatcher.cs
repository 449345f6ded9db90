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

    private sealed class ActionQueue(Game game)
    {
        private readonly Lock gate = new();
        private readonly Queue<Action> actions = new();
        private bool isDue;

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
