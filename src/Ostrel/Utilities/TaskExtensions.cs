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

    /// <summary>Waits no more than so many real seconds for an answer that may never come; then there is a
    /// <see cref="TimeoutException"/>, and the answer is ignored when it comes after all.</summary>
    public static Task Within(this Task answer, double seconds) =>
        answer.WaitAsync(TimeSpan.FromSeconds(seconds), Game.Current.Clock);

    /// <inheritdoc cref="Within(Task, double)"/>
    public static Task<T> Within<T>(this Task<T> answer, double seconds) =>
        answer.WaitAsync(TimeSpan.FromSeconds(seconds), Game.Current.Clock);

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
