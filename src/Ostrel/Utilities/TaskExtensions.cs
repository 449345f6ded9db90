using Engine;

namespace Ostrel;

public static class TaskExtensions
{
    /// <summary>Lets a task run on its own. An error goes to the handler, or else to the log, on the thread's context
    /// from which this was called.</summary>
    public static Task? FireAndForget(this Task? task, Action<Exception>? onError = null)
    {
        if (task is not null)
        {
            _ = Watch(task, onError ?? LogError);
        }
        return task;
    }

    private static async Task Watch(Task task, Action<Exception> onError)
    {
        try
        {
            await task;
        }
        catch (Exception exception)
        {
            onError(exception);
        }
    }

    private static void LogError(Exception exception) =>
        Game.CurrentOrNone?.Log.Error("A task that nobody waits for failed", exception);
}
